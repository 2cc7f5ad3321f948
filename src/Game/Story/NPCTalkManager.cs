using Engine.Drawing;
using Engine.Flow;
using Engine.Scene;

namespace Orvane.NPCTalk;

/// <summary>Some people on planets have time for a word. One short talk, and the party is back where it landed.</summary>
public sealed class NPCTalkManager : Singleton<NPCTalkManager>, IManager
{
    public const string MISSON_PATH = "NPCTALK/", NPC_PATH = "Front/";

    const string Talkative = "talkative", TalksGiven = "talksGiven-", TalksTaken = "talksTaken-";

    /// <summary>Variables of a talk file: it takes the place of the files in one of them, from the story flag in the other on.</summary>
    const string Since = "since", Replaces = "replaces";

    /// <summary>Every block of these files is a talk of its own.</summary>
    public static IEnumerable<Flowchart> GetAllTalkFlowcharts() =>
        World.Current.Get<Flowcharts>().ReadAll(StoryManager.StoryPath + MISSON_PATH);

    public static string[] ReplacedBy(Flowchart talks) =>
        talks.Variables.Has<string>(Replaces) ? talks.Variables.Get<string>(Replaces)!.Split(' ') : [];

    /// <summary>
    /// Hands the campaign the talks that were written after it was begun. Its records only hold what is still to be had, so a
    /// flag remembers how many blocks of each file it has been given; new ones stand at the end of their file.
    /// </summary>
    public static void AddNewTalks(CampaignData campaign)
    {
        foreach (var file in GetAllTalkFlowcharts())
        {
            var id = file.Owner.Name;
            var given = TalksGiven + file.Owner.Name;
            var record = campaign.GetNPCTalk(id);
            if (record == null)
            {
                record = new(id, []);
                campaign.NPCTalkData ??= [];
                campaign.NPCTalkData.Add(record);
            }
            var blocks = file.Blocks.Select(block => block.Name).ToList();
            record.BlockID = [.. record.BlockID.Union(blocks.Skip(StoryPrefs.GetInt(given)))];
            StoryPrefs.SetInt(given, blocks.Count);
        }
    }

    /// <summary>The people who may stand on any planet, by the names of their pictures.</summary>
    public static List<string> GetAllNPCAnimations() =>
        [.. PictureLibrary.Shipped.Paths(StoryNPC.NPCPath + NPC_PATH).Select(path => Path.GetFileName(path))];

    static PlanetaryTravelManager Travel => PlanetaryTravelManager.Instance;

    /// <summary>Talks to whoever stands where the ship is.</summary>
    public void OnStartManager(object[] list)
    {
        if (Travel.CurrentModule is not { } planet || planet.GetNodeTalkData(Travel.CurrentNodeID) is not { } talk)
        {
            Log.Error($"Oops, this shouldn't happen, node without NPCTalk: {Travel.CurrentNodeID}!");
            GoBack();
            return;
        }
        if (!talk.Specific && GameManager.Instance.SlotData?.CampaignData is { FirstNPCTalk: true } campaign)
        {
            campaign.FirstNPCTalk = false;
            MeetVargo(talk, planet);
        }
        if (!talk.Specific && SuccessorOf(talk.MissionID) is { } successor) TakeNext(talk, successor);
        if (talk is { Specific: true, DoesNotRemove: false }) planet.RemoveNodeTalkData(talk.NodeID);
        Count(talk, planet);

        // The figure first: the story speaks its first line at once, and needs a name and a face for it.
        StoryManager.Instance.NPCCenter.ShowNPC(talk.NPCAnimatorID ?? "", "", 0, 0, isHologram: false, instant: false);
        StoryManager.Instance.StartScriptSkein(talk.MissionID ?? "", talk.BlockID ?? "", OnFinishStory, keepNPC: true);
    }

    public void OnEndManager() { }

    public void OnFinishStory()
    {
        StoryManager.Instance.NPCCenter.Disable(instant: false);
        StoryManager.Instance.Clean();
        if (Travel.CurrentModule is { } planet && planet.GetNodeTalkData(Travel.CurrentNodeID) is { Specific: false } heard)
            MakeRoom(heard, planet);
        GoBack();
    }

    /// <summary>The first passer-by of every campaign is replaced by Vargo and Rufus, wherever the party lands.</summary>
    static void MeetVargo(NodeTalkData talk, PlanetaryModuleData planet)
    {
        (talk.MissionID, talk.BlockID, talk.NPCAnimatorID) = ("NPCTALK_SPECIFIC", "VargoRufus", "NPC_Vargo");
        planet.RemoveNodeTalkData(talk.NodeID);
        AchievementsManager.Instance.UpdateAchievementValue(Talkative, 1);
    }

    /// <summary>Talks that have taken the place of others can be out of date themselves.</summary>
    static Flowchart? SuccessorOf(string? file)
    {
        var next = GetAllTalkFlowcharts().FirstOrDefault(talks =>
            ReplacedBy(talks).Contains(file) && StoryPrefs.GetBool(talks.Variables.Get<string>(Since) ?? ""));
        return next == null ? null : SuccessorOf(next.Owner.Name) ?? next;
    }

    /// <summary>Whoever comes back to the place meets somebody else there, with the next of the general talks.</summary>
    static void MakeRoom(NodeTalkData talk, PlanetaryModuleData planet)
    {
        const string General = PlanetaryModuleData.GenericTalks;
        var heard = talk.BlockID;
        var talks = SuccessorOf(General) ?? GetAllTalkFlowcharts().First(file => file.Owner.Name == General);
        TakeNext(talk, talks);
        if (talk.BlockID == heard) TakeNext(talk, talks);       // a file with a single talk repeats it

        var figures = GetAllNPCAnimations().ConvertAll(figure => NPC_PATH + figure);
        var after = figures.IndexOf(talk.NPCAnimatorID ?? "") + 1;
        var seen = planet.NodeTalkData.ConvertAll(other => other.NPCAnimatorID);
        talk.NPCAnimatorID = figures.Skip(after).Concat(figures).First(figure => !seen.Contains(figure));
    }

    /// <summary>The passers-by take turns with the talks of a file.</summary>
    static void TakeNext(NodeTalkData talk, Flowchart talks)
    {
        var id = talks.Owner.Name;
        var taken = TalksTaken + talks.Owner.Name;
        var count = Math.Max(0, StoryPrefs.GetInt(taken));
        StoryPrefs.SetInt(taken, count + 1);
        talk.MissionID = id;
        talk.BlockID = talks.Blocks[count % talks.Blocks.Count].Name;
    }

    static void Count(NodeTalkData talk, PlanetaryModuleData planet)
    {
        if (AchievementsManager.Instance.ProgressPrefs.TryAdd("npctalk-" + talk.BlockID, 1))
            AchievementsManager.Instance.UpdateAchievementValue(Talkative, 1);
        AnalyticsManager.SendAnalytics("npcTalk", new()
        {
            ["flowchartId"] = talk.MissionID ?? "",
            ["blockId"] = talk.BlockID ?? "",
            ["planet"] = planet.ModuleID,
        }, sendPlaytime: true);
    }

    static void GoBack() => HUBManager.Open(HUB.Land);
}
