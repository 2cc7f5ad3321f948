using System.Numerics;
using Engine.Drawing;
using Engine.Physics;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.SpaceBattle;

/// <summary>One ship as it is seen: it floats, recoils, smokes, comes and goes. Its origin is the heart of its picture.</summary>
public sealed class SpaceshipModelScene : Component
{
    /// <summary>Small ships stand in the middle of their half; large ones keep their nose clear of the die.</summary>
    const float UsualDistance = 132, NoseDistance = 40, Altitude = 32, OffScreen = 330;

    /// <summary>The length of a ship from nose to flames, so that neither leaves the narrowest window.</summary>
    const float Longest = 197;

    /// <summary>Shots burst on the body, not on fins and feelers: these shares of the picture's half sizes count as hull.</summary>
    const float HullLength = .66f, HullHeight = .5f;

    readonly SceneLayer floating = new("floating"), rack = new("missile rack") { Active = false };
    readonly ParticleEmitter smoke = new("duel/smoke") { PlaysOnActivation = false }, fire = new("duel/fire") { PlaysOnActivation = false };
    readonly PictureNode picture;
    readonly Animator animator;
    readonly Vector3 rest;
    readonly float phase;
    float recoil;

    /// <param name="facing">1 for a ship that looks to the right, -1 for the others.</param>
    public SpaceshipModelScene(SpaceshipDef def, SpaceshipDice die, int facing)
    {
        var drawing = def.picture == "" ? ShipPictures.OfParty(die) : PictureLibrary.Shipped.Need(def.picture);
        var bounds = drawing.Bounds;
        var heart = drawing.Anchors["heart"];
        var burning = ShipPictures.Burning(drawing);
        var scale = Math.Min(def.scale, Math.Min(def.widest / bounds.Width, Longest / burning.Bounds.Width));
        Def = def;
        Facing = facing;
        Extent = new Vector2(bounds.Width, bounds.Height) * scale / 2;
        phase = facing;
        var centre = Place(new(bounds.MidX, bounds.MidY));
        rest = new(-facing * Math.Max(UsualDistance, NoseDistance + Extent.X) - centre.X, Altitude - centre.Y / 2, 0);

        var frame = Place(new(drawing.Size.Width / 2, drawing.Size.Height / 2));
        picture = new PictureNode(def.hull is { } hull ? burning.With("hull", hull) : burning, scale).At(frame.X, frame.Y);
        animator = picture.Add(new Animator { Animation = AnimationLibrary.Shipped.Find("ships/ship") });
        SpawnerReference = new("gun") { Position = Place(drawing.Anchors["gun"]) };
        Shield = new(Extent, facing) { Position = centre };
        HitVolume = new(facing > 0 ? "Player_Collider" : "Enemy_Collider");
        HitVolume.Add(Ellipse(Extent * new Vector2(HullLength, HullHeight)));

        var missile = PictureLibrary.Shipped.Need("ships/effects/missile");
        for (var i = -1; i <= 1; i++) rack.AddChild(new PictureNode(missile, .16f) { Mirrored = facing < 0 }.At(i * 24, -3 * Math.Abs(i)));
        rack.Position = centre + new Vector3(0, Extent.Y + 4, 0);
        foreach (var part in (Node[])[picture, smoke, fire, rack, SpawnerReference, HitVolume, Shield]) floating.AddChild(part);

        Vector3 Place(SKPoint point) => new Vector3(point.X - heart.X, heart.Y - point.Y, 0) * scale;
    }

    public SpaceshipDef Def { get; }
    public int Facing { get; }

    /// <summary>Half its width and height.</summary>
    public Vector2 Extent { get; }

    /// <summary>Where shots begin.</summary>
    public SceneLayer SpawnerReference { get; }

    public SceneLayer HitVolume { get; }
    public ShipShield Shield { get; }

    /// <summary>Where its middle is just now.</summary>
    public Vector3 Heart => HitVolume.WorldPosition;

    /// <summary>A polygon that is round enough to be shot at.</summary>
    public static Collider Ellipse(Vector2 radii) => Collider.Polygon([.. Enumerable.Range(0, 10)
        .Select(corner => MathF.SinCos(corner * MathF.Tau / 10)).Select(on => new SKPoint(on.Cos * radii.X, on.Sin * radii.Y))]);

    /// <summary>Any place on its hull.</summary>
    public Vector3 Somewhere() =>
        Heart + new Vector3(Extent.X * HullLength * World.Sparkle.Float(-1, 1), Extent.Y * HullHeight * World.Sparkle.Float(-.8f, .8f), 0);

    public void Arrive(float after) =>
        Owner.MoveTo(rest, .9f).From(rest - new Vector3(Facing * OffScreen, -30, 0)).After(after).Eased(Eases.OutBack);

    public void Recoil()
    {
        recoil = 3;
        animator.SetTrigger("Fire");
    }

    public void Flinch()
    {
        recoil = 2;
        animator.SetTrigger("Hurt");
    }

    /// <summary>Missiles that wait above the ship.</summary>
    public void ShowMissiles(bool armed)
    {
        rack.Active = armed;
        if (armed) rack.ScaleTo(1, .3f).From(.2f).Eased(Eases.OutBack);
    }

    /// <summary>Smoke below half of its hull, flames below a quarter.</summary>
    public void ShowHull(float share)
    {
        foreach (var (emitter, on) in (ReadOnlySpan<(ParticleEmitter, bool)>)[(smoke, share < .5f), (fire, share < .25f)])
        {
            if (!on) emitter.Stop();
            else if (!emitter.IsEmitting) emitter.Play();
        }
    }

    /// <summary>The winner hops for joy.</summary>
    public void Cheer() => Owner.MoveTo(rest + new Vector3(Facing * 4, 12, 0), .2f).After(1).Eased(Eases.OutQuad).ThereAndBack().Repeat(3);

    /// <summary>The engines die, and the nose goes down.</summary>
    public void Sink()
    {
        ShowHull(0);
        ShowMissiles(false);
        Shield.Lower();
        animator.Set("Wrecked", true);
        Owner.TurnTo(-Facing * 9, 2).Eased(Eases.InOutSine);
        Owner.MoveTo(rest + new Vector3(0, -8, 0), 2).Eased(Eases.InOutSine);
    }

    /// <summary>Backs out of the picture, sooty but whole.</summary>
    public void Retreat() => Owner.MoveTo(rest - new Vector3(Facing * OffScreen, -50, 0), 1).Eased(Eases.InBack);

    protected override void OnCreate()
    {
        Owner.Position = rest;
        Owner.AddChild(floating);
        smoke.Scale = fire.Scale = new(Facing, 1, 1);
    }

    protected override void OnFrame()
    {
        var time = (float)World.Clock.Time;
        recoil *= MathF.Exp(-9 * World.Clock.FrameTime);
        floating.Position = new(2 * MathF.Sin(time * .7f + phase) - Facing * recoil, 3 * MathF.Sin(time * 1.3f + 2 * phase), 0);
    }
}
