namespace Orvane.Story;

/// <summary>A window that stories talk over. A click on one of its buttons also advances the line, as a click beside them does.</summary>
public interface IExplainedByStories;
