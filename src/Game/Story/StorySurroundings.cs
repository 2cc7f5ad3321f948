using Engine.Flow;
using Engine.Scene;

namespace Orvane.Story;

/// <summary>Tells the hub whether the next chapter of the main mission is written for four players.</summary>
sealed class StorySurroundings : IHubSurroundings
{
    /// <summary>A variable in the file of such a story.</summary>
    const string NeedsFullTable = "needsFullTable";

    public HubSituation Describe(HubSituation here) => here with
    {
        NextChapterNeedsFullTable = MissionManager.Instance.MainMission?.NextMission is { Length: > 0 } chapter
            && World.Current.Get<Flowcharts>().Read(StoryManager.PathOf(chapter))?.Variables.Has<bool>(NeedsFullTable) == true,
    };
}
