using System.Xml.Linq;
using Engine.Content;
using Engine.Scene;

namespace Engine.Flow;

/// <summary>The flowcharts that authors wrote, by the path of their file.</summary>
public sealed class Flowcharts : WorldService
{
    readonly Dictionary<string, XElement> files = [];
    readonly Dictionary<string, Flowchart> samples = [];

    /// <summary>Where the files lie; tests look elsewhere.</summary>
    public ContentFolder Content { get; set; } = ContentFolder.Shipped;

    /// <summary>The flowchart itself, for looking at its blocks and asking its commands. It never runs.</summary>
    public Flowchart? Read(string path)
    {
        if (!samples.TryGetValue(path, out var sample) && Build(path) is { } built) samples[path] = sample = built;
        return sample;
    }

    /// <summary>All flowcharts of a folder and the folders below it, in the order of their names.</summary>
    public IEnumerable<Flowchart> ReadAll(string folder) => Content.All(folder).Select(file => Read(file.Path)).OfType<Flowchart>();

    /// <summary>A copy of its own, alive in the scene, or none when there is no such file.</summary>
    public Flowchart? Instantiate(string path, SceneObject? parent = null)
    {
        if (Build(path) is not { } flowchart) return null;
        foreach (var fault in flowchart.Faults) Log.Error(fault);
        flowchart.Owner.Name += "(Clone)";
        (parent ?? World.Scenes.Root).AddChild(flowchart.Owner);
        return flowchart;
    }

    Flowchart? Build(string path)
    {
        if (Content.Find(path) is not { } file) return null;
        var owner = new SceneObject(path[(path.LastIndexOf('/') + 1)..]);
        try
        {
            if (!files.TryGetValue(path, out var root)) files[path] = root = file.ReadXml();
            return FlowchartReader.Read(root, owner);
        }
        catch (ContentException fault)
        {
            return owner.Add(new Flowchart { File = file.Name, Faults = [fault.Message] });
        }
    }
}
