/*
 * Uses items of the database on the character sheet and compares what changes with their English
 * description. The tables gadgets and meals pair the words of a description with the values to
 * watch; Number finds the figure in the place of the # and gives null when the words do not fit. A
 * test looks up the matching row, notes the values, calls Use and compares. The last test demands
 * that whatever else can be used up begins with a phrase known here or in BattleItemPromiseTests,
 * so new content cannot slip through.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Engine.Content;
using Engine.Storage;

namespace Tests;

/// <summary>Every item of the database is used once, and must do what its English description says, number for number.</summary>
[Trait("Speed", "slow")]
public sealed class ItemPromiseTests() : ItemTable(level: 30)
{
    /// <summary>By the words of a gadget's description, the values that must change by its number.</summary>
    static readonly (string Words, Func<CombatAttributes, float[]> Values)[] gadgets =
    [
        (@"Hit points \+ #\.", all => [all.MaxHP]),
        (@"Hit points \+ # each turn", all => [all.RecoverHP]),
        (@"Energy \+ #\.", all => [all.MaxSP]),
        (@"Energy \+ # each turn", all => [all.RecoverSP]),
        (@"Shield \+ #", all => [all.MaxShield]),
        (@"Shield gain \+ #", all => [all.RecoverShieldBase]),
        (@"Damage \+ #", all => [all.DamageMin, all.DamageMax]),
        (@"Critical chance \+ #", all => [all.CriticalBase]),
        (@"Critical damage \+ #", all => [all.CriticalDamage]),
        (@"Dodge \+ #", all => [all.DodgeBase]),
        (@"Initiative \+ #", all => [all.InitiativeMin, all.InitiativeMax]),
        (@"Threat \+ #", all => [all.Threat]),
        (@"Threat − #", all => [-all.Threat]),
        (@"Weapon \+ #", all => [all.Weapon]),
        (@"Armour \+ #", all => [all.Armor]),
    ];

    /// <summary>What can be eaten on the sheet: the value that rises, and for a percentage of what.</summary>
    static readonly (string Words, Func<Character, int> Value, Func<CombatAttributes, int>? Of)[] meals =
    [
        ("Gives back # hit points", hero => hero.HP, null),
        ("Gives back #% of the hit points", hero => hero.HP, all => all.MaxHP),
        ("Gives back # energy", hero => hero.SP, null),
        ("Gives back #% of the energy", hero => hero.SP, all => all.MaxSP),
    ];

    static IEnumerable<string> Improvers => All(item => Inventory.GetItemDescription(item.ItemID).StartsWith("Improves"));

    static IEnumerable<string> All(Func<ItemData, bool> which) => Inventory.Data.Items.Where(which).Select(item => item.ItemID);

    [Fact]
    public void Every_gadget_gives_its_number_and_takes_it_back() => Assert.All(All(item => item.ItemType == ItemType.Gadget), id =>
    {
        // Exactly one row may fit. The full stop after some numbers keeps a plain bonus apart from
        // one given each turn.
        var (words, values) = Assert.Single(gadgets, promise => Number(id, promise.Words) != null);
        var before = values(Hero.Combat.TotalAttributes);
        // The whole combat record as XML, to show at the end that the gadget leaves nothing
        // behind.
        var bare = RecordXml.Write(Hero.Combat);
        Assert.True(Number(id, words) > 0);

        Use(id);
        Assert.All(values(Hero.Combat.TotalAttributes).Zip(before),
            value => Assert.Equal(Number(id, words)!.Value, value.First - value.Second, .005));
        Assert.All(values(Inventory.GetGadgetBonus(id)), preview => Assert.Equal(Number(id, words)!.Value, preview, .005));

        Inventory.UnequipGadgetItem(0);
        // The list of slots is emptied as well, so that a slot left vacant does not count as a
        // difference from the record taken before.
        Hero.Combat.Inventory.EquippedGadgets.Clear();
        Assert.Equal(bare, RecordXml.Write(Hero.Combat));
    });

    [Fact]
    public void Every_meal_gives_back_its_number()
    {
        // Makes room at the top, so that the maximum does not cut a large meal short; hit points
        // and energy are set low again before each meal for the same reason.
        Hero.Combat.ExtraAttributes.MaxHP += 200;
        Assert.All(All(item => Inventory.GetItemDescription(item.ItemID).StartsWith("Gives back")), id =>
        {
            var (words, value, of) = Assert.Single(meals, promise => Number(id, promise.Words) != null);
            (Hero.HP, Hero.SP) = (1, 0);
            var before = value(Hero);
            var number = Number(id, words)!.Value;

            Use(id);
            // A percentage is taken of the maximum and rounded up: 25 % of 310 is 77.5 and gives
            // 78.
            Assert.Equal(of == null ? number : MathF.Ceiling(of(Hero.Combat.TotalAttributes) * number / 100), value(Hero) - before);
        });
    }

    [Fact]
    public void Every_orb_and_die_improves_the_skill_that_it_names_and_no_other() => Assert.All(Improvers, id =>
    {
        var named = Regex.Match(Inventory.GetItemDescription(id), "^Improves \"(.+)\" for good").Groups[1].Value;
        // Taken anew for each item, as what earlier items improved stays improved; the difference
        // must be a single skill.
        var before = Improved();
        Use(id);
        Assert.Equal(named, Texts.Get(Assert.Single(Improved().Except(before)) + "-NAME"));

        static string[] Improved() =>
            [.. new SkillIds().All(ContentFolder.Shipped).Where(Skill.ArtifactSkill)];
    });

    [Fact]
    public void Nothing_that_can_be_used_up_escapes_these_tests() => Assert.All(
        All(item => Inventory.CanUse(item.ItemID, inBattle: true)).Except(Improvers),
        id => Assert.Contains([.. meals.Select(meal => meal.Words), .. BattleItemPromiseTests.Words],
            words => Regex.IsMatch(Inventory.GetItemDescription(id), "^" + words.Replace("#", @"\d+"))));

    /// <summary>The number that stands in the place of "#", when the description begins with these words.</summary>
    internal static float? Number(string itemID, string words) =>
        Regex.Match(Inventory.GetItemDescription(itemID), "^" + words.Replace("#", @"(\d+(?:\.\d+)?)")) is { Success: true } found
            ? float.Parse(found.Groups[1].Value, CultureInfo.InvariantCulture)
            : null;

    /// <summary>
    /// Adds a single copy and demands that none is left afterwards, so an item that does its work
    /// without leaving the bag fails here.
    /// </summary>
    void Use(string itemID)
    {
        Inventory.AddItemToInventory(itemID);
        Assert.True(Inventory.OnClickActionInventoryItem(itemID));
        Game.Pass(.1);
        Assert.False(Inventory.HasItem(itemID));
    }
}
