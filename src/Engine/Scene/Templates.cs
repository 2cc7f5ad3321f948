namespace Engine.Scene;

/// <summary>
/// What code asks for by path: windows, managers, effects. Each area registers its paths with a builder that answers
/// a fresh tree, so that no two instances share anything.
/// </summary>
public sealed class Templates : WorldService
{
    readonly Dictionary<string, Func<SceneObject>> builders = [];
    readonly Dictionary<string, SceneObject> samples = [];

    public void Register(string path, Func<SceneObject> builder) => builders[path] = builder;

    public bool Has(string path) => builders.ContainsKey(path);

    /// <summary>A copy that lives in the scene before the call returns, or none when nothing is registered there.</summary>
    public SceneObject? Instantiate(string path, SceneObject? parent = null)
    {
        if (Build(path) is not { } item) return null;
        item.Name += "(Clone)";
        return (parent ?? World.Scenes.Root).AddChild(item);
    }

    /// <summary>The template itself, for reading its values. It never comes to life.</summary>
    public SceneObject? Read(string path)
    {
        if (!samples.TryGetValue(path, out var sample) && Build(path) is { } made) samples[path] = sample = made;
        return sample;
    }

    SceneObject? Build(string path)
    {
        if (!builders.TryGetValue(path, out var builder)) return null;
        var item = builder();
        if (item.Name == "") item.Name = path[(path.LastIndexOf('/') + 1)..];
        return item;
    }
}
