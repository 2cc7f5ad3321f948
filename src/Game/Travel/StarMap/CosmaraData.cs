using Engine.Scene;

/// <summary>The star map: which places are known, and which of them are joined.</summary>
public sealed class CosmaraData
{
    const string LairPrefix = "LAIR_", DungeonPrefix = "DG_";

    public List<TravelSystemData> TravelSystems { get; set; } = [];

    public TravelSystemData? GetTravelSystem(string id) => TravelSystems.Find(place => place.ID == id);
    public bool Contains(string id) => GetTravelSystem(id) != null;

    /// <summary>Takes the place of the one with its id, and stands last from then on.</summary>
    public void UpdateTravelSystem(TravelSystemData travelSystemData)
    {
        TravelSystems.RemoveAll(place => place.ID == travelSystemData.ID);
        TravelSystems.Add(travelSystemData);
    }

    public TravelSystemData[] GetTravels(SystemDataType systemDataType) =>
        [.. TravelSystems.Where(place => place.SystemDataType == systemDataType)];

    /// <summary>The neighbours of that kind, and all lairs among them; none when the place itself is unknown.</summary>
    public TravelSystemData[]? GetTravelsConnections(string fromID, SystemDataType systemDataType) =>
        GetTravelSystem(fromID)?.Connections.Select(GetTravelSystem).OfType<TravelSystemData>()
            .Where(place => place.SystemDataType == systemDataType || place.SystemDataType == SystemDataType.Lair).ToArray();

    /// <summary>The newest first.</summary>
    public TravelSystemData[] GetTravelsWithLair(SystemDataType systemDataType) => With(LairPrefix, systemDataType);
    public TravelSystemData[] GetTravelsWithDungeon(SystemDataType systemDataType) => With(DungeonPrefix, systemDataType);

    /// <summary>A dungeon alone does not count.</summary>
    public TravelSystemData[] GetTravelsWithLairAndDungeon(SystemDataType systemDataType) => GetTravelsWithLair(systemDataType);

    /// <summary>
    /// The places to pass on a shortest way, without the start and ending with the target; none when there is no way. The way
    /// to the bridge leads through the spaceport.
    /// </summary>
    public string[] CalculatePath(string fromID, string? toID)
    {
        if (toID?.Contains(HUBManager.Bridge) == true) return [LandingRules.SpaceportOf(fromID)];
        if (!Contains(fromID))
        {
            Log.Error($"Couldn't find TravelSystemData: {fromID} << fromID");
            return [];
        }

        var ways = new Dictionary<string, string[]> { [fromID] = [] };
        for (List<string> ring = [fromID]; ring.Count > 0;)
        {
            var next = new List<string>();
            foreach (var from in Enumerable.Reverse(ring))      // of equally near places the newest comes first
                next.AddRange(GetTravelSystem(from)!.Connections.Where(id => Contains(id) && ways.TryAdd(id, [.. ways[from], id])));
            ring = next;
        }
        return toID == null ? [] : ways.GetValueOrDefault(toID, []);
    }

    TravelSystemData[] With(string prefix, SystemDataType kind) =>
        [.. Enumerable.Reverse(GetTravels(kind))
            .Where(place => place.Connections.Any(id => id.StartsWith(prefix, StringComparison.Ordinal)))];
}
