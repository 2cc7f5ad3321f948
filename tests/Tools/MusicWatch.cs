using Engine.Audio;
using Engine.Scene;

namespace Tests;

/// <summary>Listens to a whole game, and notes where a story's music or silence has to share the room with that of the journey.</summary>
sealed class MusicWatch
{
    /// <summary>The longest fade from one to the other, and a little more.</summary>
    const double LongestFade = 3;

    readonly World world;
    double quietAt;

    public MusicWatch(World world)
    {
        this.world = world;
        world.At(Stage.Drawing, Listen);
    }

    public SortedSet<string> Clashes { get; } = [];

    void Listen()
    {
        var sounds = world.Get<Sounds>();
        var clash = sounds.Player("PlaylistControllerCutscene")!.Playing && sounds.Mixer["PlaylistControllerIdleTravel"] > 0;
        if (!clash) quietAt = world.Clock.Time;
        else if (world.Clock.Time > quietAt + LongestFade)
            Clashes.Add(StoryManager.Instance.CurrentFlowchart is { } story ? StoryManager.IdOf(story) : "no story");
    }
}
