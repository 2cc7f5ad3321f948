using System.Numerics;
using Engine.Audio;
using Engine.Content;
using Engine.Drawing;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.Story;

/// <summary>
/// The party's ship tows the title of an episode in on a sheet of paper,
/// and leaves it hanging before the episode's place.
/// </summary>
sealed class EpisodeCard(int episode) : CutsceneAnimation
{
    const float SheetWidth = 260, SheetHeight = 66, SheetY = 99, RopeLength = 44, ThingHeight = 78, ThingX = -150;

    /// <summary>The place is seen between two bars, and so far down that the sheet before the upper one hides none of it.</summary>
    const float UpperBarEdge = 72, BarEdge = 92, PlaceDrop = 70;

    const float TowSeconds = 1.5f, ReadingSeconds = 3.6f;

    readonly Label title = new("", TextStyles.Heading(TextSize.Banner).Centred, Theme.InkOnPaper);
    readonly Label teaser = new("", TextStyles.Bold(TextSize.Heading).Centred with { Lines = 2 }) { Opacity = 0 };
    Node sheet = null!, tug = null!, thing = null!;

    protected override Node Build()
    {
        var card = EpisodeCardDef.ReadAll(ContentFolder.Shipped)[episode - 1];
        var picture = PictureLibrary.Shipped.Need(card.thing);
        var place = new Backdrop(card.scenery["scenery/".Length..]);
        place.Position = new(0, -PlaceDrop, 0);
        place.Pose["ridod"].Shown = false;      // it is towing
        GalaxyClock.Set(place.Pose);
        thing = new PictureNode(picture, ThingHeight / picture.Size.Height) { Pivot = new(.5f, 1), Scale = Vector3.Zero };
        sheet = Sheet();
        tug = Tug();
        sheet.Position = tug.Position = new(-1.2f * Screen.Width, 0, 0);
        Owner.Add(new CinematicTextUpdate(title, teaser) { Episode = episode });
        return new Wings(place, new DrawnNode(DrawBars), thing.At(ThingX, ThingHeight / 2 - BarEdge - Gap.Small),
            tug.At(SheetWidth / 2, SheetY, 0, 0), sheet.At(0, SheetY, SheetWidth, SheetHeight),
            teaser.At(0, -BarEdge - 22, 420, 30));
    }

    protected override IEnumerator<Wait> Play()
    {
        var sounds = World.Get<Sounds>();
        sounds.Play("Travel Ship Flies");
        sheet.MoveTo(Vector3.Zero, TowSeconds).Eased(Eases.OutCubic);
        tug.MoveTo(Vector3.Zero, TowSeconds).Eased(Eases.OutCubic);
        yield return Seconds(TowSeconds);

        sounds.Play("HRW_S_INTER_PLANET_STORY");
        tug.MoveBy(new(Screen.Width, 60, 0), .9f).Eased(Eases.InBack);
        sheet.TurnTo(-2, 1.4f).From(0).Eased(Eases.OutBack);
        sheet.MoveBy(new(0, -3, 0), 1.3f).Eased(Eases.InOutSine).ThereAndBack().Repeat();
        thing.ScaleTo(1, .4f).After(.4f).Eased(Eases.OutBack);
        teaser.FadeTo(1, .5f).After(.5f);
        yield return Seconds(ReadingSeconds);
    }

    Node Sheet()
    {
        var number = new Label(new("CUTSCENE-EPISODE", episode), TextStyles.Heading(TextSize.Heading).Centred, Theme.NameOnPaper);
        return new DrawnNode(DrawSheet, Margin(Gap.Huge, Gap.Large, Gap.Huge, Gap.Huge + Gap.Small,
            Column(0, number, title).Aligned(Align.Stretch, Align.Middle)));
    }

    /// <summary>Paper, with a dot for each episode along its lower edge.</summary>
    void DrawSheet(SKCanvas canvas, Box box)
    {
        canvas.Shadow(Contour.Plate(box));
        canvas.Solid(Contour.Plate(box), Theme.Paper, SKColors.White);
        for (var number = 1; number <= CutsceneTemplates.LastEpisode; number++)
        {
            var x = box.Middle.X + (number - (CutsceneTemplates.LastEpisode + 1) / 2f) * Gap.Large;
            var dot = Contour.Disc(x, box.Bottom - Gap.Large, number == episode ? 2.6f : 1.6f);
            canvas.Fill(dot, number <= episode ? Theme.MarkOnPaper : Theme.HintOnPaper.Faded(.3f));
        }
    }

    /// <summary>The ship with its two ropes, which begin at the node's own place.</summary>
    static Node Tug()
    {
        var ship = ShipPictures.Burning(ShipPictures.OfParty());
        var ropes = new DrawnNode((canvas, box) => canvas.Stroke(
            Contour.Poly(new(0, 0), new(box.Width, box.Height / 2), new(0, box.Height)), Theme.Paper));
        return new Wings(ropes.At(RopeLength / 2 - 1, 0, RopeLength, SheetHeight - Gap.Huge),
            new PictureNode(ship, .15f).At(RopeLength + Gap.Huge, 0));
    }

    /// <summary>The dark bars of a cinema, out to the edges of any window.</summary>
    void DrawBars(SKCanvas canvas, Box box)
    {
        var seen = World.Get<Screen>().Visible;
        canvas.Fill(seen with { Height = box.Middle.Y - UpperBarEdge - seen.Y }, Theme.Void);
        canvas.Fill(seen with { Y = box.Middle.Y + BarEdge }, Theme.Void);
    }
}
