using Engine.Drawing;
using Engine.Ui;
using Orvane.TravelSystem;
using Orvane.UI;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.SpaceTravel;

/// <summary>The board beside the resting ship: the name of the place, and the button that enters it. It is never cut off.</summary>
public sealed class LandingPanel : Billboard
{
    const float Wide = 90, High = 41;

    /// <summary>From the middle of the place, at the widest zoom.</summary>
    const float Beside = 34;

    /// <summary>Of two spots that hide the same, the earlier one is taken.</summary>
    const float RankCost = .01f;

    /// <summary>How far it moves up or down to keep a place free. Its last spot is right below its own place.</summary>
    static readonly float[] lifts = [0, -8, 8, -16, 16, -26, 26, -36, 36];

    readonly Label title = new("", TextStyles.Heading(TextSize.Label).Centred);
    readonly Button button;
    readonly Node arrows = new DrawnNode(DrawArrows);
    int? spot;

    public LandingPanel(Action land)
    {
        (KeepsSize, Touchable, Active, Width, Height, SortingOrder) = (true, true, false, Wide, High, (int)MapLayer.Panels);
        button = new Button("", land, ButtonKind.Choice) { Name = "land" };
        button.AddChild(arrows);
        AddChild(Margin(Gap.Medium, Gap.Small, Gap.Medium, Gap.Small,
            WideColumn(Gap.Tiny, title.Sized(height: 10), button)));
    }

    public UiText Title { get => title.Text; set => title.Text = value; }
    public bool CanLand { get => button.Active; set => button.Active = value; }

    /// <summary>It stands at the left of its place, where there is room.</summary>
    public bool AtLeft { get; set; }

    /// <summary>What it takes of the screen.</summary>
    public SKRect Area { get; private set; }

    /// <summary>Without an icon the button shows two arrows that point down.</summary>
    public void SetButton(UiText words, string? icon = null) => (button.Text, button.Icon, arrows.Active) = (words, icon, icon == null);

    /// <summary>It looks for its best spot anew, whatever it took at the last place.</summary>
    public void ForgetSpot() => spot = null;

    /// <summary>
    /// Finds the spot beside its place at which it hides least, after the camera has moved.
    /// Without its planet in sight it would seem to be another's.
    /// </summary>
    public void Settle(Obstacle[] obstacles)
    {
        if (Camera is not { } camera) return;
        var (place, away) = (camera.ToScreenPoint(WorldPosition), Beside * camera.Magnification);
        Active = World.Get<Screen>().Visible.Contains(place) && place.Y < SpaceTravelUI.TableTop + Gap.Large;

        var (free, left, right, level) = (SpaceTravelUI.FreeArea, place.X - away - Wide, place.X + away, place.Y - High / 2);
        var spots = (from lift in lifts from x in (float[])(AtLeft ? [left, right] : [right, left]) select (X: x, Y: level + lift))
            .Append((X: place.X - Wide / 2, Y: place.Y + away))
            .Select(corner => SKRect.Create(Math.Clamp(corner.X, free.X, free.Right - Wide),
                Math.Clamp(corner.Y, free.Y, free.Bottom - High), Wide, High)).ToArray();
        spot = MapViewRules.Cheapest([.. spots.Select((box, rank) => rank * RankCost + MapViewRules.Cost(box, obstacles))], spot);
        Area = spots[spot.Value];
        Pivot = new((place.X - Area.Left) / Wide, (place.Y - Area.Top) / High);
    }

    /// <summary>A tail shows whose panel it is, since it may have moved nearer to another place than to its own.</summary>
    protected override void Draw(SKCanvas canvas)
    {
        const float Length = 15, HalfWidth = 6;
        var place = new SKPoint(Pivot.X * Wide, Pivot.Y * High);
        var root = new SKPoint(Math.Clamp(place.X, HalfWidth, Wide - HalfWidth), Math.Clamp(place.Y, HalfWidth, High - HalfWidth));
        var way = SKPoint.Normalize(place - root);
        var across = new SKPoint(-way.Y * HalfWidth, way.X * HalfWidth);
        if (place != root)
            canvas.Solid(Contour.Poly(root + across, root + new SKPoint(way.X * Length, way.Y * Length), root - across), Theme.Ours);
        canvas.Panel(LocalBox);
    }

    static void DrawArrows(SKCanvas canvas, Box box)
    {
        var x = Gap.Large + Gap.Tiny;
        foreach (var y in (float[])[5.3f, 9])
            foreach (var wing in (float[])[-3.5f, 3.5f])
                canvas.Stroke(Contour.Poly(new(x + wing, y), new(x, y + 3)), Theme.InkOnPaper, 1.6f);
    }
}
