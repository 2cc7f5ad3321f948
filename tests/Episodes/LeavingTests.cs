/*
 * Checks that a campaign survives being left at awkward moments. Compare lets the Adventurer of a
 * LeavingCheck play on and has the check look at each poll, gathering its findings until the end.
 * One run starts with an empty slot, one just before the last scene, on a disk that
 * JustBeforeMidnight prepares; a third test only loads an old save and plays it to the end of the
 * episode.
 */
using Engine.Storage;

namespace Tests;

/// <summary>The first episode and the last scene, left at every checkpoint, before each story and fight, and in the middle of it.</summary>
[Trait("Speed", "slow")]
public sealed class LeavingTests
{
    [Fact]
    public void Leaving_the_game_costs_nothing_and_pays_nothing() =>
        Compare(new(new(Seed: 1) { SideMissions = SideMissions.TwoAnEpisode }), () => FirstEpisode.IsOver);

    [Fact]
    public void Whoever_leaves_in_the_last_scene_comes_to_the_credits_and_to_Wednesday() =>
        Compare(new(new(Seed: 1), JustBeforeMidnight()), () => LeavingCheck.IsOver);

    [Fact]
    public void An_old_game_that_was_left_in_the_middle_of_a_payment_goes_on()
    {
        using var game = HeadlessGame.Start(disk: StoredSaves.Disk(StoredSaves.Paying));
        var adventurer = new Adventurer(game, new(Seed: 1));
        adventurer.Begin();
        // Shows that the payment is still unfinished after loading; without it, a save that was
        // already past the episode would pass.
        Assert.Equal(1, StoryPrefs.GetInt(StoryFlags.CurrentEpisode));
        adventurer.PlayUntil(() => FirstEpisode.IsOver);
        // No fight may lie between the payment and the end of the episode, so nothing that was won
        // before is asked for again.
        Assert.Empty(adventurer.Chronicle.Fights);
        Assert.NotNull(MissionManager.Instance.NextMission ?? MissionManager.Instance.MainMission);
    }

    static void Compare(LeavingCheck check, Func<bool> isOver)
    {
        check.Adventurer.Begin();
        check.Adventurer.PlayUntil(() =>
        {
            // Comes before the question whether it is over, so that the last state is compared as
            // well.
            check.Compare();
            return isOver();
        });
        // Findings are gathered and reported together, instead of stopping the run at the first.
        Assert.True(check.Findings.Count == 0, string.Join("\n", check.Findings));
    }

    /// <summary>The late save with its clock put back by a minute: the bill is paid, and nobody has heard of Wednesday.</summary>
    static MemoryDisk JustBeforeMidnight()
    {
        var disk = StoredSaves.Disk(StoredSaves.Late);
        using var game = HeadlessGame.Start(disk: disk);
        var adventurer = new Adventurer(game, new(Seed: 1));
        adventurer.Begin();
        // The state is changed only once the party is at the hub, when loading and any story on
        // the way are done.
        adventurer.PlayUntil(() => Adventurer.IsAtHub);

        StoryPrefs.SetBool(StoryFlags.Wednesday, false);
        StoryPrefs.SetBool(StoryFlags.FinalQuest, true);
        StoryPrefs.SetBool("toldOfWednesday", false);
        StoryPrefs.SetInt("banterEpisode", 6);
        MissionManager.Instance.SetMissionByGroup(MissionGroup.SideQuest, null);
        // Sends the main mission back to the step of reaching the city on SOL_EARTH, with the
        // midnight story attached. The late save must have a main mission, or this throws.
        MissionManager.Instance.MainMission!.UpdateQuestObjective(
            MissionType.Reach, MissionGroup.MainQuest, [new("SOL_EARTH", "SOL_EARTH_CITY")], "QUEST_EP6_FINALQUEST_OBJ4", isBoss: false,
            "EP6_E_MIDNIGHT_001");
        // Brings the changes to the disk that is returned; the game itself ends with this method.
        SaveManager.Instance.Checkpoint();
        return disk;
    }
}
