/*
 * Supplies three gallery shots of the ship rig, each set up in a campaign begun for it. The lambda
 * begins that campaign, overwrites its die, slots and hold, and then opens the rig, in this order
 * because the window reads them as it opens.
 */
using Engine.Scene;
using Engine.Ui;
using Orvane.DevTools;
using static Orvane.Inventory.ItemRules;

namespace Orvane.SpaceBattle;

/// <summary>The rig with an empty hold, in use, and with the largest ship.</summary>
public sealed class SpaceshipRigExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        Rig("empty", SpaceshipDice.D4, [], []),
        Rig("part selected", SpaceshipDice.D10, [new(Reroll, 4), new(Discharge, 1), new(BatteryPack, 12)], [BatteryPack, Reroll],
            select: Discharge),
        Rig("slot selected", SpaceshipDice.D100, [new(BatteryPack, 99)], [Reroll, "", Discharge, BatteryPack], select: "slot D6"),
    ];

    static Shot Rig(string name, SpaceshipDice dice, List<ItemInfo> hold, List<string> fitted, string select = "") => new(name, () =>
    {
        GalleryCampaign.Begin("bridge");
        GalleryCampaign.Party();
        var campaign = GameManager.Instance.SlotData.CampaignData;
        campaign.SpaceshipDice = dice;
        campaign.SpaceshipSlots = fitted;
        InventoryManager.Instance.PlayerInventory = hold;
        GameStatusManager.Instance.UpdateAll();
        SpaceshipRigManager.Open();
        // Rows are named by their item id and slots as in "slot D6", so one string finds either;
        // without a match nothing is clicked.
        World.Current.FindAll<ButtonBase>().FirstOrDefault(button => select != "" && button.Name == select)?.OnPointerClick();
    });
}
