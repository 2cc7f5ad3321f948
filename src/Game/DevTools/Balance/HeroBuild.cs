using Engine.Time;

namespace Orvane.DevTools;

/// <summary>A hero as players would have one at some point of the campaign: level, upgrades, two gadgets and skills.</summary>
public sealed record HeroBuild(CharacterBase Record, IReadOnlyList<string> BoughtSkills)
{
    const int FreeSlots = 3, GoodAttribute = 4;
    const Classes Unlockable = Classes.Heavy | Classes.Medtech | Classes.Negotiator | Classes.Savage;

    /// <summary>From which level on a party is expected to have a weapon and armour of that strength.</summary>
    static readonly (int Level, float Weapon, float Armor)[] upgrades =
        [(4, 0.5f, 0), (8, 1.1f, 2), (12, 1.8f, 2), (16, 2.5f, 4.5f), (20, 3.3f, 4.5f), (23, 4.2f, 4.5f)];

    static readonly string[] gadgets = ["ITM-Six_Pack_Vest", "ITM-Pin"];

    public static Classes[] AllClasses => CreationRules.Free(Classes.None);
    public static Classes[] StartingClasses => CreationRules.Free(Unlockable);

    /// <summary>The share of hit points and of energy with which the hero arrives.</summary>
    public (float HP, float SP) Freshness { get; init; } = (1, 1);

    /// <summary>Has spent neither points nor credits, as many do on their first evening: the skill of the class is all there is.</summary>
    public bool Unequipped { get; init; }

    /// <summary>A party of different classes: first those that are asked for, then starting classes by chance.</summary>
    public static HeroBuild[] Party(Chance chance, int count, int level, params Classes[] first)
    {
        var (others, types) = (StartingClasses.Except(first).ToArray(), CreationRules.Free(RoleplayerType.None));
        chance.Shuffle(others);
        chance.Shuffle(types);
        var records = first.Concat(others).Take(count).Select((trade, seat) => SampleHeroes.Make(
            trade.ToString(), Chairs.All[seat], FormationTile.NONE, types[seat], trade, chance.Pick(CreationRules.Free(Races.None)), level))
            .ToArray();

        // The sturdier half stands in front, and covers the others.
        FormationTile[] tiles = count > 2
            ? [FormationTile.FRONT_CENTER, FormationTile.FRONT_TOP, FormationTile.BACK_CENTER, FormationTile.BACK_TOP]
            : [FormationTile.FRONT_CENTER, FormationTile.FRONT_TOP];
        foreach (var (record, tile) in records.OrderByDescending(record => record.Combat.Attributes.MaxHP).Zip(tiles))
            record.Formation = tile;
        return [.. records.Select(record => new HeroBuild(record, Buy(chance, record)))];
    }

    /// <summary>What the skills tab sells to a class, for points.</summary>
    public static IEnumerable<Skill> Offered(Classes trade) =>
        from id in SkillClassData.Shipped.GetSkillsByClass(Classes.None)!.Concat(SkillClassData.Shipped.GetSkillsByClass(trade)!)
        let skill = Skill.Template(ResourcesPath.SKILLS + id)!
        where skill.PurchaseCost > 0
        select skill;

    /// <summary>The same hero after a walk with its events and chance fights.</summary>
    public HeroBuild Worn(Chance chance) => this with { Freshness = (chance.Float(0.7f, 1), chance.Float(0.5f, 1)) };

    /// <summary>Puts the hero at the table.</summary>
    public void Seat()
    {
        CharacterManager.Instance.NewCharacter(Record);
        var (hero, level) = (CharacterManager.Instance.Characters[^1], Record.Level.CurrentLevel);
        if (!Unequipped) Equip(hero, level);
        foreach (var spare in hero.Combat.Skills.EquipedSkills.Values.Skip(1).ToArray()) hero.RemoveSkill(spare);
        if (!Unequipped) foreach (var id in BoughtSkills) hero.AddSkill(Skill.Template(ResourcesPath.SKILLS + id)!, hero.GetFreeSlot());
        hero.Refill();
        hero.HP = (int)MathF.Ceiling(hero.HP * Freshness.HP);
        hero.SP = (int)MathF.Ceiling(hero.SP * Freshness.SP);
    }

    static void Equip(Character hero, int level)
    {
        var (_, weapon, armor) = upgrades.LastOrDefault(upgrade => upgrade.Level <= level);
        hero.Combat.Inventory.WeaponsmithItemData =
        [
            new() { ItemType = WeaponsmithItemType.Weapon, AttributeValue = weapon },
            new() { ItemType = WeaponsmithItemType.Armor, AttributeValue = armor },
        ];
        hero.UpdateAttributes();

        var inventory = InventoryManager.Instance;
        foreach (var kind in gadgets)
        {
            var best = inventory.GetItensOfLevel(0, level - 1).Where(item => item.ItemID.StartsWith(kind)).MaxBy(item => item.Level);
            if (best != null) hero.ChangeExtraAttributes(inventory.GetGadgetBonus(best.ItemID), 1);
        }
    }

    /// <summary>Spends the hero's points by chance, on skills that suit it, and first on one that hurts.</summary>
    static List<string> Buy(Chance chance, CharacterBase hero)
    {
        var (values, points) = (hero.Combat.Attributes, CreationRules.SkillPoints(hero.Roleplaying.Race, hero.Level.CurrentLevel));
        var offered = Offered(hero.Roleplaying.Class).Where(skill => Suits(skill, values)).ToList();
        chance.Shuffle(offered);
        if (offered.Find(skill => Hurts(skill) && skill.PurchaseCost <= points) is { } first)
            offered = [first, .. offered.Except([first])];

        List<string> bought = [];
        foreach (var skill in offered.Where(skill => bought.Count < FreeSlots && skill.PurchaseCost <= points))
        {
            bought.Add(skill.SkillID);
            points -= skill.PurchaseCost;
        }
        return bought;
    }

    /// <summary>Nobody plain buys a skill that rolls with a poor attribute, or one that needs a second to go with it.</summary>
    public static bool Suits(Skill skill, CombatAttributes values) =>
        !Has<CommandSkillIfStatus>(skill) && !Has<CommandSkillRage>(skill)
        && (!Has<CommandSkillDamageTag>(skill) && !Has<CommandSkillRecover>(skill)
            || values.GetBaseAttribute(skill.AttributeFor(values)) >= GoodAttribute);

    public static bool Hurts(Skill skill) => Has<CommandSkillDamageTag>(skill);

    static bool Has<TTag>(Skill skill) => skill.Tags.OfType<TTag>().Any();
}
