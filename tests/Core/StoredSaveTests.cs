/*
 * Opens stored saves of an early and a late version with the game's own managers and plays on from
 * them, so a change that breaks the reading of old data fails here. The first test compares loaded
 * values one by one, the second flies the ship, and the third plays on until a hunt is over and
 * then enters a dungeon. The expected values describe the stored saves, so they have to agree with
 * those and not with the newest rules.
 */
namespace Tests;

/// <summary>Saves of released versions lie in tests/saves, each in a folder named after its version. They open for ever.</summary>
[Trait("Speed", "slow")]
public sealed class StoredSaveTests
{
    [Fact]
    public void An_old_campaign_goes_on()
    {
        var disk = StoredSaves.Disk(StoredSaves.Early);
        using var game = HeadlessGame.Start(disk: disk);

        // The order matters: Play puts the loaded campaign into the slot, and the two calls after
        // it take no save as an argument but work on the current one.
        Assert.True(SaveManager.Instance.Play(SlotGameData.Slot1, SaveManager.Instance.LoadCampaing(SlotGameData.Slot1)));
        CharacterManager.Instance.LoadCharacters();
        GameManager.Instance.CalculateGlobalPlayerStats(newGame: false);

        var slot = GameManager.Instance.SlotData;
        // The names carry non-ASCII letters, XML markup characters and an emoji of two UTF-16
        // units, so a slip in encoding or escaping shows here.
        Assert.Equal(["Ada", "Żółć <&>", "Bo 🚀"], CharacterManager.Instance.Characters.Select(hero => hero.Base.CharacterName));
        Assert.Equal((2, 2),
            (CharacterManager.Instance.MainCharacters.Count, CharacterManager.Instance.MainCharacters[0].Base.Level.CurrentLevel));
        Assert.Equal((1234, 3, "Bridge"),
            (slot.InventoryData.Credits, slot.InventoryData.PlayerInventory![0].Quantity, slot.LocationData.CurrentGateId));
        // IsType accepts the exact type only, so a mission that came back as its base class would
        // fail.
        Assert.Equal(3, Assert.IsType<HuntMissionInfo>(slot.CampaignData.SideMission!.CurrentCreateMission).EliteCount);
        Assert.Equal((true, 0.1f, "Val"),
            (StoryPrefs.GetBool("storyStarted"), StoryPrefs.GetFloat("luck"), StoryPrefs.GetString("npcName")));
        Assert.Equal(1, AchievementsManager.Instance.TotalAchievementsUnlocked);
        Assert.Equal(Biome.Swamp,
            Assert.IsType<PlanetaryModuleData>(SaveManager.Instance.LoadSystemModuleData("TANTON", typeof(PlanetaryModuleData))).Biome);
        Assert.False(disk.Exists("data/Backup"));
    }

    /// <summary>
    /// There is no assertion here; the test fails when a step of the journey throws.
    /// </summary>
    [Fact]
    public void The_ship_of_an_early_save_still_flies()
    {
        using var journey = new Journey(StoredSaves.Disk(StoredSaves.Early));
        journey.ComeBack();
        journey.ClickWhenReady("spacetravel");
        journey.Player.Wait(.1);
        journey.ListenToTheEnd();
        journey.FlyTo("NEO_TOKEEO");
    }

    [Fact]
    public void A_finished_campaign_keeps_its_maps_ends_its_hunt_and_goes_into_a_dungeon()
    {
        var disk = StoredSaves.Disk(StoredSaves.Late);
        using var journey = new Journey(disk);
        var adventurer = new Adventurer(journey.Game, new(Seed: 1));
        adventurer.Begin();
        adventurer.PlayUntil(() => Adventurer.IsAtHub);

        Assert.Equal("Wanda 22, Bruno 22, Zofia 23, Ugga 22",
            string.Join(", ",
                CharacterManager.Instance.Characters.Select(hero => $"{hero.Base.CharacterName} {hero.Base.Level.CurrentLevel}")));
        Assert.Equal((true, "SOL_EARTH_CITY", MissionType.Hunt),
            (StoryPrefs.GetBool("wednesday"), GameManager.Instance.CurrentCityId, MissionManager.Instance.SideMission!.Type));
        // The check FindFault of the place goes along to the loader, and a map that comes back as
        // null fails.
        Assert.All(StoredSaves.Maps(disk).Select(id => SystemModuleGenerator.Load(id)!), place =>
            Assert.NotNull(SaveManager.Instance.LoadSystemModuleData(place.ID, place.ModuleType, place.FindFault)));

        // Both must hold at once: an ended hunt does not stop the play while the party is still
        // away from the hub.
        adventurer.PlayUntil(() => MissionManager.Instance.SideMission == null && Adventurer.IsAtHub);
        journey.EnterDungeon("PLANET_X", "DG_LOST");
        adventurer.PlayUntil(() => DungeonTravelManager.Instance.VisitedNodes.Count > 4);
        Assert.False(disk.Exists("data/Backup"));
    }
}
