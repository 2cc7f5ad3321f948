using Engine.Content;
using Engine.Scene;

namespace Engine.Audio;

/// <summary>Everything a running game lets its players hear: music, single sounds by name, and the mix of them.</summary>
public sealed class Sounds : WorldService
{
    /// <summary>Leaves room for a crowded moment: the device cuts off what is louder than it can play.</summary>
    const float Headroom = .8f;

    readonly SoundLibrary library;
    readonly Dictionary<string, PlaylistPlayer> players;
    readonly Dictionary<string, SoundGroup> groups = [];
    readonly Dictionary<string, Fader> buses = [];

    public Sounds() : this(ContentFolder.Shipped) { }

    public Sounds(ContentFolder content)
    {
        library = new(content);
        Mixer = new(library.Start);
        players = library.Playlists.ToDictionary(entry => entry.Key,
            entry => new PlaylistPlayer(entry.Key, entry.Value, library.CrossFade));
    }

    /// <summary>Set by the host that has a sound device.</summary>
    public IAudioOutput Output { get; set; } = new SilentOutput();

    public Mixer Mixer { get; }

    public float MusicVolume { get; set; } = 1;

    public float EffectsVolume { get; set; } = 1;

    /// <summary>The volume of music and effects alike.</summary>
    public float MasterVolume { get; set; } = 1;

    /// <summary>Plays a sound once, or round and round if it is a loop. A name that nobody knows is logged and stays silent.</summary>
    public Playback? Play(string name, float volume = 1, float pitch = 1, float delay = 0) =>
        Group(name)?.Play(volume, pitch, delay);

    public SoundGroup? Group(string name)
    {
        if (groups.TryGetValue(name, out var group)) return group;
        Log.Error($"There is no sound \"{name}\"");
        return null;
    }

    /// <summary>Turns all sounds of one channel up or down, whatever the snapshot does with them.</summary>
    public Fader? Bus(string channel)
    {
        if (!HasBus(channel)) Log.Error($"There is no bus \"{channel}\"");
        return buses.GetValueOrDefault(channel);
    }

    public bool HasBus(string channel) => buses.ContainsKey(channel);

    public IEnumerable<PlaylistPlayer> Players => players.Values;

    public PlaylistPlayer? Player(string name) => players.GetValueOrDefault(name);

    public Snapshot? Snapshot(string name) => library.Snapshots.FirstOrDefault(snapshot => snapshot.Name == name);

    /// <summary>Lets the loops of one channel fade away; what ends by itself goes on.</summary>
    public void EndLoops(string channel, float seconds)
    {
        foreach (var group in groups.Values.Where(group => group.Loops && group.Channel == channel)) group.End(seconds);
    }

    public void StopAll()
    {
        foreach (var group in groups.Values) group.Stop();
        foreach (var player in players.Values) player.Stop();
    }

    protected override void OnJoined()
    {
        foreach (var def in library.Groups) groups.Add(def.Name, new SoundGroup(def, World.Sparkle));
        foreach (var def in library.Groups) groups[def.Name].Children.AddRange(def.Children.Select(child => groups[child]));
        foreach (var def in library.Groups.Where(def => def.Ends != "")) groups[def.Name].Ends = groups[def.Ends];
        foreach (var def in library.Groups) buses.TryAdd(def.Channel, new Fader(1));
        World.At(Stage.Animation, Step);
    }

    /// <summary>Runs in real time: a story told three times as fast keeps its music.</summary>
    void Step()
    {
        var seconds = World.Clock.UnscaledFrameTime;
        var master = MasterVolume * Headroom;
        Mixer.Step(seconds);
        foreach (var bus in buses.Values) bus.Step(seconds);
        foreach (var group in groups.Values)
        {
            if (!group.Idle) group.Step(seconds, Mixer[group.Channel] * buses[group.Channel].Value * EffectsVolume * master, Output);
        }
        foreach (var player in players.Values) player.Step(seconds, Mixer[player.Name] * MusicVolume * master, Output);
    }
}
