using Engine.Content;
using Engine.Scene;
using Engine.Time;
using Orvane.CharacterSystem;
using Orvane.GroundCombat;

/// <summary>Something that a hero can do or simply is.</summary>
public sealed class Skill : Component
{
    /// <summary>Its texts are found by it, too: id + "-NAME" and id + "-DESCRIPTION".</summary>
    public required string SkillID { get; init; }
    /// <summary>The name of an icon among the game's icons.</summary>
    public string Icon { get; init; } = "";
    public int SPCost { get; init; }
    /// <summary>Skill points to learn it.</summary>
    public int PurchaseCost { get; init; }
    /// <summary>It works by itself; nobody presses a button for it.</summary>
    public bool Passive { get; init; }

    public TargetAlignment TargetAlignment { get; init; }
    public SkillTargetRow TargetRow { get; init; }
    public bool Self { get; init; }
    public bool IsDead { get; init; }

    public void SetupFighter(Fighter fighter) { }
    public void CastCheck(ref List<Fighter> candidates) { }
    public void StartSkill() => GroundCombatManager.Instance.FinishCommand();
    public void Stop() => StopSequences();

    public CombatAttributes SkillAttributesPercentage { get; } = new();

    public string SkillName => Texts.Get(SkillID + "-NAME");

    /// <summary>What it does, for a hero with these values. Its numbers come with its effects.</summary>
    public string GetDescription(CombatAttributes attributes, int level) => Texts.Get(SkillID + "-DESCRIPTION");

    public string GetDescription(Character character) =>
        GetDescription(character.Combat.TotalAttributes, character.Base.Level.CurrentLevel);

    /// <summary>Lets a skill act that works by being equipped. There is none yet, and all others have nothing to do here.</summary>
    public IEnumerator<Wait> EquipSkill(Character character, bool equip)
    {
        yield break;
    }
}
