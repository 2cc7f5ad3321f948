namespace Orvane.DevTools;

/// <summary>
/// Guesses what an attack or a skill of a hero is worth, in hit points: those that the enemies lose and those that the
/// party keeps. It reads a skill's tags, so new skills need no rule here.
/// </summary>
sealed class CommandJudge(Fighter hero)
{
    /// <summary>What comes in later turns counts for less: its target may have fallen by then.</summary>
    const float Later = 0.65f;

    /// <summary>For so many turns an enemy is thought to stay as it was made by a blow.</summary>
    const float Provocation = 0.5f;

    /// <summary>What each enemy would have left after the tags that were judged so far.</summary>
    readonly Dictionary<Fighter, (float HP, float Shield)> left = [];

    static GroundCombatManager Battle => GroundCombatManager.Instance;
    static IEnumerable<Fighter> Foes => Battle.FightersRight.Where(foe => !foe.IsDead);
    static IEnumerable<Fighter> Party => Battle.FightersLeft.Where(friend => !friend.IsDead);

    /// <summary>An average plain hit.</summary>
    public static float Blow(Fighter fighter) => (fighter.Attributes.DamageMin + fighter.Attributes.DamageMax) / 2f;

    public static float Health(Fighter fighter) => fighter.HP / (float)fighter.Attributes.MaxHP;

    public float Attack(Fighter target)
    {
        left.Clear();
        var hits = target.FighterStatus.HasStatus("Stun") ? 1 : 1 - target.Attributes.DodgeBase / 100f;
        var gathered = hero.Skills.Where(skill => skill.Passive).SelectMany(skill => skill.Tags).Sum(tag => tag switch
        {
            CommandSkillRage rage => 0.7f * GroundCombat.Skills.SkillRules.Rage(rage.rage, hero.Level),
            CommandSkillRecoverSP energy => Energy(hero, energy.amount),
            _ => 0,
        });
        return hits * (Damage(target, WithCriticals(hero.Attributes), piercing: false) + gathered);
    }

    /// <summary>A thing that is thrown may burst several times.</summary>
    public float Throw(IEnumerable<ItemTagDamage> blasts, int level, Fighter target)
    {
        left.Clear();
        return blasts.Sum(blast => ItemTagDamage.CheckTarget(blast.target, target).Where(victim => Left(victim).HP > 0)
            .Sum(victim => Damage(victim, GameFormulas.ItemDealDamage(level, blast.target), blast.piercing)));
    }

    public float Cast(Skill skill, Fighter target)
    {
        left.Clear();
        var (attribute, worth, moved) = (skill.AttributeFor(hero.Attributes), 0f, true);
        foreach (var (tag, affected) in skill.DryRun(hero, target))
        {
            if (tag is CommandSkillChangeFormation move) moved = move.CanMove(target);
            if (tag.Indent > 0 && !moved) continue;     // it waits for the move
            worth += affected.Sum(fighter => tag is CommandSkillRess ? 4 * Blow(hero) + Blow(fighter)
                : Left(fighter).HP <= 0 ? 0
                : Worth(tag, fighter, attribute));
        }
        return worth;
    }

    float Worth(CommandSkillBase tag, Fighter fighter, BaseAttribute attribute) => tag switch
    {
        CommandSkillDamageTag hit => Damage(fighter, Middle(hit.Amount(hero.Attributes, hero.Level, attribute)), hit.piercingDamage),
        CommandSkillSpendRage => Damage(fighter, Blow(hero) + hero.Rage, piercing: false),
        CommandSkillRemoveShield => Damage(fighter, Left(fighter).Shield, piercing: false),
        CommandSkillRecover recover => Recovery(fighter, recover, Middle(recover.Amount(hero.Attributes, hero.Level, attribute))),
        CommandSkillRecoverSP energy => Energy(fighter, energy.amount),
        CommandSkillRemove => fighter.Skills.Any(skill => skill.SPCost > 0 && skill.SPCost <= fighter.SP) ? 2 * Blow(fighter) : 0,
        CommandSkillRemoveStatus => fighter.FighterStatus.Status.Count(status => status.StatusType == StatusType.Debuff) * Blow(fighter),
        CommandSkillStatus status => Lasting(status, fighter),
        _ => 0,
    };

    /// <summary>
    /// Damage counts for more the nearer it brings the end, and a fallen enemy strikes no more. Whoever gets worse when hurt is
    /// better left alone, and whoever has given up can wait.
    /// </summary>
    float Damage(Fighter target, float amount, bool piercing)
    {
        var (hp, shield) = Left(target);
        var absorbed = piercing ? 0 : Math.Min(shield, amount);
        var wound = Math.Min(hp, amount - absorbed);
        left[target] = (hp - wound, shield - absorbed);
        var progress = piercing ? wound / hp : (wound + absorbed) / (hp + shield);
        var urgency = target.FighterStatus.HasStatus("Stun") ? 0.3f : wound >= hp ? 1.5f : 1;
        var (now, later) = (Temper.At(target, hp / target.Attributes.MaxHP), Temper.At(target, (hp - wound) / target.Attributes.MaxHP));
        var lies = now == 0 && Foes.Any(foe => Temper.At(foe, Health(foe)) > 0);    // it can't be let lie for ever
        var soothed = wound >= hp ? 0 : Provocation * (lies ? -later : Math.Max(0, now - later));
        var followers = target.Skills.Any(skill => skill.Tags.Any(tag => tag is CommandSkillScatter))
            ? Foes.Where(foe => foe != target).Sum(Blow) : 0;
        return wound + 0.8f * absorbed + Blow(target) * (progress * urgency * now + soothed) + progress * followers;
    }

    /// <summary>Patching somebody up can wait until it is needed.</summary>
    static float Recovery(Fighter friend, CommandSkillRecover tag, float amount)
    {
        var (wounds, dents) = (friend.Attributes.MaxHP - friend.HP, friend.Attributes.MaxShield - friend.Shield);
        var room = tag.exceedingValue ? wounds + dents : tag.typeRecover == CommandSkillRecover.TypeRecover.HP ? wounds : dents;
        return Math.Min(amount, room) * Health(friend) switch { < 0.35f => 2, < 0.65f => 1.1f, _ => 0.6f };
    }

    /// <summary>Energy is of use to somebody who has run out: a skill does about half as much again as an attack.</summary>
    static float Energy(Fighter friend, int amount)
    {
        var cost = friend.Skills.Where(skill => !skill.Passive).Select(skill => skill.SPCost).DefaultIfEmpty().Max();
        return cost > 0 && friend.SP < cost + 2 ? 0.7f * Blow(friend) * Math.Min(3, amount / (float)cost) : 0;
    }

    float Lasting(CommandSkillStatus tag, Fighter fighter)
    {
        var status = tag.Template!;
        if (!status.CanLandOn(fighter, tag.forceStatusEvenIfImmune)) return 0;
        var atOnce = tag.instantEffect && status is DamageStatus flame ? Damage(fighter, Tick(flame), flame.PiercingDamage) : 0;
        if (fighter.FighterStatus.HasStatus(status.StatusID)) return atOnce;

        // How many turns it is likely to hold: the carrier rolls against it in each, and may not live that long.
        var holds = 1 - status.RollAttriubtes.Select(fighter.Attributes.GetBaseAttribute).DefaultIfEmpty().Max() / 20f;
        var firepower = Party.Sum(Blow);
        var rounds = Math.Min(tag.numberOfTurns, Foes.Sum(foe => Left(foe).HP + Left(foe).Shield) / firepower);
        var turns = (tag.initialRollTest ? holds : 1) * Enumerable.Range(1, Math.Max(1, (int)rounds)).Sum(turn => MathF.Pow(holds, turn));
        return status switch
        {
            DamageStatus harm => atOnce + Later * Damage(fighter, turns * Tick(harm), harm.PiercingDamage),
            StunStatus => Later * turns * Blow(fighter),
            ConfusionStatus => 1.7f * turns * Blow(fighter),
            SlowStatus => 0.4f * Blow(fighter),
            CombatAttributesStatus { CombatAttributes: var change } => Changed(fighter, change, turns),
            _ => 0,
        };
    }

    /// <summary>What fire or poison of this hero does in a turn.</summary>
    float Tick(DamageStatus harm) => Middle(harm.Amount(hero.Attributes, hero.Level));

    /// <summary>All such statuses that heroes bring change by a percentage.</summary>
    static float Changed(Fighter fighter, CombatAttributes percentages, float turns)
    {
        var (now, change) = (fighter.Attributes, fighter.Attributes * percentages);
        var attacks = Math.Max(0, turns - 0.5f) * (WithCriticals(now + change) - WithCriticals(now));
        if (fighter.Skills.SelectMany(skill => skill.Tags).Any(tag => tag is CommandSkillDamageTag { criticalDamage: true }))
            attacks = Math.Max(attacks, (turns - 0.5f) * change.CriticalDamage);
        if (fighter is FighterEnemy)
            return -attacks - turns * (change.RecoverShieldBase + 2 * change.DodgeBase / 100f * Party.Average(Blow));

        // Drawing the blows is for the one who can take them best.
        var isSturdiest = Party.OfType<FighterCharacter>().MaxBy(friend => friend.HP + friend.Shield) == fighter;
        return attacks + (change.Threat > 0 && isSturdiest ? 0.12f * turns * Foes.Sum(Blow) : 0);
    }

    /// <summary>Fire and poison are counted in: nobody wastes a blow on who falls before acting again.</summary>
    (float HP, float Shield) Left(Fighter fighter)
    {
        if (left.TryGetValue(fighter, out var judged)) return judged;
        var coming = fighter is not FighterEnemy ? 0 : fighter.FighterStatus.Status.OfType<DamageStatus>().Sum(harm =>
            harm.ActingCharacter is { } source ? Later * harm.Amount(source.Attributes, source.Level).Min : 0);
        return (Math.Max(1, fighter.HP - Math.Max(0, coming - fighter.Shield)), Math.Max(0, fighter.Shield - coming));
    }

    static float WithCriticals(CombatAttributes values) =>
        float.Lerp((values.DamageMin + values.DamageMax) / 2f, values.CriticalDamage, Math.Min(1, values.CriticalBase / 100f));

    static float Middle((int Min, int Max) range) => (range.Min + range.Max) / 2f;
}
