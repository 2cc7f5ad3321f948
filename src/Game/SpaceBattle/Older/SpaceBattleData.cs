namespace Orvane.SpaceBattle;

/// <summary>The die that a new party's ship begins with.</summary>
public sealed class SpaceBattleData
{
    public SpaceshipDice PlayershipDiePower { get; set; }
}
