namespace Engine.Scene;

/// <summary>Something a running game has exactly one of: its tweens, its pointer, its sound.</summary>
public abstract class WorldService
{
    public World World { get; private set; } = null!;

    /// <summary>Runs once, before anybody gets to see the service: the place to ask for moments of the frame.</summary>
    protected virtual void OnJoined() { }

    internal void Join(World world)
    {
        World = world;
        OnJoined();
    }
}
