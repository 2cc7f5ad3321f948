/*
 * Plays random input on a CrewTable and checks the books after each deed. The loop compares all
 * items in the bag and on the heroes with the count before, and only usable items may shrink.
 * CheckHero then balances skill points, skill slots, health and the place of each hero. After the
 * last deed the heroes are stripped, which brings out bonuses that an earlier click left behind.
 */
using Engine.Time;
using Engine.Ui;
using static Tests.CrewTable;

namespace Tests;

/// <summary>
/// A monkey clicks, drags and types on the sheet, the skill map and in the cryo chambers, and pulls the plug now and
/// then. After each deed everything must add up.
/// </summary>
[Trait("Speed", "slow")]
public sealed class CrewMonkeyTests
{
    static readonly string[] bag =
    [
        "ITM-Six_Pack_Vest", "ITM-Six_Pack_Vest", "ITM-Umbrella", "ITM-Ladle", "ITM-Rule_Nineteen", "ITM-Slippers", "ITM-PhDoom",
        "ITM-Soup", "ITM-Soup", "ITM-Coffee", "ITM-C4", "ITM-Sandium", "ITM-REROLL",
    ];

    static readonly Key[] keys = [Key.Left, Key.Right, Key.Left, Key.Right, Key.Escape, Key.Enter, Key.Num0 + 1];

    [Theory, MemberData(nameof(Monkey.Seeds), MemberType = typeof(Monkey))]
    public void Nothing_is_made_or_lost_by_clicking(int monkey)
    {
        // Table and chance share the seed, so a failing number can be run again.
        using var table = new CrewTable((ulong)monkey, bag);
        var chance = new Chance((ulong)monkey);
        var owned = Owned();
        for (var deed = 0; deed < 800; deed++)
        {
            // About one deed in 300 is a restart, which makes two or three in a run.
            if (chance.Int(0, 300) == 0) PullThePlug(table);
            else DoAnything(table, chance);

            var now = Owned();
            // Any change counts here, up or down, and a stack that is gone counts as 0. Soup going
            // from 2 to 0 passes with a difference of 2, while going from 2 to 3 gives -1 and
            // fails below. Items not owned before are caught by the check after that.
            var used = owned.Where(stack => now.GetValueOrDefault(stack.Key) != stack.Value).Select(stack => stack.Key).ToArray();
            // A deed is two clicks at most, and each can eat one snack.
            Assert.All(used, id => Assert.True(Inventory.CanUse(id, false) && owned[id] - now.GetValueOrDefault(id) is 1 or 2, id));
            Assert.Empty(now.Keys.Except(owned.Keys));
            owned = now;
            Assert.Equal(500, Inventory.Credits);
            Assert.All(Roster.Characters, CheckHero);
        }
        Assert.All(Roster.Characters, CheckThatAllComesOff);
    }

    /// <summary>In the bag and on the heroes.</summary>
    static Dictionary<string, int> Owned() => ItemRules
        .Merge(Inventory.PlayerInventory.Concat(
            Roster.Characters.SelectMany(hero => hero.Combat.Inventory.EquippedGadgets)
                .Where(id => id != "").Select(id => new ItemInfo(id, 1))))
        .ToDictionary(stack => stack.ItemID, stack => stack.Quantity);

    static void CheckHero(Character hero)
    {
        var (skills, level) = (hero.Combat.Skills, hero.Base.Level);
        var spent = skills.BoughtSkillsID.Sum(id => HeroSkills.Find(id)!.PurchaseCost);
        Assert.Equal(CreationRules.SkillPoints(hero.Race, level.CurrentLevel), level.SkillPoints + spent);
        // The sum above would also hold for an overspent hero: with 5 points in all, 7 spent and
        // -2 left still make 5.
        Assert.True(level.SkillPoints >= 0);
        // Both sides are sorted, so the order of slots is free, but a skill sitting in two slots
        // fails because keys are unique.
        Assert.Equal(skills.Slots.Where(id => id != "").Order(), skills.EquipedSkills.Keys.Order());
        Assert.Empty(skills.EquipedSkills.Keys.Except(skills.BoughtSkillsID));
        Assert.InRange(hero.HP, 1, hero.Combat.TotalAttributes.MaxHP);

        // A hero is in exactly one place, a chair or a pod. The pods can be counted only while the
        // cryo window is open; otherwise a hero without a chair is taken to be in one.
        var seats = Chairs.All.Count(chair => Roster.CharacterChair(chair) == hero);
        var pods = Cryo.UI.IsOpen ? Cryo.Room.CryoDoors.Count(pod => pod.Sleeper == hero) : hero.Chair == ChairTable.NONE ? 1 : 0;
        Assert.Equal(1, seats + pods);
    }

    /// <summary>Two kinds of player get extras of their own, which stay.</summary>
    static void CheckThatAllComesOff(Character hero)
    {
        // The copy is needed because removing a skill changes the collection being walked.
        foreach (var skill in hero.SkillsBySlot.OfType<Skill>().ToArray()) hero.RemoveSkill(skill);
        foreach (var (slot, itemID) in hero.Combat.Inventory.EquippedGadgets.ToArray().Index())
            if (itemID != "") hero.UnequipGadget(slot);
        if (hero.Roleplayer is not (RoleplayerType.Achiever or RoleplayerType.Showoff))
            Assert.Equal(Values(new CombatAttributes()), Values(hero.Combat.ExtraAttributes));
    }

    static void PullThePlug(CrewTable table)
    {
        table.Restart();
        // A restart loads data but opens no window. Without main characters the chambers are
        // opened instead of the bridge.
        if (Roster.MainCharacters.Count == 0) HUBManager.Instance.OnStartCryoChambers();
        else HUBManager.Open(HUB.Bridge);
    }

    static void DoAnything(CrewTable table, Chance chance)
    {
        var player = table.Player;
        if (SettingsManager.Instance.SettingsOpened) player.Press(Key.Escape);
        // The head count goes into the name, so heroes made at different crew sizes are told
        // apart.
        if (player.CanClick("done")) player.Type($"Bo {CharacterManager.Instance.Characters.Count}");
        if (HUBManager.Instance.UI.IsOpen && !Sheet.IsOpen && chance.Percent(25)) HUBManager.Instance.OnStartCryoChambers();
        // The filter keeps the monkey off the settings canvas.
        Monkey.UseWindow(table.Game, chance, keys, node => node.Canvas!.Order != CanvasOrder.SETTINGS);
    }
}
