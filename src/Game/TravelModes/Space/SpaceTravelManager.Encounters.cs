using Orvane.TravelSystem;

/// <summary>What happens on the way.</summary>
public sealed partial class SpaceTravelManager
{
    /// <summary>The ship that waits where the party is flying.</summary>
    public TravelEnemy? ForceSpaceBattleOnEvent { get; set; }

    void PrepareEncounters() { }

    void StartRoll() { }
}
