using Engine.Content;

namespace Orvane.Mission;

/// <summary>Where a mission can lead: a map, a gate on one, the bridge, or the giant ship that roams the first system.</summary>
public sealed class MissionPlaceIds : IdKind
{
    public override string Noun => "place";

    public override IEnumerable<string> All(ContentFolder content) =>
        [.. new ModuleIds().All(content), .. new GateIds().All(content), HUBManager.Bridge, "GinormusSpaceship"];
}
