/*
 * Draws one node of the star map and answers the pointer. Two billboards share the spot: a drawn
 * ring or dot, and a picture that marks the ship's place, its aim or a waiting enemy. Each frame
 * settles the highlight and the mark, and the ring's drawing reads both, so that an active mark
 * takes the place of the ring.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;
using Node = Orvane.TravelSystem.Graph.Node;

namespace Orvane.SpaceTravel;

/// <summary>A node of a star system: a place in its ring, or a small star where lanes meet.</summary>
public sealed class SpaceNode : Node
{
    const float RingRadius = 22, NameBelow = 29, RingScale = .5f, FadeSpeed = 10, SecondsATurn = 12;

    Billboard ring = null!, mark = null!;
    PictureNode markPicture = null!;
    float highlight;

    protected override Size HitSize => new(2 * RingRadius, 2 * RingRadius);

    /// <summary>
    /// With a gate the box reaches down past the name; a decorated node without one gets a radius
    /// of 11, and a bare node takes no room.
    /// </summary>
    protected override SKRect Footprint => ModuleGate != null ? new(-RingRadius, -RingRadius, RingRadius, NameBelow + Gap.Small)
        : Decorator != null ? SpotRules.Around(default, RingRadius / 2)
        : SKRect.Empty;

    static HexAgent Ship => SpaceTravelManager.Instance.ShipAgent;

    /// <summary>A closed place takes no click, but tells under the pointer that it is closed.</summary>
    public override void OnModuleLoaded()
    {
        base.OnModuleLoaded();
        // Only raised here: for a closed gate the value stays as the base class has left it.
        if (ModuleGate is { IsActive: true }) destinationActive = true;
        Collider.Touchable = ModuleGate != null;
        (IsPointed, highlight) = (false, 0);
    }

    protected override void OnCreate()
    {
        ring = Owner.AddChild(new Billboard(new DrawnNode(DrawRing).Sized(2 * RingRadius, 2 * RingRadius)));
        markPicture = new PictureNode(Mark("current"), RingScale);
        mark = Owner.AddChild(new Billboard(markPicture) { Active = false });
        ring.SortingOrder = mark.SortingOrder = (int)MapLayer.Rings;
        Owner.Add(new PlaceName(this, NameBelow));
    }

    protected override void OnFrame()
    {
        // Covers a share of the remaining way, 0.2 of it in a frame of 0.02 s. The cap at 1 keeps
        // frames longer than 0.1 s from overshooting.
        highlight = float.Lerp(highlight, IsPointed ? 1 : 0, Math.Min(1, World.Clock.FrameTime * FadeSpeed));
        var isHere = !Ship.hasPath && Ship.currentNodeID == ID;
        var isAim = Ship.NextNodeID == ID;
        mark.Active = isHere || isAim || (ModuleGate != null && TravelEnemy.At(ID) != null);
        if (!mark.Active) return;
        // The aim wins over the resting place, so danger is left for an enemy's node where the
        // ship neither rests nor is bound.
        markPicture.Picture = Mark(isAim ? "target" : isHere ? "current" : "danger");
        mark.Scale = Vector3.One * (1 + .08f * highlight);
        // A turn takes 12 s, so at 3 s the angle is -90; the mark of the aim stands still.
        mark.Angle = isAim ? 0 : (float)(-World.Clock.Time % SecondsATurn) * 360 / SecondsATurn;
    }

    static Picture Mark(string state) => PictureLibrary.Shipped.Need("star/node-" + state);

    void DrawRing(SKCanvas canvas, Box box)
    {
        var (x, y) = (box.Middle.X, box.Middle.Y);
        if (Decorator == null) canvas.Fill(Contour.Disc(x, y, 1.6f), Theme.SoftText, Visited ? .9f : .5f);
        if (ModuleGate is not { IsActive: true } || mark.Active) return;
        canvas.Fill(Contour.Disc(x, y, RingRadius), Theme.Void, .25f);
        canvas.Stroke(Contour.Disc(x, y, RingRadius), Theme.SoftText.Mixed(Theme.Pointed, highlight),
            .8f + .6f * highlight, .5f + .5f * highlight);
    }
}
