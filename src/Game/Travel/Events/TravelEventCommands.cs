using Engine.Content;
using Engine.Flow;

namespace Orvane.Mission;

/// <summary>Lets the events of a group happen from now on.</summary>
public sealed class CommandAddTravelEventGroup : Command
{
    [Id<AddedTravelEventGroups>] public string Group = "";

    protected override void OnEnter()
    {
        TravelEventManager.Instance.TravelEventPoolData.AddGroup(Group);
        Continue();
    }
}

/// <summary>The events of a group are over.</summary>
public sealed class CommandRemoveTravelEventGroup : Command
{
    [Id<TravelEventGroups>] public string Group = "";

    protected override void OnEnter()
    {
        TravelEventManager.Instance.TravelEventPoolData.RemoveGroup(Group);
        Continue();
    }
}

/// <summary>Plays one travel event here and now; the story goes on when it is over.</summary>
public sealed class CommandSkeinStartTravelEvent : Command
{
    public TravelEventData.SystemType systemType = TravelEventData.SystemType.Space;
    [Id<TravelEventIds>] public string targetEvent = "";

    protected override void OnEnter()
    {
        StoryManager.Instance.Clean();      // the last balloon would lie over the card
        var found = World.Get<TravelEventLibrary>().Find(targetEvent);
        TravelEventManager.Instance.StartAlone(systemType, found == null ? [] : [found], Continue);
    }
}
