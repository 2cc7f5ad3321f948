using Engine.Audio;
using Engine.Content;
using Engine.Flow;
using Engine.Time;

namespace Orvane.Mission;

/// <summary>Plays a sound once, or makes it the hum of the place.</summary>
public sealed class CommandPlaySound : Command
{
    [Id<SoundIds>] public string groupName = "";
    public float delay;
    public bool waitForSound, ambient;

    protected override void OnEnter()
    {
        var sound = Play();
        if (waitForSound && sound != null) Run(WaitFor(sound));
        else Continue();
    }

    Playback? Play()
    {
        if (!ambient) return World.Get<Sounds>().Play(groupName, delay: delay);
        AudioManager.Instance.PlayAmbientSound(groupName);
        return null;
    }

    IEnumerator<Wait> WaitFor(Playback sound)
    {
        while (sound.Playing) yield return Wait.Frame;
        Continue();
    }

    public override string GetSummary() => "Play " + groupName;
}

/// <summary>A command that acts after a delay. The story either waits for it or goes on at once.</summary>
public abstract class DelayedCommand : Command
{
    public float delay;
    public bool waitForDelay;

    /// <summary>It has yet to act, so its story must stay although it has jumped elsewhere.</summary>
    public bool IsPending { get; private set; }

    protected override void OnEnter()
    {
        if (delay <= 0)
        {
            Act();
            Continue();
            return;
        }
        IsPending = true;
        CallLater(ActLate, delay);
        if (!waitForDelay) Continue();
    }

    protected abstract void Act();

    void ActLate()
    {
        IsPending = false;
        Act();
        if (waitForDelay) Continue();
    }
}

/// <summary>Makes music and sounds as loud as they should be in another kind of scene.</summary>
public sealed class CommandChangeMixerSnapshot : DelayedCommand
{
    public AudioMixerSnapshotName snapshot = AudioMixerSnapshotName.Combat;

    protected override void Act() => AudioManager.Instance.TransitionToSnapshot(snapshot);

    public override string GetSummary() => $"Change snapshot tp {snapshot}.";
}

/// <summary>Fades the music out. It goes on unheard and can be faded in again.</summary>
public sealed class CommandStopPlaylist : DelayedCommand
{
    public AudioMixerChannelName channel = AudioMixerChannelName.Combat;
    public float fadeTime;

    protected override void Act() => AudioManager.Instance.StopPlaylistOnChannel(channel, fadeTime, stop: false);

    public override string GetSummary() => "Stop current playlist.";
}

/// <summary>Starts a piece of music.</summary>
public sealed class CommandStartPlaylist : Command
{
    public string playlist = "";
    public AudioMixerSnapshotName snapshot = AudioMixerSnapshotName.Combat;
    public AudioMixerChannelName channel = AudioMixerChannelName.Combat;
    public float delay, fadeTime, snapshotTransitionTime = -1;
    public bool waitForDelay, overrideNextBattle;

    protected override void OnEnter()
    {
        if (overrideNextBattle) GroundCombatManager.Instance.Audio.OverridePlaylist = playlist;
        if (waitForDelay) CallLater(Start, delay);
        else Start();
    }

    void Start()
    {
        AudioManager.Instance.PlayMusicOnChannel(channel, playlist, fadeTime, forceStart: true);
        AudioManager.Instance.TransitionToSnapshot(snapshot, snapshotTransitionTime);
        Continue();
    }

    public override string GetSummary() => "Start playlist " + playlist;

    public override IEnumerable<string> FindFaults()
    {
        if (World.Get<Sounds>().Player($"PlaylistController{channel}")?.Has(playlist) != true)
            yield return $"{channel} has no playlist \"{playlist}\"";
    }
}

/// <summary>Turns all music, or one bus of sounds, up or down.</summary>
public sealed class CommandFadeMusic : Command
{
    public float targetVolume = 1, fadeTime;
    public bool waitForFade;

    /// <summary>A channel of the sound lists, such as "ambience".</summary>
    public string busName = "";

    protected override void OnEnter()
    {
        var sounds = World.Get<Sounds>();
        if (busName != "") sounds.Bus(busName)?.MoveTo(targetVolume, fadeTime);
        else foreach (var player in sounds.Players) player.FadeTo(targetVolume, fadeTime);

        if (waitForFade) CallLater(Continue, fadeTime);
        else Continue();
    }

    public override IEnumerable<string> FindFaults()
    {
        if (busName != "" && !World.Get<Sounds>().HasBus(busName)) yield return $"there is no bus \"{busName}\"";
    }
}

/// <summary>Silence, at once.</summary>
public sealed class CommandSkeinStopMusic : Command
{
    protected override void OnEnter()
    {
        foreach (var player in World.Get<Sounds>().Players) player.Stop();
        Continue();
    }

    public override string GetSummary() => "Stop playlist.";
}
