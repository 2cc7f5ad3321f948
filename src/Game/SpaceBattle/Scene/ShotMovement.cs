using System.Collections.Concurrent;
using System.Numerics;
using Engine.Audio;
using Engine.Drawing;
using Engine.Physics;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.SpaceBattle;

/// <summary>A shot on its way to the other ship. What it meets there is only shown: the command has decided whether it harms.</summary>
public abstract class ShotMovement : Component
{
    public float HitChance { get; protected set; }

    protected SpaceshipBulletAttributes Volley { get; private set; } = null!;
    protected SpaceshipScene Target { get; private set; } = null!;

    /// <summary>The target's shield stops it. The command has settled that when it fired.</summary>
    protected bool Blocked { get; private set; }
    protected Collider Collider { get; } = Collider.Circle(2);

    /// <param name="ammoCount">The number of the shot within its cartridge.</param>
    public virtual void Setup(SpaceshipBulletAttributes volley, int ammoCount, SpaceshipScene target, bool blocked)
    {
        Volley = volley;
        Target = target;
        Blocked = blocked;
        HitChance = ammoCount == 0 ? 1 : volley.HitChance;
        CallLater(DestroySelf, volley.DestroyTime);
    }

    public void DestroySelf() => Owner.Destroy();
}

/// <summary>A shot that flies, and bursts on the target's hull or shield. It passes through everything else.</summary>
public abstract class ProjectileMovement(SpaceshipSceneFX effects, string hullSound) : ShotMovement
{
    static readonly ConcurrentDictionary<(string, SKColor?), Picture> pictures = [];

    PictureNode body = null!;
    ParticleEmitter? trail;

    /// <summary>Where it flies, in radians from the right.</summary>
    protected float Heading { get; set; }

    public override void Setup(SpaceshipBulletAttributes volley, int ammoCount, SpaceshipScene target, bool blocked)
    {
        base.Setup(volley, ammoCount, target, blocked);
        var prefab = volley.Prefab!;
        if (prefab.effect != "") trail = Owner.AddChild(new ParticleEmitter(prefab.effect) { DestroyWhenDone = true });
        body = Owner.AddChild(new PictureNode(PictureOf(prefab), prefab.scale).At(0, 0));
        body.Scale = new(1, (volley.WidthStart + volley.WidthEnd) / 2, 1);
        Owner.Add(Collider).Entered.Add(OnTriggerEnter);
    }

    protected float HeadingTo(Vector3 place) => MathF.Atan2(place.Y - Owner.Position.Y, place.X - Owner.Position.X);

    protected override void OnFrame()
    {
        var (sin, cos) = MathF.SinCos(Heading);
        Owner.Position += new Vector3(cos, sin, 0) * Volley.Speed * World.Clock.FrameTime;
    }

    protected override void OnLateFrame() => body.Angle = float.RadiansToDegrees(Heading);

    /// <summary>One picture for each colour, so that all shots share their textures.</summary>
    static Picture PictureOf(ShotDef prefab) => pictures.GetOrAdd((prefab.picture, prefab.colour), _ =>
    {
        var picture = PictureLibrary.Shipped.Need(prefab.picture);
        return prefab.colour is { } colour ? picture.With("glow", colour) : picture;
    });

    void OnTriggerEnter(Collider other)
    {
        var ship = Target.Model;
        var layer = Target.Scene.Shots;
        if (other.Owner != ship.HitVolume && !(Blocked && other.Owner == ship.Shield)) return;

        trail?.MoveTo(layer, keepWorldPlace: true);     // its smoke outlasts it
        trail?.Stop();
        DestroySelf();
        layer.Show(Blocked ? effects.HitFXShield : effects.HitFX, Owner.Position);
        World.Get<Sounds>().Play(Blocked ? "Space Combat Hit Thump" : hullSound);
        if (Blocked)
        {
            Target.HitShield();
            return;
        }
        ship.Flinch();
        Target.Shake(Volley.ImpactForce, Volley.ImpactDuration);
    }
}

/// <summary>A laser shot: straight on, at some place of the other ship.</summary>
public sealed class Bullet_Movement() : ProjectileMovement(new("duel/hit", "duel/shield-hit"), "Space Combat Hit Metal")
{
    public override void Setup(SpaceshipBulletAttributes volley, int ammoCount, SpaceshipScene target, bool blocked)
    {
        base.Setup(volley, ammoCount, target, blocked);
        Heading = HeadingTo(target.Model.Somewhere() with { X = target.Model.Heart.X });
        target.Scene.Shots.Show("duel/muzzle", Owner.Position).Tint = volley.Prefab!.colour ?? SKColors.White;
    }
}

/// <summary>A missile: it leaves in any direction, swings out, and then homes in.</summary>
public sealed class Missile_Movement() : ProjectileMovement(new("duel/missile-hit", "duel/shield-hit"), "Space Combat Hit Crash")
{
    const float SwingSeconds = .9f, WidestSwing = 150;

    float swing, age;

    public override void Setup(SpaceshipBulletAttributes volley, int ammoCount, SpaceshipScene target, bool blocked)
    {
        base.Setup(volley, ammoCount, target, blocked);
        HitChance = volley.HitChance;
        Heading = World.Sparkle.Float(0, MathF.Tau);
        swing = (ammoCount % 2 == 0 ? 1 : -1) * World.Sparkle.Float(.3f, 1) * WidestSwing;
    }

    /// <summary>It follows a point above or below the target, which sinks into it.</summary>
    protected override void OnLateFrame()
    {
        age += World.Clock.FrameTime;
        var guide = Target.Model.Heart + new Vector3(0, swing * Math.Max(0, 1 - age * age / (SwingSeconds * SwingSeconds)), 0);
        var turn = MathF.IEEERemainder(HeadingTo(guide) - Heading, MathF.Tau);
        Heading += turn * Math.Min(1, World.Clock.FrameTime * World.Sparkle.Float(10, 15));
        base.OnLateFrame();
    }
}
