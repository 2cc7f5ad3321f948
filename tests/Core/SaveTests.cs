/*
 * Tests saving and loading on a disk that can fail on demand: it can lose power after a number of
 * steps, be full, or refuse a file or folder. The disk is a field and outlives each World, so
 * Restart stands for a new run of the program on the same files. PlayCampaign writes one number
 * into all five records and Marks reads them back as five digits, so "21111" tells at a glance
 * which records are new. Told collects the notices that the player saw. Copies of damaged or
 * deleted records are looked for under data/Backup by the fixed time of a new World.
 */
using System.Text;
using Engine.Scene;
using Engine.Storage;
using Engine.Ui;

namespace Tests;

/// <summary>A campaign must survive whatever happens to the machine.</summary>
[Trait("Speed", "slow")]
public sealed class SaveTests
{
    /// <summary>
    /// The time part of a backup's name. Each new World begins at the same moment, so later copies
    /// in a test get "-2", "-3" and so on.
    /// </summary>
    const string Now = "2026-12-26-21-40-0";

    readonly FailingDisk disk = new(new MemoryDisk());
    World world = null!;

    public SaveTests() => Restart();

    static SaveManager Saves => SaveManager.Instance;
    static GameManager Game => GameManager.Instance;

    /// <summary>The program starts again, with the same disk.</summary>
    void Restart(string key = "01234567890123456789012345678901")
    {
        // The World comes first, then the folder and the key, and the managers last, because they
        // look for both in the current World.
        world = new World();
        world.Provide(new DataFolder("data", disk));
        world.Provide(new SaveKey(key));
        MessageBoxManager.CreateInstance("");
        _ = GameManager.Instance;
    }

    /// <summary>A campaign in the first slot, past the opening, in which every record says the same number.</summary>
    void PlayCampaign(int number)
    {
        // An empty slot loads as null, and playing null begins a new campaign.
        Assert.True(Saves.Play(SlotGameData.Slot1, Saves.LoadCampaing(SlotGameData.Slot1)));
        // Without this flag the campaign counts as not past its opening and makes room when
        // another slot is played.
        StoryPrefs.SetBool(StoryFlags.PlayerCreated, true);
        Mark(number);
        Saves.Checkpoint();
    }

    static void Mark(int number)
    {
        Game.GameData.Language = $"{number}";
        Game.SlotData.CampaignData.Reputation = number;
        Game.SlotData.LocationData.CurrentGateId = $"{number}";
        Game.SlotData.InventoryData.Credits = number;
        Game.SlotData.PlayerData.EnabledSkills = [$"{number}"];
    }

    /// <summary>The numbers that the records say now, in the order in which they are written.</summary>
    static string Marks()
    {
        // The slot's four records are read from the disk, but the language comes from memory. Only
        // after a Restart does the first digit show what was stored. A record that could not be
        // read throws here.
        var slot = Saves.LoadCampaing(SlotGameData.Slot1)!;
        return Game.GameData.Language + slot.CampaignData.Reputation + slot.LocationData.CurrentGateId
            + slot.InventoryData.Credits + slot.PlayerData.EnabledSkills[0];
    }

    /// <summary>What the player was told, once each.</summary>
    string[] Told()
    {
        // A few frames, so that notices which wait for one another can all be shown.
        for (var frame = 0; frame < 5; frame++) world.Step(0.1);
        return [.. world.LogBuffer.Lines.Where(line => line.Text.StartsWith("Notice: ")).Select(line => line.Text)];
    }

    [Fact]
    public void After_a_power_cut_at_any_step_every_record_is_whole()
    {
        var mixes = new List<string>();
        // Allows one step more in each round and ends with the first checkpoint that gets through
        // without a power cut.
        for (var steps = 0; ; steps++)
        {
            Restart();
            // Puts all five records back to 1, so each round starts from the same state whatever
            // the last one left.
            PlayCampaign(1);
            Mark(2);
            disk.StepsLeft = steps;
            try
            {
                Saves.Checkpoint();
                // The limit must be lifted before the next Restart, which uses the same disk.
                disk.StepsLeft = int.MaxValue;
                break;
            }
            catch (FailingDisk.PowerCut)
            {
                disk.StepsLeft = int.MaxValue;
            }
            Restart();
            mixes.Add(Marks());
        }
        // New files take their places one after the other, after all of them were written.
        Assert.Equal(["11111", "21111", "22111", "22211", "22221"], mixes.Distinct());
        // With 0 to 15 steps all is old: the five new files take three steps each, and with 15 the
        // first replacement is the step that fails. Any replacement before that would lower this
        // count.
        Assert.Equal(5 * 3 + 1, mixes.Count(mix => mix == "11111"));
    }

    [Theory]
    [InlineData("LocationData")]
    [InlineData("InventoryData")]
    [InlineData("PlayerData")]
    public void A_damaged_record_is_kept_aside_and_takes_no_other_with_it(string name)
    {
        var path = $"data/Slot1/{name}.pp";
        // Half a file, an empty one, three wrong bytes in the middle, and a sound file that holds
        // a record of another kind.
        var damages = new Func<byte[], byte[]>[]
        {
            whole => whole[..(whole.Length / 2)],
            whole => [],
            whole => [.. whole[..40], 1, 2, 3, .. whole[43..]],
            whole => disk.Read("data/GameData.pp"),
        };
        for (var i = 0; i < damages.Length; i++)
        {
            Restart();
            PlayCampaign(1);
            var damaged = damages[i](disk.Read(path));
            disk.Write(path, damaged);

            Restart();
            var slot = Saves.LoadCampaing(SlotGameData.Slot1)!;
            Assert.Equal(1, slot.CampaignData.Reputation);
            // Exactly one record is null: the damaged one is given up and the other two are still
            // read.
            Assert.Single(new object?[] { slot.LocationData, slot.InventoryData, slot.PlayerData }, record => record == null);
            Assert.Equal(damaged, disk.Read(path));     // looking at it changes nothing

            PlayCampaign(2);
            Assert.Equal("22222", Marks());
            // The first round's copy has no number, the second ends in "-2" and the fourth in
            // "-4".
            Assert.Equal(damaged, disk.Read($"data/Backup/Slot1_{Now}{(i == 0 ? "" : $"-{i + 1}")}/{name}.pp"));
            Assert.Single(Told());
        }
    }

    [Fact]
    public void A_missing_record_is_made_anew_beside_the_others()
    {
        PlayCampaign(1);
        disk.Delete("data/Slot1/LocationData.pp");
        Restart();

        Assert.True(Saves.Play(SlotGameData.Slot1, Saves.LoadCampaing(SlotGameData.Slot1)));
        Game.CurrentGateId = "9";
        Saves.Checkpoint();

        // The third digit is the location. It was made anew with 9 while the other records kept
        // their 1.
        Assert.Equal("11911", Marks());
        // The copy holds the three files that were left: campaign, inventory and player.
        Assert.Equal(3, disk.Files($"data/Backup/Slot1_{Now}").Count);
        Assert.Contains("is missing", Assert.Single(Told()));
    }

    /// <summary>
    /// In each case the XML is well-formed and the value is at fault: a race that is absent, none
    /// or unknown, two classes at once, an empty entry, numbers out of range, or two heroes on one
    /// chair.
    /// </summary>
    [Theory]
    [InlineData("<Race>Simian</Race>", "")]
    [InlineData("<Race>Simian</Race>", "<Race>None</Race>")]
    [InlineData("<Race>Simian</Race>", "<Race>64</Race>")]
    [InlineData("<Class>Engineer</Class>", "<Class>Engineer Heavy</Class>")]
    [InlineData("<CharactersData>", "<CharactersData><CharacterBase xsi:nil=\"true\" />")]
    [InlineData("<CurrentLevel>22<", "<CurrentLevel>2147483647<")]
    [InlineData("<Power>", "<Power>99999")]
    [InlineData("<TimePlayedHours>", "<TimePlayedHours>20000000")]
    [InlineData("CHAIR_2", "CHAIR_1")]
    public void A_senseless_record_is_an_unreadable_one(string sound, string senseless)
    {
        StoredSaves.CopyTo(disk, StoredSaves.Late);
        using var game = HeadlessGame.Start(disk: disk);
        // Edited after the start, so the game meets the changed record when the slot is loaded.
        var edited = Edit("data/Slot1/PlayerData.pp", sound, senseless);

        Assert.Null(Saves.LoadCampaing(SlotGameData.Slot1)!.PlayerData);
        // Loading alone has set the copy aside; no checkpoint was needed.
        Assert.Equal(edited, disk.Read($"data/Backup/Slot1-PlayerData_{Now}.pp"));
    }

    /// <summary>Replaces a piece of a record's XML, as an editor would. Answers the new file.</summary>
    byte[] Edit(string path, string piece, string by)
    {
        // Skips the three bytes of the mark, decrypts, and writes plain XML back, which the game
        // reads as well. A piece that does not occur leaves the record's content as it was.
        disk.Write(path, Encoding.UTF8.GetBytes(StringHelper.Decrypt(Encoding.UTF8.GetString(disk.Read(path)[3..])).Replace(piece, by)));
        return disk.Read(path);
    }

    [Fact]
    public void A_record_that_could_not_be_read_back_is_not_written()
    {
        PlayCampaign(1);
        Mark(2);
        // A negative sum would be refused on reading, so this record stays at its old 1 while the
        // other four move on to 2. The result is "22212".
        Game.SlotData.InventoryData.Credits = -1;
        Saves.Checkpoint();

        Assert.Equal("22212", Marks());
        Assert.Contains("Saving didn't work", Assert.Single(Told()));
    }

    [Fact]
    public void While_nothing_can_be_saved_the_player_hears_of_it_now_and_then()
    {
        PlayCampaign(1);
        disk.Full = true;
        for (var minute = 0; minute < 8; minute++)
        {
            Mark(2 + minute);
            Saves.Checkpoint();
            for (var second = 0; second < 60; second++) world.Step(1);
        }
        // Eight failed saves, a minute apart, give two notices. One for each would pester the
        // player, and a single one would soon be forgotten.
        Assert.Equal(2, Told().Length);
    }

    /// <summary>A scanner reads the campaign's file just when the game saves, in the middle of a story.</summary>
    [Theory]
    [InlineData("plays on")]
    [InlineData("quits")]
    [InlineData("cannot delete the campaign")]
    [InlineData("deletes the campaign")]
    public void A_file_that_was_held_for_a_moment_is_replaced_all_the_same(string player)
    {
        PlayCampaign(1);
        // Stands for a story that forbids saving. The explicit checkpoint below is still carried
        // out, as the marks show.
        Saves.MaySave.Add(_ => false);
        Mark(2);
        disk.Held = "data/Slot1/CampaignData.pp";
        Saves.Checkpoint();
        // The held file cannot have been replaced yet, so loading has to answer with the record
        // that is waiting to be written.
        Assert.Equal("22222", Marks());     // so it is for whoever continues meanwhile
        // Must not get into the campaign: the later attempt has to write what was true at the
        // checkpoint, which is 2.
        Mark(3);        // paid by the story since then
        world.Step(1);

        // A locked folder makes the deletion fail, and the waiting record must then still be
        // written.
        if (player == "cannot delete the campaign") disk.Locked = "data/Slot1";
        if (player.Contains("delete")) Saves.Delete(SlotGameData.Slot1);
        // The file is free again, either just before quitting or with six seconds left to try once
        // more.
        disk.Held = disk.Locked = null;
        if (player == "quits") world.Quit();
        else for (var second = 0; second < 6; second++) world.Step(1);

        Restart();
        // After a deletion the waiting record must not bring the campaign back.
        if (player == "deletes the campaign") Assert.Empty(disk.Files("data/Slot1"));
        else Assert.Equal("2222", Marks()[1..]);
    }

    [Fact]
    public void A_campaign_that_cannot_be_saved_keeps_no_other_back()
    {
        PlayCampaign(1);
        // From here nothing gets into the first slot, so its record is still unsaved when the
        // campaign is left.
        disk.Sealed = "data/Slot1";
        Mark(2);
        Saves.Checkpoint();
        Saves.Leave();

        Assert.True(Saves.Play(SlotGameData.Slot2, null));
        StoryPrefs.SetBool(StoryFlags.PlayerCreated, true);
        Mark(5);
        Saves.Checkpoint();
        Restart();
        // Both the game data and the second slot must be written, however the first slot fares.
        Assert.Equal(("5", 5), (Game.GameData.Language, Saves.LoadCampaing(SlotGameData.Slot2)?.CampaignData.Reputation));
    }

    [Fact]
    public void The_largest_fortune_and_the_greatest_fame_can_be_kept()
    {
        // 2147483647 in every record: the checks for senseless values must let the largest number
        // through.
        PlayCampaign(int.MaxValue);
        Assert.Equal(string.Concat(Enumerable.Repeat(int.MaxValue, 5)), Marks());
    }

    [Fact]
    public void Flags_without_values_are_dropped_but_the_file_is_copied_once()
    {
        PlayCampaign(1);
        // Now there is one key more than there are values.
        var edited = Edit("data/Slot1/CampaignData.pp", "</StoryPrefsBoolKeys>", "<string>lost</string></StoryPrefsBoolKeys>");
        Restart();
        // Reads the damaged record once; after the restart it is read again, and the second time
        // must not add another copy.
        Marks();
        Restart();

        PlayCampaign(2);

        Assert.Equal("22222", Marks());
        Assert.Equal(edited, disk.Read("data/Backup/" + Assert.Single(disk.Files("data/Backup"))));
        Assert.Contains("were missing", Assert.Single(Told()));
    }

    [Fact]
    public void On_a_full_disk_a_damaged_record_stays_until_there_is_room_for_its_copy()
    {
        // Far too short to be a record, and there is no room for a copy when the game starts.
        disk.Write("data/GameData.pp", [1, 2, 3]);
        disk.Full = true;
        Restart();
        Assert.Contains("couldn't be copied", Told()[0]);
        Assert.Equal([1, 2, 3], disk.Read("data/GameData.pp"));
        Assert.False(disk.Exists("data/Backup"));

        disk.Full = false;
        // Once there is room the copy is made first and the new record takes the file's place
        // afterwards. Until then the damaged bytes were the only ones there were.
        Saves.Save(SaveCategory.GameData);
        Assert.Equal([1, 2, 3], disk.Read($"data/Backup/GameData_{Now}.pp"));
        Assert.True(disk.Read("data/GameData.pp").Length > 3);
    }

    [Fact]
    public void A_locked_slot_is_told_about_and_not_played()
    {
        PlayCampaign(1);
        disk.Locked = "data/Slot1";
        Restart();

        // A refusal, not an exception. Playing on would mean a campaign that cannot be saved.
        Assert.False(Saves.Play(SlotGameData.Slot1, Saves.LoadCampaing(SlotGameData.Slot1)));
        Assert.Contains("is locked", Told()[0]);
    }

    /// <summary>A backup is under way when the game starts.</summary>
    [Theory]
    [InlineData("GameData")]
    [InlineData("Slot1/CampaignData")]
    [InlineData("Slot1/PlayerData")]
    public void A_record_that_nobody_can_open_is_not_a_damaged_one(string name)
    {
        PlayCampaign(1);
        // Shuts a single file, while the rest of the disk works.
        disk.Shut = $"data/{name}.pp";
        Restart();
        var seen = Saves.LoadCampaing(SlotGameData.Slot1);
        // Shut game data do not keep a campaign from being played, but a shut record of the
        // campaign itself does.
        Assert.Equal(name == "GameData", Saves.Play(SlotGameData.Slot1, seen));
        Saves.Checkpoint();
        Assert.Contains("is locked", Told()[0]);

        disk.Shut = null;
        for (var frame = 0; frame < 60; frame++) world.Step(.1);
        // Passes on what was read while the file was shut. Play must notice that it is readable
        // now, or an empty record would replace a good one.
        Assert.True(Saves.Play(SlotGameData.Slot1, seen));
        Saves.Checkpoint();
        Assert.Equal("11111", Marks());
        // Nothing was damaged, so nothing may have been copied.
        Assert.False(disk.Exists("data/Backup"));
    }

    [Fact]
    public void A_folder_in_the_place_of_a_record_makes_way()
    {
        using var folder = new TemporaryFolder();
        // Makes a folder that bears the record's name, which is why this test needs a real disk.
        folder.Write("Slot1/PlayerData.pp/letter.txt", "mine");
        world = new World();
        world.Provide(new DataFolder(folder.Root));

        PlayCampaign(1);

        Assert.Equal("11111", Marks());
        // The folder has been moved aside as a whole, with its content untouched.
        Assert.Equal("mine", File.ReadAllText($"{folder.Root}/Backup/Slot1-PlayerData_{Now}.pp/letter.txt"));
    }

    [Fact]
    public void Under_another_key_nothing_is_lost()
    {
        PlayCampaign(1);
        var (mine, campaign) = (disk.Read("data/GameData.pp"), disk.Read("data/Slot1/CampaignData.pp"));

        // Under the new key the old files cannot be read and are treated like damaged ones: they
        // are set aside byte for byte before anything replaces them, so the old key still fits the
        // copies.
        Restart(key: new string('7', 32));
        PlayCampaign(2);

        Assert.Equal(mine, disk.Read($"data/Backup/GameData_{Now}.pp"));
        Assert.Equal(campaign, disk.Read($"data/Backup/Slot1_{Now}/CampaignData.pp"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("0123456789012345678901234567890")]
    [InlineData("0123456789012345678901234567890x")]
    public void A_key_with_a_slip_in_it_is_refused(string key) =>
        Assert.Contains("32 digits", Assert.Throws<BadSettingException>(() => new World().Provide(new SaveKey(key))).Message);

    [Fact]
    public void A_full_disk_is_told_once_and_leaves_everything_as_it_was()
    {
        PlayCampaign(1);
        var told = 0;
        // Runs only after a save that succeeded, so the counter must stay at 0.
        Saves.OnCampaignSave = () => told++;
        disk.Full = true;
        Mark(2);
        Saves.Checkpoint();
        Saves.Checkpoint();
        Assert.Single(Told());
        Assert.Equal(0, told);
        // No half-written new file may be left beside the four records.
        Assert.Equal(["CampaignData.pp", "InventoryData.pp", "LocationData.pp", "PlayerData.pp"], disk.Files("data/Slot1"));

        Restart();
        Assert.Equal("11111", Marks());

        disk.Full = false;
        // With room again the same campaign can be saved without any repair.
        PlayCampaign(3);
        Assert.Equal("33333", Marks());
    }

    [Fact]
    public void A_file_is_a_byte_order_mark_and_base64()
    {
        PlayCampaign(1);

        var file = disk.Read("data/Slot1/LocationData.pp");

        // The mark stands before the Base64 text as raw bytes and is not part of it.
        Assert.Equal([0xEF, 0xBB, 0xBF], file[..3]);
        var text = Encoding.ASCII.GetString(file[3..]);
        Assert.Matches("^[A-Za-z0-9+/]+=*$", text);
        Assert.Contains("<CurrentGateId>1</CurrentGateId>", StringHelper.Decrypt(text));
        // 16 characters become 32 bytes, since the padding adds a whole block when the text
        // already fills one.
        Assert.Equal(32, Convert.FromBase64String(StringHelper.Encrypt(new string('x', 16))).Length);
    }

    [Fact]
    public void A_plain_record_is_read_too()
    {
        PlayCampaign(1);
        // Neither mark nor encryption: the record is taken as it stands and no notice is given.
        disk.Write("data/Slot1/LocationData.pp", Encoding.UTF8.GetBytes("<LocationData><CurrentGateId>9</CurrentGateId></LocationData>"));

        Assert.Equal("11911", Marks());
        Assert.Empty(Told());
    }

    [Fact]
    public void A_campaign_that_never_got_past_the_opening_makes_room()
    {
        Saves.Play(SlotGameData.Slot2, null);
        Saves.Checkpoint();
        // Playing another slot is what moves the unfinished campaign away. The one in the test
        // slot has not passed its opening either, but nothing is played after it, so it is still
        // there.
        Saves.Play(SlotGameData.Test, null);
        Saves.Checkpoint();

        Assert.Null(Saves.LoadCampaing(SlotGameData.Slot2));
        Assert.Null(Saves.LoadCampaing(SlotGameData.Slot3));
        Assert.Null(Saves.LoadCampaing(SlotGameData.None));
        Assert.NotNull(Saves.LoadCampaing(SlotGameData.Test));
        Assert.True(disk.Exists($"data/Backup/Slot2_{Now}/CampaignData.pp"));
    }

    [Fact]
    public void A_deleted_campaign_moves_to_the_backup_folder()
    {
        for (var i = 1; i <= 2; i++)        // twice within a second
        {
            PlayCampaign(i);
            Saves.SaveSystemModuleData(new SpaceModuleData { ModuleID = "ALPHA_SYSTEM" });
            Saves.Checkpoint();
            Saves.DeleteCampaingData();
            Assert.Empty(disk.Files("data/Slot1"));
        }

        // Four records and one map. The second deletion falls in the same second and must get a
        // folder of its own, or it would mix with the first.
        Assert.Equal(5, disk.Files($"data/Backup/Slot1_{Now}").Count);
        Assert.Equal(5, disk.Files($"data/Backup/Slot1_{Now}-2").Count);
        Assert.Throws<ArgumentException>(() => Saves.Delete(SlotGameData.None));
    }

    [Fact]
    public void The_menu_cannot_reach_the_campaign_that_was_left()
    {
        PlayCampaign(1);
        Saves.Leave();
        // With no campaign in play this must not write into the slot that was left.
        Saves.Checkpoint();

        Assert.Equal("11111", Marks());
        Assert.Null(Game.SlotData);
    }

    [Theory]
    [InlineData("ALPHA_SYSTEM", true)]
    [InlineData("../PlayerData", false)]
    [InlineData("..\\PlayerData", false)]
    [InlineData("", false)]
    public void Maps_lie_in_the_folder_of_their_campaign(string id, bool kept)
    {
        PlayCampaign(1);
        Saves.SaveSystemModuleData(new PlanetaryModuleData
        {
            ModuleID = id,
            Minerals = [Mineral.Glacius],
            NodeTalkData = [new() { NodeID = 3 }],
        });

        var map = Saves.LoadSystemModuleData(id, typeof(PlanetaryModuleData)) as PlanetaryModuleData;

        // The pattern is also false for null, so a map that was refused and one that lost its
        // content both count as not kept.
        Assert.Equal(kept, map is { Minerals: [Mineral.Glacius], NodeTalkData: [{ NodeID: 3 }] });
        Assert.Equal("11111", Marks());
    }

    [Fact]
    public void Time_played_adds_up_however_often_the_game_saves()
    {
        PlayCampaign(1);
        var player = Game.SlotData.PlayerData;
        (player.TimePlayedHours, player.TimePlayedMinutes, player.TimePlayedSeconds) = (25, 59, 50);
        // Only the date of the last save may follow the calendar; the time played has to come from
        // elsewhere.
        world.Clock.UseCalendar(() => new DateTime(2020, 1, 1));      // somebody turns the clock back

        for (var save = 0; save < 40; save++)
        {
            world.Step(0.5);
            Saves.Checkpoint();
        }

        Assert.Equal((26, 0, 10), (player.TimePlayedHours, player.TimePlayedMinutes, player.TimePlayedSeconds));
        Assert.Equal(2020, player.LastSaved.Year);

        world.Step(8 * 3600);       // the machine has slept for a night
        Saves.Checkpoint();
        // The single step of eight hours may add only 50 to 109 seconds to 26:00:10, so a sleeping
        // machine does not count as play.
        Assert.Equal((26, 1), (player.TimePlayedHours, player.TimePlayedMinutes));
    }

    [Theory]
    [InlineData(2560, 1440, 1920, 1080)]
    [InlineData(1366, 768, 1920, 1080)]     // the list is not looked at
    [InlineData(3840, 2160, 1920, 1080)]
    public void The_first_resolution_is_full_hd_or_close(int width, int height, int expectedWidth, int expectedHeight)
    {
        var displays = world.Get<Displays>();
        displays.Current = new(width, height, 60);
        displays.Supported = [new(1280, 720, 60), new(1920, 1080, 60), new(2560, 1440, 60)];

        // Resetting makes new game data from the displays as they are now, so they have to be set
        // before this call.
        Saves.ResetGameData();

        Assert.Equal((expectedWidth, expectedHeight), (Game.GameData.Resolution.Width, Game.GameData.Resolution.Height));
        Assert.Equal(Classes.Heavy | Classes.Medtech | Classes.Negotiator | Classes.Savage, Game.GameData.BlockedClasses);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Any_record_can_be_kept_in_a_slot_encrypted_or_plain(bool encrypt)
    {
        var saved = false;
        // The result is looked at without a step of the World in between: file and callback must
        // both be done when the call returns.
        Saves.SaveAsync(new CampaignData { Reputation = 7 }, SlotGameData.Test, "Notes", () => saved = true, encrypt);

        // Decoded, the three bytes of the mark are a single character, so one is cut off here and
        // not three.
        var text = Encoding.UTF8.GetString(disk.Read(Saves.SavedGamesPath + "/Test/Notes.pp"))[1..];
        var record = (CampaignData)SerializationData.DeserializeText(encrypt ? StringHelper.Decrypt(text) : text, typeof(CampaignData));
        // Load finds out by itself whether the file is encrypted; it isn't told.
        Assert.Equal((true, 7, 7), (saved, record.Reputation, Saves.Load<CampaignData>(SlotGameData.Test, "Notes")!.Reputation));
    }
}
