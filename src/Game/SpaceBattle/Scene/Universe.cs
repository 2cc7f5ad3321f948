using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.SpaceBattle;

/// <summary>What drifts behind the ships. Each duel has dust in other colours, and now and then a meteor shower.</summary>
public sealed class Universe : Component
{
    const float MeteorChance = .3f, Side = Screen.Width / 4;

    /// <summary>The first two for our side, the last two for theirs.</summary>
    readonly SKColor[] nebulaColors = [Theme.Ours, Theme.Gadget, Theme.Text, Theme.Snack, Theme.Coins];

    public ParticleEmitter PlayerBackground { get; } = Drifting("duel/dust", -Side);
    public ParticleEmitter EnemyBackground { get; } = Drifting("duel/dust", Side);
    public ParticleEmitter PlayerMeteor { get; } = Drifting("duel/meteors", -Side);
    public ParticleEmitter EnemyMeteor { get; } = Drifting("duel/meteors", Side);

    protected override void OnCreate()
    {
        foreach (var emitter in (ParticleEmitter[])[PlayerBackground, EnemyBackground, PlayerMeteor, EnemyMeteor]) Owner.AddChild(emitter);
    }

    protected override void OnActivated()
    {
        var chance = World.Sparkle;
        PlayerBackground.Tint = nebulaColors[chance.Int(0, 2)];
        EnemyBackground.Tint = nebulaColors[chance.Int(3, 5)];
        PlayerBackground.Play();
        EnemyBackground.Play();
        if (chance.Float(0, 1) < MeteorChance) PlayerMeteor.Play();
        if (chance.Float(0, 1) < MeteorChance) EnemyMeteor.Play();
    }

    static ParticleEmitter Drifting(string effect, float x) => new(effect) { PlaysOnActivation = false, Position = new(x, 40, 0) };
}

/// <summary>Gives the particles on its object chance of their own, and starts them anew, so that no two copies look alike.</summary>
public sealed class RandomSeedFix : Component
{
    protected override void OnCreate()
    {
        var emitter = (ParticleEmitter)Owner;
        emitter.Chance = new((ulong)World.Sparkle.Int(0, int.MaxValue));
        emitter.Clear();
        emitter.Play();
    }
}
