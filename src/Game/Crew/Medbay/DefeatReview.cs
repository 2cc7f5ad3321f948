namespace Orvane.Crew;

/// <summary>Finds out what a beaten party could do better, and notes it in the flags from which the story of the defeat reads it.</summary>
static class DefeatReview
{
    const string Tongs = "SMITH_TONGS";

    /// <summary>In the order of the episodes. The story of the defeat knows them by number.</summary>
    static readonly string[] smiths = ["SMITH_ANVIL", Tongs, "SMITH_MAVIS"];

    static GameManager Game => GameManager.Instance;
    static List<Character> Heroes => CharacterManager.Instance.MainCharacters;

    /// <param name="modules">They know where the weapon masters work.</param>
    public static void Note(ModuleLibrary modules)
    {
        var upgrades = UpgradesOnSale;
        var forges = OpenForges(modules, upgrades).ToArray();
        if (forges.All(forge => forge.Customers == 0)) upgrades = 0;        // or nobody could pay for them
        StoryPrefs.SetInt(MedbayRules.ForgeFlag, MedbayRules.NextForge(forges, Heroes.Count));
        var energyLeft = Heroes.Sum(hero => hero.SP) / (float)Heroes.Sum(hero => hero.Combat.TotalAttributes.MaxSP);
        var due = MedbayRules.Advice([.. Heroes.Select(KitOf)], GroundCombatManager.Instance.HealthAtStart, energyLeft, upgrades).ToArray();
        foreach (var advice in Enum.GetValues<DefeatAdvice>()) StoryPrefs.SetInt(MedbayRules.FlagOf(advice), due.Contains(advice) ? 1 : 0);
    }

    /// <summary>Each episode brings one more for every weapon.</summary>
    static int UpgradesOnSale => StoryPrefs.GetBool(HubFlags.EnableCraftingNodes) ? StoryPrefs.GetInt(StoryFlags.CurrentEpisode) : 0;

    /// <summary>Each sells the weapon upgrades of two episodes. In the past only Tongs can be reached.</summary>
    static IEnumerable<Forge> OpenForges(ModuleLibrary modules, int upgradesOnSale)
    {
        foreach (var (number, smith) in smiths.Index())
        {
            if (number * MedbayRules.UpgradesOfAForge >= upgradesOnSale) continue;
            if (StoryPrefs.GetBool(StoryFlags.TimeTravel) && smith != Tongs) continue;
            var planet = modules.HomeOf(smith);
            var distance = planet == Game.CurrentGateId ? -1 : StarRoutes.Jumps(Game.CurrentSpaceModuleD, planet) ?? int.MaxValue;
            var weapons = WeaponsmithData.Load(smith)!.Upgrades.FindAll(upgrade => upgrade.ItemType == WeaponsmithItemType.Weapon);
            yield return new(number, distance,
                Customers: Heroes.Count(hero => weapons.Exists(upgrade =>
                    !WeaponsmithManager.Owns(hero, upgrade) && WeaponsmithManager.Price(upgrade) <= InventoryManager.Instance.Credits)));
        }
    }

    static HeroKit KitOf(Character hero) => new(
        hero.Base.Level.SkillPoints,
        HasFreeSkillSlot: hero.SkillsBySlot.Any(skill =>
            skill is not { PurchaseCost: > 0 } && skill?.SkillID != hero.Combat.Skills.ClassSkillID),
        hero.HasFreeGadgetSlot,
        HasGadgetToWear: InventoryManager.Instance.GetItemIDsOfType(ItemType.Gadget).Except(hero.GadgetsBySlot).Any(),
        WeaponUpgradesOf(hero));

    /// <summary>No way leads from the past to Anvil, only to her sister: there all that Anvil sells counts as bought.</summary>
    static int WeaponUpgradesOf(Character hero)
    {
        var bought = hero.Combat.Inventory.WeaponsmithItemData.FindAll(upgrade => upgrade.ItemType == WeaponsmithItemType.Weapon);
        if (!StoryPrefs.GetBool(StoryFlags.TimeTravel) || WeaponsmithData.Load(Tongs) is not { } tongs) return bought.Count;
        return MedbayRules.UpgradesOfAForge + bought.Count(upgrade => tongs.Upgrades.Exists(sold => sold.ItemID == upgrade.ItemID));
    }
}
