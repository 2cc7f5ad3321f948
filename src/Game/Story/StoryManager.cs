using Orvane.Core;

namespace Orvane.Mission;

/// <summary>Tells the stories.</summary>
public sealed class StoryManager : Unbuilt<StoryManager>
{
    public bool HasStoryPlaying => false;
}
