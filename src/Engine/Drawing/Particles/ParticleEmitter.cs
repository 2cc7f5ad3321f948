using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// One node for all particles of an effect, which come from its middle. It starts anew whenever it is switched on, and it
/// turns, grows and flips like any node.
/// </summary>
public sealed class ParticleEmitter : Node, ITinted
{
    const int MostParticles = 1000;     // of one kind

    readonly List<Particle>[] particles;
    ParticlePainter? painter;
    double time;
    SKPoint? lastOnScreen;
    Vector3 lastOnMap;

    /// <summary>Shows an effect that comes with the game, by its path below "particles/".</summary>
    public ParticleEmitter(string id) : this(ParticleEffect.Load(id)) => Name = id;

    public ParticleEmitter(ParticleEffect effect)
    {
        Effect = effect;
        particles = [.. effect.Emitters.Select(_ => new List<Particle>())];
        Width = Height = 0;
        Add(new Driver());
    }

    public ParticleEffect Effect { get; }

    /// <summary>Otherwise it waits for <see cref="Play"/>.</summary>
    public bool PlaysOnActivation { get; set; } = true;

    public bool DestroyWhenDone { get; set; }

    /// <summary>Takes the place of the authored life for particles that are born from now on.</summary>
    public float? StartLifetime { get; set; }

    /// <summary>Multiplies the colours of all particles.</summary>
    public SKColor Tint { get; set; } = SKColors.White;

    /// <summary>Where its particles draw their numbers from, in the place of the game's sparkle.</summary>
    public Chance? Chance { get; set; }

    public bool IsEmitting { get; private set; }

    public int Count => particles.Sum(kind => kind.Count);

    /// <summary>It emits no more, and its last particle has died.</summary>
    public bool IsDone => !IsEmitting && Count == 0;

    /// <summary>Begins a new cycle. Particles that are still there fly on.</summary>
    public void Play()
    {
        foreach (var kind in particles)
            foreach (ref var particle in CollectionsMarshal.AsSpan(kind)) particle.Born -= time;
        (time, IsEmitting) = (0, true);
        if (Effect is { Loop: true, Prewarm: true })
            Advance(Effect.Emitters.Select(emitter => emitter.Delay + emitter.Life.Max).DefaultIfEmpty().Max());
    }

    /// <summary>No more are born.</summary>
    public void Stop() => IsEmitting = false;

    /// <summary>Stops, and takes away those that are there.</summary>
    public void Clear()
    {
        Stop();
        foreach (var kind in particles) kind.Clear();
        lastOnScreen = null;
    }

    protected override void Draw(SKCanvas canvas)
    {
        painter ??= new();
        foreach (var (emitter, kind) in Effect.Emitters.Zip(particles))
            foreach (ref var particle in CollectionsMarshal.AsSpan(kind)) Draw(canvas, emitter, particle);
    }

    void Draw(SKCanvas canvas, Emitter emitter, in Particle particle)
    {
        const float moment = .01f;
        var age = (float)(time - particle.Born);
        var part = age / particle.Life;
        var size = particle.Size * emitter.SizeOverLife.At(part);
        var colour = (emitter.EndColour is { } end ? particle.Colour.Mixed(end, part) : particle.Colour).Multiplied(Tint);
        colour = colour.WithAlpha((byte)(colour.Alpha * Math.Clamp(emitter.OpacityOverLife.At(part), 0, 1)));
        if (size <= 0 || colour.Alpha == 0) return;

        var place = emitter.Place(particle, age);
        var angle = float.DegreesToRadians(particle.Angle + particle.Spin * age);
        if (emitter.Shape == ParticleShape.Streak && emitter.Place(particle, age + moment) - place is var way)
            angle += MathF.Atan2(way.Y, way.X);

        canvas.Save();
        canvas.Translate(Size.Width / 2 + place.X, Size.Height / 2 - place.Y);
        if (angle != 0) canvas.RotateRadians(-angle);
        emitter.Draw(canvas, painter!, size, colour);
        canvas.Restore();
    }

    void Advance(double seconds)
    {
        var from = time;
        time += seconds;
        for (var i = 0; i < particles.Length; i++)
        {
            if (IsEmitting) Emit(Effect.Emitters[i], particles[i], from);
            particles[i].RemoveAll(particle => time - particle.Born >= particle.Life);
        }
        if (!Effect.Loop && time > Effect.Duration && Effect.Emitters.All(emitter => time > emitter.Delay)) Stop();
    }

    /// <summary>All births from a moment up to now, each at its own time within the frame.</summary>
    void Emit(Emitter emitter, List<Particle> kind, double from)
    {
        var start = Math.Max(0, from - emitter.Delay);
        var end = time - emitter.Delay;
        if (emitter.Burst > 0)
            for (var cycle = Math.Ceiling(start / Effect.Duration); cycle * Effect.Duration < end && (Effect.Loop || cycle == 0); cycle++)
                for (var i = 0; i < emitter.Burst; i++) Spawn(cycle * Effect.Duration);

        if (!Effect.Loop) end = Math.Min(end, Effect.Duration - emitter.Delay);
        for (var number = Math.Ceiling(start * emitter.Rate); number < end * emitter.Rate; number++) Spawn(number / emitter.Rate);

        void Spawn(double moment)
        {
            if (kind.Count < MostParticles) kind.Add(emitter.Spawn(Chance ?? World.Sparkle, emitter.Delay + moment, StartLifetime));
        }
    }

    /// <summary>On a map only the way over the map counts: the camera's own moves leave no trail.</summary>
    void LeaveBehind()
    {
        var now = ToScreen.MapPoint(LocalBox.Middle);
        var before = lastOnScreen ?? now;
        if (GetAbove<Billboard>() is { Camera: { } camera } billboard)
        {
            var onMap = billboard.WorldPosition;
            if (lastOnScreen != null) before = now + camera.ToScreenPoint(lastOnMap) - camera.ToScreenPoint(onMap);
            lastOnMap = onMap;
        }
        if (Count > 0) lastOnScreen = now;      // before its first particle it may not have been laid out

        var way = FromScreen(before) - FromScreen(now);
        foreach (var kind in particles)
            foreach (ref var particle in CollectionsMarshal.AsSpan(kind)) particle.LeftBehind += new Vector2(way.X, -way.Y);
    }

    /// <summary>Gives the node its hooks.</summary>
    sealed class Driver : Component
    {
        ParticleEmitter Node => (ParticleEmitter)Owner;

        protected override void OnActivated()
        {
            if (Node.PlaysOnActivation) Node.Play();
        }

        protected override void OnDeactivated() => Node.Clear();

        protected internal override void OnLateFrame()
        {
            if (Node.IsDone) return;
            if (Node.Effect.Trails) Node.LeaveBehind();
            Node.Advance(World.Clock.FrameTime);
            if (Node.IsDone && Node.DestroyWhenDone) Node.Destroy();
        }
    }
}
