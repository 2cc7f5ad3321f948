/*
 * Plays the hub and the game master's editor through the live managers, with a world, windows and
 * key presses, where the rules alone would not show how they work together. The constructor begins
 * a campaign for each test, and the managers are then reached through their static instances.
 * Tests open a hub or an editor, act through Player or the manager, and let the world pass where a
 * window needs time to follow.
 */
using Engine.Scene;
using Engine.Ui;

namespace Tests;

/// <summary>The game master is described, and the bridge opens.</summary>
public sealed class HubTests
{
    readonly World world = new(seed: 2);

    static DungeonMasterManager Master => DungeonMasterManager.Instance;
    static GameManager Game => GameManager.Instance;

    /// <summary>
    /// The world is made by its field initialiser, which runs before this body, so it already
    /// exists when the campaign begins.
    /// </summary>
    public HubTests() => GalleryCampaign.Begin("bridge");

    [Fact]
    public void The_open_hub_follows_a_change_of_language()
    {
        HUBManager.Open(HUB.Bridge);
        world.Pass(1);
        // The hub is not opened again after this; the buttons already on screen have to change
        // their labels themselves.
        Engine.Content.Texts.Language = "PL";
        world.Pass(1);
        Assert.Contains("Szyk", world.FindAll<HUBButtonUI>().Select(button => button.GetBelow<Label>()!.Text.ToString()));
    }

    [Fact]
    public void Composed_words_stand_until_the_language_changes()
    {
        var count = 1;
        // The words are composed here, while count is 1, and kept. Raising count does not touch
        // them, but the change of language composes them anew and so picks up the 2.
        var words = UiText.Composed(() => $"{new UiText("HUB-SHOP-TITLE")} {count}");
        count = 2;
        Assert.Equal("Shop 1", words.ToString());
        Engine.Content.Texts.Language = "PL";
        Assert.Equal("Sklep 2", words.ToString());
    }

    [Fact]
    public void The_game_master_gets_a_face_a_name_and_a_place_at_the_table()
    {
        var done = 0;
        Master.OnDoneAction = () => done++;
        DungeonMasterManager.Open(ModeUI.NewDM);
        Master.UI.ShowCustomDMWindow();
        Master.UI.SetCustomDungeonMaster("cat");
        // The open tab decides which part the next choice changes: "cat" became the head, and
        // "throne" now becomes the chair.
        Master.UI.OpenTab("Chair");
        Master.UI.SetCustomDungeonMaster("throne");

        Master.OnClickDone();
        Assert.Equal(0, done);      // a voice without a name is only a radio

        // The braces do not survive into the stored name, which is expected as "Professor Paws".
        Master.UI.DMName = "Professor {Paws}";
        Master.OnClickDone();
        var record = Game.SlotData.PlayerData.DungeonMaster!;
        Assert.Equal(("cat", "throne", "Professor Paws", 1),
            (record.CurrentHead, record.CurrentChair, StoryPrefs.GetString(StoryFlags.MasterName), done));
        // Body and add-on were never chosen above, yet the finished record must have both.
        Assert.True(record.CurrentBody != null && record.CurrentAddOn != null && record.CurrentAddOn == Master.DMGadget);
    }

    [Fact]
    public void Whoever_changes_their_mind_keeps_the_old_game_master()
    {
        Game.SlotData.PlayerData.DungeonMaster = new()
        {
            CurrentHead = "queen",
            CurrentBody = "robe",
            CurrentChair = "wing",
            CurrentAddOn = "duck",
        };
        // Takes the stored record over into the manager, so that there is an old figure to return
        // to.
        Master.LoadDungeonMaster();
        DungeonMasterManager.Open(ModeUI.EditDM);
        Master.UI.ShowCustomDMWindow();
        Master.UI.SetCustomDungeonMaster("cat");
        new Player(world).Press(Key.Escape);
        Assert.Equal("queen", Game.SlotData.PlayerData.DungeonMaster.CurrentHead);
        // Escape must undo the choice in both places, in the saved record and in the figure at the
        // table.
        Assert.Equal("queen", Master.UI.AtTable!.CurrentHead);
        Assert.True(world.Find<DungeonMasterBox>()!.IsOpen);
    }

    [Fact]
    public void Aboard_everybody_is_well_and_can_set_off()
    {
        GalleryCampaign.Party();
        CharacterManager.Instance.MainCharacters[0].HP = 0;
        Game.CurrentGateId = "Bridge";
        // HUB.None leaves the choice to the current gate, and "Bridge" leads to the bridge hub.
        // Opening it also heals the character whose HP was set to 0.
        HUBManager.Open(HUB.None);

        Assert.Equal(HUB.Bridge, HUBManager.Instance.CurrentHUB);
        Assert.True(CharacterManager.Instance.MainCharacters[0].HP > 0);
        Assert.True(HUBManager.Instance.RightHUBTable["doorsealed"].Interactable);
        var travel = HUBManager.Instance.RightHUBTable["spacetravel"];
        Assert.True(travel.Enable && travel.Interactable);
    }

    [Theory]
    [InlineData("EP1_A_06_B", true)]
    [InlineData("EP2_C_COUSIN_001", false)]
    public void Only_the_chapter_for_four_sends_for_a_fourth_player(string chapter, bool first)
    {
        StoryPrefs.SetBool(HubFlags.EnableCryoChambers, true);
        StoryPrefs.SetBool(StoryFlags.FullTable, false);
        // Only the next chapter differs between the rows; the pods are enabled and the table is
        // not full in both.
        Game.SlotData.CampaignData.MainMission = new() { NextMission = chapter, TargetLocations = [new(HUBManager.Bridge)] };
        HUBManager.Open(HUB.Bridge);
        Assert.Equal((first, first),
            (HUBManager.Instance.RightHUBTable["cryochambers"].Special, HUBManager.Instance.LeftHUBTable["mainmission"].ComesLater));
    }

    [Fact]
    public void A_window_over_the_hub_keeps_escape_to_itself()
    {
        GalleryCampaign.Seat("Ada", ChairTable.CHAIR_1, RoleplayerType.Buddy, Classes.Heavy, Races.Human);
        HUBManager.Open(HUB.Bridge);
        CharacterUI.Instance.CheckClick(ChairTable.CHAIR_2);
        // Only lines logged after this point count, so an earlier mention of the pause menu cannot
        // fail the test.
        var before = world.LogBuffer.Lines.Count;
        new Player(world).Press(Key.Escape);
        Assert.False(CharacterCreationManager.Instance.UI.IsOpen);
        Assert.True(HUBManager.Instance.UI.IsOpen);
        Assert.DoesNotContain(world.LogBuffer.Lines.Skip(before), line => line.Text.Contains("pause menu"));
    }

    [Fact]
    public void Stories_hide_the_hub_and_it_comes_back_as_it_was()
    {
        HUBManager.Open(HUB.Bridge);
        HUBManager.Instance.CloseCurrentHUB();
        Assert.False(HUBManager.Instance.UI.IsOpen);
        HUBManager.Instance.OpenCurrentHUB();
        Assert.True(HUBManager.Instance.UI.IsOpen);

        // Once the hub is no longer the active manager, OpenCurrentHUB must do nothing, or a
        // closed hub would return over whatever follows it.
        Game.EndActiveManager();
        HUBManager.Instance.OpenCurrentHUB();
        Assert.False(HUBManager.Instance.UI.IsOpen);
    }

    [Fact]
    public void The_hub_takes_the_top_tooltip_away_with_it()
    {
        HUBManager.Open(HUB.Bridge);
        TopTooltipManager.Instance.SetTooltip(new(UiText.Plain("Bridge"), default));
        HUBManager.Instance.CloseCurrentHUB();
        world.Pass(1);
        Assert.False(world.Find<TopTooltipUI>()!.IsOpen);
    }

    [Fact]
    public void A_changed_game_master_is_seen_at_the_table_at_once()
    {
        Game.SlotData.PlayerData.DungeonMaster = new() { CurrentHead = "queen", CurrentBody = "robe", CurrentChair = "wing" };
        Master.LoadDungeonMaster();
        var before = Master.UI.Figure.Look!.Picture;
        Game.StartManager(Master, [ModeUI.EditDM]);
        Master.UI.ShowCustomDMWindow();
        Master.UI.SetCustomDungeonMaster("cat");
        var player = new Player(world);
        player.Type("Paws");

        player.Press(Key.Enter);

        Assert.Equal("cat", Master.DMHead);
        // Comparing references shows that a new picture was made for the changed head, not the old
        // one kept.
        Assert.NotSame(before, Master.UI.Figure.Look!.Picture);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void Only_an_action_that_is_switched_on_can_be_clicked(bool isOn, int clicks)
    {
        var window = HUBManager.Instance.UI;
        var done = 0;
        // The window is filled directly, without the hub rules. Enable keeps the button on show,
        // while Interactable alone decides whether a tap reaches the action.
        window.SetupRightHUB([new("medbay", () => done++) { Enable = true, Interactable = isOn }]);
        window.OpenWindow();
        var player = new Player(world);
        var medbay = world.Find<HUBButtonUI>()!;
        Assert.Equal(isOn, player.CanClick(medbay));
        player.Tap(medbay);
        Assert.Equal(clicks, done);
    }

    /// <summary>
    /// Up to three actions stay on the left. From four on they are dealt out in turn so that the
    /// last lands on the right: "a b c d" puts d there, and "a b c d e" puts e there, which makes a
    /// start on the right as well.
    /// </summary>
    [Theory, InlineData("a b c", "a b c|"), InlineData("a b c d", "a c|b d"), InlineData("a b c d e", "b d|a c e")]
    public void One_list_of_actions_is_shared_by_both_columns(string ids, string columns)
    {
        var window = HUBManager.Instance.UI;
        window.SetupHUB(ids.Split(' ').Select(id => new HUBData(id, () => { }) { Enable = true }));
        window.OpenWindow();
        window.BounceConteiner();
        world.Pass(1);

        // The side is read from the button's place on screen. A lookup gives an empty group for a
        // missing side, so three actions yield "a b c|".
        var sides = world.FindAll<HUBButtonUI>().ToLookup(button => button.ScreenBox.X > Screen.Width / 2, button => button.Name);
        Assert.Equal(columns, $"{string.Join(' ', sides[false])}|{string.Join(' ', sides[true])}");
    }
}
