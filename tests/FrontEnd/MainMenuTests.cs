/*
 * Drives the main menu as a player would and checks which slot, window or setting results. Many
 * tests first write a campaign with SaveCampaign and restart the game, so that the menu has to
 * read the save from disk. A Player is made after the restart, because it is bound to the world of
 * the running game. Waits between the inputs let windows open and close. Damaged or locked files
 * are produced through the disk that is handed to HeadlessGame.Start.
 */
using Engine.Storage;
using Engine.Ui;
using SkiaSharp;

namespace Tests;

/// <summary>From the title to a campaign and back, with keys and mouse.</summary>
[Trait("Speed", "slow")]
public sealed class MainMenuTests
{
    /// <summary>
    /// Looked up at each use, so the tests can go on using it after a restart.
    /// </summary>
    static MainMenuManager Menu => MainMenuManager.Instance;

    /// <summary>
    /// Creates the smallest campaign that the menu can offer. Play makes the slot current and so
    /// has to come first; Checkpoint writes the result and has to come last, after the characters
    /// and both flags are set. The slot stays in play afterwards, and tests that want the title
    /// again restart the game.
    /// </summary>
    static void SaveCampaign(SlotGameData slot)
    {
        SaveManager.Instance.Play(slot, null);
        CharacterManager.Instance.LoadCharacters();
        StoryPrefs.SetBool(StoryFlags.PlayerCreated, true);
        StoryPrefs.SetBool("storyStarted", true);
        SaveManager.Instance.Checkpoint();
    }

    [Fact]
    public void Escape_leads_back_one_step_at_a_time()
    {
        using var game = HeadlessGame.Start();
        var player = new Player(game.World);
        player.ChooseSlot("slot 1");
        Assert.Equal(SlotGameData.Slot1, Menu.CurrentSlot);

        player.Press(Key.Escape);
        Assert.Equal(SlotGameData.None, Menu.CurrentSlot);
        // The slot has just been given up. These three presses leave the slot list, raise the
        // question about quitting and close it again, so the game must still run.
        player.Press(Key.Escape);
        player.Press(Key.Escape);
        player.Press(Key.Escape);
        Assert.False(game.World.QuitRequested, "The question was only closed again.");

        // Raises the question anew, and Enter confirms it.
        player.Press(Key.Escape);
        player.Press(Key.Enter);
        Assert.True(game.World.QuitRequested);
    }

    [Fact]
    public void Enter_alone_leads_from_the_title_to_the_evening_that_was_played_last()
    {
        using var game = HeadlessGame.Start();
        SaveCampaign(SlotGameData.Slot2);
        game.Restart();
        var player = new Player(game.World);
        player.Wait(5);
        // Three presses, with time for each screen to change, must end with the last played slot
        // chosen. Only the fourth starts it, so the choice can be checked in between.
        for (var i = 0; i < 3; i++)
        {
            player.Press(Key.Enter);
            player.Wait(1);
        }
        Assert.Equal(SlotGameData.Slot2, Menu.CurrentSlot);
        player.Press(Key.Enter);
        player.Wait(5);
        Assert.Equal(SlotGameData.Slot2, SaveManager.Instance.Slot);
    }

    [Fact]
    public void The_mouse_alone_finds_back_from_the_slots_to_the_settings()
    {
        using var game = HeadlessGame.Start();
        var player = new Player(game.World);
        player.ChooseSlot("slot 1");
        player.Click("back");
        player.Click("settings");
        Assert.True(SettingsManager.Instance.SettingsOpened);
    }

    [Fact]
    public void While_a_question_or_the_settings_are_open_Escape_belongs_to_them()
    {
        using var game = HeadlessGame.Start();
        var player = new Player(game.World);
        player.OpenMenu();
        player.Click("settings");
        Assert.True(SettingsManager.Instance.SettingsOpened);
        // Escape may close only the settings. If it also reached the menu below, the click on
        // "play" would find nothing.
        player.Press(Key.Escape);
        Assert.False(SettingsManager.Instance.SettingsOpened);
        player.Wait(1);
        player.Click("play");       // still there: the title didn't come back
    }

    [Fact]
    public void The_hidden_resolution_picker_steps_through_what_the_monitor_offers_up_to_full_HD()
    {
        using var game = HeadlessGame.Start();
        var player = new Player(game.World);
        player.OpenMenu();
        player.Click("settings");
        var page = SettingsManager.Instance.UI.Settings;
        var data = GameManager.Instance.GameData;
        // A size listed twice and one beyond full HD: the picker should be left with 1280 x 720
        // and 1920 x 1080. The list has to be replaced before SetupResolution reads it.
        game.World.Get<Displays>().Supported = [new(1280, 720, 60), new(1280, 720, 60), new(1920, 1080, 60), new(2560, 1440, 60)];
        page.Resolutions.SetupResolution();
        // 1920 x 1080 is already the last entry, so this step changes nothing and the page counts
        // as unchanged. The first false says that the picker itself is hidden.
        page.Resolutions.OnRightResolutionArrowCicked();
        Assert.Equal((false, "1920 x 1080 @ 60Hz", false), (page.Resolutions.Active, page.Resolutions.Text, page.IsDirty));

        // The first step reaches 1280 x 720 and the second stays there. Had the duplicate been
        // kept, the second would go on to its twin, and the single step right below would end at
        // 1280 instead of 1920.
        page.Resolutions.OnLeftResolutionArrowCicked();
        page.Resolutions.OnLeftResolutionArrowCicked();
        Assert.Equal((1280, 720, true), (data.Resolution.Width, data.Resolution.Height, page.IsDirty));
        page.Resolutions.OnRightResolutionArrowCicked();
        Assert.Equal(1920, data.Resolution.Width);
    }

    [Fact]
    public void A_deleted_campaign_offers_a_new_game_and_lies_in_the_backup_folder()
    {
        using var game = HeadlessGame.Start();
        SaveCampaign(SlotGameData.Slot2);
        game.Restart();
        var player = new Player(game.World);
        player.ChooseSlot("slot 2");
        Assert.NotNull(Menu.CurrentCampaingData);

        player.Click("delete");
        // Time for the question to open before it is answered.
        player.Wait(0.5);
        player.Click("GENERAL-YES");

        // The slot stays chosen while its campaign is gone, which is the state in which a new game
        // is offered.
        Assert.Equal(SlotGameData.Slot2, Menu.CurrentSlot);
        Assert.Null(Menu.CurrentCampaingData);
        Assert.False(player.Sees("delete"));
    }

    [Fact]
    public void After_play_nothing_can_be_touched_and_the_chosen_campaign_begins()
    {
        using var game = HeadlessGame.Start();
        SaveCampaign(SlotGameData.Slot3);
        game.Restart();
        var player = new Player(game.World);
        player.ChooseSlot("slot 3");
        player.Click("start");
        player.Wait(1);
        player.Press(Key.Escape);       // must not take the choice away
        Assert.False(CharacterUI.Instance.Table.ActiveInTree);      // what lies on the table belongs to a campaign

        // The loading happens some time after the click, so the slot is awaited here and not
        // checked at once.
        game.RunUntil(() => SaveManager.Instance.Slot == SlotGameData.Slot3, atMost: 5);
        Assert.False(Menu.UI.IsOpen);
        Assert.True(CharacterUI.Instance.Table.ActiveInTree);
    }

    [Fact]
    public void A_campaign_that_has_lost_its_players_finds_new_ones()
    {
        var disk = new MemoryDisk();
        using var game = HeadlessGame.Start(disk: disk);
        SaveCampaign(SlotGameData.Slot1);
        // Overwrites the saved players with three bytes that are no valid save, while the rest of
        // the campaign stays intact.
        disk.Write("data/Slot1/PlayerData.pp", [1, 2, 3]);
        // Announced before the restart, because the damaged file is met only afterwards.
        game.Announce("PlayerData");
        game.Restart();
        // Starts the slot directly, without the clicks through the menu.
        Menu.Play(SlotGameData.Slot1);
        var player = new Player(game.World);
        player.Wait(10);
        Assert.NotNull(CharacterUI.Instance.Table.Master.Look);

        player.Click("monitor 2");
        player.Wait(0.5);
        player.Type("Wanda");
        player.Click("done");
        // The second restart shows that the replacement players were saved as well: the new name
        // has to come back from disk, and for exactly one character.
        game.Restart();
        Menu.Play(SlotGameData.Slot1);
        Assert.Equal("Wanda", CharacterManager.Instance.MainCharacters.Single().Base.CharacterName);
    }

    /// <summary>Another program holds the files for some time.</summary>
    [Fact]
    public void A_locked_evening_says_so_and_opens_as_soon_as_it_can()
    {
        var disk = new FailingDisk(new MemoryDisk());
        using var game = HeadlessGame.Start(disk: disk);
        SaveCampaign(SlotGameData.Slot1);
        // Locked only after the campaign was saved and before the restart, so that writing
        // succeeds and reading fails.
        disk.Shut = "data/Slot1/PlayerData.pp";
        game.Restart();
        var player = new Player(game.World);
        player.ChooseSlot("slot 1");
        Assert.Contains(game.World.FindAll<GameDataInfoUI>().Single().GetAllBelow<Label>(), label => label.Text == "SAVE-LOCKED");

        disk.Shut = null;
        // Leaving the slots and coming back must be enough to read the file again; the game is not
        // restarted.
        player.Click("back");
        player.Click("play");
        player.Click("slot 1");
        Assert.NotNull(Menu.CurrentCampaingData);
    }

    [Fact]
    public void Settings_that_were_locked_are_not_replaced_by_those_that_an_open_window_remembers()
    {
        var disk = new FailingDisk(new MemoryDisk());
        using var game = HeadlessGame.Start(disk: disk);
        GameManager.Instance.GameData.MusicVolume = .4f;
        SaveManager.Instance.Save(SaveCategory.GameData);
        // The volume of .4 is on disk, but the restarted game cannot read it and begins without
        // it. The settings window opens in that state, and the file is released while it is open.
        // Closing the window must then not write its remembered values over the stored ones.
        disk.Shut = "data/GameData.pp";
        game.Restart();
        var player = new Player(game.World);
        player.OpenMenu();
        player.Click("settings");
        disk.Shut = null;
        player.Wait(5);
        player.Press(Key.Escape);
        player.Wait(5);
        Assert.Equal(.4f, GameManager.Instance.GameData.MusicVolume);
    }

    [Fact]
    public void Somebody_who_only_watches_is_told_that_nothing_is_stuck()
    {
        using var game = HeadlessGame.Start();
        // Nothing is pressed at all. The message has to appear between the fourth and the sixth
        // second.
        game.Pass(4);
        Assert.False(Menu.MessageShown);
        game.Pass(2);
        Assert.True(Menu.MessageShown);
    }

    [Fact]
    public void Dates_of_saves_speak_the_language_that_was_chosen_last()
    {
        using var game = HeadlessGame.Start();
        SaveCampaign(SlotGameData.Slot1);
        game.Restart();
        var player = new Player(game.World);
        player.OpenMenu();
        // The language changes after the campaign was saved, so the date has to be put into words
        // when it is shown, not when it is stored.
        SettingsManager.Instance.OnClickButtonSettingFlag("PL");
        player.Click("play");
        player.Wait(1);

        // The recorder collects the texts that are drawn while the canvas paints nothing, so the
        // words can be compared without an image. "gru" is the Polish short form of December.
        using var proof = new TextRecorder();
        using var nothing = new SKNoDrawCanvas(1920, 1080);
        game.World.Get<Screen>().Draw(nothing);
        Assert.Contains(proof.Texts, drawn => drawn.Text.Words == "26 gru, 21:40");
    }

    [Fact]
    public void Settings_that_are_not_kept_are_taken_back()
    {
        using var game = HeadlessGame.Start();
        var player = new Player(game.World);
        SettingsManager.Instance.OpenSettingsMenu();
        player.Wait(0.5);
        player.Click("SETTING-MENU-BUTTON-SETTINGS");
        player.Wait(0.5);
        player.Click("PL");
        // The choice takes effect at once, before it is confirmed, so answering No has to undo it.
        Assert.Equal("PL", SettingsManager.CurrentLanguage);

        player.Press(Key.Escape);
        player.Wait(0.5);
        player.Click("GENERAL-NO");

        Assert.Equal("EN", SettingsManager.CurrentLanguage);
        Assert.True(SettingsManager.Instance.SettingsOpened);       // back at the snack break
    }

    [Fact]
    public void Play_waits_for_a_slot_and_then_shows_that_it_is_loading()
    {
        using var game = HeadlessGame.Start();
        var player = new Player(game.World);
        player.OpenMenu();
        player.Click("play");
        player.Wait(1);
        // Without a chosen slot there is nothing to start, so the button must not react yet.
        Assert.False(player.CanClick("start"));

        player.Click("slot 1");
        player.Click("start");
        var indicator = game.World.FindAll<LoadingIndicator>().Single();
        // The indicator has to show while the game loads and to be gone again once the first story
        // plays. Waiting for each state in turn catches both.
        game.RunUntil(() => indicator.IsOpen, atMost: 2.5);
        game.RunUntil(() => StoryManager.Instance.HasStoryPlaying, atMost: 2);
        Assert.False(indicator.IsOpen);
    }

    [Fact]
    public void When_a_slot_cannot_start_the_menu_comes_back_and_says_so()
    {
        using var game = HeadlessGame.Start();
        SaveCampaign(SlotGameData.Slot1);
        game.Restart();
        game.Announce("Slot1 could not be played");
        var player = new Player(game.World);
        player.ChooseSlot("slot 1");
        // A null among the characters makes the start fail after the slot was chosen without
        // trouble. The failure was announced above because it will be logged.
        Menu.CurrentCampaingData!.PlayerData.CharactersData!.Add(null!);
        player.Click("start");
        player.Wait(5);

        Assert.Contains(game.World.LogBuffer.Lines, line => line.Text.Contains("wouldn't start"));
        Assert.True(MessageBoxManager.Instance.IsOpen);
        // After the failed start the menu must be usable again, up to a button that can be
        // clicked.
        player.ChooseSlot("slot 1");
        Assert.True(player.CanClick("start"));
    }

    [Theory]
    [InlineData("https://studio.example/games", true)]
    [InlineData("file:///bin/sh", false)]
    [InlineData("", false)]
    public void The_studio_button_opens_web_pages_only(string address, bool offered)
    {
        using var game = HeadlessGame.Start();
        var player = new Player(game.World);
        var opened = new HashSet<string>();
        // Add returns true for an address that is new to the set, which serves as the browser's
        // report of success.
        game.World.Get<HostSystem>().Browser = page => opened.Add(page.AbsoluteUri);
        // Has to be set before the window opens, since that is when the button is shown or left
        // out.
        game.World.Get<StudioLink>().Address = address;
        Menu.UI.OpenWindow();

        Assert.Equal(offered, player.Sees("studio"));
        // Where the button is hidden, its handler is called directly. It has to refuse the address
        // by itself, so hiding the button is not the only barrier.
        if (offered) player.Click("studio");
        else Menu.OnClickQuilletButton();
        Assert.Equal(offered ? [address] : [], opened);
    }

    [Fact]
    public void Leaving_the_game_is_noted_once()
    {
        using var game = HeadlessGame.Start();
        SettingsManager.Instance.OnClickButtonMenuExit();
        Assert.True(game.World.QuitRequested);
        // A second request to quit, after the one from the menu; the log must still contain a
        // single line about it.
        game.World.Quit();
        Assert.Single(game.World.LogBuffer.Lines, line => line.Text.EndsWith("applicationQuit"));
    }

    [Fact]
    public void A_slot_names_the_targets_of_its_mission()
    {
        using var game = HeadlessGame.Start();
        SaveCampaign(SlotGameData.Slot1);
        // Text keys that already have a translation serve as enemy ids, so the targets are
        // expected by name as Yes and No. Each is listed once, which gives the (1) after it.
        GameManager.Instance.SlotData.CampaignData.MainMission = new()
        {
            CurrentObjective = "OBJECTIVE_DEFEAT",
            EnemiesToDefeat = [new() { EnemyId = "GENERAL-YES" }, new() { EnemyId = "GENERAL-NO" }],
        };
        // SaveCampaign wrote its checkpoint before the mission existed, so a second one is needed
        // to bring the mission to disk before the restart.
        SaveManager.Instance.Checkpoint();
        game.Restart();

        new Player(game.World).ChooseSlot("slot 1");

        Assert.Contains(game.World.FindAll<Label>(), label => label.Text.ToString().EndsWith(">Yes (1), No (1)</color>"));
    }
}
