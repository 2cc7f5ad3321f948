using System.Xml.Serialization;
using Engine.Content;

namespace Orvane.CharacterSystem;

/// <summary>The datasheet: what each player type, class and race gives to a new hero.</summary>
public sealed class CharacterData
{
    static readonly Lazy<CharacterData> shipped = new(() =>
    {
        var sheet = SerializationData.LoadXMLResources(ResourcesPath.CHARACTER_C_DATASHEET,
            typeof(CharacterData)) as CharacterData ?? new();
        sheet.InitializerDictionary();
        return sheet;
    });

    /// <summary>The shipped datasheet. Read-only.</summary>
    public static CharacterData Shipped => shipped.Value;

    public List<RoleplayerData> RoleplayersData { get; set; } = [];
    public List<ClassData> ClassesData { get; set; } = [];
    public List<RaceData> RacesData { get; set; } = [];

    [XmlIgnore] public Dictionary<RoleplayerType, RoleplayerData> RoleplayersRef { get; } = [];
    [XmlIgnore] public Dictionary<Classes, ClassData> ClassesRef { get; } = [];
    [XmlIgnore] public Dictionary<Races, RaceData> RacesRef { get; } = [];

    /// <summary>A blank sheet to fill in: a row of zeros for every choice there is.</summary>
    public void Initialize()
    {
        RoleplayersData = [.. Enum.GetValues<RoleplayerType>().Select(roleplayer => new RoleplayerData(roleplayer))];
        ClassesData = [.. Enum.GetValues<Classes>().Select(classe => new ClassData(classe))];
        RacesData = [.. Enum.GetValues<Races>().Select(race => new RaceData(race))];
    }

    /// <summary>Indexes the rows. Of two rows for the same choice the first counts.</summary>
    public void InitializerDictionary()
    {
        foreach (var row in RoleplayersData) RoleplayersRef.TryAdd(row.Roleplayer, row);
        foreach (var row in ClassesData) ClassesRef.TryAdd(row.Classe, row);
        foreach (var row in RacesData) RacesRef.TryAdd(row.Race, row);
    }

    public int Power(RoleplayerType roleplayer, Classes @class, Races race) => Sum(BaseAttribute.POWER, roleplayer, @class, race);
    public int Body(RoleplayerType roleplayer, Classes @class, Races race) => Sum(BaseAttribute.BODY, roleplayer, @class, race);
    public int Mind(RoleplayerType roleplayer, Classes @class, Races race) => Sum(BaseAttribute.MIND, roleplayer, @class, race);
    public int Sense(RoleplayerType roleplayer, Classes @class, Races race) => Sum(BaseAttribute.SENSE, roleplayer, @class, race);

    int Sum(BaseAttribute attribute, RoleplayerType roleplayer, Classes @class, Races race) =>
        Points(RoleplayersRef.GetValueOrDefault(roleplayer), attribute)
        + Points(ClassesRef.GetValueOrDefault(@class), attribute)
        + Points(RacesRef.GetValueOrDefault(race), attribute);

    static int Points(ChoiceData? row, BaseAttribute attribute) => row?.BaseAttributes.GetBaseAttribute(attribute) ?? 0;
}

/// <summary>What all kinds of row have in common.</summary>
public abstract class ChoiceData
{
    [XmlElement("baseAttributes")]
    public BaseAttributes BaseAttributes { get; set; } = new();
    [Id<SkillIds>]
    public string SkillID { get; set; } = "";
}

/// <summary>The row of a player type.</summary>
[XmlType("Roleplayer")]
public sealed class RoleplayerData : ChoiceData
{
    public RoleplayerData() { }

    public RoleplayerData(RoleplayerType roleplayer) => Roleplayer = roleplayer;

    [XmlElement("roleplayer")]
    public RoleplayerType Roleplayer { get; set; }
}

/// <summary>The row of a class.</summary>
[XmlType("Class")]
public sealed class ClassData : ChoiceData
{
    public ClassData() { }

    public ClassData(Classes classe) => Classe = classe;

    [XmlElement("classe")]
    public Classes Classe { get; set; }
    public bool Ranged { get; set; }
    /// <summary>How many gadgets the class can wear.</summary>
    public int Gadget { get; set; }
}

/// <summary>The row of a race.</summary>
[XmlType("Race")]
public sealed class RaceData : ChoiceData
{
    public RaceData() { }

    public RaceData(Races race) => Race = race;

    [XmlElement("race")]
    public Races Race { get; set; }
}
