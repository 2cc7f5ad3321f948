using Orvane.Core;

namespace Orvane.TravelSystem;

/// <summary>The way to where a mission leads, as far as the campaign's star map knows it.</summary>
static class StarRoutes
{
    static CosmaraData StarMap => GameManager.Instance.SlotData.CampaignData.CosmaraData;

    /// <summary>A planet is on the star map only after the first landing. Until then the way leads to its system.</summary>
    public static string[] Towards(string from, string place) =>
        StarMap.Contains(from) ? StarMap.CalculatePath(from, StarMap.Contains(place) ? place : SystemOf(place) ?? place) : [];

    static string? SystemOf(string place) => StarMap.GetTravels(SystemDataType.SpaceTravel)
        .Select(known => SystemModuleGenerator.Load(known.ID))
        .FirstOrDefault(system => system?.Gates.Any(gate => gate.GateName == place) == true)?.ID;
}
