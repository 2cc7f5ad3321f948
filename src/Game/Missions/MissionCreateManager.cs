using Orvane.Core;
using Orvane.Mission;

namespace Orvane.MissionCreate;

/// <summary>Lets the player put a mission together.</summary>
public sealed class MissionCreateManager : UnbuiltScreen<MissionCreateManager>
{
    /// <summary>The hub from which it was opened, until that has been returned to.</summary>
    public HUB OriginHUB { get; set; }

    /// <summary>What a new campaign knows: main missions alone, and not offered yet.</summary>
    public MissionCreateData InitializeMissionCreateData()
    {
        StoryPrefs.SetInt(MissionFlags.Reputation("MC_MAIN"), 10);
        return new() { MissionTypes = { new(new("MC_MAIN", null, visible: false)) } };
    }
}
