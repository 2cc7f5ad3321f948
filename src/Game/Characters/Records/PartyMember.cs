using System.Xml.Serialization;

/// <summary>Somebody who comes along without a player.</summary>
public sealed class PartyMember
{
    public string PartyID { get; set; } = "";
    public string? Parameters { get; set; }

    [XmlElement("FormationTile")]
    public FormationTile Formation { get; set; }
}
