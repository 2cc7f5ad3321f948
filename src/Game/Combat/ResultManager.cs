using Engine.Scene;
using Orvane.Core;

/// <summary>How a battle ended.</summary>
public enum ResultType { Victory, Defeat }

/// <summary>Shows what a battle brought.</summary>
public sealed class ResultManager : UnbuiltScreen<ResultManager>
{
    /// <summary>How the last battle ended.</summary>
    public ResultType Result { get; set; }

    public enum ResultOrigin { Ground, Space }

    public ResultOrigin Origin { get; set; }
    public int TotalExperience { get; set; }
    public int TotalCredits { get; set; }
    public bool Flee { get; set; }
    public string spaceshipEnemyName = "";
    public Signal OnCloseAction { get; } = new();

    public void Open(ItemInfo[] loot) => GameManager.Instance.StartManager(this, [.. loot]);

    /// <summary>The flag of a story that waits at a gate; the duel that it leads to clears it.</summary>
    public string removeStoryKey = "";
}
