using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.SpaceTravel;

/// <summary>The board beside the resting ship: the name of the place, and the button that enters it. It is never cut off.</summary>
public sealed class LandingPanel : Billboard
{
    const float Wide = 82, High = 38;

    /// <summary>The distance from the middle of the place, at the widest zoom.</summary>
    const float Beside = 32;

    /// <summary>So much closer than a place it may come to the hub and to the bar above: there it hides nothing.</summary>
    const float CloserToHub = 11, CloserToBar = 4;

    readonly Label title = new("", TextStyles.Heading(TextSize.Label).Centred);
    readonly Button button;
    readonly Node arrows = new DrawnNode(DrawArrows);
    int? spot;

    public LandingPanel(Action land)
    {
        KeepsSize = Touchable = true;
        Active = false;
        Width = Wide;
        Height = High;
        SortingOrder = (int)MapLayer.Panels;
        button = new Button("", land, ButtonKind.Choice) { Name = "land" };
        button.AddChild(arrows);
        AddChild(Margin(Gap.Small,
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
    /// <param name="obstacles">What else is on the map.</param>
    /// <param name="ship">What the resting ship takes of the screen.</param>
    public void Settle(ReadOnlySpan<Obstacle> obstacles, SKRect ship)
    {
        if (Camera is not { } camera) return;
        var place = camera.ToScreenPoint(WorldPosition);
        Active = World.Get<Screen>().Visible.Contains(place) && place.Y < SpaceTravelUI.TableTop + Gap.Large;

        SKRect free = SpaceTravelUI.FreeArea;
        free = free with { Left = free.Left - CloserToHub, Top = free.Top - CloserToBar };
        var room = new PanelRoom(place, Beside * camera.Magnification, new(Wide, High), free, AtLeft, ship);
        spot = SpotRules.Panel(room, obstacles, spot);
        Area = SpotRules.PanelArea(room, spot.Value);
        Pivot = new((place.X - Area.Left) / Wide, (place.Y - Area.Top) / High);
    }

    /// <summary>A tail shows whose panel it is, since it may have moved nearer to another place than to its own.</summary>
    protected override void Draw(SKCanvas canvas)
    {
        const float HalfWidth = 6, RingShare = .6f;
        var place = new SKPoint(Pivot.X * Wide, Pivot.Y * High);
        var root = new SKPoint(Math.Clamp(place.X, HalfWidth, Wide - HalfWidth), Math.Clamp(place.Y, HalfWidth, High - HalfWidth));
        var way = SKPoint.Normalize(place - root);
        var length = SKPoint.Distance(place, root) - RingShare * Beside * (Camera?.Magnification ?? 1);
        var across = new SKPoint(-way.Y * HalfWidth, way.X * HalfWidth);
        if (place != root)
            canvas.Solid(Contour.Poly(root + across, root + new SKPoint(way.X * length, way.Y * length), root - across), Theme.Ours);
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
