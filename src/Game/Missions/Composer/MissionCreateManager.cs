using Engine.Scene;
using Orvane.Core;

namespace Orvane.MissionCreate;

/// <summary>Lets the player put a mission together.</summary>
public sealed partial class MissionCreateManager : UnbuiltScreen<MissionCreateManager>
{
    /// <summary>The hub from which it was opened, until that has been returned to.</summary>
    public HUB OriginHUB { get; set; }

    /// <summary>In the order of the steps. They stay until the next opening: the client's introduction reads them.</summary>
    public List<ChosenMissionNode> ChosenMissionNode { get; } = [];
    public string ChosenType => ChosenMissionNode.FirstOrDefault()?.ID ?? "";
    public string CreateMissionPrefix { get; private set; } = "";

    public Signal OnMissionStarted { get; } = new();
    public Signal OnMissionEnded { get; } = new();

    static CampaignData Campaign => GameManager.Instance.SlotData.CampaignData;
}

/// <summary>One choice, with the reputation that it showed.</summary>
public sealed record ChosenMissionNode(string ID, int Reputation);
