namespace Orvane.DevTools;

/// <summary>What previews, the gallery and tests need of missions, without a campaign that has earned it.</summary>
public static class SampleMissions
{
    static MissionCreateManager Composer => MissionCreateManager.Instance;

    /// <summary>A mission without a story, which leads to one place.</summary>
    public static MissionInfo To(string place, MissionGroup group, string objective = "OBJECTIVE_HERE") =>
        new(MissionInfo.DefaultName, MissionInfo.DefaultDescription)
        {
            Group = group,
            CurrentObjective = objective,
            TargetLocations = [new(place)],
        };

    /// <summary>What the composer knows by the end of the second episode.</summary>
    public static void UnlockComposer()
    {
        foreach (var (type, option) in new[]
        {
            (ComposerRules.Hunt, "NPC_VAL"), (ComposerRules.Collect, "NPC_ORAN"), (ComposerRules.Escort, "NPC_BREADBOX"),
            (ComposerRules.Intercept, "NPC_KENT"), (ComposerRules.Class, "CLASS-HEAVY"),
        })
        {
            Composer.AddMissionCreateType(type, null, dataVisibility: true, ComposerRules.StartingReputation);
            Composer.AddMissionCreateData(type, 0, option, null, dataVisibility: true, ComposerRules.StartingReputation);
        }
        foreach (var flag in (string[])["MOSSBEARD", "INTERMISSION_STATION", "GATE_OUTER_RIM"]) StoryPrefs.SetBool(flag, true);
        foreach (var place in SystemModuleGenerator.Load(SpaceTravelManager.FirstSystem)!.GetTravelSystemDatas())
            GameManager.Instance.SlotData.CampaignData.CosmaraData.UpdateTravelSystem(place);
    }

    /// <summary>A class's story gets a mission to belong to, and a client's story the choices that it quotes.</summary>
    public static void PrepareFor(string story)
    {
        if (story.StartsWith("CLASS_")) MissionManager.Instance.ClassMission = new() { Group = MissionGroup.ClassQuest };
        foreach (var (type, giver) in ClientRules.All.Where(client => story.StartsWith(ComposerRules.Prefix(client.Type, client.Giver))))
        {
            UnlockComposer();
            Composer.ChosenMissionNode.AddRange([new(type, type, ComposerStep.Type, 0), new(giver, giver, ComposerStep.Client, 0)]);
            while (!Composer.LastStep) Composer.ChosenMissionNode.Add(Composer.GetNextParams()[0]);
            Composer.WriteSideMissionFlags();
        }
    }
}
