namespace Tests;

/// <summary>One mission of every client, played by clicks from the game that was saved after the first episode.</summary>
[Trait("Speed", "slow")]
public sealed class EveryClientTests
{
    [Theory]
    [MemberData(nameof(ClientStoryTests.Clients), MemberType = typeof(ClientStoryTests))]
    public void A_mission_is_played_from_the_composer_to_its_reward(string type, string giver)
    {
        using var game = HeadlessGame.Start(disk: FirstEpisode.Save());
        var adventurer = new Adventurer(game, new(Seed: 1));
        adventurer.Begin();
        adventurer.PlayUntil(() => Adventurer.IsAtHub);
        SampleMissions.UnlockComposer();
        if (!MissionCreateManager.Instance.GetDefaultParms(type).Any(client => client.NameInfo.Id == giver))
            MissionCreateManager.Instance.AddMissionCreateData(type, 0, giver, null, true, ComposerRules.StartingReputation);
        StoryPrefs.SetInt("quarryLook", 1);     // as the moths of the second episode leave it

        adventurer.Agenda.Wanted = [type, giver, "TANTON"];
        adventurer.PlayUntil(() => MissionManager.Instance.SideMission != null);
        Assert.Equal(MissionManager.Instance.SideMission!.QuestNameId, ComposerRules.Title(type, giver));   // called as it was announced
        adventurer.PlayUntil(() => MissionManager.Instance.SideMission == null && Adventurer.IsAtHub);

        Assert.True(StoryPrefs.GetBool(giver + "done"));
        Assert.True(MissionStartManager.Instance.Reputation > 0);
        if (type == ComposerRules.Intercept) Assert.Equal(giver == "NPC_POND" ? 2 : 0, StoryPrefs.GetInt("quarryLook"));
    }
}
