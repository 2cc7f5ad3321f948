namespace Orvane.SpaceBattle;

/// <summary>What a campaign keeps for the ship-power battle. Duels use the campaign's own die, not this one.</summary>
public sealed class SpaceBattleData
{
    public SpaceshipDice PlayershipDiePower { get; set; }
}
