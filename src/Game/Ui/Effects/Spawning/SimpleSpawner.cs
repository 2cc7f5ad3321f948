using System.Numerics;
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;

/// <summary>Makes one copy of something below its own object, a while after each time that it is switched on.</summary>
public sealed class SimpleSpawner : Component, IAuthoredComponent
{
    public float timerToSpawn;

    /// <summary>The path of a template.</summary>
    public string objectToSpawn = "";

    /// <summary>Particles in the place of a template; they remove themselves when they are over.</summary>
    [Id<ParticleIds>] public string particlesToSpawn = "";

    /// <summary>How far from the spawner the copy stands.</summary>
    public Vector3 positionFix;

    public void SpawnObject()
    {
        var copy = particlesToSpawn == "" ? World.Get<Templates>().Instantiate(objectToSpawn, Owner)
            : Owner.AddChild(new ParticleEmitter(particlesToSpawn)).Add<ParticleAutoDestroy>().Owner;
        if (copy == null) Log.Error($"There is no template \"{objectToSpawn}\" to spawn.");
        else copy.WorldPosition = Owner.WorldPosition + positionFix;
    }

    protected override void OnActivated()
    {
        if (objectToSpawn == "" && particlesToSpawn == "") Log.Warn("No ObjectToSpawn has been found.");
        else CallLater(SpawnObject, timerToSpawn);
    }
}

/// <summary>Removes its object, at an event or when code says so.</summary>
public sealed class DestroyItself : EventResponder
{
    public void DestroyObject() => Owner.Destroy();

    protected override void Respond() => DestroyObject();
}
