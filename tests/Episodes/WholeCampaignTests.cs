/*
 * Plays the campaign through an automated player and checks the record it leaves. Each test starts
 * a headless game, wraps it in an Adventurer with a fixed seed and calls Begin before anything
 * else. After that it alternates PlayUntil, which plays on until a condition holds, with
 * QuitAndContinue, which breaks off and resumes. The chronicle gathers stories, episodes and
 * fights across those breaks, so the assertions at the end can judge the whole run.
 */
using Engine.Content;

namespace Tests;

/// <summary>The game can be finished. Other seeds and other ways to play are tried by "./dev campaign".</summary>
[Trait("Speed", "slow")]
public sealed class WholeCampaignTests
{
    [Fact]
    public void The_main_road_leads_from_New_Game_through_every_chapter_to_the_credits_and_back_to_the_bridge()
    {
        using var game = HeadlessGame.Start();
        // Set up before Begin, so that the watch covers the run from its first step; its clashes
        // are read only at the end.
        var music = new MusicWatch(game.World);
        var adventurer = new Adventurer(game, new(Seed: 1));
        adventurer.Begin();

        var chronicle = adventurer.Chronicle;
        adventurer.PlayUntil(() => chronicle.Stories is [.., "EP3_A_FALLEN_001"]);
        adventurer.QuitAndContinue();       // nobody is offered the ship before the crash has been told
        Assert.Equal("EP3_A_FALLEN_001", StoryManager.IdOf(StoryManager.Instance.CurrentFlowchart!));

        adventurer.PlayUntil(() => chronicle.Stories is [.., "EP6_D_DOORBELL_001"]);
        // Marks the place in the chronicle where the break falls. With 40 stories told, Skip(told)
        // below searches from index 40 on, so an earlier telling of the same story does no harm.
        var told = chronicle.Stories.Count;
        adventurer.QuitAndContinue();       // this story begins by itself, right after another: that one is not told again
        adventurer.PlayUntil(() => Adventurer.SeesCredits);
        Assert.DoesNotContain("EP6_C_FINALQUEST_001", chronicle.Stories.Skip(told));

        Assert.Equal(6, chronicle.Episodes.Count);
        Assert.Empty(chronicle.Unmarked);
        Assert.Empty(chronicle.DoneUnasked);
        Assert.Empty(music.Clashes);
        Assert.Contains(GameManager.Instance.GameData.Achievements!, achievement => achievement is { Id: "anewera", Unlocked: true });
        Assert.Equal("QUEST_EP6_WEDNESDAY_TITLE", MissionManager.Instance.MainMission?.QuestNameId);

        adventurer.QuitAndContinue();
        adventurer.PlayUntil(() => chronicle.Stories[^1] == "EP6_E_MIDNIGHT_002");
        Assert.DoesNotContain("Tuesday", Texts.Get("HUB-MEDBAY-DESCRIPTION"));
    }

    [Fact]
    public void A_waiting_main_mission_is_taken_from_the_composer_and_survives_defeats_and_a_break()
    {
        using var game = HeadlessGame.Start(disk: FirstEpisode.Save());
        var adventurer = new Adventurer(game, new(Seed: 1) { LosesOnce = true });
        adventurer.Begin();
        // The loaded save must hold a mission that waits and is not yet taken; otherwise the steps
        // below would not show that it gets taken.
        Assert.True(MissionManager.Instance is { MainMission: null, NextMission: not null });

        adventurer.PlayUntil(() => Adventurer.IsAtHub && MissionManager.Instance.MainMission?.NextMission == "EP2_C_COUSIN_001");
        adventurer.QuitAndContinue();
        adventurer.PlayUntil(() => MissionStartManager.Instance.CompleteQuestName == "QUEST_EP2_TICKET_TITLE");

        Assert.Equal(40, MissionStartManager.Instance.Gold);
        // Proves that LosesOnce took effect in a story fight, so the mission really was completed
        // in spite of a defeat.
        Assert.Contains(adventurer.Chronicle.Fights, fight => fight is { IsStory: true, Won: false });
    }
}
