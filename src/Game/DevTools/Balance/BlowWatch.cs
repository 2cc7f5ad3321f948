namespace Orvane.DevTools;

/// <summary>Watches one battle for blows that leave a hero no chance to answer.</summary>
sealed class BlowWatch
{
    /// <summary>With this share of hit points and shield together, a hero is nearly fresh.</summary>
    const float Fresh = 0.8f;

    Fighter? acting;
    List<Fighter> fresh = [];
    int enemiesSeen;

    /// <summary>The hardest blow that any enemy could deal without a critical hit, as a share of the average fresh hero.</summary>
    public float HardestBlow { get; private set; }

    /// <summary>How often a nearly fresh hero went down in one turn of an enemy, by a critical hit or otherwise.</summary>
    public int Felled { get; private set; }

    /// <summary>To be called in every frame of the battle.</summary>
    public void Look(GroundCombatManager battle)
    {
        if (acting is FighterEnemy) Felled += fresh.RemoveAll(hero => hero.IsDead);
        if (acting == battle.CurrentFighter) return;

        acting = battle.CurrentFighter;
        var heroes = battle.FightersLeft.FindAll(fighter => fighter is FighterCharacter);
        fresh = heroes.FindAll(hero => hero.HP + hero.Shield >= Fresh * (hero.Attributes.MaxHP + hero.Attributes.MaxShield));
        if (enemiesSeen == battle.Result.EnemyIDs.Count) return;

        enemiesSeen = battle.Result.EnemyIDs.Count;
        var (hp, shield) = (heroes.Average(hero => hero.Attributes.MaxHP), heroes.Average(hero => hero.Attributes.MaxShield));
        foreach (var (damage, piercing) in battle.FightersRight.Where(enemy => enemy.Alive).SelectMany(Blows))
            HardestBlow = Math.Max(HardestBlow, (float)(damage / (piercing ? hp : hp + shield)));
    }

    /// <summary>The highest roll of its attack, of each trick, and of one turn of what a trick leaves behind.</summary>
    static IEnumerable<(int Damage, bool Piercing)> Blows(Fighter enemy)
    {
        var (values, level) = (enemy.Attributes, enemy.Level);
        yield return (values.DamageMax, enemy.Skills.Any(skill => skill.EventType == GameEvents.GameEventType.OnCheckShield));
        foreach (var skill in enemy.Skills)
        {
            foreach (var hit in skill.Tags.OfType<CommandSkillDamageTag>())
                yield return (hit.Amount(values, level, skill.AttributeFor(values)).Max, hit.piercingDamage);
            foreach (var harm in skill.Tags.OfType<CommandSkillStatus>().Select(tag => tag.Template).OfType<DamageStatus>())
                yield return (harm.Amount(values, level).Max, harm.PiercingDamage);
        }
    }
}
