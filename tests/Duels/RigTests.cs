/*
 * Plays the ship's rig window through simulated clicks and drags, and checks its four slots, the
 * inventory counts and the saved campaign. The constructor stocks the inventory before it opens
 * the window, then waits a little so that the first input meets a finished window. The tests reach
 * parts and slots by the names of their buttons, and read the results from the manager singletons.
 */
using Engine.Ui;
using static Orvane.Inventory.ItemRules;

namespace Tests;

[Trait("Speed", "slow")]
public sealed class RigTests : IDisposable
{
    readonly Journey journey = new();

    public RigTests()
    {
        InventoryManager.Instance.PlayerInventory = [new(Reroll, 3), new(BatteryPack, 1), new("ITM-Soup", 1)];
        StoryPrefs.SetBool(StoryFlags.PlayerCreated, true);
        SpaceshipRigManager.Open();
        journey.Player.Wait(.3);
    }

    static List<string> Slots => SpaceshipRigManager.Instance.Slots;

    public void Dispose() => journey.Dispose();

    [Fact]
    public void Double_clicks_fill_the_first_two_slots_and_take_parts_out_again()
    {
        Assert.False(journey.Player.Sees("ITM-Soup"));
        DoubleClick(BatteryPack);
        DoubleClick(Reroll);
        Assert.False(journey.Player.Sees(BatteryPack));

        DoubleClick("slot D6");
        // "slot D6" is index 0. Its battery pack goes back while Reroll stays at index 1, so the
        // next double click fills the gap in front.
        Assert.Equal(["", Reroll, "", ""], Slots);
        DoubleClick(Reroll);
        DoubleClick(BatteryPack);
        Assert.True(MessageBoxManager.Instance.IsOpen);
        Assert.Equal([Reroll, Reroll, "", ""], Slots);
        // Two of the three Rerolls are in slots, and the refused battery pack is still in the
        // inventory.
        Assert.Equal((1, 1), (Owned(Reroll), Owned(BatteryPack)));
    }

    [Fact]
    public void Dragging_replaces_and_swaps_and_every_change_is_saved()
    {
        journey.Player.Drag(Find(BatteryPack), Find("slot D10"));
        journey.Player.Drag(Find(Reroll), Find("slot D10"));
        journey.Player.Drag(Find(Reroll), Find("slot D10"));        // the same part again changes nothing
        journey.Player.Drag(Find("slot D10"), Find("slot D12"));
        // The battery pack came back when Reroll took its slot, so 3 - 1 = 2 Rerolls and 1 battery
        // pack are left.
        Assert.Equal((2, 1), (Owned(Reroll), Owned(BatteryPack)));

        journey.Player.Press(Key.Escape);
        Assert.IsType<HUBManager>(GameManager.Instance.ActiveManager);
        Assert.Equal(["", "", "", Reroll], SaveManager.Instance.LoadCampaing(SlotGameData.Slot1)!.CampaignData.SpaceshipSlots);
    }

    static int Owned(string itemID) => InventoryManager.Instance.GetItemQuantityFromInventory(itemID);

    static Node Find(string name) => SpaceshipRigManager.Instance.UI.Canvas.GetAllBelow<ButtonBase>().First(button => button.Name == name);

    void DoubleClick(string name)
    {
        journey.Player.DoubleClick(Find(name));
        journey.Player.Wait(.3);
    }
}
