using Engine.Content;
using Engine.Scene;

namespace Orvane.TravelSystem;

/// <summary>
/// Starts a story whenever the ship arrives at the open gate on its object, or the map opens with the ship there, for as
/// long as a flag is set. A duel that is won clears that flag.
/// </summary>
public sealed class OnGateStartStory : Component, IAuthoredComponent
{
    [Id<StoryIds>] public string story = "";
    [Id<FlagIds>] public string storyPrefsKey = "";

    ITravelManager? Travel => Owner.GetAbove<ITravelManager>();

    protected override void OnActivated()
    {
        Travel?.ShipAgent.onTravelUpdate.Add(OnTravelUpdate);
        Travel?.AddOnLoadCallback(OnLoadModule);
    }

    protected override void OnDeactivated()
    {
        Travel?.ShipAgent.onTravelUpdate.Remove(OnTravelUpdate);
        Travel?.RemoveOnLoadCallback(OnLoadModule);
    }

    void OnTravelUpdate(int current, int destination, HexAgent.Status status)
    {
        if (status == HexAgent.Status.Finish && Owner.Get<ModuleGate>() is { IsActive: true }) StartAt(destination);
    }

    void OnLoadModule() => StartAt(Travel!.ShipAgent.currentNodeID);

    void StartAt(int nodeID)
    {
        if (nodeID != Owner.Get<ModuleGate>()?.GetNode()?.ID || storyPrefsKey == "" || !StoryPrefs.GetBool(storyPrefsKey)) return;
        ResultManager.Instance.removeStoryKey = storyPrefsKey;
        StoryManager.Instance.StartScriptSkein(story, keepNPC: true);
    }
}
