using System.Globalization;
using Engine.Scene;
using Node = Orvane.TravelSystem.Graph.Node;

namespace Orvane.TravelSystem;

/// <summary>Where on the map the missions lead.</summary>
public abstract partial class TravelManager<T>
{
    const float TourSeconds = 4;

    readonly List<QuestIcon> questIcons = [];

    /// <summary>Raised before the markers are placed, so that a mission can still change where it leads.</summary>
    public Signal OnUpdateMission { get; } = new();

    /// <summary>The markers that are on the map now.</summary>
    public IReadOnlyList<QuestIcon> QuestIcons => questIcons;

    /// <summary>
    /// Places the markers anew. A place gets one only:
    /// that of the main mission, else of a class, else of a side mission.
    /// </summary>
    public void UpdateMission()
    {
        OnUpdateMission.Raise();
        foreach (var icon in questIcons) icon.Owner.Destroy();
        questIcons.Clear();

        var anchors = new HashSet<SceneObject>();
        foreach (var group in (MissionGroup[])[MissionGroup.MainQuest, MissionGroup.ClassQuest, MissionGroup.SideQuest])
        {
            foreach (var place in GetTargetLocations(GetLocationName(group)))
            {
                if (anchors.Add(place.GetAbove<Node>()?.Owner ?? place))
                    questIcons.Add(Scene.AddChild(new SceneObject("Quest icon")).Add(new QuestIcon(group, place, setup.MarkerOffset)));
            }
        }
    }

    /// <summary>Finds for each name a gate, a ship, the gate through which the way there leads, or a plain node.</summary>
    public SceneObject[] GetTargetLocations(IEnumerable<string> locationsName) =>
    [
        .. locationsName.Where(name => !string.IsNullOrEmpty(name)).Select(FindTarget).OfType<SceneObject>(),
    ];

    /// <summary>The names of some places, at most that many, none of which is closed or leads to another map.</summary>
    public string[] GetRandomLocationNames(int locations, IReadOnlyCollection<int>? ignoreNodIDs = null)
    {
        var candidates = HexGenerator.ActiveNodes.Except(ignoreNodIDs ?? []).Select(id => HexGenerator.Nodes[id])
            .Where(node => node.ModuleGate is null or { IsActive: true, NextModule: null }).ToList();
        World.Dice.Shuffle(candidates);
        return [.. candidates.Take(locations).Select(node => node.NodeName)];
    }

    /// <summary>The camera visits the marked places one after the other.</summary>
    public void OnTooltipExpanded() => Follower.FollowTargets([.. questIcons.Select(icon => icon.Owner)], TourSeconds);

    public void OnTooltipContracted() => Follower.StopFollowTargets();

    /// <summary>The names of the places on this kind of map to which the mission of a group leads.</summary>
    protected virtual string[] GetLocationName(MissionGroup missionGroup) => [];

    SceneObject? FindTarget(string name) =>
        GetGate(name)?.Owner
        ?? Array.Find(TravelEnemy.EnabledEnemies, enemy => enemy.DestinationID == name)?.Model
        ?? GateTowards(name)?.Owner
        ?? PlainNode(name)?.Owner;

    ModuleGate? GateTowards(string name) =>
        StarRoutes.Towards(HexGenerator.CurrentModuleID, name) is [var first, ..] ? GetGate(first) : null;

    Node? PlainNode(string name) => HexGenerator.ActiveNodes.Select(id => HexGenerator.Nodes[id])
        .FirstOrDefault(node => name == Node.NamePrefix + node.ID.ToString(CultureInfo.InvariantCulture));
}
