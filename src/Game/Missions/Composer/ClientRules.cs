using Engine.Time;
using static GameFormulas;
using static Orvane.Mission.MissionFlags;

namespace Orvane.MissionCreate;

/// <summary>What each client draws for a mission: reasons and wishes as keys of texts, a passenger, and the events on the way.</summary>
public static class ClientRules
{
    /// <summary>A stem that ends like a series has ten texts, "…VAR1.001" to "…VAR1.010"; the others three for each biome.</summary>
    const int SeriesLength = 10, PerBiome = 3;

    static readonly Dictionary<string, (string Flag, string Stem)[]> texts = new()
    {
        ["NPC_VAL"] = [(HuntReason, "HUNT.VAL.")],
        ["NPC_DANDELUS"] = [(HuntReason, "HUNT.DANDELUS.")],
        ["NPC_RAWHIDE"] = [(HuntReason, "HUNT.RAWHIDE.VAR1."), (HuntReason2, "HUNT.RAWHIDE.VAR2.")],
        ["NPC_SETH"] = [(HuntReason, "HUNT.SETH.VAR1.")],
        ["NPC_ORAN"] = [(CollectReason, "COLLECT.ORAN.VAR1."), (CollectItem, "COLLECT.ORAN.")],
        ["NPC_TECHNOMANCER"] = [(CollectReason, "COLLECT.TECHNOMANCER.VAR1."), (CollectItem, "COLLECT.TECHNOMANCER.")],
        ["NPC_LETO"] = [(CollectReason, "COLLECT.LETO."), (CollectItem, "COLLECT.LETO.ITEM.")],
        ["NPC_GRUYER"] = [(CollectReason, "COLLECT.GRUYER.VAR1."), (CollectItem, "COLLECT.GRUYER.")],
        ["NPC_BREADBOX"] = [(EscortBreadbox, "ESCORT.BREADBOX.VAR1."), (EscortReason, "ESCORT.BREADBOX.VAR2.")],
        ["NPC_LUTZ"] = [(EscortReason, "ESCORT.LUTZ.")],
        ["NPC_MARTIN"] = [(EscortReason, "ESCORT.MARTIN.VAR1.")],
        ["NPC_KENT"] = [(InterceptReason, "INTERCEPT.KENT.")],
        ["NPC_POND"] = [(InterceptReason, "INTERCEPT.POND.")],
        ["NPC_NOVADRIVE"] = [(InterceptReason, "INTERCEPT.NOVADRIVE.")],
        ["NPC_COUPLE"] = [(InterceptReason, "INTERCEPT.COUPLE.")],
        ["NPC_HORSE"] = [(InterceptReason, "INTERCEPT.HORSE.")],
    };

    static readonly Dictionary<string, (string Companion, string Events)> passengers = new()
    {
        ["NPC_BREADBOX"] = ("PARTY-BARREL", "MissionEscortObject"),
        ["NPC_LUTZ"] = ("PARTY-LUTZ", "MissionEscortNPC"),
        ["NPC_MARTIN"] = ("PARTY-MARTIN", "MissionEscortNPC"),
    };

    /// <summary>Where those can be met who are called from everywhere else.</summary>
    static readonly Dictionary<string, string> homes = new()
    {
        ["NPC_VAL"] = "NODE_SHIP_GRAVEYARD",
        ["NPC_ORAN"] = "NEO_TOKEEO_CITY",
        ["NPC_SETH"] = "DERRANON_CITY",
    };

    /// <summary>Everybody who can give missions, and of which type.</summary>
    public static IEnumerable<(string Type, string Giver)> All =>
        texts.Select(client => ("MC_" + client.Value[0].Stem.Split('.')[0], client.Key));

    /// <summary>The endings of the stories that the game starts for a mission of that type.</summary>
    public static string[] Stories(string typeId) => typeId switch
    {
        ComposerRules.Hunt => ["INTRO", "INTRONEXT", "MARKFOUND", "ENEMYDEFEATED", "PLAYERSDEFEATED", "VICTORY"],
        ComposerRules.Collect => ["INTRO", "INTRONEXT", "ITEMSFAIL", "ITEMSFOUND", "ITEMSCOLLECTED"],
        ComposerRules.Escort => ["INTRO", "INTRONEXT", "SPACEPORT"],
        _ => ["INTRO", "INTRONEXT", "SHIPSDETROYED"],
    };

    public static bool LivesAt(string place, string giver) => place != "" && homes.GetValueOrDefault(giver) == place;

    public static int MinionsToBeat(Chance dice) => dice.Int(MISSION_CREATE_HUNT_MIN, MISSION_CREATE_HUNT_MAX + 1);
    public static int ThingsToFind(Chance dice) => dice.Int(MISSION_CREATE_COLLECT_MIN, MISSION_CREATE_COLLECT_MAX + 1);

    /// <summary>The story flags of one mission. Without a biome, those that depend on it are left out.</summary>
    public static IEnumerable<(string Flag, string Value)> Draw(string giver, Biome? biome, Chance dice)
    {
        if (passengers.TryGetValue(giver, out var passenger)) yield return (EscortTarget, passenger.Companion);
        foreach (var (flag, stem) in texts.GetValueOrDefault(giver, []))
            if (Keys(stem, biome) is [_, ..] keys) yield return (flag, dice.Pick(keys));
    }

    /// <summary>Every text that this client can draw on such a planet.</summary>
    public static IEnumerable<string> TextKeys(string giver, Biome biome) =>
        texts.GetValueOrDefault(giver, []).SelectMany(text => Keys(text.Stem, biome));

    public static string? EventGroup(string typeId, string giver) => typeId switch
    {
        ComposerRules.Hunt => "MissionHunt",
        ComposerRules.Collect => "MissionCollect",
        ComposerRules.Escort => passengers.GetValueOrDefault(giver).Events,
        _ => null,
    };

    static string[] Keys(string stem, Biome? biome) =>
        stem.Contains(".VAR") ? [.. Enumerable.Range(1, SeriesLength).Select(number => $"{stem}{number:000}")]
        : biome is { } known ? [.. Enumerable.Range(1, PerBiome).Select(number => stem + known.ToString().ToUpperInvariant() + number)]
        : [];
}
