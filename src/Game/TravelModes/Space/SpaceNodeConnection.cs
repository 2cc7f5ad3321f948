using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Orvane.TravelSystem.Graph;
using SkiaSharp;

namespace Orvane.SpaceTravel;

/// <summary>A lane of a star system. Ships fly as they like; lanes give the map its shape, and are brighter at the ship.</summary>
public sealed class SpaceNodeConnection : NodeConnection
{
    const float Resting = .4f, AtShip = .8f;

    /// <summary>A lane ends at the ring of a place, that many map units from its middle; on a large map it is more.</summary>
    const float RingRadius = 4.4f;

    static readonly SKColor usual = new(0xff8fb8e8);

    SKColor colour = usual;
    MapLine line = null!;

    public void AnimateColor(SKColor color) => colour = color;

    /// <summary>At 1 the lane is lit; below that it is only visible.</summary>
    public void SetAlpha(float alpha) => line.Style = new(colour.Faded(alpha < 1 ? Resting : AtShip), .9f);

    public override void OnUnload()
    {
        base.OnUnload();
        colour = usual;
    }

    protected override void OnCreate() => line = Owner.AddChild(new MapLine(default) { SortingOrder = (int)MapLayer.Lines });

    protected override void OnDeactivated() => line.Points = [];

    protected override void OnFrame()
    {
        var ship = SpaceTravelManager.Instance.ShipAgent;
        var isAtShip = !ship.hasPath && (ship.currentNodeID == n1.ID || ship.currentNodeID == n2.ID);
        SetAlpha(isAtShip ? 1 : 0);

        var half = n2.Owner.Position - Owner.Position;
        var ring = RingRadius * SpaceTravelManager.Instance.Camera.NaturalHalfHeight / Follower.MaxZoom;
        var shortened = half * (1 - ring / half.Length());
        line.Points = [n1.Decorator == null ? -half : -shortened, n2.Decorator == null ? half : shortened];
    }
}

/// <summary>Marks a line by its colour.</summary>
public sealed class TravelLineType : Component, IAuthoredComponent
{
    public enum LineType { WHITE, GREEN, YELLOW, RED, PURPLE }

    public LineType lineType;
}
