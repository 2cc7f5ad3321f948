using Engine.Audio;
using Engine.Content;
using Engine.Scene;
using Engine.Time;
using static Orvane.GroundCombat.GameEvents;

namespace Orvane.GroundCombat.Commands;

/// <summary>
/// The basic attack, with the Buddy who joins in and the Star who hits back.
/// What a hit does stands in the other file of this class.
/// </summary>
public sealed partial class AttackCommand : BattleCommand
{
    const float NoticeSeconds = .5f, DodgeSeconds = 1;

    Fighter? targetFighter;

    /// <summary>The fighter whose turn it is attacks the current target. Without a living one the turn is lost.</summary>
    public void ExecuteCommand()
    {
        targetFighter = Battle.CurrentTarget;
        if (targetFighter == null) Log.Error(NoTarget);
        if (Battle.CurrentFighter is not { } attacker || targetFighter is not { IsDead: false } target)
        {
            Battle.FinishCommand();
            return;
        }
        Battle.UI.CloseCommandMenu();
        var counters = attacker.FighterType == TypeFighter.ENEMY && target.Character?.Roleplayer == RoleplayerType.Showoff
            && World.Dice.Percent(GameFormulas.ROLEPLAYER_SHOWOFF_COUNTER);
        if (counters) ShowPassive(target, "SHOWOFF");
        Run(AttackAndCounter(attacker, target, counters));
    }

    public bool CriticalHit(Fighter actingCharacter) =>
        DamageRules.IsCritical(GameFormulas.RandomRange(1f, 100f), actingCharacter.Attributes.CriticalBase);

    public bool DodgeTest(Fighter actingFighter) => targetFighter is { } target && DamageRules.Dodges(
        GameFormulas.RandomRange(1f, 100f), target.Attributes.DodgeBase,
        helpless: target.FighterStatus.HasStatus("Stun") || target.FighterStatus.IsConfused,
        attackerBlind: actingFighter.FighterStatus.HasStatus("Blind"));

    public override void Reset()
    {
        base.Reset();
        (targetFighter, runningDamage) = (null, 0);
    }

    IEnumerator<Wait> AttackAndCounter(Fighter attacker, Fighter target, bool counters)
    {
        yield return Wait.For(Attack(attacker, target));
        if (counters && !target.IsDead && !attacker.IsDead)
        {
            target.SpriteAnimation.Preaction();
            StoryPrefs.SetBool(BattleFlags.IsCountering, true);
            Battle.CurrentTargetID = attacker.CombatID;     // or the hero's passive skills would look at the hero
            attacker.SpriteAnimation.GoBack();      // at once, so that the answer finds the enemy on its tile
            yield return Wait.For(Attack(target, attacker));
        }
        Battle.FinishCommand();
    }

    IEnumerator<Wait> Attack(Fighter attacker, Fighter target)
    {
        targetFighter = target;
        var extraDamage = 0;
        if (HelpingBuddy(attacker, target) is { } buddy)
        {
            ShowPassive(buddy, "BUDDY");
            yield return Wait.Seconds(NoticeSeconds);
            buddy.SpriteAnimation.StrikeAlong(buddy.Strike, target.SpriteAnimation);
            extraDamage = buddy.Attributes.Damage;
        }
        target.Target(true);

        if (DodgeTest(attacker))
        {
            yield return Wait.For(FighterBaseAttackAnimation(attacker, target, hitSound: false));
            target.SpriteAnimation.Dodge();
            World.Get<Sounds>().Play("Combat Dodge");
            Battle.UI.TextFeeedback(FeedbackTexts.Dodged, Theme.Harm, target);
            yield return Wait.Seconds(DodgeSeconds);
            yield break;
        }
        var damage = attacker.Attributes.Damage + extraDamage;
        // The attacker's passive skills make up their minds while the blow is on its way, so that it hurts when it arrives.
        Run(FighterBaseAttackAnimation(attacker, target, hitSound: true));
        yield return Wait.Seconds(attacker.SpriteAnimation.SecondsToHit(attacker.Strike, target.SpriteAnimation)
            - attacker.SecondsToAnswer(GameEventType.OnTargetDamage, GameEventType.OnCheckShield, GameEventType.OnCheckForCritical));
        yield return Wait.For(attacker.OnFighterEvent(GameEventType.OnTargetDamage));
        yield return Wait.For(Damage(attacker, damage, target.CombatID, piercingDamage: false, chanceCritical: true,
            criticalDamage: false, doFighterEvent: true));
        yield return Wait.For(attacker.OnFighterEvent(GameEventType.OnAfterDamage));
    }

    /// <summary>A confused hero may be after the Buddy, who then doesn't join in.</summary>
    Fighter? HelpingBuddy(Fighter attacker, Fighter target) =>
        attacker.Character is { Roleplayer: not RoleplayerType.Buddy } && World.Dice.Percent(GameFormulas.ROLEPLAYER_BUDDY)
            ? Battle.FightersLeft.Find(fighter =>
                fighter is { Character.Roleplayer: RoleplayerType.Buddy, IsDead: false } && fighter != target)
            : null;

    /// <summary>Ends at the moment at which the blow or the shot arrives.</summary>
    IEnumerator<Wait> FighterBaseAttackAnimation(Fighter attacker, Fighter target, bool hitSound)
    {
        yield return Wait.For(attacker.SpriteAnimation.Strike(attacker.Strike, target.SpriteAnimation));
        if (hitSound && attacker.Strike.HitSoundFX != "")
            World.Get<Sounds>().Play(attacker.Strike.HitSoundFX, pitch: attacker.SpriteAnimation.Pitch);
    }

    static void ShowPassive(Fighter fighter, string roleplayer) => DiceCombatControllerUI.Instance.CheckAttribute(fighter, Theme.Ours,
        $"{Texts.Get($"SKILL-ROLEPLAYER-{roleplayer}-NAME")}: {Texts.Get($"SKILL-ROLEPLAYER-{roleplayer}-PASSIVE")}", buff: true);
}
