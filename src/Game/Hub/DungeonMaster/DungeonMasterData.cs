namespace Orvane.Core;

/// <summary>What the game master looks like tonight: names of pictures.</summary>
public sealed class DungeonMasterData
{
    public string? Name { get; set; }
    public string? CurrentHead { get; set; }
    public string? CurrentBody { get; set; }
    public string? CurrentChair { get; set; }
    public string? CurrentAddOn { get; set; }
}
