namespace Orvane.DevTools;

/// <summary>
/// Plays the heroes of a ground battle as a plain, sensible person would: picks whatever seems worth most right now,
/// without planning ahead, moving or fleeing. It gives its orders where the menu and the pointer give theirs.
/// </summary>
public sealed class SensiblePlayer : IBattlePlayer
{
    /// <summary>A point of energy is kept unless it buys this share of a plain attack.</summary>
    const float EnergyPrice = 0.03f;
    const float BadlyHurt = 0.3f;
    const int ReservedCasts = 2, ReservePrice = 10;

    /// <summary>Knows neither skills nor items.</summary>
    public bool OnlyAttacks { get; init; }

    /// <summary>Knows no item and one skill: the dearest that hurts, again and again, at the first enemy in the row.</summary>
    public bool OnlyOneIdea { get; init; }

    /// <summary>What it takes into every battle, and uses as soon as little of it would be wasted.</summary>
    public IReadOnlyList<(string Item, int Count)> Bag { get; init; } = [];

    /// <summary>For each skill: in how many turns it could have been paid for, and in how many it was cast.</summary>
    public Dictionary<string, (int Affordable, int Cast)> Choices { get; } = [];

    /// <summary>How many it has given in all its battles.</summary>
    public int Orders { get; private set; }

    static GroundCombatManager Battle => GroundCombatManager.Instance;

    /// <summary>Gives an order, if the battle waits for one. To be called in every frame.</summary>
    public void Act()
    {
        if (!Battle.AwaitsOrder || Battle.CurrentFighter is not { } hero) return;
        var order = Decide(hero);
        Orders++;
        if (order.Item is { } item)
        {
            Battle.Command(CombatCommand.ITEM);
            InventoryListManager.Instance.OnSelectItem(item);
            Battle.ItemCommand.UseItem(order.Target);
            return;
        }
        Battle.SkillCommand.SelectedSkill = order.Skill;
        Battle.Command(order.Skill == null ? CombatCommand.ATTACK : CombatCommand.SKILL);
        Battle.OnTargetClick(order.Target);
    }

    /// <summary>What the hero whose turn it is should do. Nothing in the battle changes by asking.</summary>
    public BattleOrder Decide(Fighter hero)
    {
        if (OnlyOneIdea) return FirstIdea(hero);
        if (!OnlyAttacks && FirstAid() is { } aid) return aid;
        if (ItemTactics.Occasion(Bag.Select(thing => thing.Item), hero) is { } occasion) return occasion;

        var judge = new CommandJudge(hero);
        Skill[] affordable = OnlyAttacks ? [] : [.. hero.Skills.Where(skill => !skill.Passive && skill.SPCost <= hero.SP)];
        var (chosen, target, _) = affordable.Prepend(null)
            .SelectMany(skill => Targets(skill).Select(aim => (skill, aim, Worth(skill, aim))))
            .MaxBy(option => option.Item3);
        foreach (var skill in affordable)
        {
            var (turns, casts) = Choices.GetValueOrDefault(skill.SkillID);
            Choices[skill.SkillID] = (turns + 1, casts + (skill == chosen ? 1 : 0));
        }
        return new(target, chosen);

        float Worth(Skill? skill, Fighter aim) =>
            skill == null ? judge.Attack(aim) : judge.Cast(skill, aim) - Price(skill, hero);
    }

    static BattleOrder FirstIdea(Fighter hero)
    {
        var skill = hero.Skills.Where(skill => !skill.Passive && skill.SPCost <= hero.SP && HeroBuild.Hurts(skill))
            .OrderByDescending(skill => skill.SPCost).FirstOrDefault(skill => Targets(skill).OfType<FighterEnemy>().Any());
        return new(Targets(skill).OfType<FighterEnemy>().First(), skill);
    }

    /// <summary>Whoever can patch friends up is slow to spend the last energy on anything else.</summary>
    static float Price(Skill skill, Fighter hero)
    {
        var reserve = hero.Skills.Where(Helps).Select(help => ReservedCasts * help.SPCost).DefaultIfEmpty().Min();
        var eatsReserve = !Helps(skill) && hero.SP - skill.SPCost < reserve;
        return skill.SPCost * EnergyPrice * (eatsReserve ? ReservePrice : 1) * CommandJudge.Blow(hero);

        static bool Helps(Skill one) =>
            one.TargetAlignment == TargetAlignment.Ally && one.Tags.Any(tag => tag is CommandSkillRecover or CommandSkillRess)
            && !IsForAll(one);

        // That is no first aid, and nobody goes without their own skills to save up for it.
        static bool IsForAll(Skill one) =>
            one.Tags.Any(tag => tag is CommandSkillFormation { skillFormation.FightersAffect: SkillTargetType.All });
    }

    /// <summary>The fighters who light up when the command is chosen.</summary>
    static IEnumerable<Fighter> Targets(Skill? skill) => Battle.Fighters.Values.Where(fighter =>
        fighter.Alive && Battle.FormationCommand.CanPick(fighter, skill == null ? CombatCommand.ATTACK : CombatCommand.SKILL, skill));

    /// <summary>Wakes the fallen, and feeds whoever is badly hurt.</summary>
    static BattleOrder? FirstAid()
    {
        var inventory = InventoryManager.Instance;
        var patient = Battle.FightersLeft.OfType<FighterCharacter>().MinBy(hero => CommandJudge.Health(hero))!;
        if (CommandJudge.Health(patient) > BadlyHurt || !Battle.UI.ItemCommand.IsInteractable) return null;
        var remedy = inventory.GetConsumablesNoArtifacts().Select(stack => inventory.GetItem(stack.ItemID)!)
            .Where(item => inventory.GetItemTags(item)!.Any(tag => patient.IsDead ? tag is ItemTagRess : tag is ItemTagHealHP))
            .MaxBy(item => item.Level);
        return remedy == null ? null : new(patient, Item: remedy.ItemID);
    }
}

/// <summary>A skill, a thing out of the bag, or with neither a plain attack.</summary>
public sealed record BattleOrder(Fighter Target, Skill? Skill = null, string? Item = null);
