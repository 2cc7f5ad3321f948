using System.Xml.Serialization;
using Orvane.GroundCombat;

namespace Orvane.CharacterSystem;

/// <summary>One hero, as the save keeps it.</summary>
public sealed class CharacterBase
{
    [XmlElement("Name")]
    public string? CharacterName { get; set; }
    public CharacterLevel Level { get; set; } = new();
    public ChairTable Chair { get; set; }
    public FormationTile Formation { get; set; }
    public CharacterSprite? Sprite { get; set; }
    public CharacterCombat Combat { get; set; } = new();
    public CharacterRoleplaying Roleplaying { get; set; } = new();
}

/// <summary>How far a hero has come.</summary>
public sealed class CharacterLevel
{
    public int CurrentLevel { get; set; } = 1;
    public int CurrentExperience { get; set; }
    public int NextLevelExperience { get; set; } = GameFormulas.ExperienceToNextLevel(1);
    /// <summary>Earned and not yet spent.</summary>
    public int SkillPoints { get; set; }
}

/// <summary>Who plays the hero, and what the hero is.</summary>
public sealed class CharacterRoleplaying
{
    public RoleplayerType Roleplayer { get; set; }
    public Classes Class { get; set; }
    public Races Race { get; set; }
}
