using System.Numerics;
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

    /// <summary>How far it moves up or down to keep a place free.</summary>
    const float Shift = 14;

    /// <summary>More than any place weighs.</summary>
    const int PinWeight = 100;

    readonly Label title = new("", TextStyles.Heading(TextSize.Label).Centred);
    readonly Button button;
    readonly Node arrows = new DrawnNode(DrawArrows);

    public LandingPanel(Action land)
    {
        (KeepsSize, Touchable, Active, Width, Height, SortingOrder) = (true, true, false, Wide, High, (int)MapLayer.Panels);
        button = new Button("", land, ButtonKind.Choice) { Name = "land" };
        button.AddChild(arrows);
        AddChild(Margin(Gap.Medium, Gap.Small, Gap.Medium, Gap.Small,
            Column(Gap.Tiny, title.Sized(height: 10), button).Aligned(Align.Stretch)));
    }

    public UiText Title { get => title.Text; set => title.Text = value; }
    public bool CanLand { get => button.Active; set => button.Active = value; }

    /// <summary>It stands at the left of its place, where there is room.</summary>
    public bool AtLeft { get; set; }

    /// <summary>It changes sides, or moves up or down, when it hides less of these there.</summary>
    public (Vector3 Position, int Weight)[] Avoids { get; set; } = [];

    /// <summary>Those that wait at the edge of the screen stay uncovered.</summary>
    public QuestIcon[] Pins { get; set; } = [];

    /// <summary>Without words the button shows two arrows.</summary>
    public void SetButton(UiText words, string? icon = null) => (button.Text, button.Icon, arrows.Active) = (words, icon, words.IsEmpty);

    /// <summary>
    /// Finds its place on the screen, after the camera has moved.
    /// Without its planet in sight it would seem to be another's.
    /// </summary>
    public void Settle()
    {
        if (Camera is not { } camera) return;
        var (place, away) = (camera.ToScreenPoint(WorldPosition), Beside * camera.Magnification);
        Active = World.Get<Screen>().Visible.Inset(-away).Contains(place) && place.Y < SpaceTravelUI.TableTop + away;
        var (free, left, right) = (SpaceTravelUI.FreeArea, place.X - away - Wide, place.X + away);
        var best = (from lift in (float[])[0, -Shift, Shift]
                    from x in (float[])(AtLeft ? [left, right] : [right, left])
                    select SKRect.Create(Math.Clamp(x, free.X, free.Right - Wide),
                        Math.Clamp(place.Y - High / 2 + lift, free.Y, free.Bottom - High), Wide, High)).MinBy(Hidden);
        Pivot = new((place.X - best.Left) / Wide, (place.Y - best.Top) / High);

        // Its own place, with the ship on it, is the last thing that it covers.
        int Hidden(SKRect box) => box.Left < place.X + away / 2 && box.Right > place.X - away / 2 ? int.MaxValue
            : Avoids.Where(spot => box.IntersectsWith(Around(camera.ToScreenPoint(spot.Position)))).Sum(spot => spot.Weight)
                + PinWeight * Pins.Count(pin => box.IntersectsWith(pin.WaitingArea));

        // What stands on a node reaches further up than down.
        static SKRect Around(SKPoint node) => new(node.X - 10, node.Y - 28, node.X + 10, node.Y + 5);
    }

    protected override void Draw(SKCanvas canvas) => canvas.Panel(LocalBox);

    static void DrawArrows(SKCanvas canvas, Box box)
    {
        var x = box.Middle.X;
        foreach (var y in (float[])[4, 8.4f]) canvas.Stroke(Contour.Poly(new(x - 5, y), new(x, y + 4)), Theme.InkOnPaper, 2);
        foreach (var y in (float[])[4, 8.4f]) canvas.Stroke(Contour.Poly(new(x + 5, y), new(x, y + 4)), Theme.InkOnPaper, 2);
    }
}
