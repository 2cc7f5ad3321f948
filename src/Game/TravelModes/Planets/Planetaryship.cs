using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;

namespace Orvane.SpaceTravel;

/// <summary>The party's ship over a planet, with its shadow. Where it is heading counts as visited.</summary>
public sealed class Planetaryship(TweenAgent hexAgent) : Component
{
    const float ModelScale = .13f, OrbitRadius = 1.6f, SteepestLean = 8;

    /// <summary>High enough to leave a town, its roofs and the ways that lead there in sight.</summary>
    const float Altitude = 15;

    ShipModel model = null!;

    public HexAgent HexAgent => hexAgent;

    protected override void OnCreate()
    {
        var holder = Owner.AddChild(new SceneObject("Model"));
        model = holder.AddChild(new ShipModel(ShipPictures.OfParty(), ModelScale) { SteepestLean = SteepestLean });
        model.Add(new MoveShip());
        holder.Add(new RotateAroundPlanet(hexAgent, OrbitRadius) { Altitude = Altitude });

        var shadow = new DrawnNode((canvas, box) => canvas.Fill(box, Theme.Ink, .22f, corner: box.Width)).Sized(42, 10);
        holder.AddChild(new Billboard(shadow) { SortingOrder = (int)MapLayer.Lines, Position = new(0, -Altitude, 0) });
    }

    protected override void OnActivated()
    {
        model.Show(ShipPictures.OfParty(), ModelScale);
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
