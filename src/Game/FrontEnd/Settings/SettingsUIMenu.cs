using Engine.Drawing;
using Engine.Ui;
using Orvane.DungeonMaster;
using Orvane.UI;
using static Engine.Ui.Layouts;

namespace Orvane.Core.Settings;

/// <summary>The pause menu ("snack break"). It lies over the table and leaves the faces free.</summary>
public sealed class SettingsUIMenu : Node
{
    public SettingsUIMenu()
    {
        Name = "pause menu";
        AddChild(new PictureNode(MasterPictures.Part("Gadget", "mug"), .3f).At(114, 53.5f));
        AddChild(new DrawnNode((canvas, box) => canvas.SolidIcon("fast-noodles", 0, 0, box.Width, Theme.Snack)).At(87, 44.6f, 22, 22));
        AddChild(new Panel("SETTING-MENU-TITLE", Column(Gap.Small,
            new Button("SETTING-MENU-BUTTON-RETURN_GAME", () => Settings.Close(), ButtonKind.Choice, "play-button")
                .Sized(height: Button.Main),
            Row(Gap.Medium,
                new Button("SETTING-MENU-BUTTON-SETTINGS", () => Settings.UI.OpenSettings(), icon: "settings-knobs").Growing(),
                new Button("SETTING-MENU-BUTTON-RETURN_MENU", () => Settings.OnClickButtonMenuBackMainMenu(), icon: "exit-door").Growing()))
            .Aligned(Align.Stretch, Align.Middle)));
    }

    public override float Overhang => 40;

    static SettingsManager Settings => SettingsManager.Instance;
}
