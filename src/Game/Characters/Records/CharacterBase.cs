using System.ComponentModel.DataAnnotations;
using System.Xml.Serialization;
using Engine.Storage;

namespace Orvane.CharacterSystem;

/// <summary>One hero, as the save keeps it.</summary>
public sealed class CharacterBase
{
    [XmlElement("Name")]
    public string? CharacterName { get; set; }
    public CharacterLevel Level { get; set; } = new();
    [SingleValue(AllowZero = true)] public ChairTable Chair { get; set; }
    [SingleValue(AllowZero = true)] public FormationTile Formation { get; set; }
    public CharacterSprite? Sprite { get; set; }
    public CharacterCombat Combat { get; set; } = new();
    public CharacterRoleplaying Roleplaying { get; set; } = new();
}

/// <summary>How far a hero has come.</summary>
public sealed class CharacterLevel
{
    [Range(1, 999)] public int CurrentLevel { get; set; } = 1;
    [Range(0, RecordCheck.MaxNumber)] public int CurrentExperience { get; set; }
    [Range(1, RecordCheck.MaxNumber)] public int NextLevelExperience { get; set; } = GameFormulas.ExperienceToNextLevel(1);
    /// <summary>Earned and not yet spent.</summary>
    public int SkillPoints { get; set; }
    /// <summary>Nobody has looked yet at what the newest level has brought.</summary>
    public bool HasNews { get; set; }
}

/// <summary>Who plays the hero, and what the hero is.</summary>
public sealed class CharacterRoleplaying
{
    [SingleValue] public RoleplayerType Roleplayer { get; set; }
    [SingleValue] public Classes Class { get; set; }
    [SingleValue] public Races Race { get; set; }
}
