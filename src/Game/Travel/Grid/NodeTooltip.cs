/*
 * Builds the title, description and extra lines of a node's tooltip from what stands there and
 * what the party knows. Node.UpdateTooltipInfo calls Fill, which lets Describe choose the texts
 * and then writes them into the node's Tooltip. Describe and its helpers take the first case that
 * fits, so their order decides what is shown. Nothing is cached: a change in missions, flags or
 * gates appears only after the next Fill.
 */
using Engine.Content;
using Engine.Ui;
using Node = Orvane.TravelSystem.Graph.Node;

namespace Orvane.TravelSystem;

/// <summary>What a place on a map tells under the pointer: what it is, which missions lead there, and who waits there.</summary>
static class NodeTooltip
{
    static GameManager Game => GameManager.Instance;

    /// <summary>
    /// Node.UpdateTooltipInfo asks this before Fill and makes such a place a destination, so a
    /// change here also changes where the party can fly.
    /// </summary>
    public static bool IsCocoonInSpace(Node node) => node is SpaceNode { Visited: true, ModuleGate: { IsActive: false } gate }
        && Has(gate.Owner.Name, "COCOON");

    public static void Fill(Node node)
    {
        var (title, description, extra) = Describe(node);
        node.Tooltip.Title = UiText.Plain(title);
        node.Tooltip.Description = UiText.Plain(description);
        // Helpers return "" when they have nothing to tell, and such lines are dropped here to
        // avoid blank rows: "", one quest and "" give just the quest.
        node.Tooltip.AdditionalDescription = UiText.Plain(string.Join('\n', extra.Where(line => line != "")));
    }

    static (string Title, string Description, string[] Extra) Describe(Node node)
    {
        // Rooms are handled before the test of IsKnown, so an unvisited room still shows its own
        // name.
        if (node is DungeonNode room) return DescribeRoom(room);
        // Treasure is announced even at an unknown place; quests and ships are not.
        if (!node.IsKnown) return (L("TRAVEL-NOTVISITED"), "???", [TreasureTooltip(node), L("TRAVEL-NOTVISITED-DESC")]);

        var gate = node.ModuleGate;
        var warning = ShipWarning(node);
        var quests = QuestDescriptionOnTooltip(node);
        var treasure = TreasureTooltip(node);
        // An open gate goes before a deposit, so a node with both is described by its gate.
        if (gate is { IsActive: true })
        {
            var (kind, about) = DescribeGate(gate);
            return (L(gate.LocalizationID), kind, [about, .. quests, treasure, warning]);
        }
        if (node.ShowsDeposit) return (L("PLANETARY_MINERALNODE"), L("PLANETARY_MINERAL"), [warning, .. quests, treasure]);
        if (IsCocoonInSpace(node)) return (L("MILLENNIUM_COCOON"), L("MILLENNIUM_COCOON_DESCRIPTION"), quests);
        // A node without a gate reads as empty, and a destination on the ground with an inactive
        // gate as closed. An inactive gate in space, or one on the ground that is no destination,
        // goes on to the texts below.
        if (gate == null || (node.destinationActive && node is not SpaceNode))
        {
            var look = gate == null ? "PLANETARY_EMPTY" : "PLANETARY_CLOSED";
            return (L(look), L(look + "_DESCRIPTION"), [treasure, .. quests]);
        }
        // A gate may bring its own closed text: one named X is looked up as X_CLOSED, and only if
        // that is not found does the general unknown text follow.
        if (Texts.Find(gate.GateName + "_CLOSED") is { } closed)
            return (closed, L(gate.GateName + "_CLOSED_DESCRIPTION"), [warning, .. quests]);
        return (L("TRAVEL-UNKNOWN"), L("TRAVEL-UNKNOWN-DESC"), [warning, .. quests]);
    }

    static (string Title, string Description, string[] Extra) DescribeRoom(DungeonNode room)
    {
        // Only a boss room asks for a mission, and it gets no extra line when there is none.
        var waiting = room.HasBoss ? MissionManager.Instance.GetMissionByPriority() : null;
        return (L(room.RoomKey), L(room.RoomKey + "_DESCRIPTION"), waiting == null ? [] : [LeadsHere(waiting)]);
    }

    /// <summary>What kind of place lies behind an open gate is told by the name of its look.</summary>
    static (string Kind, string About) DescribeGate(ModuleGate gate)
    {
        var look = gate.GetActivatedPrefab();
        var about = Texts.Find(gate.GateName + "_DESCRIPTION") ?? "";
        // For DungeonTravel the gate's own name is tested before the next gate's, so if both
        // contain SPACEPORT it is told as a spaceport, not as a planet. "City" must match exactly,
        // while Has ignores case. Whatever fits no arm, such as a lair whose look lacks LAIR, gets
        // the general kind.
        return gate.GetDataType() switch
        {
            SystemDataType.Lair when Has(look, "LAIR") => (DescribeLair((Lair)gate), about),
            SystemDataType.Scenary when look == "City" => (DescribeCity(about != "" && gate is ScenaryGate { HasShop: true }), about),
            SystemDataType.Scenary when Has(look, "SPACESHIPBOARD") =>
                ($"{L("DATATYPE_SCENARY_SPACEPORT")} ({Coloured("yellow", L("DATATYPE_SCENARY_CITY-MEDBAY"))})", about),
            SystemDataType.DungeonTravel when Has(gate.GateName, "SPACEPORT") => (DescribeSpaceport(gate.NextModule!), about),
            SystemDataType.DungeonTravel when Has(gate.NextGateName, "SPACEPORT") => (DescribePlanet(gate.NextModule!, look), about),
            _ => (L("DATATYPE_SCENARY_NOTPLANET"), about),
        };
    }

    /// <summary>
    /// The caller passes true only if the gate also has a description, so a shop without one is not
    /// mentioned.
    /// </summary>
    static string DescribeCity(bool hasShop) =>
        L("DATATYPE_SCENARY_CITY") + (hasShop ? $"({Coloured("yellow", L("DATATYPE_SCENARY_CITY-SHOP"))})" : "");

    static string DescribeLair(Lair lair)
    {
        // Both lists need at least one entry, or the kind stays empty. Only the first of each is
        // named, the elite above the ordinary monster.
        if (lair.Monsters is not [var monster, ..] || lair.EliteMonsters is not [var elite, ..]) return "";
        return $"{L("DATATYPE_LAIR")}\n{Line(elite)} ({Coloured("red", L("ATTRIBUTE-ELITE"))})\n{Line(monster)}";

        static string Line(GroundEnemyData enemy) =>
            $"- {Coloured("yellow", L(enemy.ID + "-PL"))}, {L("ATTRIBUTE-LEVEL")}: {Coloured("orange", $"{enemy.Level}")}";
    }

    static string DescribeSpaceport(SystemModuleGenerator system) => StoryPrefs.GetBool(TravelFlags.FallenShip)
        ? L("DATATYPE_SCENARY_SPACEPORT")
        : Filled($"{L("DATATYPE_SCENARY_SPACEPORT-BACK")} @ {Coloured("yellow", L(system.ID))}");

    static string DescribePlanet(SystemModuleGenerator planet, string look)
    {
        var kind = L(look.Contains("Asteroid") ? "DATATYPE_SCENARY_ASTEROID" : "DATATYPE_SCENARY_PLANET");
        return $"{kind} ({L("ATTRIBUTE-LEVEL")}: {Coloured("yellow", $"{planet.SettleLevel()}")})";
    }

    static string TreasureTooltip(Node node) => node.ShowsTreasure ? Coloured("orange", L("TRAVEL-TREASURE")) : "";

    static string ShipWarning(Node node) => node is SpaceNode && TravelEnemy.At(node.ID) is { } ship
        ? Coloured("red", $"{L("SPACE_TRAVEL-SHIP_WARNING")}\n{ship.Threat}")
        : "";

    /// <summary>
    /// Exists yields one line per mission, however many of its targets lie this way. Without a gate
    /// there is nothing to compare, hence no lines.
    /// </summary>
    static string[] QuestDescriptionOnTooltip(Node node) => node.ModuleGate is not { } gate ? [] :
    [
        .. from mission in MissionManager.Instance.GetAllMissions()
           where mission.TargetLocations!.Exists(target => LeadsTo(gate, target, node is SpaceNode))
           select LeadsHere(mission),
    ];

    /// <summary>
    /// The name is put in before the colours are swapped, so yellow parts inside the name also take
    /// the colour of the mission's group.
    /// </summary>
    static string LeadsHere(MissionInfo mission) => L("TOOLTIP-HASQUEST")
        .Replace("{$questName}", Filled(L(mission.QuestNameId)))
        .Replace("<color=yellow>", $"<color={ColourOf(mission.Group)}>");

    /// <summary>
    /// A direct match or a gate on the route settles it first. Otherwise a spaceport counts for any
    /// target outside the current gate, provided there is a last active travel, and it never
    /// reaches the comparison for space below.
    /// </summary>
    static bool LeadsTo(ModuleGate gate, LocationInfo target, bool isInSpace)
    {
        var name = gate.GateName;
        if (target.SubLocationNames.Contains(name) || (name.Contains("GATE_") && IsOnRoute(name, target))) return true;
        if (Has(name, "SPACEPORT")) return Game.LastActiveTravel != null && target.LocationName != Game.CurrentGateId;
        // Every string contains the empty one, so without the test a mission with no location
        // would mark each space node that gets this far.
        return isInSpace && target.LocationName != "" && gate.Owner.Name.Contains(target.LocationName);
    }

    /// <summary>
    /// The target's own location is tried along with its sublocations; one route through this gate
    /// is enough.
    /// </summary>
    static bool IsOnRoute(string gateName, LocationInfo target) => target.SubLocationNames.Append(target.LocationName)
        .Any(place => StarRoutes.Towards(Game.CurrentSpaceModuleD, place).Contains(gateName));

    static string ColourOf(MissionGroup group) => group switch
    {
        MissionGroup.MainQuest => GameFormulas.QUEST_HEXA_MAIN,
        MissionGroup.ClassQuest => GameFormulas.QUEST_HEXA_CLASS,
        MissionGroup.SideQuest => GameFormulas.QUEST_HEXA_SIDE,
        _ => "white",
    };

    static bool Has(string name, string part) => name.Contains(part, StringComparison.OrdinalIgnoreCase);
    static string Coloured(string colour, string text) => $"<color={colour}>{text}</color>";
    static string Filled(string text) => StoryPrefs.SubstituteVariables(text, isSkeinDialog: false);
    static string L(string? key) => Texts.Get(key);
}
