/// <summary>Something that stands on a map: what it is, where, and a free text about it.</summary>
public sealed class PrefabData
{
    public PrefabData() { }

    public PrefabData(string resourcesPath, int id, string genericData)
    {
        ResourcesPath = resourcesPath;
        ID = id;
        GenericData = genericData;
    }

    public string? ResourcesPath { get; set; }

    /// <summary>The number of the node, connection or hexagon; enemies on the move have -1.</summary>
    public int ID { get; set; }
    public string? GenericData { get; set; }
}
