using Engine.Drawing;
using Engine.Scene;
using SkiaSharp;
using Node = Orvane.TravelSystem.Graph.Node;

namespace Orvane.SpaceTravel;

/// <summary>The name of an open place. While the ship rests there, the landing panel tells it instead.</summary>
/// <param name="below">So far below the node the name usually stands, in canvas units at the widest zoom.</param>
public sealed class PlaceName(Node node, float below) : Component
{
    const float Width = 84, Height = 10, LetterHeight = 7, HubBottom = 100, GlideSpeed = 8;

    readonly Label label = new("", TextStyles.Bold(TextSize.Caption).Centred) { Halo = Theme.Void };
    readonly Billboard billboard = new() { KeepsSize = true, SortingOrder = (int)MapLayer.Names, Width = Width, Height = Height };

    /// <summary>The way from the usual spot to where the name belongs, and how far it has come on its way there.</summary>
    SKPoint? spot;
    SKPoint slide;

    public bool IsShown => billboard.Active;

    /// <summary>What its letters take of the screen.</summary>
    public SKRect ScreenArea { get; private set; }

    /// <summary>What they take in the middle below the place, where they stand unless something else is there.</summary>
    public SKRect UsualArea
    {
        get
        {
            if (billboard.Camera is not { } camera) return SKRect.Empty;
            var place = camera.ToScreenPoint(node.Owner.WorldPosition);
            var wide = label.Measure(new(Width, Height)).Width;
            return SKRect.Create(place.X - wide / 2, place.Y + Down(camera) - LetterHeight / 2, wide, LetterHeight);
        }
    }

    /// <summary>There its letters would run into those of the hub, which is open while the ship rests.</summary>
    bool LiesUnderHub
    {
        get
        {
            var place = node.Collider.ScreenBox.Middle;
            return place.X < SpaceTravelUI.FreeArea.X && place.Y < HubBottom;
        }
    }

    /// <summary>Makes room for what stands or is written there, after the camera has moved.</summary>
    public void Settle(ReadOnlySpan<Obstacle> obstacles)
    {
        if (billboard.Camera is not { } camera) return;
        var letters = UsualArea;
        var wanted = NameRules.Spot(letters, node.ScreenArea, obstacles, spot);
        var step = spot == null ? 1 : Math.Min(1, World.Clock.FrameTime * GlideSpeed);
        slide += new SKPoint((wanted.X - slide.X) * step, (wanted.Y - slide.Y) * step);
        spot = wanted;

        billboard.Pivot = new(.5f - slide.X / Width, .5f - (slide.Y + Down(camera)) / Height);
        letters.Offset(wanted);
        ScreenArea = letters;
    }

    protected override void OnCreate() => Owner.AddChild(billboard).AddChild(label);

    protected override void OnLateFrame()
    {
        var ship = Owner.GetAbove<ITravelManager>()!.ShipAgent;
        var isShown = node is { Visited: true, ModuleGate.IsActive: true } && (ship.hasPath || ship.currentNodeID != node.ID);
        if (!isShown)
        {
            Hide();
            return;
        }
        if (!billboard.Active || label.Text.IsEmpty) label.Text = node.ModuleGate!.LocalizationID;
        billboard.Active = true;
        label.Opacity = !ship.hasPath && LiesUnderHub ? 0 : 1;
    }

    /// <summary>The next map has other places.</summary>
    protected override void OnDeactivated() => Hide();

    /// <summary>The distance from the node down to the middle of the name at its usual spot.</summary>
    float Down(Camera camera) => (below - Height / 2) * camera.Magnification + Height / 2;

    void Hide()
    {
        billboard.Active = false;
        (spot, ScreenArea) = (null, SKRect.Empty);
    }
}
