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
}

/// <summary>Find so many of a thing by scanning.</summary>
public sealed class CollectMissionInfo : MissionCreateInfo
{
    public int CollectCount { get; set; }
    public string? ItemToCollect { get; set; }
}

/// <summary>Beat a pack and its leader.</summary>
public sealed class HuntMissionInfo : MissionCreateInfo
{
    public bool EliteDefeated { get; set; }

    /// <summary>How many of the pack are left.</summary>
    public int EliteCount { get; set; }

    public void OnHuntBattleComplete(int minionsDefeated, bool elitePresent) => Core.Unbuilt.Warn("missions", "the hunt does not go on");
}

/// <summary>Bring somebody somewhere.</summary>
public sealed class EscortMissionInfo : MissionCreateInfo;

/// <summary>Shoot down ships that roam a star system. They are placed anew whenever the game is loaded.</summary>
public sealed class InterceptMissionInfo : MissionCreateInfo;

/// <summary>A story that breaks into a journey, once.</summary>
public abstract class MidStoryMissionInfo : MissionCreateInfo
{
    public string? MidStoryMission { get; set; }
    public bool StoryAlreadyPlayed { get; set; }
}

/// <summary>On the way through space.</summary>
public sealed class MidSpaceStoryMissionInfo : MidStoryMissionInfo;

/// <summary>On the way across a planet.</summary>
public sealed class MidPlanetaryStoryMissionInfo : MidStoryMissionInfo;
