namespace Orvane.SpaceTravel;

/// <summary>Where the monsters of a planet live.</summary>
public sealed class Lair : ScenaryGate
{
    public GroundEnemyData[] Monsters { get; set; } = [];
    public GroundEnemyData[] EliteMonsters { get; set; } = [];
}
