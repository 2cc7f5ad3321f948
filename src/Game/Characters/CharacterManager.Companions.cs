using Engine.Scene;

/// <summary>Up to two companions who come along without a player, and the places where everybody stands.</summary>
public sealed partial class CharacterManager
{
    const int MaxCompanions = 2;

    public void AddNPCToParty(string npcId, MissionGroup missionType)
    {
        if (string.IsNullOrEmpty(npcId))
        {
            Log.Error("NPC ID is empty!");
            return;
        }
        if (PlayerData is not { } player) return;
        var party = player.PartyMember ??= [];
        if (party.Exists(member => member.PartyID == npcId))
        {
            Log.Error("NPC is already in the party!");
            return;
        }
        if (party.Count == MaxCompanions)
        {
            Log.Error("No slot for NPC! Party is full!");
            return;
        }
        party.Add(new() { PartyID = npcId, Formation = FreeTile() });
        CheckMissionInfo(npcId, missionType);
    }

    public void RemoveNPCFromParty(string npcId, MissionGroup missionType)
    {
        if (PlayerData?.PartyMember is { } party && party.Find(member => member.PartyID == npcId) is { } gone) party.Remove(gone);
        CheckMissionInfo("", missionType);
    }

    /// <summary>Notes on the mission who has to leave again when it ends.</summary>
    public void CheckMissionInfo(string npcID, MissionGroup missionType)
    {
        if (MissionManager.Instance.GetMissionFromGroup(missionType)?.CurrentCreateMission is { } mission) mission.PartyNPC = npcID;
    }

    /// <summary>One of the six places where nobody stands yet, players' heroes and companions alike.</summary>
    public FormationTile FreeTile()
    {
        var taken = MainCharacters.Select(character => character.Formation)
            .Concat((PlayerData?.PartyMember ?? []).Where(member => member.PartyID != "").Select(member => member.Formation));
        return World.Dice.Pick(Enum.GetValues<FormationTile>().Except(taken).Where(tile => tile != FormationTile.NONE).ToArray());
    }
}
