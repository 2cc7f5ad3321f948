namespace Orvane.DevTools;

/// <summary>
/// How much harm an enemy's next turn is likely to do at some health, in plain blows. Its descriptions tell a player as much:
/// who sleeps until it is hurt, who gives up in the end, who heals the others.
/// </summary>
static class Temper
{
    const float Support = .8f, BlowsInAHero = 4;

    public static float At(Fighter foe, float health)
    {
        if (foe.Behaviour is not { } behaviour) return 1;
        var weights = behaviour.Entries.Select(entry => (entry, Weight: entry.WeightAt(100 * health))).ToArray();
        return weights.Sum(option => option.Weight * Harm(foe, option.entry)) / Math.Max(1, weights.Sum(option => option.Weight));
    }

    static float Harm(Fighter foe, FighterBehaviourBase entry) => entry.command switch
    {
        FighterBehaviourBase.Kind.Skill when foe.Skills[entry.skillIndex] is var skill && skill.SPCost <= foe.SP => Harm(skill),
        FighterBehaviourBase.Kind.None or FighterBehaviourBase.Kind.Formation => 0,
        _ => 1,
    };

    static float Harm(Skill skill)
    {
        var (harm, reached) = (0f, 1f);
        foreach (var tag in skill.Tags)
        {
            if (tag is CommandSkillFormation pattern) reached = Reached(pattern.FightersAffect);
            harm += tag switch
            {
                CommandSkillDamageTag hit => reached * (.4f + .5f * hit.multiplier),
                CommandSkillRemove { typeAttributeRemove: CommandSkillRemove.TypeAttributeRemove.HP } drain =>
                    reached * BlowsInAHero * drain.value / 100,
                CommandSkillRecover or CommandSkillStatus or CommandSkillSummon or CommandSkillRemove => Support,
                _ => 0,
            };
        }
        return harm;
    }

    static float Reached(SkillTargetType pattern) => pattern switch
    {
        SkillTargetType.All => 4,
        SkillTargetType.Row or SkillTargetType.Adjacent => 2,
        SkillTargetType.Line => 1.5f,
        _ => 1,
    };
}
