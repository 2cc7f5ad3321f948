/*
 * Draws one save slot as a plate with two looks: filled, with face, gadget, name and date, or
 * dashed, with an offer to start a new game. Setup translates a record into fields and child
 * nodes, and Draw sees the save only through these, so a changed save shows after another Setup.
 * Until the first Setup the plate is drawn as an empty one.
 */
using System.Globalization;
using Engine.Drawing;
using Engine.Ui;
using Orvane.Core;
using Orvane.DungeonMaster;
using Orvane.UI;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.FrontEnd;

/// <summary>One of the three evenings: who led it and when it was last played, or room for a new one.</summary>
public sealed class SlotButton : Control
{
    const float Frame = 36, GadgetScale = .14f;

    readonly FaceFrame face = new(Theme.Screen);
    readonly PictureNode gadget = new();

    string name = "", date = "";
    bool used;

    public SlotButton(string name, Action pressed) : base(pressed)
    {
        Name = name;
        (Width, Height) = (126, 50);
        ClickSound = "Interface Select";
        AddChild(face.At(-39, 0, Frame, Frame));
        AddChild(gadget);
    }

    protected override bool GrowsOnHover => false;

    /// <summary>Shows an evening, or that there is none yet.</summary>
    public void Setup(SlotData? record)
    {
        used = record != null;
        face.Active = gadget.Active = record?.PlayerData?.DungeonMaster != null;
        // The old name and date stay in their fields, but Draw reads them only while used is true.
        if (record == null) return;

        // The name is read out of the shared story preferences, so this slot's campaign must be
        // loaded into them first.
        StoryPrefs.LoadStoryPrefs(record.CampaignData);
        name = StoryPrefs.GetString(StoryFlags.MasterName) ?? "";
        // Year 1 is that of an unset DateTime and gives no date.
        date = record.PlayerData?.LastSaved is { Year: > 1 } saved ? Short(saved) : "";
        if (record.PlayerData?.DungeonMaster is not { } master) return;
        face.Face = Cutout.Of(master);
        var thing = gadget.Picture = MasterPictures.Gadget(master);
        // A picture 200 wide is drawn 28 wide.
        gadget.At(-20, -10, thing.Size.Width * GadgetScale, thing.Size.Height * GadgetScale);
    }

    protected override void Draw(SKCanvas canvas)
    {
        var plate = Contour.Plate(LocalBox);
        if (used)
        {
            canvas.Shadow(plate);
            canvas.Solid(plate, Selected ? Theme.RowPointed : Theme.Monitor);
            var title = canvas.TextAround(name, 52, 20,
                TextStyles.Heading(TextSize.Label) with { Width = 70, Lines = 2, Plain = true }, Theme.Text);
            // A name that wraps onto a second line moves the date down from 34 to 39.
            canvas.Text(date, 52, title.Lines > 1 ? 39 : 34, TextStyles.Reading(TextSize.Caption) with { Width = 70 },
                Selected ? Theme.SoftText : Theme.FaintText);
        }
        else
        {
            canvas.Fill(plate, Theme.Void, .7f);
            canvas.Dashes(plate, Theme.TagEdge, 3, 2.4f);
            var offer = "+  " + new UiText("MAIN_MENU-NEW_GAME");
            canvas.TextAround(offer, Size.Width / 2, Size.Height / 2,
                TextStyles.Heading(TextSize.Label).Centred with { Width = 110 }, Theme.SoftText);
        }
        canvas.Ring(LocalBox, State.Ring, 5, 3);
    }

    /// <summary>Such as "26 Dec, 21:40": the month in the language of the game, not of the machine.</summary>
    static string Short(DateTime date) =>
        $"{date.Day} {new UiText($"MONTH-{date.Month}")}, {date.ToString("HH:mm", CultureInfo.InvariantCulture)}";
}
