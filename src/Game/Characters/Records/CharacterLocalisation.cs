using System.Xml.Serialization;

namespace Orvane.CharacterSystem;

/// <summary>Names and descriptions in the shape of the datasheet. The game itself takes its texts from the text tables.</summary>
public sealed class CharacterLocalisation
{
    [XmlArrayItem("Roleplayer")] public List<RoleplayerLocalisation> Roleplayers { get; set; } = [];
    [XmlArrayItem("Class")] public List<ClassLocalisation> Classes { get; set; } = [];
    [XmlArrayItem("Race")] public List<RaceLocalisation> Races { get; set; } = [];

    [XmlIgnore] public Dictionary<RoleplayerType, RoleplayerLocalisation> RoleplayersRef { get; } = [];
    [XmlIgnore] public Dictionary<Classes, ClassLocalisation> ClassesRef { get; } = [];
    [XmlIgnore] public Dictionary<Races, RaceLocalisation> RacesRef { get; } = [];

    /// <summary>Indexes the rows. Of two rows for the same choice the first counts.</summary>
    public void InitializerDictionary()
    {
        foreach (var row in Roleplayers) RoleplayersRef.TryAdd(row.Roleplayer, row);
        foreach (var row in Classes) ClassesRef.TryAdd(row.Classe, row);
        foreach (var row in Races) RacesRef.TryAdd(row.Race, row);
    }
}

/// <summary>The texts of a kind of player.</summary>
public sealed class RoleplayerLocalisation
{
    public RoleplayerType Roleplayer { get; set; }
    public string? Name { get; set; }
    public string? NameType { get; set; }
    public string? Description { get; set; }
}

/// <summary>The texts of a class.</summary>
public sealed class ClassLocalisation
{
    public Classes Classe { get; set; }
    public string? Name { get; set; }
    public string? Description { get; set; }
}

/// <summary>The texts of a race.</summary>
public sealed class RaceLocalisation
{
    public Races Race { get; set; }
    public string? Name { get; set; }
    public string? Description { get; set; }
}
