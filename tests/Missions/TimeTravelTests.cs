/*
 * Plays the third episode with an automatic adventurer, from the crash to the return, and checks
 * at several chapters what is closed and what is open. Crash turns a save from after the first
 * episode into one that stands at the start of the third. Reach then plays on until the main
 * mission waits for a given chapter and the party is at a hub. On the way the test damages the
 * saved game twice, and the story has to repair it.
 */
namespace Tests;

/// <summary>What the third episode takes away for its journey into the past, and that it gives all of it back.</summary>
[Trait("Speed", "slow")]
public sealed class TimeTravelTests
{
    static MissionManager Missions => MissionManager.Instance;
    static bool OffersHunts => Journey.Campaign.MissionCreate!.MissionTypes
        .Exists(type => type.TypeInfo is { NameInfo.Id: "MC_HUNT", Visible: true });

    [Fact]
    public void The_past_is_closed_off_and_the_present_opens_again()
    {
        using var game = HeadlessGame.Start(disk: FirstEpisode.Save());
        var adventurer = Crash(game);
        Reach("EP3_B_TIMETRAVEL_1");
        // Shows that the gate was open before the journey, without which finding it closed later
        // would prove nothing.
        Assert.True(IsOpen("GATE_ALPHA_T"));
        // Put in by hand, so that the next chapter has a class mission to take away.
        Missions.ClassMission = new("QUEST_HEAVY_TITLE", "QUEST_HEAVY_DESCRIPTION") { Group = MissionGroup.ClassQuest };

        Reach("EP3_B_TIMETRAVEL_2");
        Assert.Null(Missions.ClassMission);
        Assert.False(OffersHunts);
        Assert.False(IsOpen("GATE_ALPHA_T"));

        // A saved game that has lost its objective is told the chapter again, wherever it is.
        (Missions.MainMission!.CurrentObjective, Missions.MainMission.TargetLocations) = ("", []);
        // The damage is only in memory so far. The checkpoint writes it down, so that quitting and
        // continuing loads the damaged game.
        SaveManager.Instance.Checkpoint();
        adventurer.QuitAndContinue();
        Reach("EP3_C_EOT_001_B");
        Assert.True(StoryPrefs.GetBool(StoryFlags.Ecco));

        // One that has lost the Cocoon gets it back.
        StoryPrefs.SetBool("MILLENNIUM_COCOON", false);
        SaveManager.Instance.Checkpoint();
        adventurer.QuitAndContinue();
        Reach("EP4_A_WHEREABOUTS_001");
        Assert.Contains(adventurer.Chronicle.Fights, fight => fight is { IsDuel: true, IsStory: true, Won: true });

        // Gates are asked of the star map, so it must be the active manager and no story may be
        // running.
        adventurer.PlayUntil(() => GameManager.Instance.ActiveManager is SpaceTravelManager && !StoryManager.Instance.HasStoryPlaying);
        Assert.Equal((true, true, false), (IsOpen("GATE_ALPHA_T"), IsOpen("SWARMWORLD"), IsOpen("MILLENNIUM_COCOON")));
        Assert.True(OffersHunts);

        // The main mission can be missing between two chapters, which counts as not there yet.
        void Reach(string chapter) => adventurer.PlayUntil(() => Missions.MainMission?.NextMission == chapter && Adventurer.IsAtHub);
    }

    static bool IsOpen(string gate) => SpaceTravelManager.Instance.GetGate(gate)!.IsActive;

    /// <summary>Skips the second episode: the ship has just come down.</summary>
    static Adventurer Crash(HeadlessGame game)
    {
        var adventurer = new Adventurer(game, new(Seed: 1));
        adventurer.Begin();
        adventurer.PlayUntil(() => Adventurer.IsAtHub);
        // Makes up for the experience the skipped episode would have given, in steps of 100 until
        // the average level is 16.
        while (CharacterManager.Instance.GetAverageCharactersLevel() < 16)
            CharacterManager.Instance.GiveXP(100, distribute: false, quest: false);
        Missions.NextMission = null;
        Missions.MainMission = new("QUEST_DEFAULT", "QUEST_DEFAULT");
        // The target is the same gate and spot the location is set to below, so the party already
        // stands where the first chapter begins.
        Missions.MainMission.UpdateQuestObjective(MissionType.Reach, MissionGroup.MainQuest,
            [new("CORALIFREY", "NODE_SPACEPORT_CORALIFREY")], "OBJECTIVE_DEFAULT", isBoss: false, "EP3_A_FALLEN_001");
        CousinController.Instance.EnableCousin(true);
        foreach (var flag in new[] { TravelFlags.FallenShip, "GATE_TELLMARK", "GATE_ALPHA_T" }) StoryPrefs.SetBool(flag, true);
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, 3);
        StoryPrefs.SetInt("envelopes", 2);
        var (campaign, location) = (GameManager.Instance.SlotData.CampaignData, GameManager.Instance.SlotData.LocationData);
        campaign.SpaceshipDice = SpaceshipDice.D8;
        (location.CurrentSpaceModuleD, location.CurrentGateId) = ("TELLMARK_SYSTEM", "CORALIFREY");
        location.CurrentCityId = "NODE_SPACEPORT_CORALIFREY";
        SaveManager.Instance.Checkpoint();
        // Loading the checkpoint again lets the game build itself up at the new place from the
        // changed data.
        adventurer.QuitAndContinue();
        return adventurer;
    }
}
