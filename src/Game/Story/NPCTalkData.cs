/// <summary>People met on planets have one talk each; here are those of one story that are still to be had.</summary>
public sealed class NPCTalkData
{
    public NPCTalkData() { }

    public NPCTalkData(string missionID, List<string> blockID)
    {
        MissionID = missionID;
        BlockID = blockID;
    }

    public string MissionID { get; set; } = "";
    public List<string> BlockID { get; set; } = [];
}
