/*
 * Stages the status bar in four states: a menu shot without the settings icon, and three shots
 * with invented slot data. Own supplies that data and has the manager redraw the bar; the tooltip
 * shot then rests the pointer on it.
 */
using Engine.Scene;
using Engine.Ui;
using Orvane.DevTools;

namespace Orvane.UI;

/// <summary>The status bar in the menu, in play, while the party gets rich, and with what it tells about itself.</summary>
public sealed class GameStatusExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        GalleryTable.Under("menu", () => GameStatusManager.Instance.EnableSettingsIcon(false), "game-room"),
        GalleryTable.Under("playing", () => Own(1250, 340)),
        GalleryTable.Under("rich", () => Own(12_345_678, 99_999)),
        GalleryTable.Under("tooltip", () =>
        {
            Own(1250, 340);
            // The point is given in screen units and converted, since the pointer is reported in
            // pixels.
            var place = World.Current.Get<Screen>().ToPixels(new(20, 12));
            World.Current.Get<Input>().ReportPointer(place.X, place.Y);
        }),
    ];

    static void Own(int credits, int reputation)
    {
        // The data must be in place before UpdateAll, because the numbers read SlotData when they
        // refresh.
        GameManager.Instance.SlotData = new SlotData
        {
            CampaignData = new CampaignData { Reputation = reputation },
            InventoryData = new InventoryData { Credits = credits },
        };
        GameStatusManager.Instance.UpdateAll();
    }
}
