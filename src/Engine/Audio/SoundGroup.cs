using Engine.Content;
using Engine.Time;

namespace Engine.Audio;

/// <summary>Several recordings of one thing, as the sound list names them.</summary>
public sealed record SoundGroupDef(
    string Name, string Channel, IReadOnlyList<ContentFile> Files, float Volume, float Pitch, int Voices, bool Loop)
{
    /// <summary>The names of the groups that are played, faded and stopped together with this one.</summary>
    public IReadOnlyList<string> Children { get; init; } = [];

    /// <summary>The loop that this sound puts an end to.</summary>
    public string Ends { get; init; } = "";
}

/// <summary>Plays the sounds of one name: every time another recording, and never more of them at once than is good.</summary>
public sealed class SoundGroup(SoundGroupDef def, Chance chance)
{
    readonly List<Playback> playing = [];
    readonly Fader fader = new(1);
    int last = -1;

    public string Name => def.Name;

    public string Channel => def.Channel;

    public bool Loops => def.Loop;

    internal List<SoundGroup> Children { get; } = [];

    internal SoundGroup? Ends { get; set; }

    public bool Idle => playing.Count == 0 && !fader.Moving;

    public Playback Play(float volume = 1, float pitch = 1, float delay = 0)
    {
        Ends?.Stop();
        if (playing.Count >= def.Voices)
        {
            playing[0].Stop();
            playing.RemoveAt(0);
        }
        var spread = 1 + chance.Float(-def.Pitch, def.Pitch);
        var atOneStroke = playing.Count(other => other.CoincidesWith(delay));       // ten hits are not ten times as loud
        var share = def.Volume / (1 + 2 * atOneStroke);
        var sound = new Playback(def.Files[NextFile()], def.Loop, pitch * spread, volume * share, delay);
        playing.Add(sound);
        foreach (var child in Children) child.Play(volume, pitch, delay);
        return sound;
    }

    /// <summary>Makes the whole group louder or softer, also the sounds that it plays later.</summary>
    public void FadeTo(float volume, float seconds)
    {
        fader.MoveTo(volume, seconds);
        foreach (var child in Children) child.FadeTo(volume, seconds);
    }

    public void Stop()
    {
        foreach (var sound in playing) sound.Stop();
        foreach (var child in Children) child.Stop();
    }

    /// <summary>Lets everything that sounds now fade away. What is started meanwhile stays.</summary>
    public void End(float seconds)
    {
        foreach (var sound in playing) sound.End(seconds);
        foreach (var child in Children) child.End(seconds);
    }

    internal void Step(float seconds, float loudness, IAudioOutput output)
    {
        fader.Step(seconds);
        foreach (var sound in playing) sound.Step(seconds, fader.Value * loudness, output);
        playing.RemoveAll(sound => !sound.Playing);
    }

    /// <summary>Any file but the one before: the same click twice in a row sounds like a machine.</summary>
    int NextFile()
    {
        var count = def.Files.Count;
        if (count == 1) return 0;
        last = last < 0 ? chance.Int(0, count) : (last + chance.Int(1, count)) % count;
        return last;
    }
}
