using System.Xml.Serialization;
using Engine.Content;

/// <summary>An enemy that can be met on the ground of a map.</summary>
public sealed class GroundEnemyData
{
    public GroundEnemyData() { }

    public GroundEnemyData(string id)
    {
        ID = id;
        Probability = 0.5f;
        BaseLevel = 1;
    }

    [Id<EnemyIds>] public string? ID { get; set; }
    public int LevelRange { get; set; }
    public float Probability { get; set; }

    /// <summary>The level of the map it is met on.</summary>
    [XmlIgnore]
    public int BaseLevel { get; set; }

    public int Level => Math.Max(1, LevelRange + BaseLevel);
}
