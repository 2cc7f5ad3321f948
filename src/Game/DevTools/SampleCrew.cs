namespace Orvane.DevTools;

/// <summary>Heroes with a past, for the character sheet and the cryo chambers: skills learnt, gadgets worn, a full bag.</summary>
public static class SampleCrew
{
    /// <summary>The regulars of the gallery in one of the ship's sceneries.</summary>
    public static void Begin(string scenery)
    {
        GalleryCampaign.Begin("");
        GalleryCampaign.Party();
        CharacterUI.Instance.RoleplayerToCharacter();
        ScenarioManager.Instance.ChangeScenario(scenery, doAnimatedTransition: false);
        OpenAllChairs();
        GameStatusManager.Instance.UpdateAll();
    }

    public static void OpenAllChairs()
    {
        foreach (var flag in (string[])[CryoFlags.EnableChair1, CryoFlags.EnableChair4, TravelFlags.SpacePort])
            StoryPrefs.SetBool(flag, true);
    }

    /// <summary>The regular on the third chair, without points or possessions.</summary>
    public static Character Poor() => CharacterManager.Instance.CharacterChair(ChairTable.CHAIR_3)!;

    /// <summary>The sample hero after some evenings.</summary>
    public static Character Seasoned()
    {
        var hero = Poor();
        hero.Base.Level.SkillPoints = 3;
        hero.Base.Level.CurrentExperience = hero.Base.Level.NextLevelExperience * 3 / 5;
        Learn(hero, "SKILL-LONG_SHOT", "SKILL-FIRST_AID", "SKILL-SET_ON_FIRE");
        Equip(hero, [Races.Human, Races.Mechan], "ITM-PhDoom");
        hero.HP = hero.HP * 3 / 5;
        return hero;
    }

    /// <summary>The widest name and class, at a level with large numbers, with everything that can be had.</summary>
    public static Character Longest()
    {
        CharacterManager.Instance.RemoveCharacterByChair(ChairTable.CHAIR_3);
        GalleryCampaign.Seat("Lillian Brill", ChairTable.CHAIR_3, RoleplayerType.Storyteller,
            Classes.BountyHunter, Races.Reptilian, level: 42);
        var hero = Poor();
        hero.Base.Level.SkillPoints = 38;
        hero.Base.Level.CurrentExperience = hero.Base.Level.NextLevelExperience - 1;
        hero.Combat.Inventory.GadgetSlots = 4;
        Learn(hero, "SKILL-GENETIC_BOOST", "SKILL-RECHARGEABLE_BATTERIES", "SKILL-FOCUS");
        Equip(hero, [Races.Human, Races.Mechan, Races.Reptilian], "ITM-Ladle", "ITM-Rule_Nineteen", "ITM-Six_Pack_Vest_20", "ITM-Pin");
        return hero;
    }

    public static void AddSleepers()
    {
        GalleryCampaign.Seat("Fizz", ChairTable.NONE, RoleplayerType.Romantic, Classes.Scientist, Races.Green, level: 3);
        GalleryCampaign.Seat("Toggle", ChairTable.NONE, RoleplayerType.Munchkin, Classes.Gadgeteer, Races.Mechan, level: 4);
    }

    /// <summary>The first skill goes into the third slot.</summary>
    static void Learn(Character hero, params string[] skillIDs)
    {
        hero.Combat.Skills.BoughtSkillsID.AddRange(skillIDs);
        hero.PutSkill(HeroSkills.Find(skillIDs[0])!, slot: 2);
    }

    /// <summary>Fills the bag, too, with a few of every fourth item and of some that pictures and tests ask for.</summary>
    static void Equip(Character hero, Races[] makers, params string[] gadgets)
    {
        var inventory = InventoryManager.Instance;
        string[] owned = ["ITM-Soup", "ITM-C4", "ITM-Umbrella", "ITM-Ladle",
            .. inventory.Data.Items.Where((_, i) => i % 4 == 0).Select(item => item.ItemID)];
        inventory.PlayerInventory = [.. owned.Distinct().Select((itemID, i) => new ItemInfo(itemID, 1 + (i + 1) * 7 % 12 / 3 * (i % 3)))];
        foreach (var (i, maker) in makers.Index())
            hero.Combat.Inventory.WeaponsmithItemData.Add(i == 1
                ? new() { ItemID = "ARMOR_2", ItemType = WeaponsmithItemType.Armor, AttributeValue = 2.5f, Race = maker }
                : new() { ItemID = $"WEAPON_{1 + 2 * i}", ItemType = WeaponsmithItemType.Weapon, AttributeValue = .5f, Race = maker });
        hero.UpdateAttributes();
        foreach (var (slot, itemID) in gadgets.Index())
        {
            hero.Combat.Inventory.EquippedGadgets.PaddedTo(slot);
            hero.EquipGadget(inventory.GetItem(itemID)!, slot);
        }
        hero.Refill();
    }
}
