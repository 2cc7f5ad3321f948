using System.Numerics;
using Engine.Drawing;
using Engine.Physics;
using Engine.Scene;
using SkiaSharp;

namespace Orvane.SpaceBattle;

/// <summary>The doomsday device's ray of morning sun. It swells while it lies on the other ship, and then dies down.</summary>
/// <param name="baseRay">What it comes from; its start follows that.</param>
public sealed class RayMovement(SceneObject baseRay) : ShotMovement
{
    const float TickSeconds = .1f, Shrinking = .3f;

    /// <summary>What the ray consists of, from its glow to its core: colours, and widths in canvas units at a width of 1.</summary>
    static readonly (SKColor Colour, float Width)[] strands = [(Theme.PowerAttribute.Faded(.45f), 9), (Theme.Coins, 6), (Theme.Paper, 3)];

    LineNode[] lines = [];
    Vector3 source;
    float untilTick;
    bool charged;

    /// <summary>Its width where it arrives; at its source it is five times as wide.</summary>
    public float Width { get; private set; } = .1f;

    public override void Setup(SpaceshipBulletAttributes volley, int ammoCount, SpaceshipScene target, bool blocked)
    {
        base.Setup(volley, ammoCount, target, blocked);
        lines = [.. strands.Select(strand => Owner.AddChild(new LineNode(new(strand.Colour, 0))))];
        Owner.Add(Collider).Stayed.Add(OnTriggerStay);
        if (volley.Prefab!.effect != "") target.Scene.Backstage.Show(volley.Prefab.effect, target.Model.Heart);
    }

    /// <summary>Its object is its tip, so that the collider lies in the target.</summary>
    protected override void OnLateFrame()
    {
        if (baseRay.Alive) source = baseRay.WorldPosition;
        else Width = 0;
        Owner.Position = Target.Model.Heart;
        var width = Math.Max(0, Width) * World.Sparkle.Float(.9f, 1.1f);
        foreach (var (line, strand) in lines.Zip(strands))
        {
            line.Active = width > 0;
            line.Points = [(source - Owner.Position).AsVector2(), Vector2.Zero];
            line.Style = line.Style with { Width = 5 * width * strand.Width, EndWidth = width * strand.Width };
        }
    }

    void OnTriggerStay(Collider other)
    {
        if (other.Owner != Target.Model.HitVolume) return;
        var frame = World.Clock.FrameTime;
        if (untilTick > 0)
        {
            untilTick -= frame;
            return;
        }
        untilTick = TickSeconds;
        Target.Scene.Shots.Show("duel/hit", Target.Model.Somewhere());
        Target.Model.Flinch();
        Target.Shake((Target.IsPlayer ? CameraPlayerShake.shakeAmount : CameraEnemyShake.shakeAmount) + 2 * frame, Volley.ImpactDuration);
        charged |= Width >= 1;
        if (!charged) Width += 2 * frame;
        else if (Width > 0) Width -= Shrinking;
    }
}
