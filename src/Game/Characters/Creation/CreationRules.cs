namespace Orvane.CharacterSystem;

/// <summary>What can still be chosen for a new hero, and what the choices come to.</summary>
public static class CreationRules
{
    const int HumanGadgets = 4, HumanSkillPoints = 2;

    static readonly Dictionary<Classes, BaseAttribute[]> strongSides = new()
    {
        [Classes.Negotiator] = [BaseAttribute.SENSE],
        [Classes.Savage] = [BaseAttribute.POWER],
        [Classes.Medtech] = [BaseAttribute.MIND],
        [Classes.Heavy] = [BaseAttribute.BODY],
        [Classes.Trooper] = [BaseAttribute.BODY, BaseAttribute.POWER],
        [Classes.Engineer] = [BaseAttribute.BODY, BaseAttribute.MIND],
        [Classes.Gadgeteer] = [BaseAttribute.MIND, BaseAttribute.SENSE],
        [Classes.BountyHunter] = [BaseAttribute.SENSE, BaseAttribute.POWER],
    };

    /// <summary>Every choice of a kind that is still free, in display order.</summary>
    public static T[] Free<T>(T taken) where T : struct, Enum =>
        [.. Enum.GetValues<T>().Where(choice => Convert.ToInt64(choice) != 0 && !taken.HasFlag(choice))];

    /// <summary>A hero without a name yet, at full strength and as good as the others at the table.</summary>
    public static CharacterBase Hero(CharacterData sheet, RoleplayerType roleplayer, Classes @class, Races race, int level)
    {
        var hero = new CharacterBase
        {
            Level = new() { CurrentLevel = level, NextLevelExperience = GameFormulas.XP(level) },
            Sprite = new(roleplayer.ToString(), @class.ToString(), race.ToString()),
            Roleplaying = new() { Roleplayer = roleplayer, Class = @class, Race = race },
        };
        var playerRow = sheet.RoleplayersRef.GetValueOrDefault(roleplayer);
        var classRow = sheet.ClassesRef.GetValueOrDefault(@class);
        var raceRow = sheet.RacesRef.GetValueOrDefault(race);
        var combat = hero.Combat;
        var values = combat.Attributes;
        values.Power = sheet.Power(roleplayer, @class, race);
        values.Body = sheet.Body(roleplayer, @class, race);
        values.Mind = sheet.Mind(roleplayer, @class, race);
        values.Sense = sheet.Sense(roleplayer, @class, race);
        values.Ranged = classRow?.Ranged ?? false;
        CharacterRules.Derive(values, level, weapon: 1, armor: 1);
        combat.AchievementsCounted = 0;
        combat.StatusAttributes = new() { HP = values.MaxHP, SP = values.MaxSP, Shield = values.MaxShield };

        combat.Inventory.GadgetSlots = race == Races.Human ? HumanGadgets : classRow?.Gadget ?? 0;
        combat.Skills.RoleplayerPassiveSkillID = playerRow?.SkillID;
        combat.Skills.RacePassiveSkillID = raceRow?.SkillID;
        combat.Skills.ClassSkillID = classRow?.SkillID;
        return hero;
    }

    /// <summary>Whether this is a main attribute of the class.</summary>
    public static bool IsStrongIn(Classes @class, BaseAttribute attribute) =>
        strongSides.TryGetValue(@class, out var sides) && sides.Contains(attribute);

    /// <summary>Humans start with extra skill points.</summary>
    public static int SkillPoints(Races race, int level) => race == Races.Human ? level + HumanSkillPoints : level;
}
