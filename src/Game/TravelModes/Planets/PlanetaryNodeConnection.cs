using System.Numerics;
using Engine.Drawing;
using Engine.Scene;
using Orvane.TravelSystem.Graph;

namespace Orvane.SpaceTravel;

/// <summary>A path on a planet: faint where nobody has been, paper where the party knows it, and amber ahead of the ship.</summary>
public sealed class PlanetaryNodeConnection : NodeConnection
{
    /// <summary>The part of its length that the dots at its ends leave to be seen.</summary>
    const float Between = .76f;

    static readonly LineStyle unknown = new(Theme.Paper, 1.7f) { Dash = .2f, Gap = 5.8f, Ink = .6f };
    static readonly LineStyle known = new(Theme.Paper, 1.4f) { Dash = 5, Gap = 5, Ink = .9f };
    static readonly LineStyle ahead = known with { Colour = Theme.Choice, Width = 1.8f };

    MapLine line = null!;

    /// <summary>What lies on it is turned as it is.</summary>
    public override void OnAddDecorator(SceneObject decorator) => decorator.Rotation = default;

    /// <summary>Its own forward axis points at its first node.</summary>
    protected override void OnConnect()
    {
        var way = n1.Owner.Position - Owner.Position;
        Owner.Rotation = new(0, float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)), 0);
    }

    protected override void OnCreate()
    {
        var end = new Vector3(0, 0, HexLayout.Distance / 2 * Between);
        line = Owner.AddChild(new MapLine(unknown, -end, end) { SortingOrder = (int)MapLayer.Lines });
    }

    protected override void OnActivated() => line.Active = true;

    protected override void OnDeactivated() => line.Active = false;

    protected override void OnLateFrame()
    {
        var ship = PlanetaryTravelManager.Instance.ShipAgent;
        var isAhead = ship.hasPath && ship.Route.Contains(n1.ID) && ship.Route.Contains(n2.ID);
        line.Style = isAhead ? ahead : n1.Visited || n2.Visited ? known : unknown;
    }
}
