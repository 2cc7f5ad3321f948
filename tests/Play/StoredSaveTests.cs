/*
 * Opens stored campaigns with the current code and checks that their content survived and that the
 * ship can still fly. Versions turns each folder below saves into a test case, so another version
 * is covered by adding its folder. DiskOf copies the files into memory, and the game reads and
 * writes only that copy.
 */
using Engine.Storage;
using Orvane.Core;
using Orvane.Mission;

namespace Tests;

/// <summary>Saves of released versions lie in tests/saves, each in a folder named after its version. They open for ever.</summary>
public sealed class StoredSaveTests
{
    static readonly string folder = Path.Combine(AppContext.BaseDirectory, "saves");

    public static TheoryData<string> Versions => [.. Directory.GetDirectories(folder).Select(version => Path.GetFileName(version))];

    [Theory]
    [MemberData(nameof(Versions))]
    public void An_old_campaign_goes_on(string version)
    {
        var disk = DiskOf(version);
        using var game = HeadlessGame.Start(disk: disk);

        // Play takes over the loaded campaign first, because the characters and the party's stats
        // are then built from it.
        Assert.True(SaveManager.Instance.Play(SlotGameData.Slot1, SaveManager.Instance.LoadCampaing(SlotGameData.Slot1)));
        CharacterManager.Instance.LoadCharacters();
        GameManager.Instance.CalculateGlobalPlayerStats(newGame: false);

        var slot = GameManager.Instance.SlotData;
        // The names hold Polish letters, markup characters and an emoji, so a mistake in encoding
        // or escaping would show here.
        Assert.Equal(["Ada", "Żółć <&>", "Bo 🚀"], CharacterManager.Instance.Characters.Select(hero => hero.Base.CharacterName));
        Assert.Equal((2, 2),
            (CharacterManager.Instance.MainCharacters.Count, CharacterManager.Instance.MainCharacters[0].Base.Level.CurrentLevel));
        Assert.Equal((1234, 3, "Bridge"),
            (slot.InventoryData.Credits, slot.InventoryData.PlayerInventory![0].Quantity, slot.LocationData.CurrentGateId));
        // IsType wants exactly this class, so the kind of mission must have been kept along with
        // its values.
        Assert.Equal(3, Assert.IsType<HuntMissionInfo>(slot.CampaignData.SideMission!.CurrentCreateMission).EliteCount);
        Assert.Equal((true, 0.1f, "Val"),
            (StoryPrefs.GetBool("storyStarted"), StoryPrefs.GetFloat("luck"), StoryPrefs.GetString("npcName")));
        Assert.Equal(1, AchievementsManager.Instance.TotalAchievementsUnlocked);
        Assert.Equal(Biome.Swamp,
            Assert.IsType<PlanetaryModuleData>(SaveManager.Instance.LoadSystemModuleData("TANTON", typeof(PlanetaryModuleData))).Biome);
        Assert.False(disk.Exists("data/Backup"));
    }

    [Theory]
    [MemberData(nameof(Versions))]
    public void Its_ship_still_flies(string version)
    {
        using var journey = new Journey(DiskOf(version));
        journey.ComeBack();
        journey.ClickWhenReady("spacetravel");
        journey.Player.Wait(.1);
        journey.ListenToTheEnd();
        journey.FlyTo("NEO_TOKEEO");
    }

    static MemoryDisk DiskOf(string version)
    {
        var disk = new MemoryDisk();
        // The path below the version's folder is kept under data, as in TANTON/a.pp becoming
        // data/TANTON/a.pp. Backslashes are turned round, so the names are the same on Windows.
        foreach (var file in Directory.GetFiles(Path.Combine(folder, version), "*.pp", SearchOption.AllDirectories))
            disk.Write("data/" + Path.GetRelativePath(Path.Combine(folder, version), file).Replace('\\', '/'), File.ReadAllBytes(file));
        return disk;
    }
}
