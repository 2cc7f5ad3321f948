/*
 * Holds older tags that change the action rather than a fighter, along with one that runs another
 * effect and some plain markers. Pattern tags write TargetType and attribute tags write
 * BaseAttributeOld; the action keeps the value, so the last writer wins and later amounts use it.
 */
using Engine.Time;

namespace Orvane.GroundCombat.Skills.Older;

/// <summary>Gives the action a pattern of tiles.</summary>
public abstract class PatternTag(SkillTargetType pattern) : BaseEffect
{
    protected override void Apply(Fighter acting, Fighter target, CharacterAction action) => action.TargetType = pattern;
}

public sealed class AdjacentTag() : PatternTag(SkillTargetType.Adjacent);

public sealed class AllTag() : PatternTag(SkillTargetType.All);

/// <summary>
/// Sets the same pattern as AllTag, yet is a type of its own, so LoadSkill does not count the two
/// as one run.
/// </summary>
public sealed class AreaTag() : PatternTag(SkillTargetType.All);

public sealed class LineTag() : PatternTag(SkillTargetType.Line);

public sealed class FormationTag : BaseEffect
{
    public SkillTargetType formation;

    /// <summary>
    /// Set through ApplyEffect, which needs no fighters; running Effect on this tag changes
    /// nothing.
    /// </summary>
    public override void ApplyEffect(CharacterAction action) => action.TargetType = formation;
}

public sealed class AttributeTag : BaseEffect
{
    public BaseAttribute attribute;

    protected override void Apply(Fighter acting, Fighter target, CharacterAction action) => action.BaseAttributeOld = attribute;
}

/// <summary>Takes its attribute only where that is the higher one.</summary>
public sealed class OrAttributeTag : BaseEffect
{
    public BaseAttribute attribute;

    public static int GetAttributeValue(Fighter fighter, BaseAttribute attribute) => fighter.Attributes.GetBaseAttribute(attribute);

    protected override void Apply(Fighter acting, Fighter target, CharacterAction action)
    {
        // A tie keeps the present attribute: 12 against 12 stays, 14 against 12 replaces. Several
        // such tags in a row leave the highest.
        if (GetAttributeValue(acting, attribute) > GetAttributeValue(acting, action.BaseAttributeOld)) action.BaseAttributeOld = attribute;
    }
}

/// <summary>Runs one of its effects, drawn by chance.</summary>
public sealed class RandomTag : BaseEffect
{
    public List<BaseEffect> baseEffects = [];
    public int position;

    public override IEnumerator<Wait> Effect(Fighter actingCharacter, Fighter targetCharacter, CharacterAction action)
    {
        if (baseEffects.Count == 0) yield break;
        position = World.Dice.Int(0, baseEffects.Count);
        // The drawn effect works with its own Multiplier, which LoadSkill does not set, as it only
        // goes through the action's own list.
        yield return Wait.For(baseEffects[position].Effect(actingCharacter, targetCharacter, action));
    }
}

/// <summary>Takes the place of all other effects.</summary>
public sealed class RandomSkillTag : BaseEffect
{
    public List<Skill> skills = [];

    protected override void Apply(Fighter acting, Fighter target, CharacterAction action)
    {
        // Changes the list in place, so a foreach over BaseEffects that is under way would throw
        // at its next step.
        action.BaseEffects.Clear();
        action.BaseEffects.Add(this);
    }
}

// Markers: they do nothing.

public sealed class BackRowTag : BaseEffect;

public sealed class FrontRowTag : BaseEffect;

public sealed class HorizontalLineTag : BaseEffect;

public sealed class VerticalLineTag : BaseEffect;

/// <summary>
/// Markers still take a place in the list: one between two DamageTags splits their run, and each
/// then gets a Multiplier of 1.
/// </summary>
public sealed class CombatAttributesTag : BaseEffect;
