/*
 * Narrows a star system to its decorated nodes before the base class builds the module data, then
 * marks those nodes as visited.
 */
namespace Orvane.SpaceTravel;

/// <summary>A star system. Only its places are nodes, and the party knows all of them from the start.</summary>
public sealed class SpaceModuleGenerator : SystemModuleGenerator
{
    public override SystemType Type => SystemType.Space;
    public override Type ModuleType => typeof(SpaceModuleData);

    protected override int GetMinNumberOfNodesPerHexagon() => 3;

    protected override SystemModuleData CreateModuleData(int enterNodeID, List<int> nodesID, List<int> connectionsID, List<int> hexagonsID,
        List<PrefabData> nodeDecorators, List<PrefabData> connectionDecorators, List<PrefabData> hexagonDecorators)
    {
        if (nodeDecorators is [var first, ..]) enterNodeID = first.ID;
        // Edits the passed list in place. With places at 4 and 2 among nodes 1 to 5, the entry
        // becomes 4 and only 2 and 4 stay; without places, only the passed entry does.
        nodesID.RemoveAll(id => id != enterNodeID && !nodeDecorators.Exists(place => place.ID == id));
        var data = base.CreateModuleData(
            enterNodeID, nodesID, connectionsID, hexagonsID, nodeDecorators, connectionDecorators, hexagonDecorators);
        data.VisitedNodes = [.. nodesID];
        return data;
    }
}
