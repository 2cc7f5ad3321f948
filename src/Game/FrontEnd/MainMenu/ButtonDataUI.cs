/*
 * Draws one campaign slot as a pressable plate with two faces: a saved campaign with its leader's
 * head, name and date, or a dashed outline that offers a new game. Both faces are built once in
 * the constructor; Setup only switches nodes on or off and fills in texts, and Draw picks the
 * plate by the flag that Setup leaves behind. SelectButton changes nothing but the looks of the
 * choice, so it may come before or after Setup.
 */
using System.Globalization;
using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.FrontEnd;

/// <summary>One of the three slots: who led it and when it was last played, or room for a new one.</summary>
public sealed class ButtonDataUI : TouchableButton
{
    const float Frame = 36, GadgetScale = .14f;

    readonly FaceFrame dmHead = new(Theme.Screen);
    readonly PictureNode dmHeadGadget = new();
    readonly Label label = new("", TextStyles.Heading(TextSize.Label) with { Lines = 2, Plain = true });
    readonly Label lastTimeSaved = new("", TextStyles.Reading(TextSize.Caption));
    readonly Node newGame = Row(Gap.Small, NewGameLabel(UiText.Plain("+")), NewGameLabel("MAIN_MENU-NEW_GAME"))
        .Aligned(Align.Middle, Align.Middle);
    readonly ShakeImage[] labelShake;

    bool used;

    public ButtonDataUI(string name, Action pressed) : base(pressed)
    {
        Name = name;
        (Width, Height) = (126, 50);
        ClickSound = "Interface Select";
        AddChild(Margin(Gap.Medium, 0, Gap.Small, 0, Row(Gap.Huge - Gap.Tiny,
            Stack(dmHead).Sized(Frame, Frame), WideColumn(Gap.Tiny, label, lastTimeSaved).Growing())));
        AddChild(newGame);
        // Both labels get a shake although one of them is always hidden, so SelectButton need not
        // know which face is showing.
        labelShake = [label.Add(Shake()), newGame.Add(Shake())];
        AddChild(dmHeadGadget);
    }

    protected override ButtonAnimation Animation => Steady;

    /// <summary>Until it is chosen, its label fidgets now and then.</summary>
    public void SelectButton(bool select)
    {
        Selected = select;
        lastTimeSaved.Colour = select ? Theme.SoftText : Theme.FaintText;
        foreach (var shake in labelShake) shake.Enabled = !select;
        // Back to a zero offset, wherever the shakes have moved the two labels.
        label.Position = newGame.Position = default;
    }

    /// <summary>Shows a campaign, or that there is none yet.</summary>
    public void Setup(SlotData? record)
    {
        used = label.Active = lastTimeSaved.Active = record != null;
        newGame.Active = !used;
        // Head and gadget also stay hidden for a campaign without player data or without a master.
        dmHead.Active = dmHeadGadget.Active = record?.PlayerData?.DungeonMaster != null;
        if (record == null) return;

        // StoryPrefs is shared, so the flags of this record must be loaded before the name and the
        // episode are read from it.
        StoryPrefs.LoadStoryPrefs(record.CampaignData);
        // Without a name the episode stands in: episode 3 gives the key EPISODE-3.
        label.Text = StoryPrefs.GetString(StoryFlags.MasterName) is { Length: > 0 } name
            ? UiText.Plain(name)
            : $"EPISODE-{StoryPrefs.GetInt(StoryFlags.CurrentEpisode)}";
        // A date that was never set has the year 1, and leaves the line blank.
        lastTimeSaved.Text = record.PlayerData?.LastSaved is { Year: > 1 } saved ? UiText.Composed(() => Short(saved)) : default;
        if (record.PlayerData?.DungeonMaster is not { } master) return;
        dmHead.Face = Cutout.Of(master);
        var thing = dmHeadGadget.Picture = MasterPictures.DMAddOn(master);
        // Scaling both sides alike keeps the proportions: a picture of 200 by 100 becomes 28 by
        // 14.
        dmHeadGadget.At(-20, -10, thing.Size.Width * GadgetScale, thing.Size.Height * GadgetScale);
    }

    protected override void Draw(SKCanvas canvas)
    {
        var plate = Contour.Plate(LocalBox);
        if (used)
        {
            canvas.Shadow(plate);
            canvas.Solid(plate, Selected ? Theme.RowPointed : Theme.Monitor);
        }
        else
        {
            canvas.Fill(plate, Theme.Void, .7f);
            canvas.Dashes(plate, Theme.TagEdge, 3, 2.4f);
        }
        canvas.Ring(LocalBox, State.Ring, 5, 3);
    }

    static Label NewGameLabel(UiText text) => new(text, TextStyles.Heading(TextSize.Label), Theme.SoftText);

    static ShakeImage Shake() => new() { offsetX = 1, time = .3f, interval = true, minInterval = 2, maxInterval = 5 };

    /// <summary>Such as "26 Dec, 21:40": the month in the language of the game, not of the machine.</summary>
    static string Short(DateTime date) =>
        $"{date.Day} {new UiText($"MONTH-{date.Month}")}, {date.ToString("HH:mm", CultureInfo.InvariantCulture)}";
}
