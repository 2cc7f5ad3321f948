/*
 * Lays windows over one another in a running journey and checks who gets the keys and what stays
 * visible. The windows are opened directly through their managers, and the player then presses
 * keys as usual. The order of opening matters, because each test is about a window in front and
 * one that stays open below it. Results are read from the managers, from the name handed to the
 * callback and from boxes on the screen.
 */
using Engine.Ui;

namespace Tests;

/// <summary>What a window in front takes from the windows below it, and what it leaves them.</summary>
[Trait("Speed", "slow")]
public sealed class CoveredWindowTests : IDisposable
{
    readonly Journey journey = new();
    readonly List<string> names = [];

    Player Player => journey.Player;
    static SettingsManager Pause => SettingsManager.Instance;

    public void Dispose() => journey.Dispose();

    [Fact]
    public void Nobody_writes_on_a_name_below_the_pause_menu_or_a_question()
    {
        // The callback adds a name only when the input is confirmed, so the list also shows how
        // often that happened.
        TextInputManager.Instance.NewInput(new("GENERAL-TITLE-SHIP_NAME", ""), names.Add);
        Player.Type("Wan");
        Pause.OpenSettingsMenu();
        // These letters belong to nobody: they must not turn up in the name when the menu has
        // closed.
        Player.Type("asdf");
        Player.Press(Key.Escape);
        MessageBoxManager.Instance.NewMessage(MessageData.Notice("GM-CREATION-TITLE", "GM-CREATION-MBOX-NO_NAME"));
        Player.Type("jkl");
        // This Enter closes the notice and must not confirm the name below it. "da" and the second
        // Enter then finish it, so "Wanda" arrives once and whole.
        Player.Press(Key.Enter);
        Player.Type("da");
        Player.Press(Key.Enter);
        Assert.Equal(["Wanda"], names);
    }

    [Fact]
    public void Space_closes_the_notice_that_the_game_master_has_no_name()
    {
        DungeonMasterManager.Open(ModeUI.EditDM);
        Player.Wait(1);
        MessageBoxManager.Instance.NewMessage(MessageData.Notice("GM-CREATION-TITLE", "GM-CREATION-MBOX-NO_NAME"));
        Player.Press(Key.Space);
        Assert.False(MessageBoxManager.Instance.IsOpen);
    }

    /// <summary>The map below has the key no more than the window in front; then it is as good as the pause button.</summary>
    [Fact]
    public void Escape_pauses_a_travel_event_and_closes_the_menu_again()
    {
        TravelEventManager.Instance.StartBeside(TravelEventData.SystemType.Space, [], () => { });
        Player.Press(Key.Escape);
        Assert.True(Pause.SettingsOpened);
        Player.Press(Key.Escape);
        Assert.False(Pause.SettingsOpened);
        // Each Escape may do only one thing: the one that closes the menu must leave the event
        // below it open.
        Assert.True(TravelEventManager.Instance.UI.IsOpen);
    }

    [Fact]
    public void Enter_reads_on_while_the_game_master_explains_the_composer()
    {
        MissionCreateManager.Open();
        // Enter counts only once the story waits for it, so the first line has to get that far
        // before it is noted.
        journey.Game.RunUntil(() => StoryManager.Instance.WaitingChatInput, atMost: 10);
        var line = StoryManager.Instance.CurrentLine;
        // Only a change of line is asked for, so it does not matter how many of the three presses
        // it takes.
        for (var press = 0; press < 3; press++)
        {
            Player.Press(Key.Enter);
            Player.Wait(.3);
        }
        Assert.NotEqual(line, StoryManager.Instance.CurrentLine);
    }

    [Fact]
    public void The_pause_menu_holds_still_while_the_table_shakes()
    {
        Pause.OpenSettingsMenu();
        Player.Wait(1);
        var back = Player.Find("SETTING-MENU-BUTTON-RETURN_GAME")!;
        // The place is noted after a second, when the menu has finished opening, so any later
        // difference comes from the shaking.
        var place = back.ScreenBox;
        CameraPlayerShake.Start(1, .2f);
        for (var frame = 0; frame < 20; frame++)
        {
            journey.World.Step(.03);
            // This proves that the canvas really is shaken in this frame; without it the test
            // would also pass when nothing moves.
            Assert.NotEqual(default, InterfaceManager.Instance.CanvasFixed.Position);
            Assert.Equal((place.X, place.Y), (back.ScreenBox.X, back.ScreenBox.Y));
        }
    }

    /// <summary>It moves above the pause menu, and where everything is full of buttons it waits.</summary>
    [Fact]
    public void A_notice_hides_no_button()
    {
        Pause.OpenSettingsMenu();
        MessageBoxManager.Instance.NewFixMessage("SAVE-DAMAGED", 3);
        Player.Wait(1);
        var notice = journey.World.Find<FixMessageUI>()!;
        // The words are measured and not the canvas around them, since only they could cover a
        // button.
        var words = notice.Canvas.GetBelow<Label>()!.ScreenBox;
        // A notice that is still waiting would hide nothing either, so it has to be open for the
        // next line to mean something.
        Assert.True(notice.IsOpen);
        Assert.True(words.Bottom < Player.Find("SETTING-MENU-BUTTON-RETURN_GAME")!.ScreenBox.Y);
    }
}
