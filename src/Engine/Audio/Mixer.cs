namespace Engine.Audio;

/// <summary>How loud each channel is in one kind of scene.</summary>
public sealed record Snapshot(string Name, IReadOnlyDictionary<string, float> Levels);

/// <summary>The volume of every channel, on its way from one snapshot to the next.</summary>
public sealed class Mixer(Snapshot start)
{
    readonly Dictionary<string, Fader> channels = start.Levels.ToDictionary(level => level.Key, level => new Fader(level.Value));

    public float this[string channel] => channels[channel].Value;

    /// <summary>Blends to a snapshot from wherever the mix is, also out of an unfinished blend.</summary>
    public void BlendTo(Snapshot snapshot, float seconds)
    {
        foreach (var (channel, level) in snapshot.Levels) channels[channel].MoveTo(level, seconds);
    }

    public void Step(float seconds)
    {
        foreach (var fader in channels.Values) fader.Step(seconds);
    }
}
