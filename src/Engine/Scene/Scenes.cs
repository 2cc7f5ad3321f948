namespace Engine.Scene;

/// <summary>The scenes of a game by name. A change happens at the end of the frame that asks for it.</summary>
public sealed class Scenes : WorldService
{
    readonly Dictionary<string, Action> builders = [];
    string? requested;

    public SceneObject Root { get; private set; } = null!;
    public string Current { get; private set; } = "";

    /// <summary>A builder fills the new, empty scene.</summary>
    public void Register(string name, Action builder) => builders[name] = builder;

    /// <summary>Asks for a scene; asking for the current one begins it anew.</summary>
    public void Load(string name)
    {
        if (builders.ContainsKey(name)) requested = name;
        else Log.Error($"There is no scene \"{name}\".");
    }

    /// <summary>Takes an object out of the scene, so that it stays when the scene is left.</summary>
    public void Keep(SceneObject item) => item.MoveTo(World.Persistent, keepWorldPlace: true);

    protected override void OnJoined() => Open("");

    internal void ChangeIfRequested()
    {
        if (requested is not { } name) return;
        requested = null;
        Root.Destroy();
        World.RemoveDestroyed();
        Root.TakeApart();
        Open(name);
        builders[name]();
    }

    void Open(string name)
    {
        Current = name;
        Root = SceneObject.CreateRoot(name == "" ? "Scene" : name);
    }
}
