/*
 * Gives the older tags their common frame: a coroutine Effect for work that takes time, an Apply
 * for work that does not, and helpers for amounts, damage and description texts. CharacterAction
 * keeps the tags in a list, and its LoadSkill writes Multiplier before the amounts are worked out.
 * Amounts read the attribute from the action, so a tag that changes it must run before those that
 * should use it.
 */
using Engine.Scene;
using Engine.Time;

namespace Orvane.GroundCombat.Skills.Older;

public enum BaseEffectType { Merit, Flaw }

/// <summary>
/// Active is the default value, so LoadSkill counts an effect unless it was set to Passive.
/// </summary>
public enum ActiveStatus { Active, Passive }

/// <summary>One effect of a <see cref="CharacterAction"/>.</summary>
public class BaseEffect : Component
{
    protected static Wait ShortPause => Wait.Seconds(0.2f);

    public int SPCost { get; set; }
    public BaseEffectType Type { get; set; }
    public ActiveStatus ActiveStatus { get; set; }
    public string? VisualEffect { get; set; }
    public float EffectDelay { get; set; }
    public TargetAlignment TargetAlignment { get; set; } = TargetAlignment.Enemy;
    public CombatAttributes CombatAttributes { get; set; } = new();
    /// <summary>
    /// For three equal tags in a row LoadSkill sets 3 on the first and leaves the other two
    /// untouched.
    /// </summary>
    public int Multiplier { get; set; } = 1;

    /// <summary>The percentage in the tag formula: 70 for damage, 100 for healing, 50 for shields.</summary>
    protected virtual int Percentage => GameFormulas.MultiplierDamagePercent;

    /// <summary>"heal" stands for {healMin} and {healMax}; none when the effect has no numbers to tell.</summary>
    protected virtual string? Placeholder => null;

    protected static GroundCombatManager Battle => GroundCombatManager.Instance;

    /// <summary>
    /// As an iterator it does nothing when merely called; Apply runs at the first step of the
    /// enumeration.
    /// </summary>
    public virtual IEnumerator<Wait> Effect(Fighter actingCharacter, Fighter targetCharacter, CharacterAction action)
    {
        Apply(actingCharacter, targetCharacter, action);
        yield break;
    }

    public virtual void DescriptionTag(ref string description, Character character, CharacterAction action)
    {
        if (Placeholder == null) return;
        var values = character.Combat.TotalAttributes;
        GameFormulas.DamageMinMaxTag(values.GetBaseAttribute(action.BaseAttributeOld), values.Weapon,
            character.Base.Level.CurrentLevel, Multiplier, out var min, out var max, Percentage);
        // Doubled braces stand for literal ones, so "heal" searches for {healMin} and {healMax}. A
        // text without them stays unchanged.
        description = description.Replace($"{{{Placeholder}Min}}", $"{min}").Replace($"{{{Placeholder}Max}}", $"{max}");
    }

    public virtual void ApplyEffect(CharacterAction action) { }

    /// <summary>The work of an effect that takes no time.</summary>
    protected virtual void Apply(Fighter acting, Fighter target, CharacterAction action) { }

    /// <summary>
    /// Only a null multiplier falls back to Multiplier; a 0 that is passed in stays 0.
    /// </summary>
    protected int Amount(Fighter acting, CharacterAction action, int? multiplier = null) => GameFormulas.DamageBaseTag(
        acting.Attributes.GetBaseAttribute(action.BaseAttributeOld), acting.Attributes.Weapon, acting.Level,
        multiplier ?? Multiplier, Percentage);

    protected static Wait Hurt(Fighter acting, Fighter target, int damage) => Wait.For(Battle.AttackCommand.Damage(
        acting, damage, target.CombatID, piercingDamage: false, chanceCritical: false, criticalDamage: false, doFighterEvent: true));
}

/// <summary>An effect on the one who acts.</summary>
public class SelfTag : BaseEffect;
