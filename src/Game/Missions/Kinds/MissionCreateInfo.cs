using System.Xml.Serialization;

namespace Orvane.Mission;

/// <summary>What a mission does while it runs. These kinds are all that a save can hold.</summary>
[XmlInclude(typeof(CollectMissionInfo))]
[XmlInclude(typeof(HuntMissionInfo))]
[XmlInclude(typeof(EscortMissionInfo))]
[XmlInclude(typeof(InterceptMissionInfo))]
[XmlInclude(typeof(MidSpaceStoryMissionInfo))]
[XmlInclude(typeof(MidPlanetaryStoryMissionInfo))]
public class MissionCreateInfo
{
    /// <summary>How the names of the mission's stories begin.</summary>
    public string MissionPrefix { get; set; } = "";

    /// <summary>Who comes along, if anybody.</summary>
    public string PartyNPC { get; set; } = "";
    public int RemainingDays { get; set; } = -1;
    public MissionGroup MissionGroup { get; set; } = MissionGroup.SideQuest;

    /// <summary>The work is done, and only this story is left to be told; none before that. A continued game tells it.</summary>
    public virtual string? ClosingStory => null;

    protected MissionInfo? Mission => MissionManager.Instance.GetMissionFromGroup(MissionGroup);

    /// <summary>When the mission begins, and again when a saved game is continued.</summary>
    public void OnStart()
    {
        var isAlong = GameManager.Instance.SlotData.PlayerData.PartyMember?.Exists(member => member.PartyID == PartyNPC) == true;
        if (PartyNPC != "" && !isAlong) CharacterManager.Instance.AddNPCToParty(PartyNPC, MissionGroup);
        Disconnect();
        Connect();
    }

    /// <summary>May be called more than once.</summary>
    public virtual void OnEnd()
    {
        if (PartyNPC != "") CharacterManager.Instance.RemoveNPCFromParty(PartyNPC, MissionGroup);
        Disconnect();
    }

    /// <summary>Takes back all that <see cref="Connect"/> did. The companion stays.</summary>
    public virtual void Disconnect() { }

    /// <summary>Starts to listen to whatever this kind waits for.</summary>
    protected virtual void Connect() { }

    /// <summary>Nobody has to do the work again who leaves while the client speaks.</summary>
    protected void TellClosingStory()
    {
        SaveManager.Instance.Checkpoint();
        StoryManager.Instance.StartScriptSkein(ClosingStory!, keepNPC: true);
    }

    /// <summary>Plays the client's story with this ending to its name.</summary>
    protected void Tell(string ending, Action? onFinish = null) =>
        StoryManager.Instance.StartScriptSkein(MissionPrefix + ending, onFinish: onFinish, keepNPC: true);
}

/// <summary>Bring somebody somewhere. The stories and the companion do all of it.</summary>
public sealed class EscortMissionInfo : MissionCreateInfo;
