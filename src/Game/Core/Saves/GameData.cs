using System.ComponentModel.DataAnnotations;
using System.Xml.Serialization;
using Engine.Ui;

/// <summary>What belongs to the player and not to one campaign: settings, unlocks, achievements.</summary>
public sealed class GameData : IPartlyReadable
{
    [XmlElement("Game")]
    public string? NameGame { get; set; }
    public string? Version { get; set; }

    /// <summary>What character creation does not offer yet.</summary>
    public RoleplayerType BlockedRoleplayers { get; set; }
    public Classes BlockedClasses { get; set; }
    public Races BlockedRaces { get; set; }

    [Range(0d, 1d)] public float MusicVolume { get; set; }
    [Range(0d, 1d)] public float SFXVolume { get; set; }
    public string? Language { get; set; }
    public Resolution Resolution { get; set; } = new();
    public bool FullScreen { get; set; }

    public List<Achievement>? Achievements { get; set; }
    public List<string>? ProgressionKeys { get; set; }
    public List<int>? ProgressionValues { get; set; }

    bool IPartlyReadable.HasLosses => !ParallelLists.Match(ProgressionKeys, ProgressionValues);
}

/// <summary>A size of the screen in pixels.</summary>
public sealed class Resolution
{
    public const int Tallest = 1080;

    [XmlElement("width")]
    public int Width { get; set; }
    [XmlElement("height")]
    public int Height { get; set; }
    [XmlIgnore]
    public int RefreshRate { get; set; }

    /// <summary>Full HD, or on a larger monitor the last size it offers that is not larger.</summary>
    public static Resolution For(DisplayMode current, IEnumerable<DisplayMode> supported)
    {
        var chosen = new DisplayMode(1920, Tallest, 0);
        if (current is { Width: >= 1, Height: > Tallest }) chosen = supported.LastOrDefault(mode => mode.Height <= Tallest, chosen);
        return Of(chosen);
    }

    public static Resolution Of(DisplayMode mode) => new() { Width = mode.Width, Height = mode.Height, RefreshRate = mode.RefreshRate };
}
