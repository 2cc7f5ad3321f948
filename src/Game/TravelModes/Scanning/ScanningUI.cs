/*
 * Draws the scanner window, in which finds pop up on an animated screen beside the difficulty, and
 * holds the result panel that can take its place. ScanningManager calls Open, which clears what
 * the last scan left, and then ShowMineral for each find, or ShowNothing or ShowLuck. Finds go to
 * the screen and the result panel alike, so ShowResultScreen only has to swap which of the two is
 * active.
 */
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.SpaceTravel;

/// <summary>The scanner above the table: a screen on which the finds appear, and the number that each die must reach.</summary>
public sealed class ScanningUI : WindowUI
{
    const float FindSize = 19, PopSeconds = .25f;

    readonly Label difficulty = new(default, TextStyles.Strong(16).Centred);
    readonly Label nothing = new("SCANNING-NOTHING", TextStyles.Bold(TextSize.Reading).Centred, Theme.Text) { Halo = Theme.Screen };
    readonly Label luck = new("SCANNING-LUCK", TextStyles.Bold(TextSize.Reading).Centred, Theme.Text) { Halo = Theme.Screen };
    readonly PictureNode[] finds = [.. Enumerable.Range(0, 4).Select(_ => new PictureNode().Sized(FindSize, FindSize))];
    readonly ScanLines scanlines = new();
    /// <summary>
    /// The manager is looked up at the click, not during construction, because this window is
    /// installed from within the manager's own OnCreate.
    /// </summary>
    readonly ScanningResultUI resultUI = new(() => ScanningManager.Instance.OnOKClick());
    Node windowScan = null!;

    public void Open(int target, float speed)
    {
        difficulty.Text = UiText.Number(target);
        nothing.Active = false;
        luck.Active = false;
        foreach (var find in finds) find.Active = false;
        resultUI.Setup();
        (windowScan.Active, resultUI.Active) = (true, false);
        scanlines.Restart(speed);
        OpenWindow();
    }

    /// <summary>The screen has room for four.</summary>
    public void ShowMineral(int index, string itemID)
    {
        // A fifth find, index 4, is dropped here without an error, which also keeps the index
        // below within the result slots. The manager still hands it out as loot.
        if (finds.ElementAtOrDefault(index) is not { } find) return;
        InventoryManager.Instance.GetItemIconSprite(itemID, find);
        find.ScaleTo(1, PopSeconds).From(0).Eased(Eases.OutBack);
        resultUI.Items[index].ShowItem(itemID);
    }

    /// <summary>No die has reached the number, and a lesson finds something all the same: the party is told how.</summary>
    public void ShowLuck() => luck.Active = true;

    /// <summary>
    /// Sets both labels, so the message is there whichever of the two panels is active.
    /// </summary>
    public void ShowNothing() => nothing.Active = resultUI.ItemNothing.Active = true;

    /// <summary>Lists the finds in the scanner's place. An ordinary scan leaves that to the loot window.</summary>
    public void ShowResultScreen() => (windowScan.Active, resultUI.Active) = (false, true);

    protected override Node Build()
    {
        // Spaced 27 apart and centred: x is -40.5, -13.5, 13.5 and 40.5, while y alternates
        // between -2 and 3.
        foreach (var (i, find) in finds.Index()) scanlines.AddChild(find.At(-40.5f + 27 * i, i % 2 == 0 ? -2 : 3));
        scanlines.AddChild(nothing);
        scanlines.AddChild(luck.At(12, 0));
        var target = Column(Gap.Tiny, new Label("GENERAL-DIFFICULTY", TextStyles.Reading(TextSize.Caption).Centred, Theme.SoftText),
            Row(Gap.Small, new Die(BaseAttribute.SENSE, size: 15), difficulty));
        var panel = new Panel("HUB-SCANNING-TITLE", Gap.Medium, Row(Gap.Large, scanlines.Sized(118, 27), target.Sized(width: 44)));
        panel.HeadingInMiddle = true;
        windowScan = panel.At(0, 97);
        return Stack(windowScan, resultUI.At(0, -90, 200));
    }

    /// <summary>A green screen with a wandering wave, swept by a bright line.</summary>
    sealed class ScanLines : Node
    {
        const float SweepSeconds = 1.2f, Trail = 16;

        double startedAt;
        float speed;

        /// <summary>
        /// Counting from the moment of opening makes each scan begin with the sweep at the left
        /// edge.
        /// </summary>
        public void Restart(float newSpeed) => (startedAt, speed) = (World.Clock.Time, newSpeed);

        protected override void Draw(SKCanvas canvas)
        {
            var screen = Contour.Box(LocalBox, 3);
            // Speed scales the time for wave and sweep together: at 1.2 a sweep takes one second
            // instead of 1.2.
            var time = (float)(World.Clock.Time - startedAt) * speed;
            canvas.Fill(screen, Theme.Screen.Mixed(Theme.Gain, .1f));
            using (canvas.Within(screen))
            {
                for (var y = 3f; y < Size.Height; y += 3) canvas.Fill(new Box(0, y, Size.Width, .5f), Theme.Ours, .25f);
                // 41 points make 40 segments, so the last one lies exactly on the right edge.
                SKPoint[] wave = [.. Enumerable.Range(0, 41).Select(i => new SKPoint(i * Size.Width / 40, Height(i / 40f * MathF.Tau)))];
                using var paint = new SKPaint { IsAntialias = true, Color = Theme.Ours.Faded(.7f), StrokeWidth = .8f };
                canvas.DrawPoints(SKPointMode.Polygon, wave, paint);
                // The path is longer than the screen by the trail, so the trail has left it before
                // the sweep starts over. At a width of 118 it runs to 134, and halfway through x
                // is 67.
                var x = time % SweepSeconds / SweepSeconds * (Size.Width + Trail);
                canvas.Fill(new Box(x - Trail, 0, Trail, Size.Height), Theme.Ours, .16f);
                canvas.Fill(new Box(x, 0, 1.2f, Size.Height), Theme.Text);
            }
            canvas.Stroke(screen, Theme.Ink);

            // The two waves add at most .24 to either side of .6, so the curve stays between .36
            // and .84 of the height.
            float Height(float angle) =>
                Size.Height * (.6f + .14f * MathF.Sin(2 * angle - 3 * time) + .1f * MathF.Sin(3 * angle + 2 * time));
        }
    }
}
