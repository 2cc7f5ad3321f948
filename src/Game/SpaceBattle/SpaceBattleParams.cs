using Engine.Content;

namespace Orvane.SpaceBattle;

/// <summary>Which ship takes the first turn.</summary>
public enum StartBattle { Player, Enemy }

/// <summary>What a duel is started with.</summary>
public sealed class SpaceBattleParams
{
    /// <summary>Runs when the result screen has closed.</summary>
    public Action? OnEndBattleAction { get; set; }

    public SpaceBattleSpaceshipParams SpaceshiepEnemy { get; set; } = new();
    public SpaceBattleSpaceshipParams SpaceshiepPlayer { get; set; } = new();
    public StartBattle SpaceshipStartBattle { get; set; }

    /// <summary>The party's ship rolls the die given here, not that of the campaign.</summary>
    public bool RewriteSpaceshipPlayerAttributes { get; set; }

    /// <summary>The enemy's model. Without a name it is the pirate of its die.</summary>
    [Id<SpaceshipIds>]
    public string EnemySpaceshipPrefab { get; set; } = "Pirate";

    /// <summary>The party's batteries stay in its bag.</summary>
    public bool WithoutBatteries { get; set; }
}

/// <summary>One side of a duel. Only its die is applied.</summary>
public sealed class SpaceBattleSpaceshipParams
{
    public SpaceshipDice PowerDice { get; set; } = SpaceshipDice.D4;
    public int OffsetPower { get; set; }
    public SpaceshipAttributes ExtraAttributes { get; set; } = new();
}
