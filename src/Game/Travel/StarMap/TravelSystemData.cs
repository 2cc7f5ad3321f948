using System.Xml.Serialization;

/// <summary>One place of the star map.</summary>
public sealed class TravelSystemData
{
    public TravelSystemData() { }

    public TravelSystemData(string id, string[] connections, SystemDataType systemDataType)
    {
        ID = id;
        Connections = connections;
        SystemDataType = systemDataType;
    }

    public string ID { get; set; } = "";

    /// <summary>Without any entry in the file the serializer sets null.</summary>
    [XmlElement]
    public string[] Connections { get; set => field = value ?? []; } = [];

    [XmlElement("Type")]
    public SystemDataType SystemDataType { get; set; }

    public override string ToString() => $"{ID} [{string.Concat(Connections.Select(connection => connection + ", "))}]";
}

/// <summary>What kind of place the star map shows. "Scenary" is one to land at without a map of its own.</summary>
public enum SystemDataType { SpaceTravel, PlanetaryTravel, DungeonTravel, Scenary, Lair }
