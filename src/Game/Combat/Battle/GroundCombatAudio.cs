namespace Orvane.GroundCombat;

/// <summary>The music of a ground battle: that of the place, unless a story has brought its own.</summary>
public sealed class GroundCombatAudio
{
    public const string GenericCombatMusic = "Planet Generic Combat", SpaceBattleMusic = "Space Travel Combat",
        BossMusic = "Planet Boss Combat";

    /// <summary>What a story has started for the next battle. It serves that one battle.</summary>
    public string OverridePlaylist { get; set; } = "";

    /// <summary>What the running battle has chosen; empty with an override.</summary>
    public string CurrentPlaylist { get; private set; } = "";

    public void Play()
    {
        var audio = AudioManager.Instance;
        var place = ScenarioManager.Instance.CurrentScenarioInfo;
        var hasBoss = GroundCombatManager.Instance.HasBoss;
        audio.InBattle = true;
        if (OverridePlaylist == "")
        {
            CurrentPlaylist = hasBoss ? MusicOfTheBoss() : MusicOfThePlace();
            audio.PlayMusicOnChannel(AudioMixerChannelName.Combat, CurrentPlaylist, forceStart: true);
        }
        var mix = hasBoss
            ? place?.BossSnapshot ?? AudioMixerSnapshotName.BossCombat
            : place?.CombatSnapshot ?? AudioMixerSnapshotName.Combat;
        audio.TransitionToSnapshot(mix, 0, 0);
    }

    public void Stop()
    {
        AudioManager.Instance.InBattle = false;
        CurrentPlaylist = OverridePlaylist = "";
    }

    static string MusicOfTheBoss() =>
        GameManager.Instance.LastActiveTravelManager is PlanetaryTravelManager { CurrentModule.BossMusicID: { Length: > 0 } own }
            ? own : BossMusic;

    public static string MusicOfThePlace() => GameManager.Instance.LastActiveTravelManager switch
    {
        PlanetaryTravelManager { CurrentModule: not null } planet
            when planet.GetGate(GameManager.Instance.CurrentCityId) is ScenaryGate { CombatMusicId: { Length: > 0 } own } => own,
        PlanetaryTravelManager { CurrentModule.CombatMusicID: { Length: > 0 } music } => music,
        SpaceTravelManager => SpaceBattleMusic,
        _ => GenericCombatMusic,
    };
}
