using Engine.Flow;
using Engine.Scene;
using Orvane.Core;

namespace Orvane.Mission;

/// <summary>Tells the stories.</summary>
public sealed class StoryManager : Unbuilt<StoryManager>
{
    public bool HasStoryPlaying => false;

    public Flowchart? CurrentFlowchart => null;

    public void ContinueCurrentStory() => Log.Warn("Stories are not built yet: there is none to go on with.");
}
