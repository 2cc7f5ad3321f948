using Engine.Content;
using Engine.Scene;

namespace Engine.Audio;

/// <summary>Music in a fixed order, from the beginning again or once and then silence.</summary>
/// <param name="Continues">Started again, it goes on with the track after the last one that was heard.</param>
public sealed record PlaylistDef(string Name, IReadOnlyList<ContentFile> Tracks, float Volume, bool Loop, bool Continues);

/// <summary>Plays one playlist at a time; one track passes into the next.</summary>
public sealed class PlaylistPlayer(string name, IEnumerable<PlaylistDef> playlists, float crossFade)
{
    /// <summary>A mix that was asked for together with new music takes hold a frame later. The first beat waits for it.</summary>
    const float Upbeat = .05f;

    readonly Dictionary<string, PlaylistDef> playlists = playlists.ToDictionary(list => list.Name);
    readonly Dictionary<PlaylistDef, int> lastTracks = [];
    readonly Fader fader = new(1);
    readonly List<Playback> fadingOut = [];
    PlaylistDef? current;
    Playback? track;
    int index;
    bool stopWhenSilent;

    public string Name => name;

    /// <summary>The playlist that is playing, heard or not.</summary>
    public string? Current => current?.Name;

    public bool Playing => current != null;

    public bool Has(string playlist) => playlists.ContainsKey(playlist);

    /// <summary>How many tracks still come after this one before the list is through.</summary>
    public int TracksLeft => current == null ? 0 : current.Tracks.Count - 1 - index;

    public void Start(string playlist)
    {
        if (!playlists.TryGetValue(playlist, out var found))
        {
            Log.Error($"{name} has no playlist \"{playlist}\"");
            return;
        }
        stopWhenSilent = false;
        var heard = current?.Tracks[index];
        current = found;
        var next = found.Continues && lastTracks.TryGetValue(found, out var last) ? (last + 1) % found.Tracks.Count : 0;
        if (found.Continues && found.Tracks[next] == heard) next = (next + 1) % found.Tracks.Count;    // never a piece over itself
        PlayTrack(next);
    }

    public void FadeTo(float volume, float seconds)
    {
        stopWhenSilent = false;
        fader.MoveTo(volume, seconds);
        if (volume == 0) foreach (var old in fadingOut) old.End(seconds);
    }

    /// <summary>Fades to silence and stops then, unless something new was started meanwhile.</summary>
    public void FadeOut(float seconds)
    {
        FadeTo(0, seconds);
        stopWhenSilent = true;
    }

    public void Stop()
    {
        track?.Stop();
        foreach (var old in fadingOut) old.Stop();
        current = null;
        stopWhenSilent = false;
    }

    internal void Step(float seconds, float loudness, IAudioOutput output)
    {
        fader.Step(seconds);
        if (stopWhenSilent && fader.Value == 0) Stop();

        foreach (var old in fadingOut) old.Step(seconds, loudness, output);
        fadingOut.RemoveAll(old => !old.Playing);
        if (current == null || track == null) return;

        track.Step(seconds, fader.Value * loudness, output);
        if (TracksLeft > 0 || current.Loop)
        {
            if (track.Left <= crossFade) PlayTrack((index + 1) % current.Tracks.Count);
        }
        else if (!track.Playing)
        {
            current = null;
        }
    }

    void PlayTrack(int next)
    {
        if (track is { Playing: true })
        {
            // From here on it fades by itself: what was silent stays silent when the new music is turned up.
            track.Fader.MoveTo(track.Fader.Value * fader.Value, 0);
            track.End(crossFade);
            fadingOut.Add(track);
        }
        var list = current!;
        lastTracks[list] = index = next;
        track = new(list.Tracks[next], loop: list.Loop && list.Tracks.Count == 1, volume: list.Volume, delay: Upbeat);
    }
}
