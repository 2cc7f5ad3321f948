using Engine.Scene;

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

    /// <summary>Any of the talks, or none when all have been had. A removed one never comes again.</summary>
    public string? GetRandomBlockID(bool remove)
    {
        if (BlockID.Count == 0) return null;
        var drawn = World.Current.Dice.Int(0, BlockID.Count);
        var talk = BlockID[drawn];
        if (remove) BlockID.RemoveAt(drawn);
        return talk;
    }
}
