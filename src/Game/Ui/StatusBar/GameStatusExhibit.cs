using Engine.Scene;
using Engine.Ui;
using Orvane.Core;
using Orvane.DevTools;

/// <summary>The status bar in the menu, in play, while the party gets rich, and with what it tells about itself.</summary>
public sealed class GameStatusExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        Table.Under("menu", () => GameStatusManager.Instance.EnableSettingsIcon(false), "game-room"),
        Table.Under("playing", () => Own(1250, 340)),
        Table.Under("rich", () => Own(12_345_678, 99_999)),
        Table.Under("tooltip", () =>
        {
            Own(1250, 340);
            var place = World.Current.Get<Screen>().ToPixels(new(20, 12));
            World.Current.Get<Input>().ReportPointer(place.X, place.Y);
        }),
    ];

    static void Own(int credits, int reputation)
    {
        GameManager.Instance.SlotData = new SlotData
        {
            CampaignData = new CampaignData { Reputation = reputation },
            InventoryData = new InventoryData { Credits = credits },
        };
        GameStatusManager.Instance.UpdateAll();
    }
}
