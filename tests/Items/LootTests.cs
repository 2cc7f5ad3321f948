/*
 * Checks the rules for drops with chosen rolls, and the loot window with chosen stacks. Loot.Show
 * merges what it is given, puts gains into the bag and opens the window, which takes a click only
 * after about a second and then runs OnCloseAction. With nothing to show, the action runs at once.
 */
namespace Tests;

/// <summary>What drops, and how the loot window hands it over.</summary>
[Trait("Speed", "slow")]
public sealed class LootTests : ItemTable
{
    static LootManager Loot => LootManager.Instance;

    /// <summary>
    /// With no bonus .05 is still a gadget; a bonus of .2 brings that limit below .045 and lifts
    /// the one for consumables to .155 or more. With perk4 a roll of .12 brings an artifact, .13 no
    /// longer.
    /// </summary>
    [Theory]
    [InlineData(.05f, 0, false, DropKind.Gadget)]
    [InlineData(.045f, .2f, false, DropKind.Consumable)]    // the bonus trades gadgets for consumables
    [InlineData(.155f, .2f, false, DropKind.Consumable)]
    [InlineData(.155f, 0, false, DropKind.Nothing)]
    [InlineData(.12f, 0, true, DropKind.Artifact)]
    [InlineData(.13f, 0, true, DropKind.Nothing)]
    public void A_monster_drops_by_its_roll(float roll, float bonus, bool perk4, DropKind kind) =>
        Assert.Equal(kind, LootRules.LevelDrop(roll, bonus, perk4));

    /// <summary>
    /// The roll handed in gives its maximum each time, so a row shows the fullest drop; [4..] cuts
    /// off the prefix ITM-.
    /// </summary>
    [Theory]
    [InlineData(SpaceshipDice.D10, "")]
    [InlineData(SpaceshipDice.D4, "2 BATTERY_PACK")]
    [InlineData(SpaceshipDice.D12, "1 DISCHARGE, 2 BATTERY_PACK")]
    [InlineData(SpaceshipDice.D100, "3 BATTERY_PACK, 3 REROLL, 3 DISCHARGE")]
    public void A_wreck_drops_by_its_die(SpaceshipDice die, string atBest) => Assert.Equal(atBest,
        string.Join(", ", LootRules.SpaceshipDrop(die, (_, max) => max).Select(stack => $"{stack.Quantity} {stack.ItemID[4..]}")));

    [Fact]
    public void Every_level_has_a_gadget_and_a_consumable_of_its_own()
    {
        for (var level = 1; level <= 30; level++)
        {
            // Min keeps the lower limit at 25 for level 30, where level - 4 would ask for 26; even
            // level 40 gets a gadget of level 25.
            Assert.InRange(Inventory.GetItem(Loot.GetRandomGadget(level).ItemID)!.Level, Math.Min(level, 29) - 4, level + 1);
            Assert.InRange(Inventory.GetItem(Loot.GetRandomConsumable(level).ItemID)!.Level, level - 3, level + 2);
        }
        Assert.Equal(25, Inventory.GetItem(Loot.GetRandomGadget(40).ItemID)!.Level);
        Assert.Equal(8, Inventory.GetArtifacts().Count);
    }

    [Fact]
    public void Gains_are_added_and_losses_only_shown()
    {
        Inventory.AddItemToInventory("ITM-Coffee", 2);
        // Two soups and three make one line of 5, while the coffee is shown as lost but stays at 2
        // in the bag.
        Loot.Show([new("ITM-Soup", 2), new("ITM-Coffee", -2), new("ITM-Soup", 3)]);

        Assert.Equal(["5× Tuesday's Special", "Lost: -2× Coffee"], Loot.UI.Shown.Select(slot => slot.Text));
        Assert.Equal([("ITM-Coffee", 2), ("ITM-Soup", 5)], Stacks);
    }

    [Fact]
    public void Each_window_of_a_chain_waits_its_own_second_and_keeps_its_own_action()
    {
        var done = false;
        Loot.OnCloseAction = () =>
        {
            // Replaced before the second window opens, so that window closes with its own action
            // and the first is not run again.
            Loot.OnCloseAction = () => done = true;
            Loot.Show([], credits: 5);
        };
        Loot.Show([]);      // nothing to show: on to the next at once

        Player.Wait(.9);
        Player.ClickBeside();
        Assert.True(Loot.UI.IsOpen);
        Player.Wait(.2);
        Player.ClickBeside();
        Assert.True(done && !Loot.UI.IsOpen);
    }

    [Fact]
    public void A_click_on_an_item_closes_the_window_too()
    {
        Loot.Show([new("ITM-Soup", 1)]);
        Player.Wait(1.1);
        Player.Click(Loot.UI.Shown.Single());
        Assert.False(Loot.UI.IsOpen);
    }
}
