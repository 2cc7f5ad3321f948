using System.Xml.Serialization;

namespace Orvane.GroundCombat;

/// <summary>What a hero has learned, and which of it is at hand.</summary>
public sealed class CharacterSkill
{
    public const int SlotCount = 4;

    /// <summary>The two skills of the class, with their locks.</summary>
    public ClassSkill[] ClassSkills { get; set; } = [new(), new()];
    public string? RoleplayerPassiveSkillID { get; set; }
    public string? RacePassiveSkillID { get; set; }
    public string? ClassSkillID { get; set; }

    /// <summary>The equipped ids, always four; an empty text is a free slot.</summary>
    [XmlElement]
    public string[] Slots { get; set => field = InFour(value); } = InFour([]);

    /// <summary>The skills in the order of buying, each once.</summary>
    [XmlElement]
    public List<string> BoughtSkillsID { get; set; } = [];

    /// <summary>What the equipped passive skills have added to the hero's extra values.</summary>
    [XmlElement("Bonus")]
    public List<SkillBonus> Bonuses { get; set; } = [];

    // The live skill objects while the hero is seated; not saved.
    [XmlIgnore] public Dictionary<string, Skill> EquipedSkills { get; } = [];
    [XmlIgnore] public Skill? TeamWorkSkill { get; set; }
    [XmlIgnore] public Skill? RoleplayerPassiveSkill { get; set; }
    [XmlIgnore] public Skill? RacePassiveSkill { get; set; }
    [XmlIgnore] public Skill? ClassPassiveSkill { get; set; }

    internal IEnumerable<Skill> Loaded =>
        EquipedSkills.Values.Concat(new[] { RoleplayerPassiveSkill, RacePassiveSkill, ClassPassiveSkill }.OfType<Skill>());

    /// <summary>Old files leave empty slots out, which would leave fewer slots than there are buttons.</summary>
    static string[] InFour(string?[]? ids) => [.. Enumerable.Range(0, SlotCount).Select(slot => ids?.ElementAtOrDefault(slot) ?? "")];
}

/// <summary>A skill that only one class can learn.</summary>
public sealed class ClassSkill
{
    public string SkillID { get; set; } = "";
    public bool Locked { get; set; }
}

/// <summary>What one tag of an equipped skill gave, kept so that the same amount is taken back.</summary>
public sealed class SkillBonus
{
    /// <summary>The skill's id and the tag's class.</summary>
    public string Source { get; set; } = "";
    public CombatAttributes Given { get; set; } = new();
}
