using System.Numerics;
using Engine.Drawing;
using Engine.Scene;

namespace Orvane.SpaceTravel;

/// <summary>Lets the model of a ship glide after its agent, and circle the place at which it rests, if that is an open gate.</summary>
public sealed class RotateAroundPlanet(HexAgent hexAgent, float radius) : Component
{
    const float ROTATION_SPEED = 3, TRANSLATE_SPEED = 3;

    readonly SceneObject pivot = new("Orbit"), orbitPoint = new("Orbit point");
    Vector3 heading = Vector3.UnitX, hover;

    /// <summary>Where the model is on the map.</summary>
    public Vector3 Place { get; private set; }

    public bool CanRotate { get; set; }
    public float SpeedModifier { get; set; } = 1;

    /// <summary>Where it looks; with none, where it is going.</summary>
    public Vector3 RotateToDirection { get; set; }

    /// <summary>
    /// Where it hovers at rest, looking back at its place: as seen from there if no way begins at the right, and otherwise on the other
    /// side. Under way it flies as high as that.
    /// </summary>
    public Vector3 Berth { get; set; }

    /// <summary>1 if it hovers at the right of its place, -1 at the left, and 0 without a berth.</summary>
    public int BerthSide => Berth.X > 0 ? FreeSide : 0;

    /// <summary>While it rests, the middle of its circle and how far it gets from there.</summary>
    public (Vector3 Middle, float Reach)? Rest =>
        hexAgent.hasPath ? null : (hexAgent.Owner.WorldPosition + Hover, CanRotate ? Radius : 0);

    /// <summary>On large maps places shrink less than the ways between them, and the circle leaves room for them.</summary>
    float Radius => radius * (Camera.Showing(Owner)?.NaturalHalfHeight ?? Follower.MaxZoom) / Follower.MaxZoom;

    /// <summary>From its place to where it hovers.</summary>
    Vector3 Hover => hexAgent.hasPath ? new(0, Berth.Y, 0) : Berth with { X = Berth.X * FreeSide };

    int FreeSide => hexAgent.HexGenerator?.Nodes.ElementAtOrDefault(hexAgent.currentNodeID)?.FreeSide ?? 1;

    public void OnTravelUpdate(int lastNodeID, int currentNodeID, HexAgent.Status status)
    {
        CanRotate = (status is HexAgent.Status.GoTo or HexAgent.Status.Finish) && IsAtOpenGate;
        if (CanRotate) pivot.Rotation = new(0, SpaceTravelRules.OrbitAngle(FirstSlot, [.. AnglesOfOthers]), 0);
        if (status != HexAgent.Status.GoTo) return;
        Place = Goal;
        heading = hexAgent.Heading;
        hover = Hover;
    }

    bool IsAtOpenGate => hexAgent.HexGenerator?.Nodes.ElementAtOrDefault(hexAgent.currentNodeID)?.ModuleGate is { IsActive: true };

    /// <summary>Alone at a place, an enemy begins on the other side than the party does.</summary>
    int FirstSlot => hexAgent.Owner.Get<TravelEnemy>() == null ? 1 : 4;

    /// <summary>How far the other ships at this place have come on their circle. All go round equally fast.</summary>
    IEnumerable<float> AnglesOfOthers =>
        from other in hexAgent.HexGenerator!.TravelEnemies.Select(enemy => enemy.HexAgent)
            .Append(Owner.GetAbove<ITravelManager>()?.ShipAgent)
        where other != hexAgent && other?.currentNodeID == hexAgent.currentNodeID
        let orbit = other.Owner.GetBelow<RotateAroundPlanet>(inactiveToo: true)
        where orbit is { CanRotate: true }
        select orbit.pivot.Rotation.Y;

    Vector3 Goal => (CanRotate ? orbitPoint : hexAgent.Owner).WorldPosition;

    protected override void OnCreate()
    {
        hexAgent.Owner.AddChild(pivot).Add<ParentRotate>();
        pivot.AddChild(orbitPoint);
        hexAgent.onTravelUpdate.Add(OnTravelUpdate);
        OnTravelUpdate(-1, hexAgent.currentNodeID, HexAgent.Status.GoTo);
    }

    /// <summary>A story may have opened or closed the gate meanwhile, which the gate itself finds out first.</summary>
    protected override void OnActivated() => CallLater(() => CanRotate = !hexAgent.hasPath && IsAtOpenGate, 0);

    protected override void OnLateFrame()
    {
        var seconds = World.Clock.FrameTime;
        var before = Place;
        orbitPoint.Position = new(0, 0, Radius);
        Place = Vector3.Lerp(Place, Goal, Math.Min(1, SpeedModifier * TRANSLATE_SPEED * seconds));
        hover = Vector3.Lerp(hover, Hover, Math.Min(1, TRANSLATE_SPEED * seconds));
        Owner.WorldPosition = Place + hover;

        var way = RotateToDirection != Vector3.Zero ? RotateToDirection
            : BerthSide != 0 && !hexAgent.hasPath ? new Vector3(-BerthSide, 0, 0)
            : Place - before;
        if (way.LengthSquared() > 1e-6f) heading = Vector3.Lerp(heading, Vector3.Normalize(way), Math.Min(1, seconds * ROTATION_SPEED));
        foreach (var model in Owner.GetAllBelow<ShipModel>()) model.Steer(heading, seconds);
    }
}
