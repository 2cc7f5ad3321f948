using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;

/// <summary>Removes a particle effect when it is over, together with those that hang on it.</summary>
public sealed class ParticleAutoDestroy : Component, IAuthoredComponent
{
    public float autoDestructCheckInterval = 0.5f;

    protected override void OnBegin()
    {
        var effect = ((ParticleEmitter)Owner).Effect;
        if (effect.Loop) Log.Error("Particle system can't self destruct if it loops");
        else Run(Watch(effect.Duration));
    }

    IEnumerator<Wait> Watch(float duration)
    {
        yield return Wait.Seconds(duration);
        while (!Owner.GetAllBelow<ParticleEmitter>().All(emitter => emitter.IsDone)) yield return Wait.Seconds(autoDestructCheckInterval);
        Owner.Destroy();
    }
}

/// <summary>Puts its node before or behind those beside it. Any order in a higher layer lies above all of a lower one.</summary>
public sealed class ParticleLayerFix : Component, IAuthoredComponent
{
    const int OrdersInALayer = 10_000;

    public enum SortingLayer { Background = -1, Default, Foreground }

    public SortingLayer sortingLayerName = SortingLayer.Default;
    public int sortingLayerOrder;

    protected override void OnBegin() => ((Node)Owner).SortingOrder = (int)sortingLayerName * OrdersInALayer + sortingLayerOrder;
}

/// <summary>Decides once whether its particles play.</summary>
public sealed class ChanceToPlayParticles : Component, IAuthoredComponent
{
    /// <summary>In percent.</summary>
    public float chanceToPlay = 100;

    protected override void OnCreate()
    {
        var particle = (ParticleEmitter)Owner;
        particle.PlaysOnActivation = false;
        particle.Clear();
        if (World.Sparkle.Float(0, 1) <= chanceToPlay / 100) particle.Play();
    }
}
