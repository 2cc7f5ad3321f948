/// <summary>Where the party is: the star system, the gate its ship stands at, and the city it went into, if any.</summary>
public sealed class LocationData
{
    public string CurrentSpaceModuleD { get; set; } = "";
    public string CurrentGateId { get; set; } = "";
    public string CurrentCityId { get; set; } = "";
}
