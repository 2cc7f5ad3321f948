using System.Numerics;
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;

namespace Orvane.SpaceTravel;

/// <summary>The party's ship over a planet, with its shadow. Where it is heading counts as visited.</summary>
public sealed class Planetaryship(TweenAgent hexAgent) : Component
{
    const float HullSize = 30, OrbitRadius = .8f, SteepestLean = 12;

    /// <summary>Over the free ground beside a place, where it hides neither roofs nor ways. On large maps it is further away.</summary>
    static readonly Vector3 berth = new(6.8f, 2.8f, -.4f);

    ShipModel model = null!;
    RotateAroundPlanet orbit = null!;
    Billboard shadow = null!;

    public HexAgent HexAgent => hexAgent;

    protected override void OnCreate()
    {
        var holder = Owner.AddChild(new SceneObject("Model"));
        model = holder.AddChild(new ShipModel(ShipPictures.OfPartyOnMap(HullSize)) { SteepestLean = SteepestLean, Edge = Theme.Ours });
        model.Add(new MoveShip());
        orbit = holder.Add(new RotateAroundPlanet(hexAgent, OrbitRadius) { Berth = berth });

        var ground = new DrawnNode((canvas, box) => canvas.Fill(box, Theme.Ink, .22f, corner: box.Width)).Sized(32, 8);
        shadow = holder.AddChild(new Billboard(ground) { SortingOrder = (int)MapLayer.Lines });
    }

    protected override void OnActivated()
    {
        model.Show(ShipPictures.OfPartyOnMap(HullSize));
        hexAgent.onTravelUpdate.Add(OnTravelUpdate);
    }

    protected override void OnDeactivated() => hexAgent.onTravelUpdate.Remove(OnTravelUpdate);

    /// <summary>
    /// The flames are never shorter than three fifths of their length at full speed. Over a large map, which is seen from far off, the
    /// ship shrinks less than the ground.
    /// </summary>
    protected override void OnFrame()
    {
        model.Burn(1.2f * Math.Max(.6f, hexAgent.speed / hexAgent.maxSpeed));
        model.Enlarged = MathF.Sqrt(PlanetaryTravelManager.Instance.Follower.Distance);
        orbit.Berth = berth * model.Enlarged;
        shadow.Position = new(0, -orbit.Berth.Y, 0);
    }

    void OnTravelUpdate(int currentNodeID, int destinationNodeID, HexAgent.Status status)
    {
        var node = hexAgent.HexGenerator!.Nodes[destinationNodeID];
        node.Visited = node.destinationActive = true;
        node.SetActiveNeighbors(true);
    }
}

/// <summary>Lets its object bob up and down.</summary>
public sealed class MoveShip : Component, IAuthoredComponent
{
    /// <summary>Bobs a second, and their height in map units.</summary>
    public float speed = .5f, height = .35f;

    float offset;

    protected override void OnCreate() => offset = Owner.Position.Y;

    protected override void OnFrame() =>
        Owner.Position = Owner.Position with { Y = offset + height * MathF.Sin((float)(World.Clock.Time * speed % 1) * MathF.Tau) };
}
