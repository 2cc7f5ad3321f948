namespace Orvane.Story;

/// <summary>A command at which its story waits while the player plays on.</summary>
public interface IReleasesTheTable;
