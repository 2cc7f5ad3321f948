/*
 * Shows a throne, darkened by its tint, with a panel whose button asks DungeonMasterUI2 for the
 * wardrobe; that call closes this box before the other window opens.
 */
using Engine.Drawing;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.DungeonMaster;

/// <summary>The empty chair in the dark, with the button that opens the game master's creation.</summary>
public sealed class DungeonMasterBox : WindowUI
{
    /// <summary>
    /// Always the throne: this picture does not follow the preview, whose chair may be another one.
    /// </summary>
    readonly PictureNode chair = new(MasterPictures.Part("Chair", "throne"), FigurePicture.MasterScale) { View = { Tint = Theme.Dusk } };

    protected override Node Build() => Stack(
        chair.At(0, -10.3f),
        new Panel("GM-CREATION-TITLE",
            WideColumn(Gap.Huge,
                new Label("GM-CREATION-CREATE_MESSAGE_CHAR",
                    TextStyles.Reading(TextSize.Reading).Centred with { Lines = 2 }, Theme.SoftText),
                new Button("GM-CREATION-CREATE_MESSAGE", () => DungeonMasterManager.Instance.UI.ShowCustomDMWindow(),
                    ButtonKind.Choice).Named("create")))
        { HeadingInMiddle = true }.At(0, -80, 220));
}
