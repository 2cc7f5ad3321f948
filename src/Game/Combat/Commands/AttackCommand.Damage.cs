using Engine.Audio;
using Engine.Content;
using Engine.Scene;
using Engine.Time;
using static Orvane.GroundCombat.GameEvents;

namespace Orvane.GroundCombat.Commands;

/// <summary>Everything that hurts in a battle goes through here: attacks, skills, items and statuses.</summary>
public sealed partial class AttackCommand
{
    const string NoTarget = "[Attack Command] Target is null";
    const float FallSeconds = .6f, ShakeSeconds = .22f, ShakeAmount = .022f;

    /// <summary>A critical hit of that much is an achievement.</summary>
    const int TakeItEasy = 500;

    int runningDamage;

    // Three switches that skills set. Each holds until it takes effect, whoever deals that damage and in whichever battle.
    public bool CriticalDamage { get; set; }
    public bool IgnoreShield { get; set; }
    public bool IgnoreStatusRemovalByDamage { get; set; }

    /// <summary>Somebody is still being hit, or still falling.</summary>
    public bool IsDealingDamage => runningDamage > 0;

    /// <param name="target">A combat id; -1 is the target of the running attack.</param>
    /// <param name="chanceCritical">It may turn out critical; then the attacker's critical damage takes its place.</param>
    /// <param name="criticalDamage">It is critical damage already, and is only called so.</param>
    /// <param name="doFighterEvent">The attacker's passive skills have their say.</param>
    public IEnumerator<Wait> Damage(
        Fighter actingCharacter, int damage, int target, bool piercingDamage, bool chanceCritical, bool criticalDamage, bool doFighterEvent)
    {
        var victim = target == GroundCombatManager.Nobody ? targetFighter : Battle.OnField(target);
        if (target == GroundCombatManager.Nobody && victim == null) Log.Error(NoTarget);
        if (victim == null || victim.IsDead) yield break;

        runningDamage++;
        try
        {
            if (doFighterEvent) yield return Wait.For(Ask(actingCharacter, GameEventType.OnCheckShield, victim));
            if (piercingDamage || IgnoreShield)
            {
                IgnoreShield = false;
                if (chanceCritical) CriticalDamage = false;     // meant for this attack; the next may be a monster's
                Battle.UI.TextFeeedback(damage, Theme.Harm, victim);
            }
            else
            {
                if (doFighterEvent) yield return Wait.For(Ask(actingCharacter, GameEventType.OnCheckForCritical, victim));
                if (chanceCritical && TurnsCritical(actingCharacter))
                    (damage, criticalDamage) = (actingCharacter.Attributes.CriticalDamage, true);
                damage = HitShield(victim, damage, criticalDamage);
            }
            if (criticalDamage || damage >= victim.HP) ShowHeavyBlow(actingCharacter, victim);
            if (damage > 0) yield return Wait.For(Hit(damage, victim.CombatID));

            if (doFighterEvent) yield return Wait.For(Ask(actingCharacter, GameEventType.OnRemoveStatusByDamage, victim));
            if (IgnoreStatusRemovalByDamage) IgnoreStatusRemovalByDamage = false;
            else if (!victim.IsDead) victim.FighterStatus.RemoveOnDamage();
        }
        finally
        {
            runningDamage = Math.Max(0, runningDamage - 1);
        }
    }

    /// <summary>Takes hit points. Several hits may be on their way at once; those that find the target fallen do nothing.</summary>
    public IEnumerator<Wait> Hit(int damage, int target)
    {
        if (!Battle.Fighters.TryGetValue(target, out var victim)) Log.Warn("Key not found: " + target);
        if (victim is not { IsDead: false }) yield break;
        GroundCombatFX.Instance.EnableFX(victim.FXOffsetY, victim, "FX_Hit_Normal");
        victim.HP -= damage;
        victim.SpriteAnimation.Damage();
        yield return Wait.For(CheckHP(target));
    }

    /// <summary>Lets a fighter fall whose hit points are gone.</summary>
    public IEnumerator<Wait> CheckHP(int target)
    {
        if (Battle.OnField(target) is not { IsDead: true } fallen || Battle.CurrentFighter is not { } killer) yield break;
        yield return Wait.For(fallen.OnFighterEvent(GameEventType.OnDeath));
        fallen.SetActiveStatusBar(false);
        fallen.SpriteAnimation.Death(true);
        if (fallen.TeamWork) Battle.TeamWorkCommand.RemoveTeamWork(fallen);
        yield return Wait.Seconds(FallSeconds);
        yield return Wait.For(fallen.OnFighterEvent(GameEventType.OnAfterDeath));
        if (fallen is not { Alive: true, IsDead: true }) yield break;       // some get up again

        if (fallen.FighterType != TypeFighter.ENEMY)
        {
            World.Get<Sounds>().Play("Combat Hero Falls");
            fallen.FighterStatus.RemoveAllStatus(StatusType.None);
            ReportFallen(fallen, killer);
            yield break;
        }
        World.Get<Sounds>().Play("Tags Death", pitch: fallen.SpriteAnimation.Pitch);
        if (killer is { Character.Roleplayer: RoleplayerType.Slayer, IsDead: false })
        {
            ShowPassive(killer, "SLAYER");
            yield return Wait.Seconds(NoticeSeconds);
            killer.HP += DamageRules.SlayerHeal(fallen.Attributes.MaxHP);
        }
        yield return Wait.For(fallen.SpriteAnimation.BlinkOut());
    }

    /// <summary>Passive skills look at the current target. While they answer, that is whoever is being hit.</summary>
    static IEnumerator<Wait> Ask(Fighter attacker, GameEventType question, Fighter victim)
    {
        var aimedAt = Battle.CurrentTargetID;
        Battle.CurrentTargetID = victim.CombatID;
        yield return Wait.For(attacker.OnFighterEvent(question));
        Battle.CurrentTargetID = aimedAt;
    }

    bool TurnsCritical(Fighter attacker)
    {
        var critical = CriticalHit(attacker) || CriticalDamage;
        CriticalDamage = false;
        if (critical && attacker.Attributes.CriticalDamage >= TakeItEasy && attacker.FighterType != TypeFighter.ENEMY)
            AchievementsManager.Instance.UpdateAchievementValue("takeiteasy", -1);
        return critical;
    }

    static void ShowHeavyBlow(Fighter attacker, Fighter victim)
    {
        victim.SpriteAnimation.TakeHeavyBlow(attacker.Alive ? attacker.SpriteAnimation : null);
        GroundCombatFX.Instance.EnableFX(victim.FXOffsetY, victim, "FX_Hit_Heavy");
        CameraPlayerShake.Start(ShakeSeconds, ShakeAmount);
    }

    /// <summary>Answers what gets through. The number over the victim is the whole damage, in blue when the shield took it all.</summary>
    static int HitShield(Fighter victim, int damage, bool critical)
    {
        if (critical) victim.World.Get<Sounds>().Play("Combat Critical");
        var rest = DamageRules.PastShield(damage, victim.Shield);
        victim.Shield -= damage;
        if (victim.Shield > 0) GroundCombatFX.Instance.EnableFX(victim.FXOffsetY, victim, "FX_Hit_Shield");
        if (rest == 0) victim.SpriteAnimation.Brace();
        var text = critical ? $"{Texts.Get("ATTRIBUTE-CRITICAL")}!\n\n{damage}" : damage.ToString();
        Battle.UI.TextFeeedback(text, rest == 0 ? Theme.ShieldHit : Theme.Harm, victim);
        return rest;
    }

    static void ReportFallen(Fighter fallen, Fighter killer) => AnalyticsManager.SendAnalytics("roleplayerKilled", new()
    {
        ["roleplayer"] = fallen.Character?.Roleplayer.ToString() ?? fallen.ID,
        ["race"] = fallen.Character?.Race.ToString() ?? "None",
        ["class"] = fallen.Character?.Class.ToString() ?? "NPC",
        ["enemy"] = killer.ID,
    }, sendPlaytime: true);
}
