/*
 * Gives fighters something back during a skill: hit points or shield, energy, or life itself. Each
 * tag works on one affected fighter per ApplyCommand call, finds it by index and does nothing to
 * it when the lookup yields nobody, but still waits a frame so that the skill goes on.
 * CommandSkillRecover is the only one that rolls; its Amount feeds both the roll and the described
 * range, so the two share one formula.
 */
using Engine.Time;
using SkiaSharp;

namespace Orvane.GroundCombat.SkillTags;

/// <summary>Gives hit points or shield back, rolled with the values of the fighter whose turn it is.</summary>
public sealed class CommandSkillRecover : CommandSkillBase
{
    public enum TypeRecover { HP, Shield }

    const float BeforeSpill = 0.5f;

    public TypeRecover typeRecover;
    public int multiplier = 1;
    /// <summary>What does not fit flows into the other pool.</summary>
    public bool exceedingValue = true;
    public bool targetCastCheck;

    bool Heals => typeRecover == TypeRecover.HP;

    public override IEnumerator<Wait> ApplyCommand(int index)
    {
        // Outside of a turn there is no current fighter, and the skill's acting character lends
        // its values instead.
        var caster = Battle.CurrentFighter ?? Skill.ActingCharacter!;
        var (min, max) = Amount(caster.Attributes, caster.Level, Skill.BaseAttribute);
        var amount = GameFormulas.RandomRange(min, max);
        if (Living(index) is { } target)
        {
            var pool = new FighterAttributesRecover(target, Heals);
            var other = new FighterAttributesRecover(target, !Heals);
            // Must be worked out before the pool is written, because Value reads straight from the
            // fighter. With 90 of 100 HP and a roll of 30, 20 is exceeded: the HP show 10, then
            // the shield gets and shows 20. An exact fit gives 0 and still takes the spilling
            // branch; a negative result means that there is room left.
            var exceeded = pool.Value + amount - pool.AttributeMax;
            pool.Value += amount;
            if (exceedingValue && exceeded >= 0)
            {
                other.Value += exceeded;
                pool.Show(amount - exceeded);
                yield return Wait.Seconds(BeforeSpill);
                other.Show(exceeded);
            }
            else
            {
                pool.Show(amount);
            }
        }
        yield return Wait.Frame;
    }

    public (int Min, int Max) Amount(CombatAttributes attributes, int level, BaseAttribute attribute) => Range(
        attributes, level, attribute, multiplier, Heals ? GameFormulas.MultiplierHealPercent : GameFormulas.MultiplierShieldRecoverPercent);

    /// <summary>
    /// Keeps only fighters whose pool is low enough to be worth the cast. One exactly at the
    /// threshold stays, and so does one whose shield and maximum shield are both 0.
    /// </summary>
    public override void CastCheck(ref List<Fighter> fighters)
    {
        if (!targetCastCheck) return;
        fighters.RemoveAll(fighter => Heals
            ? fighter.HP > GameFormulas.SkillTagCastCheckPercentageHP * fighter.Attributes.MaxHP
            : fighter.Shield > GameFormulas.SkillTagCastCheckPercentageShield * fighter.Attributes.MaxShield);
    }

    /// <summary>
    /// The placeholder is built from the enum name, "recoverHP" or "recoverShield", so renaming a
    /// member breaks the texts that use it.
    /// </summary>
    public override void Description(CombatAttributes attributes, int level, BaseAttribute baseAttribute, ref string description) =>
        Fill(ref description, "recover" + typeRecover, Amount(attributes, level, baseAttribute));

    public override string GetSummary() =>
        $"{typeRecover} (x{multiplier})" + (exceedingValue ? " exceeded value to " + (Heals ? TypeRecover.Shield : TypeRecover.HP) : "");

    public override SKColor GetButtonColor() => TagColours.Harm;

    /// <summary>One of the two pools of a fighter, and how its recovery looks.</summary>
    sealed record FighterAttributesRecover(Fighter TargetCharacter, bool IsHP)
    {
        public int AttributeMax => IsHP ? TargetCharacter.Attributes.MaxHP : TargetCharacter.Attributes.MaxShield;
        public string AttributeFX => IsHP ? BattleEffect.HealLife : BattleEffect.HealShield;
        public SKColor AttributeColor => IsHP ? Theme.Gain : Theme.Shield;

        public int Value
        {
            get => IsHP ? TargetCharacter.HP : TargetCharacter.Shield;
            set
            {
                if (IsHP) TargetCharacter.HP = value;
                else TargetCharacter.Shield = value;
            }
        }

        public void Show(int amount)
        {
            GroundCombatFX.Instance.EnableFX(TargetCharacter.FXOffsetY, TargetCharacter, AttributeFX);
            Battle.UI.TextFeeedback(amount, AttributeColor, TargetCharacter);
        }
    }
}

/// <summary>Gives a fixed amount of energy.</summary>
public sealed class CommandSkillRecoverSP : CommandSkillBase
{
    public int amount;

    public override IEnumerator<Wait> ApplyCommand(int index)
    {
        if (Living(index) is { } fighter) fighter.SP += amount;
        yield return Wait.Frame;
    }

    public override string GetSummary() => "Recover SP: " + amount;
    public override SKColor GetButtonColor() => TagColours.Gift;
}

/// <summary>Brings a fallen fighter back with half its hit points and no shield. The living are left as they are.</summary>
public sealed class CommandSkillRess : CommandSkillBase
{
    public override IEnumerator<Wait> ApplyCommand(int index)
    {
        // Uses Present, not Living, since the fighter to bring back is a fallen one. The tag
        // checks nothing further and leaves the rest to Revive.
        if (Present(index) is { } fighter) yield return Wait.For(fighter.Revive());
        yield return Wait.Frame;
    }

    public override string GetSummary() => "Ress character";
    public override SKColor GetButtonColor() => TagColours.Gift;
}
