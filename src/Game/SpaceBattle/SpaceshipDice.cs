namespace Orvane.SpaceBattle;

/// <summary>The die a ship rolls. Its number of sides is the ship's level.</summary>
public enum SpaceshipDice
{
    None = 0,
    D4 = 4,
    D6 = 6,
    D8 = 8,
    D10 = 10,
    D12 = 12,
    D20 = 20,
    D30 = 30,
    D100 = 100,
}
