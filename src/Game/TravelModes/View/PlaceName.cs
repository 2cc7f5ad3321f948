using Engine.Drawing;
using Engine.Scene;
using Orvane.TravelSystem;
using Orvane.UI;
using SkiaSharp;
using Node = Orvane.TravelSystem.Graph.Node;

namespace Orvane.SpaceTravel;

/// <summary>The name below an open place. While the ship rests there, the landing panel tells it instead.</summary>
/// <param name="below">From the node to the middle of the name, in canvas units at the widest zoom.</param>
public sealed class PlaceName(Node node, float below) : Component
{
    const float Width = 84, Height = 10, HubBottom = 100, GlideSpeed = 8;

    readonly Label label = new("", TextStyles.Bold(TextSize.Caption).Centred, Theme.SoftText) { Halo = Theme.Void };
    readonly Billboard billboard = new() { KeepsSize = true, SortingOrder = (int)MapLayer.Names, Width = Width, Height = Height };

    /// <summary>How far aside it belongs, and how far it has come on its way there.</summary>
    float? spot;
    float slide;

    public bool IsShown => billboard.Active;

    /// <summary>What its letters take of the screen.</summary>
    public SKRect ScreenArea { get; private set; }

    /// <summary>There its letters would run into those of the hub, which is open while the ship rests.</summary>
    bool LiesUnderHub => node.Collider.ScreenBox.Middle is var place && place.X < SpaceTravelUI.FreeArea.X && place.Y < HubBottom;

    /// <summary>Moves aside for what stands or is written there, after the camera has moved.</summary>
    public void Settle(ReadOnlySpan<Obstacle> obstacles)
    {
        if (billboard.Camera is not { } camera) return;
        var (place, wide) = (camera.ToScreenPoint(node.Owner.WorldPosition), label.Measure(new(Width, Height)).Width);
        var down = (below - Height / 2) * camera.Magnification + Height / 2;
        var letters = SKRect.Create(place.X - wide / 2, place.Y + down - Height / 2, wide, Height);

        var wanted = SpotRules.Name(letters, obstacles, spot);
        slide = float.Lerp(slide, wanted, spot == null ? 1 : Math.Min(1, World.Clock.FrameTime * GlideSpeed));
        spot = wanted;
        letters.Offset(wanted, 0);
        ScreenArea = letters;
        billboard.Pivot = new(.5f - slide / Width, .5f - down / Height);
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

    void Hide()
    {
        billboard.Active = false;
        (spot, ScreenArea) = (null, SKRect.Empty);
    }
}
