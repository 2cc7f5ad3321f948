/// <summary>A travel mode whose map stays loaded behind other screens.</summary>
public interface ITravel
{
    HexGenerator HexGenerator { get; }
}

/// <summary>A mode in which the party moves over a map. Screens that interrupt it come back to the last one.</summary>
public interface ITravelManager : IManager
{
    ModuleGate[] Gates { get; }
    ModuleGate? CurrentShipGate { get; }
    HexAgent ShipAgent { get; }
    HexGenerator HexGenerator { get; }
    MoveGesture MoveGesture { get; }
    PlanetLand? PlanetLand { get; }
    IReadOnlyList<QuestIcon> QuestIcons { get; }
    BattleRecipe[] Recipes { get; }
    bool IsLoadingModule { get; }

    ModuleGate? GetGate(string gateName);
    GroundEnemyData[] GetGroundEnemyData();
    void AddOnLoadCallback(Action callback);
    void RemoveOnLoadCallback(Action callback);
    void OnNodeClicked(int id);

    /// <summary>Shows its map again as it was left.</summary>
    void Open();
}
