/*
 * Lays out a pause panel with a mug, a snack icon and three buttons at fixed places. The buttons
 * hand their work to SettingsManager, which closes the window, shows the settings or leaves for
 * the title. The menu keeps no state of its own.
 */
using Engine.Drawing;
using Engine.Ui;
using Orvane.DungeonMaster;
using Orvane.UI;
using static Engine.Ui.Layouts;

namespace Orvane.Core.Settings;

/// <summary>The pause menu ("snack break"). It lies over the table and leaves the faces free.</summary>
public sealed class PauseMenu : Node
{
    public PauseMenu()
    {
        Name = "pause menu";
        AddChild(new PictureNode(MasterPictures.Part("Gadget", "mug"), .3f).At(114, 53.5f));
        AddChild(new DrawnNode((canvas, box) => canvas.SolidIcon("fast-noodles", 0, 0, box.Width, Theme.Snack)).At(87, 44.6f, 22, 22));
        AddChild(new Panel("SETTING-MENU-TITLE"));
        // The manager is looked up at the click, so the menu can be built before the manager has
        // its UI.
        AddChild(new Button("SETTING-MENU-BUTTON-RETURN_GAME", () => SettingsManager.Instance.Close(), ButtonKind.Choice, "play-button")
            .At(0, 10.5f, 272, Button.Main));
        AddChild(new Button("SETTING-MENU-BUTTON-SETTINGS", () => SettingsManager.Instance.UI.ShowSettings(), icon: "settings-knobs")
            .At(-70, -15, 132, Button.Usual));
        AddChild(new Button("SETTING-MENU-BUTTON-RETURN_MENU",
            () => SettingsManager.Instance.OnClickButtonMenuBackMainMenu(), icon: "exit-door")
            .At(70, -15, 132, Button.Usual));
    }

    public override float Overhang => 40;
}
