using System.Xml.Serialization;

/// <summary>What belongs to the player and not to one evening: settings, unlocks, achievements.</summary>
public sealed class GameData
{
    [XmlElement("Game")]
    public string? NameGame { get; set; }
    public string? Version { get; set; }

    /// <summary>What character creation does not offer yet.</summary>
    public RoleplayerType BlockedRoleplayers { get; set; }
    public Classes BlockedClasses { get; set; }
    public Races BlockedRaces { get; set; }

    public float MusicVolume { get; set; }
    public float SFXVolume { get; set; }
    public string? Language { get; set; }
    public Resolution Resolution { get; set; } = new();
    public bool FullScreen { get; set; }

    public List<Achievement>? Achievements { get; set; }
    public List<string>? ProgressionKeys { get; set; }
    public List<int>? ProgressionValues { get; set; }
}

/// <summary>A size of the screen in pixels.</summary>
public sealed class Resolution
{
    [XmlElement("width")]
    public int Width { get; set; }
    [XmlElement("height")]
    public int Height { get; set; }
    [XmlIgnore]
    public int RefreshRate { get; set; }
}
