namespace Orvane.TravelSystem;

/// <summary>The way to where a mission leads, as far as the campaign's star map knows it.</summary>
static class StarRoutes
{
    static CosmaraData StarMap => GameManager.Instance.SlotData.CampaignData.CosmaraData;

    /// <summary>A planet is on the star map only after the first landing. Until then the way leads to its system.</summary>
    public static string[] Towards(string from, string place)
    {
        if (!StarMap.Contains(from)) return [];
        var goal = StarMap.Contains(place) ? place : SystemOf(place) ?? place;
        return StarMap.CalculatePath(from, goal);
    }

    /// <summary>
    /// How many jumps lie between two systems or planets; none when the star map knows no way. For each jump the way has two
    /// steps: the gate, and the system behind it.
    /// </summary>
    public static int? Jumps(string from, string to)
    {
        if (SystemAround(from) is not { } start || SystemAround(to) is not { } end) return null;
        return start == end ? 0 : Towards(start, end) is [_, ..] way ? way.Length / 2 : null;

        static string? SystemAround(string place) =>
            StarMap.GetTravelSystem(place)?.SystemDataType == SystemDataType.SpaceTravel ? place : SystemOf(place);
    }

    static string? SystemOf(string place) => StarMap.GetTravels(SystemDataType.SpaceTravel)
        .Select(known => SystemModuleGenerator.Load(known.ID))
        .FirstOrDefault(system => system?.Gates.Any(gate => gate.GateName == place) == true)?.ID;
}
