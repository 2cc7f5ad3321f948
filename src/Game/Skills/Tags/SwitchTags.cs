using Engine.Flow;
using SkiaSharp;

namespace Orvane.GroundCombat.SkillTags;

/// <summary>Sets one of the battle's one-shot switches. It stays set, for whoever comes next, until it has taken effect.</summary>
public abstract class SwitchTag : Command
{
    protected override void OnEnter()
    {
        Set(GroundCombatManager.Instance);
        Continue();
    }

    protected abstract void Set(GroundCombatManager battle);

    public override SKColor GetButtonColor() => TagColours.Setting;
}

/// <summary>The next plain attack is critical.</summary>
public sealed class CommandSkillCritical : SwitchTag
{
    public bool critical;

    protected override void Set(GroundCombatManager battle) => battle.AttackCommand.CriticalDamage = critical;
    public override string GetSummary() => "Critical: " + critical;
}

/// <summary>The next damage goes past the shield.</summary>
public sealed class CommandSkillIgnoreShield : SwitchTag
{
    public bool ignoreShield;

    protected override void Set(GroundCombatManager battle) => battle.AttackCommand.IgnoreShield = ignoreShield;
    public override string GetSummary() => "Ignore Shield: " + ignoreShield;
}

/// <summary>The next damage does not end the statuses that end on damage.</summary>
public sealed class CommandSkillRemoveStatusByDamage : SwitchTag
{
    public bool removeStatusByDamage;

    protected override void Set(GroundCombatManager battle) => battle.AttackCommand.IgnoreStatusRemovalByDamage = removeStatusByDamage;
    public override string GetSummary() => "Remove Status By Damage: " + removeStatusByDamage;
}

/// <summary>The next skill costs nothing.</summary>
public sealed class CommandSkillFreeSkillCast : SwitchTag
{
    public bool freeSkill;

    protected override void Set(GroundCombatManager battle) => battle.SkillCommand.FreeSkillCast = freeSkill;
    public override string GetSummary() => "Free Skill Cast: " + freeSkill;
}
