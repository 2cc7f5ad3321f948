using Engine.Audio;
using Engine.Scene;
using Engine.Time;

/// <summary>Music, the ambience of a place and the mix. It survives scene changes.</summary>
public sealed class AudioManager : Singleton<AudioManager>
{
    const float DefaultTime = 0.5f;
    const float AmbienceRises = 1, AmbienceFalls = .6f;

    /// <summary>The channel of the sound lists with what a story lets us hear.</summary>
    const string StoryChannel = "voices";

    /// <summary>The snapshots' names in the list of sounds.</summary>
    static readonly Dictionary<AudioMixerSnapshotName, string> snapshotNames = new()
    {
        [AudioMixerSnapshotName.Idle] = "Idle",
        [AudioMixerSnapshotName.Combat] = "Combat",
        [AudioMixerSnapshotName.MainMenu] = "Main Menu",
        [AudioMixerSnapshotName.GameMenu] = "Game Menu",
        [AudioMixerSnapshotName.MissionUpdate] = "Mission/Victory",
        [AudioMixerSnapshotName.Room] = "Room",
        [AudioMixerSnapshotName.IdleNoMusic] = "Idle No Music",
        [AudioMixerSnapshotName.BossCombat] = "Boss Combat",
        [AudioMixerSnapshotName.Ship] = "Ship",
        [AudioMixerSnapshotName.Shop] = "Shop",
        [AudioMixerSnapshotName.IdleTravel] = "Idle Travel",
        [AudioMixerSnapshotName.Cutscene] = "Cutscene",
        [AudioMixerSnapshotName.GameMenuNoMusic] = "Game Menu No Music",
        [AudioMixerSnapshotName.GameMenuCombat] = "Game Menu Combat",
    };

    Snapshot? currentSnapshot, lastSnapshot;
    Playback? ambience;
    string ambienceName = "";

    /// <summary>The story that is being told has brought its own music. That of the journey waits until it ends.</summary>
    bool storyHasMusic;

    /// <summary>The menu has been there: logos and warning don't come again in this run.</summary>
    public bool LogosSkipped { get; set; }
    public bool LoadingSkipped { get; set; }

    /// <summary>Set by whoever goes back to the menu from a running game; the menu clears it.</summary>
    public bool CameFromGame { get; set; }

    /// <summary>A ground battle has the music.</summary>
    public bool InBattle { get; set; }

    /// <summary>A place that the party has landed on plays its own music, or none, instead of that of the map.</summary>
    public bool CustomMusic { get; set; }

    /// <summary>The star map has set up its sounds, and has not been left since.</summary>
    public bool InSpace { get; private set; }

    /// <summary>The map of a planet has set up its sounds, and has not been left since.</summary>
    public bool OnPlanet { get; private set; }

    Sounds Sounds => World.Get<Sounds>();

    public void SetMusicVolume(float volume) => GameManager.Instance.GameData.MusicVolume = Sounds.MusicVolume = volume;
    public void SetSFXVolume(float volume) => GameManager.Instance.GameData.SFXVolume = Sounds.EffectsVolume = volume;

    /// <summary>Music that is already playing there is not begun anew, unless it is forced; it only gets its new volume.</summary>
    public void PlayMusicOnChannel(AudioMixerChannelName channel, string playlistName,
        float fadeTime = 0, float volume = 1, bool forceStart = false)
    {
        if (Player(channel) is not { } player) return;
        storyHasMusic |= channel == AudioMixerChannelName.Cutscene;
        if (forceStart || !player.Playing || player.Current != playlistName) player.Start(playlistName);
        player.FadeTo(volume, fadeTime);
    }

    /// <summary>Makes a channel silent. Without a stop its music goes on unheard, and can be turned up again later.</summary>
    public void StopPlaylistOnChannel(AudioMixerChannelName channel, float fadeTime, bool stop)
    {
        if (Player(channel) is not { } player) return;
        if (stop) player.FadeOut(fadeTime);
        else player.FadeTo(0, fadeTime);
    }

    public bool IsPlaylistPlaying(AudioMixerChannelName channel) => Player(channel) is { Playing: true };

    /// <summary>The long music of the menu is still in its first piece.</summary>
    public bool CheckAudioForMainMenu() => Player(AudioMixerChannelName.Idle) is { TracksLeft: 2 };

    /// <summary>Blends to another mix. A time or delay of -1 is the usual one.</summary>
    public void TransitionToSnapshot(AudioMixerSnapshotName snapshotName, float timeToReach = -1, float delay = -1) =>
        Run(Blend(Sounds.Snapshot(snapshotNames[snapshotName]), snapshotName.ToString(), timeToReach, delay));

    /// <summary>Back to the mix before this one; a second time, and it is this one again.</summary>
    public void TransitionToLastSnapshot(float timeToReach = -1, float delay = -1) => Run(Blend(lastSnapshot, "", timeToReach, delay));

    /// <summary>
    /// After a battle, a popup or a change of place: back to the music of the journey, or to the music or the silence of the
    /// story that goes on.
    /// </summary>
    public void ReturnToJourney(float timeToReach = -1) =>
        TransitionToSnapshot(storyHasMusic ? AudioMixerSnapshotName.Cutscene : AudioMixerSnapshotName.IdleTravel, timeToReach);

    /// <summary>Back to the last one, unless another mix has taken the place of this one.</summary>
    public void LeaveSnapshot(AudioMixerSnapshotName snapshotName)
    {
        if (currentSnapshot == Sounds.Snapshot(snapshotNames[snapshotName])) TransitionToLastSnapshot();
    }

    /// <summary>One place is heard at a time.</summary>
    public void PlayAmbientSound(string soundName)
    {
        if (ambience is { Playing: true })
        {
            if (ambienceName == soundName) return;
            Sounds.Group(ambienceName)?.End(AmbienceFalls);
        }
        var group = Sounds.Group(soundName);
        group?.FadeTo(0, 0);
        ambience = group?.Play();
        ambienceName = soundName;
        group?.FadeTo(1, AmbienceRises);
    }

    /// <summary>A story goes on after its battle: in silence, until it starts its own music.</summary>
    public void HushForStory()
    {
        storyHasMusic = true;
        ReturnToJourney();
    }

    /// <summary>What a story has left playing ends with it: its music, and loops such as a television.</summary>
    public void EndStorySounds()
    {
        storyHasMusic = false;
        StopPlaylistOnChannel(AudioMixerChannelName.Cutscene, AmbienceFalls, stop: true);
        Sounds.EndLoops(StoryChannel, AmbienceFalls);
    }

    public void StopAll()
    {
        storyHasMusic = false;
        Sounds.StopAll();
    }

    public void StartBridge()
    {
        TransitionToSnapshot(AudioMixerSnapshotName.Ship, 1.5f);
        StopPlaylistOnChannel(AudioMixerChannelName.Idle, 0, stop: false);
        PlayAmbientSound("Ambient Bridge");
        InSpace = false;
    }

    public void StartSpaceTravel()
    {
        InSpace = true;
        PlayMusicOnChannel(AudioMixerChannelName.IdleTravel, "Space Travel Idle");
        TransitionToSnapshot(AudioMixerSnapshotName.IdleTravel, 1);
        PlayAmbientSound("Ambient Space");
    }

    /// <summary>A planet has its music, and each place on it may have its own sounds; what is empty stays as it is.</summary>
    public void StartPlanetaryTravel(string? musicID, string? ambienceOfPlanet, string? ambienceOfPlace = null)
    {
        (CustomMusic, OnPlanet) = (false, true);
        if (!string.IsNullOrEmpty(musicID)) PlayMusicOnChannel(AudioMixerChannelName.IdleTravel, musicID);
        if ((ambienceOfPlace is { Length: > 0 } ? ambienceOfPlace : ambienceOfPlanet) is { Length: > 0 } sound) PlayAmbientSound(sound);
        TransitionToSnapshot(AudioMixerSnapshotName.IdleTravel, 1);
    }

    /// <summary>The star map has been left. Its music goes on until the next place brings its own.</summary>
    public void StopSpaceMusic() => InSpace = false;

    /// <summary>The map of a planet has been left. Its music, too, goes on until the next place brings its own.</summary>
    public void StopPlanetaryMusic() => OnPlanet = false;

    protected override void OnCreate()
    {
        base.OnCreate();
        DontDestroySingleton();
    }

    PlaylistPlayer? Player(AudioMixerChannelName channel)
    {
        var player = Sounds.Player($"PlaylistController{channel}");
        if (player == null) Log.Error($"Channel not found: {channel}");
        return player;
    }

    IEnumerator<Wait> Blend(Snapshot? snapshot, string name, float timeToReach, float delay)
    {
        if (delay > 0) yield return Wait.Seconds(delay);        // at once otherwise: whoever opened a window may leave it in the same frame
        if (snapshot == null)
        {
            Log.Error($"Snapshot not found: {name}");
            yield break;
        }
        (lastSnapshot, currentSnapshot) = (currentSnapshot, snapshot);
        Sounds.Mixer.BlendTo(snapshot, timeToReach == -1 ? DefaultTime : timeToReach);
    }
}
