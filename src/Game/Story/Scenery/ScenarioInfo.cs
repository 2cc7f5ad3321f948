using Engine.Audio;
using Engine.Content;

/// <summary>A place that stories and journeys can name: where its scenery lies, and how loud its battles are.</summary>
public sealed record ScenarioInfo(
    string ID, string FileName, AudioMixerSnapshotName CombatSnapshot, AudioMixerSnapshotName IdleSnapshot,
    AudioMixerSnapshotName BossSnapshot)
{
    /// <summary>Another scenery file that is laid over the first: what makes a planet its port, or its lair.</summary>
    public string? Overlay { get; private init; }

    /// <summary>It lies in the house, not in the galaxy: the party are players there, as in the room.</summary>
    public bool AtHome { get; private init; }

    /// <summary>The players are on their way home, with their coats on.</summary>
    public bool Leaving { get; private init; }

    /// <summary>The hum of the place, if it has one of its own.</summary>
    public string Ambience { get; private init; } = "";

    /// <summary>The number of its row in the file.</summary>
    public int Line { get; private init; }

    /// <summary>All places, in the order of the file.</summary>
    public static IReadOnlyList<ScenarioInfo> ReadAll(ContentFolder content) =>
        content.Find(ResourcesPath.SCENARIO_PATH_DATA)?.ReadXml() is not { } data ? [] :
        [
            .. data.Elements("ScenarioInfo").Select(info => new ScenarioInfo(
                info.Need("id"), info.Need("fileName"),
                info.Choice("combatSnapshot", AudioMixerSnapshotName.Combat),
                info.Choice("idleSnapshot", AudioMixerSnapshotName.IdleTravel),
                info.Choice("bossSnapshot", AudioMixerSnapshotName.BossCombat))
            {
                Overlay = info.Attribute("overlay") == null ? null : info.Need("overlay"),
                AtHome = info.Flag("atHome"),
                Leaving = info.Flag("leaving"),
                Ambience = info.Id<SoundIds>("ambience"),
                Line = info.Line(),
            }),
        ];
}
