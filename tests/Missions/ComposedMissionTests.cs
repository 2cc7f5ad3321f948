/*
 * Plays missions from the composer to the reward with an automatic player, the Adventurer, and
 * checks the state after quits, defeats and changes of mission. The constructor loads a saved
 * game, plays on to the hub and only then unlocks the composer. Take asks for cards and waits
 * until they are used, BreakWhen quits and continues at a chosen moment, and FinishSideMission
 * plays to the end and compares the reward. Conditions are checked while the game runs, so each
 * must still hold when the hub is open.
 */
namespace Tests;

/// <summary>
/// Every kind of mission, played by clicks from the composer to its reward, from the game that was saved after the first episode.
/// Each fight is lost at the first try, and there is a break in the middle.
/// </summary>
[Trait("Speed", "slow")]
public sealed class ComposedMissionTests : IDisposable
{
    readonly HeadlessGame game;
    readonly Adventurer adventurer;

    public ComposedMissionTests()
    {
        game = HeadlessGame.Start(disk: FirstEpisode.Save());
        adventurer = new(game, new(Seed: 1) { LosesOnce = true });
        adventurer.Begin();
        adventurer.PlayUntil(() => Adventurer.IsAtHub);
        SampleMissions.UnlockComposer();
    }

    static MissionManager Missions => MissionManager.Instance;
    /// <summary>
    /// A campaign without companions may hold null here, which counts as an empty list.
    /// </summary>
    static List<PartyMember> Companions => GameManager.Instance.SlotData.PlayerData.PartyMember ?? [];
    /// <summary>
    /// Fails outright if no intercept mission is under way, so it is only for use between taking
    /// such a mission and finishing it.
    /// </summary>
    static int ShipsLeft => (Missions.SideMission!.CurrentCreateMission as InterceptMissionInfo)!.Enemies.Count;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_hunt_remembers_its_beaten_leader_and_makes_its_choices_old_news()
    {
        Take("MC_HUNT", "NPC_VAL", "TANTON");
        BreakWhen(() => Missions.SideMission!.CurrentObjective == "HUNT_VAL_OBJECTIVE2");
        // Read after the game was loaded again: the beaten leader must have been saved, while
        // others are still left to hunt.
        Assert.True(Missions.SideMission!.CurrentCreateMission is HuntMissionInfo { EliteDefeated: true, EliteCount: > 0 });
        Assert.DoesNotContain("(", MissionTexts.Done("HUNT_VAL_OBJECTIVE1").ToString());       // how many are left is not what was done

        adventurer.PlayUntil(() => adventurer.Chronicle.Stories[^1] == "HUNT_VAL_VICTORY");
        adventurer.QuitAndContinue();       // with nobody left to hunt, Val has to come back by herself
        FinishSideMission(credits: 15, reputation: 40);
        // This story is told only because the first fight is lost, so it proves that the defeat
        // happened and the hunt went on.
        Assert.Contains("HUNT_VAL_PLAYERSDEFEATED", adventurer.Chronicle.Stories);
        Assert.Equal((1, 15), (StoryPrefs.GetInt("mc-NPC_VAL"), StoryPrefs.GetInt("mc-NPC_ORAN")));
    }

    [Fact]
    public void Things_are_collected_and_handed_in()
    {
        Take("MC_COLLECT", "NPC_ORAN", "TANTON");
        ((CollectMissionInfo)Missions.SideMission!.CurrentCreateMission!).CollectCount = 5;     // four heroes can't find them in one scan
        // Either outcome of the scan will do, as the break only has to fall after a search and
        // before the handing in.
        BreakWhen(() => adventurer.Chronicle.Stories.Exists(story => story is "COLLECT_ORAN_ITEMSFOUND" or "COLLECT_ORAN_ITEMSFAIL"));

        FinishSideMission(credits: 15, reputation: 30);
        Assert.False(InventoryManager.Instance.HasItem(StoryPrefs.GetString(MissionFlags.CollectItem)!));
    }

    [Fact]
    public void The_barrel_comes_along_from_one_planet_to_another()
    {
        Take("MC_ESCORT", "NPC_BREADBOX", "TANTON", "NEO_TOKEEO");
        BreakWhen(() => Companions.Count > 0);
        Assert.Equal("PARTY-BARREL", Assert.Single(Companions).PartyID);

        FinishSideMission(credits: 25, reputation: 40);
        Assert.Empty(Companions);
    }

    [Fact]
    public void Ships_are_intercepted_and_are_all_back_after_a_break()
    {
        Take("MC_INTERCEPT", "NPC_KENT", "NEO_TOKEEO");
        BreakWhen(() => ShipsLeft == 2);
        // The break came with two ships left, but the count starts from three again, so a half-won
        // interception isn't kept.
        Assert.Equal(3, ShipsLeft);

        FinishSideMission(credits: 25, reputation: 30);
        Assert.Contains(adventurer.Chronicle.Fights, fight => fight is { IsDuel: true, Won: false });
    }

    [Fact]
    public void A_side_mission_that_is_given_up_half_way_makes_room_for_another()
    {
        Take("MC_ESCORT", "NPC_BREADBOX", "TANTON", "NEO_TOKEEO");
        // The barrel has to be aboard first, otherwise its absence after the change of mission
        // would prove nothing.
        adventurer.PlayUntil(() => Companions.Count > 0 && Adventurer.IsAtHub);
        Take("MC_COLLECT", "NPC_ORAN", "TANTON");
        Assert.Empty(Companions);

        FinishSideMission(credits: 15, reputation: 30);
    }

    [Theory]
    [InlineData(Classes.Heavy, "medic", "CHICKENWINGS", "roofLetGo", false)]
    [InlineData(Classes.Medtech, "battlemedic", "JUICEJAR", "doctorCalled", true)]
    [InlineData(Classes.Negotiator, "spacepope", "CUPBOTTLE", "meetingClosed", false)]
    [InlineData(Classes.Savage, "thatsbrutal", "CHOCOLATE", "festivalBegun", true)]
    public void A_class_mission_is_given_up_taken_again_and_frees_its_class(
        Classes freed, string achievement, string decoration, string turn, bool withMila)
    {
        // The cards and stories spell the class in capitals, so Heavy gives CLASS-HEAVY and
        // CLASS_HEAVY_3.
        var id = freed.ToString().ToUpperInvariant();
        CousinController.Instance.EnableCousin(withMila);
        ModuleChoiceManager.Open([CustomModuleData.Load(id)!]);
        // Sends the choice of module on to the hub, where the adventurer can reach the composer.
        ModuleChoiceManager.Instance.OnChoiceEnterAction.Add(_ => HUBManager.Open(HUB.None));
        Take("MC_CLASS", "CLASS-" + id);
        Assert.Equal($"QUEST_{id}_TITLE", Missions.ClassMission!.QuestNameId);      // also before the envelope has been opened
        BreakWhen(() => Missions.ClassMission!.NextMission == $"CLASS_{id}_3");
        // Taking the same card again has to start the mission over, so the third step reached
        // before the break is no longer next.
        Take("MC_CLASS", "CLASS-" + id);
        Assert.NotEqual($"CLASS_{id}_3", Missions.ClassMission!.NextMission);
        // Giving up must neither free the class nor set the flag that belongs to the ending.
        Assert.True(GameManager.Instance.GameData.BlockedClasses.HasFlag(freed));
        Assert.False(StoryPrefs.GetBool(turn));
        // Stops at the hub once the second run has named something to collect, before any of it
        // can be found. A mission that is already over ends the wait as well.
        adventurer.PlayUntil(() => Missions.ClassMission is null or { ItemToCollect: not null and not "" } && Adventurer.IsAtHub);
        Assert.False(InventoryManager.Instance.HasItem("ITM-Nail"));        // those of the first time are gone

        adventurer.PlayUntil(() => Missions.ClassMission == null && Adventurer.IsAtHub);
        Assert.False(GameManager.Instance.GameData.BlockedClasses.HasFlag(freed));
        Assert.True(StoryPrefs.GetBool(turn));
        Assert.True(Journey.Achievement(achievement).Unlocked);
        Assert.All([$"ITM-Orb{freed}1", "ITM-METASHOP_" + decoration], gift => Assert.True(InventoryManager.Instance.HasItem(gift), gift));
        // A fight can be lost in both runs, so defeats are counted by name.
        Assert.Equal(2, adventurer.Chronicle.Fights.Where(fight => fight is { IsStory: true, Won: false })
            .DistinctBy(fight => fight.Name).Count());
        // Two victories match the two runs, as the second part was won before the break and again
        // after the restart.
        Assert.Equal(2, adventurer.Chronicle.Fights.Count(fight => fight.Won && fight.Name.StartsWith($"CLASS_{id}_2")));
        Assert.DoesNotContain(MissionCreateManager.Instance.GetDefaultParms("MC_CLASS"), card => card.NameInfo.Id == "CLASS-" + id);

        // The reset blocks the class again although the campaign has finished its mission.
        // Continuing that campaign must free it once more.
        SaveManager.Instance.ResetGameData();       // as after a damaged file
        Assert.True(GameManager.Instance.GameData.BlockedClasses.HasFlag(freed));
        adventurer.QuitAndContinue();
        Assert.False(GameManager.Instance.GameData.BlockedClasses.HasFlag(freed));
    }

    /// <summary>
    /// The adventurer sets Wanted back to null when the cards have been used, and the hub must be
    /// reached again before the test goes on.
    /// </summary>
    void Take(params string[] cards)
    {
        adventurer.Agenda.Wanted = cards;
        adventurer.PlayUntil(() => adventurer.Agenda.Wanted == null && Adventurer.IsAtHub);
    }

    /// <summary>
    /// Waits for a pending save as well, because quitting earlier could bring back a state from
    /// before the moment under test.
    /// </summary>
    void BreakWhen(Func<bool> reached)
    {
        adventurer.PlayUntil(() => reached() && HUBManager.Instance.UI.IsOpen && !SaveManager.Instance.IsWaiting);
        adventurer.QuitAndContinue();
    }

    /// <summary>
    /// Gold and reputation are compared after the mission has gone, and no event group of it may
    /// stay loaded in the campaign.
    /// </summary>
    void FinishSideMission(int credits, int reputation)
    {
        adventurer.PlayUntil(() => Missions.SideMission == null && Adventurer.IsAtHub);
        Assert.Equal((credits, reputation), (MissionStartManager.Instance.Gold, MissionStartManager.Instance.Reputation));
        Assert.Equal("", Journey.Campaign.LoadedMissionEventGroups);
    }
}
