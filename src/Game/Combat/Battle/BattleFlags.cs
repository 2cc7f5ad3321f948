namespace Orvane.GroundCombat;

/// <summary>The story flags that ground battles read and write.</summary>
public static class BattleFlags
{
    /// <summary>Whom the running hunt is about.</summary>
    public const string HuntMinion = "huntMinion", HuntTarget = "huntTarget";

    /// <summary>The Star has hit back at least once.</summary>
    public const string IsCountering = "isCountering";

    /// <summary>The story goes on when this battle is lost.</summary>
    public const string AwaitingDefeat = "awaitingDefeat";

    /// <summary>Such a battle was really lost. The story clears it beforehand, to tell that from a victory against all odds.</summary>
    public const string AwaitedDefeatCame = "awaitedDefeatCame";

    /// <summary>Whoever the battle is about, the first of its recipe, still stands. Stories that break into a battle ask for it.</summary>
    public const string LeaderStands = "leaderStands";

    /// <summary>Counted over the whole campaign; enemies bring table decorations when they are high enough.</summary>
    public const string TotalEnemies = "totalEnemies", FleeTimes = "fleeTimes", SpaceBattleTimes = "spaceBattleTimes",
        TotalMinerals = "totalMinerals", TotalConsumables = "totalConsumables";
}

sealed class BattleWrittenFlags : WrittenFlags
{
    public override IEnumerable<string> All => [BattleFlags.LeaderStands];
}
