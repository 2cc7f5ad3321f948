using System.Xml.Serialization;
using Engine.Storage;

/// <summary>Somebody who comes along without a player.</summary>
public sealed class PartyMember
{
    public string PartyID { get; set; } = "";
    public string? Parameters { get; set; }

    [XmlElement("FormationTile"), SingleValue(AllowZero = true)]
    public FormationTile Formation { get; set; }
}
