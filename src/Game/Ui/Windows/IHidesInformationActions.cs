namespace Orvane.UI;

/// <summary>A mode during which information boxes are only there to be read.</summary>
public interface IHidesInformationActions;
