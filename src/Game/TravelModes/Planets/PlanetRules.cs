using static GameFormulas;

namespace Orvane.SpaceTravel;

/// <summary>The numbers of a planet: its treasure, its deposits, and where missions lead on it.</summary>
public static class PlanetRules
{
    // The folders of the treasure stories.
    public const string ConsumableTreasure = "TREASURE-CONSUMABLE", GadgetTreasure = "TREASURE-GADGET",
        CreditsTreasure = "TREASURE-REPUTATION-CREDITS", SpecialTreasure = "TREASURE-SPECIAL";

    /// <summary>Just long enough for the travel die to roll and be read.</summary>
    public const float HopSeconds = 1.2f;

    const int SpecialTreasures = 4;

    /// <summary>Ten enemies, or seven with a perk of -0.3.</summary>
    public static int EnemiesPerTreasure(float perkBonus) => (int)((1 + (decimal)perkBonus) * PLANETARY_TREASURE_ENEMIES_TO_SPAWN);

    /// <summary>Four in ten are food, a quarter each gadgets and purses. The rest is special: 6.7 % while some are left to find.</summary>
    public static string TreasureFolder(float drawn, int specialsFound) => (drawn - (specialsFound < SpecialTreasures ? 1 / 30f : 0)) switch
    {
        <= PLANETARY_TREASURE_CONSUMABLE => ConsumableTreasure,
        <= PLANETARY_TREASURE_CONSUMABLE + PLANETARY_TREASURE_GADGET => GadgetTreasure,
        <= PLANETARY_TREASURE_CONSUMABLE + PLANETARY_TREASURE_GADGET + PLANETARY_TREASURE_CREDITS_REPUTATION => CreditsTreasure,
        _ => SpecialTreasure,
    };

    /// <summary>Chance alone would take hundreds of monsters, so from the second episode on each one has a special treasure due.</summary>
    public static bool IsSpecialDue(int specialsFound, int episode) => specialsFound < SpecialTreasures && episode >= specialsFound + 2;

    /// <summary>Anywhere but at a place to stay, a dungeon or the way up into space.</summary>
    public static int[] TreasureNodes(SystemModuleData planet) => [.. planet.NodesID.Except(NodesWith(planet, "dungeon", "gate", "city"))];

    /// <summary>Where somebody may wait for a talk: not where the party arrives, nor where it leaves the map.</summary>
    public static List<int> TalkNodes(SystemModuleData planet) =>
        [.. planet.NodesID.Except(NodesWith(planet, "dungeon", "gate", "planet").Append(planet.EnterNodeID))];

    /// <summary>How many enemies have to be beaten before a deposit is back: 4, or 2 with a perk of a half.</summary>
    public static int RegrowsAfter(float perkRate) => (int)((1 - (decimal)perkRate) * SCAN_MINERAL_RESPAWN_RATE);

    /// <summary>Minerals can be found once the party has learnt how; before that only for Oran, on his planet.</summary>
    public static bool IsMiningOpen(bool hasLearnt, bool oranAsked, string gate) => hasLearnt || (oranAsked && gate.Contains("NEO_TOKEEO"));

    /// <summary>The spots of a mission on this planet, and the names of its other places.</summary>
    public static string[] Targets(MissionInfo? mission, string planet) =>
    [
        .. (mission?.TargetLocations ?? []).SelectMany(target =>
            target.LocationName == planet && target.SubLocationNames.Count > 0 ? target.SubLocationNames : [target.LocationName]),
    ];

    static IEnumerable<int> NodesWith(SystemModuleData planet, params string[] kinds) =>
        planet.NodeDecorators.Where(entry => kinds.Contains(entry.GenericData)).Select(entry => entry.ID);
}
