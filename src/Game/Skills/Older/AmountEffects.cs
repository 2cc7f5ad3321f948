/*
 * Holds the older tags that deal in amounts: damage, healing, shields and credits. Where a tag
 * works out points, it takes them from Amount, which uses the attributes of whoever acts and the
 * tag's own Percentage, even when the points go to the target. Instant tags do their work in
 * Apply, which the inherited Effect calls; those that need time override Effect instead. The self
 * variants of the shield tags share Recharge and Discharge with the target variants, so a change
 * there reaches both.
 */
using Engine.Scene;
using Engine.Time;

namespace Orvane.GroundCombat.Skills.Older;

/// <summary>A tag that only takes its time: the damage itself was dealt by the action.</summary>
public abstract class PauseTag : BaseEffect
{
    /// <summary>
    /// This replaces the Effect that calls Apply, so an Apply written in a subclass would not run.
    /// </summary>
    public override IEnumerator<Wait> Effect(Fighter actingCharacter, Fighter targetCharacter, CharacterAction action)
    {
        yield return ShortPause;
    }
}

/// <summary>
/// The placeholder fills {damageMin} and {damageMax} with the default damage percentage.
/// PiercingDamageTag inherits both, but LoadSkill compares exact types, so the two kinds do not
/// count as one run.
/// </summary>
public class DamageTag : PauseTag
{
    protected override string Placeholder => "damage";
}

public sealed class PiercingDamageTag : DamageTag;

public sealed class TeamWorkTrooper : PauseTag;

public sealed class HealTag : BaseEffect
{
    protected override int Percentage => GameFormulas.MultiplierHealPercent;
    protected override string Placeholder => "heal";

    protected override void Apply(Fighter acting, Fighter target, CharacterAction action)
    {
        var amount = Amount(acting, action);
        target.HP += amount;
        Battle.UI.TextFeeedback(amount, Theme.Gain, target);
    }
}

public sealed class HealSelf : BaseEffect
{
    protected override int Percentage => GameFormulas.MultiplierHealPercent;

    /// <summary>
    /// Raises the hit points of whoever acts and ignores the target; unlike HealTag it shows no
    /// number over the fighter.
    /// </summary>
    protected override void Apply(Fighter acting, Fighter target, CharacterAction action) => acting.HP += Amount(acting, action);
}

/// <summary>Recharges the shield; what does not fit heals.</summary>
public sealed class RecoverShieldTag : BaseEffect
{
    protected override int Percentage => GameFormulas.MultiplierShieldRecoverPercent;
    protected override string Placeholder => "shieldRecover";

    protected override void Apply(Fighter acting, Fighter target, CharacterAction action) => Recharge(target, Amount(acting, action));

    internal static void Recharge(Fighter fighter, int amount)
    {
        Log.Info(nameof(RecoverShieldTag));
        // The overflow must be taken before the shield rises, or the amount would count twice.
        // With a shield of 40 out of 60 and an amount of 50, 40 + 50 - 60 = 30 goes to hit points;
        // with room to spare the difference is negative and Max makes it 0.
        fighter.HP += Math.Max(0, fighter.Shield + amount - fighter.Attributes.MaxShield);
        fighter.Shield += amount;
        Battle.UI.TextFeeedback(amount, Theme.Gain, fighter);
    }
}

public sealed class RecoverShieldSelfTag : SelfTag
{
    protected override int Percentage => GameFormulas.MultiplierShieldRecoverPercent;
    protected override string Placeholder => "shieldRecoverSelf";

    protected override void Apply(Fighter acting, Fighter target, CharacterAction action) =>
        RecoverShieldTag.Recharge(acting, Amount(acting, action));
}

public sealed class RemoveShieldTag : BaseEffect
{
    protected override int Percentage => GameFormulas.MultiplierShieldRecoverPercent;
    protected override string Placeholder => "shieldRemove";

    protected override void Apply(Fighter acting, Fighter target, CharacterAction action)
    {
        var amount = Amount(acting, action);
        Log.Info($"RemoveShieldTag: {amount} - {target}");
        Discharge(target, amount);
    }

    /// <summary>
    /// Works on the shield alone: unlike Recharge, it passes nothing on to the hit points.
    /// </summary>
    internal static void Discharge(Fighter fighter, int amount)
    {
        fighter.Shield -= amount;
        Battle.UI.TextFeeedback(amount, Theme.ShieldHit, fighter);
    }
}

public sealed class RemoveShieldSelfTag : SelfTag
{
    protected override int Percentage => GameFormulas.MultiplierShieldRecoverPercent;

    protected override void Apply(Fighter acting, Fighter target, CharacterAction action) =>
        RemoveShieldTag.Discharge(acting, Amount(acting, action));
}

/// <summary>Hurts only while the hit points of whoever acts lie between two bounds, in hundredths of the most.</summary>
public sealed class DamageWithHealthPercentage : BaseEffect
{
    public float min, max;
    public int damageTags;

    public override IEnumerator<Wait> Effect(Fighter actingCharacter, Fighter targetCharacter, CharacterAction action)
    {
        var hundredth = actingCharacter.Attributes.MaxHP / 100;
        // The lower bound is exclusive and the upper one inclusive. With 200 hit points at most,
        // min 0 and max 50, a fighter at 100 still hurts and one at 101 does not. Outside the
        // bounds it ends without the pause.
        if (actingCharacter.HP <= min * hundredth || actingCharacter.HP > max * hundredth) yield break;
        yield return Hurt(actingCharacter, targetCharacter, damageTags * Amount(actingCharacter, action, damageTags));
        yield return ShortPause;
    }
}

/// <summary>Robs a marked target of a tenth of its hit points' worth.</summary>
public sealed class CreditMarkTag : BaseEffect
{
    protected override void Apply(Fighter acting, Fighter target, CharacterAction action)
    {
        // The sum follows the target's maximum, not what it has left: 250 at most gives 25
        // credits. Its hit points stay as they are.
        if (target.FighterStatus.HasStatus("Mark")) InventoryManager.Instance.UpdateCredits(target.Attributes.MaxHP / 10, true);
    }
}
