/*
 * Builds the pause menu and warns what leaving the game would cost. SettingsUI calls
 * TellWhatIsLost each time before it shows the menu, since the answer depends on the state of the
 * game at that moment. The buttons act through SettingsManager, which closes the window, turns to
 * the settings page or loads the title.
 */
using Engine.Drawing;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.Core.Settings;

/// <summary>The pause menu ("snack break"). It lies over the table and leaves the faces free.</summary>
public sealed class SettingsUIMenu : Node
{
    readonly Label lost = new("", TextStyles.Reading(TextSize.Caption).Centred, Theme.SoftText);

    public SettingsUIMenu()
    {
        Name = "pause menu";
        AddChild(new PictureNode(MasterPictures.Part("Gadget", "mug"), .3f).At(114, 57));
        AddChild(new DrawnNode((canvas, box) => canvas.Sign(Signs.Snack, 0, 0, box.Width)).At(87, 48.1f, 22, 22));
        AddChild(new Panel("SETTING-MENU-TITLE", Gap.Large, Margin(Gap.Small, 0, Gap.Small, 0, Column(Gap.Small,
            new Button("SETTING-MENU-BUTTON-RETURN_GAME", () => Settings.Close(), ButtonKind.Choice, Signs.Play)
                .Sized(height: Button.Main),
            Row(Gap.Medium,
                new Button("SETTING-MENU-BUTTON-SETTINGS", () => Settings.UI.OpenSettings(), icon: Signs.Settings).Growing(),
                new Button("SETTING-MENU-BUTTON-RETURN_MENU", () => Settings.OnClickButtonMenuBackMainMenu(),
                    icon: Signs.OfAction("abandon_dungeon")).Growing()),
            lost)
            .Aligned(Align.Stretch, Align.Middle))));
    }

    public override float Overhang => 40;

    /// <summary>
    /// Looked up at each use, so the constructor does not need the manager to be ready.
    /// </summary>
    static SettingsManager Settings => SettingsManager.Instance;

    /// <summary>Says what begins anew if the game is left now: what is under way is not saved, and dungeons never are.</summary>
    public void TellWhatIsLost()
    {
        var game = GameManager.Instance;
        // In a fight the active manager is no travel manager, so the last one that travelled tells
        // whether the party is in a dungeon. Outside HUB.Travel that last one is out of date and
        // must not count.
        var isInDungeon = HUBManager.Instance.CurrentHUB == HUB.Travel
            && (game.ActiveManager as ITravelManager ?? game.LastActiveTravelManager) is DungeonTravelManager;
        // The first case that fits wins, so the greater loss has to stand above the lesser: a
        // fight in a dungeon reports the dungeon. In the third case both event patterns belong to
        // one "is", so IsWaiting is required for either, and a missing TravelEventManager matches
        // neither.
        lost.Text = !StoryPrefs.GetBool(StoryFlags.PlayerCreated) ? "SETTING-MENU-LOSES_PARTY"
            : isInDungeon ? "SETTING-MENU-LOSES_DUNGEON"
            : SaveManager.Instance.IsWaiting && TravelEventManager.Instance is { GroundCombat: true } or { SpaceBattle: true }
                ? "SETTING-MENU-LOSES_WAY"      // that event may not come again, nor its fight
            : game.ActiveManager is GroundCombatManager or SpaceCombatManager
                || (game.ActiveManager is ResultManager && !StoryManager.Instance.HasStoryPlaying) ? "SETTING-MENU-LOSES_FIGHT"
            : SaveManager.Instance.IsWaiting ? "SETTING-MENU-LOSES_SCENE"
            : "";
        // With nothing to lose the label is switched off, not left standing empty.
        lost.Active = !lost.Text.IsEmpty;
    }
}
