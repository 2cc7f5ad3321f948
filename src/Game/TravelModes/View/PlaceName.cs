using Engine.Drawing;
using Engine.Scene;
using Orvane.TravelSystem;
using Orvane.UI;
using SkiaSharp;
using Node = Orvane.TravelSystem.Graph.Node;

namespace Orvane.SpaceTravel;

/// <summary>
/// The name below an open place; it moves aside for another place that stands there. While the ship rests here, the landing panel
/// tells it instead.
/// </summary>
/// <param name="below">From the node to the middle of the name, in canvas units at the widest zoom.</param>
public sealed class PlaceName(Node node, float below) : Component
{
    const float Width = 84, Height = 10, HubBottom = 100;

    /// <summary>From the middle of a place to the edge of what stands on it, in canvas units at the widest zoom.</summary>
    const float HalfPlace = 12;

    readonly Label label = new("", TextStyles.Bold(TextSize.Caption).Centred, Theme.SoftText) { Halo = Theme.Void };
    readonly Billboard billboard = new() { KeepsSize = true, SortingOrder = (int)MapLayer.Names, Width = Width, Height = Height };

    /// <summary>What its letters take of the screen.</summary>
    public SKRect ScreenArea
    {
        get
        {
            if (!billboard.Active) return SKRect.Empty;
            var (box, wide) = (billboard.ScreenBox, label.Measure(new(Width, Height)).Width);
            return SKRect.Create(box.Middle.X - wide / 2, box.Y, wide, box.Height);
        }
    }

    /// <summary>There its letters would run into those of the hub, which is open while the ship rests.</summary>
    bool LiesUnderHub => node.Collider.ScreenBox.Middle is var place && place.X < SpaceTravelUI.FreeArea.X && place.Y < HubBottom;

    protected override void OnCreate() => Owner.AddChild(billboard).AddChild(label);

    protected override void OnLateFrame()
    {
        var travel = Owner.GetAbove<ITravelManager>()!;
        var ship = travel.ShipAgent;
        var isShown = node is { Visited: true, ModuleGate.IsActive: true } && (ship.hasPath || ship.currentNodeID != node.ID);
        if (isShown && (!billboard.Active || label.Text.IsEmpty)) label.Text = node.ModuleGate!.LocalizationID;
        billboard.Active = isShown;
        if (isShown) label.Opacity = !ship.hasPath && LiesUnderHub ? 0 : 1;
        var zoom = billboard.Camera?.Magnification ?? 1;
        var aside = isShown ? Aside(travel.HexGenerator, HalfPlace * zoom) : 0;
        billboard.Pivot = new(.5f - aside / Width, .5f - ((below - Height / 2) * zoom + Height / 2) / Height);
    }

    /// <summary>
    /// How far the letters move to the right, or to the left if negative:
    /// off a place that stands below this one, and apart from the name of one beside it, which moves as far.
    /// </summary>
    float Aside(HexGenerator map, float halfPlace)
    {
        var (here, letters, aside) = (node.ScreenArea, ScreenArea, 0f);
        foreach (var id in map.ActiveNodes)
        {
            if (map.Nodes[id] is not { Visited: true, ModuleGate.IsActive: true } other || other == node) continue;
            var area = other.ScreenArea;
            var away = here.MidX - area.MidX;
            var missing = 0f;
            if (Math.Abs(here.MidY - area.MidY) < Height)
            {
                var name = other.Owner.Get<PlaceName>()!.ScreenArea;
                if (name.Width > 0) missing = ((letters.Width + name.Width) / 2 + Gap.Medium - Math.Abs(away)) / 2;
            }
            else if (area.Top < letters.Bottom && area.MidY > letters.Top) missing = letters.Width / 2 + halfPlace - Math.Abs(away);
            if (missing > 0) aside += away < 0 ? -missing : missing;
        }
        return aside;
    }

    /// <summary>The next map has other places.</summary>
    protected override void OnDeactivated() => billboard.Active = false;
}
