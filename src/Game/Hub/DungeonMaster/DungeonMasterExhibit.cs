/*
 * Sets up the gallery's shots by driving the real windows through DungeonMasterUI2. Each shot
 * starts again from Begin, so none depends on the one before.
 */
using Orvane.DevTools;

namespace Orvane.DungeonMaster;

/// <summary>The game master in the making: still in the dark, before the wardrobe, and in another chair.</summary>
public sealed class DungeonMasterExhibit : Exhibit
{
    static DungeonMasterUI2 Master => DungeonMasterManager.Instance.UI;

    public override IEnumerable<Shot> Shots =>
    [
        new("in the dark", Begin),
        new("heads", () => Open("cat", "tuxedo", "wing", "lamp")),
        new("chairs", () =>
        {
            Open("queen", "holiday", "racer", "mug");
            Master.OpenTab("Chair");
        }),
        new("bodies", () =>
        {
            Open("robot", "hoodie", "starship", "crystal");
            Master.OpenTab("Body");
        }),
    ];

    static void Begin()
    {
        GalleryCampaign.Begin("");
        // NewDM matters: with EditDM, opening the wardrobe could overwrite Preview with the look
        // at the table.
        DungeonMasterManager.Open(ModeUI.NewDM);
    }

    static void Open(string head, string body, string chair, string gadget)
    {
        Begin();
        Master.ShowCustomDMWindow();
        // A part goes to whichever tab is open, so OpenTab must come first. Head is last, which
        // leaves its tab open for the shot of the heads.
        foreach (var (tab, part) in new[] { ("Chair", chair), ("Gadget", gadget), ("Body", body), ("Head", head) })
        {
            Master.OpenTab(tab);
            Master.SetCustomDungeonMaster(part);
        }
        Master.DMName = "Professor Paws";
    }
}
