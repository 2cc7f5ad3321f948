/*
 * Tests cutscenes inside stories and the credits with their small shooting game. Tell writes a
 * one-block story from the given commands and starts it; the test then runs the game's clock while
 * it presses keys or clicks. Times are measured on the world's clock, so they are game seconds.
 * Tests that need the way back to the menu call GameScene.Register first, because a journey alone
 * does not set it up.
 */
using System.Text.RegularExpressions;
using Engine.Content;
using Engine.Ui;

namespace Tests;

[Trait("Speed", "slow")]
public sealed class CreditsTests
{
    /// <summary>
    /// The seconds are the least time the cutscene must hold the story up. An empty template means
    /// no cutscene, so the story goes on at once and the table is not expected to disappear.
    /// </summary>
    [Theory]
    [InlineData(CutsceneTemplates.Episode, 5)]
    [InlineData(CutsceneTemplates.Tick, 4)]
    [InlineData("", 0)]
    public void A_story_waits_for_its_cutscene_and_the_next_screen_brings_the_table_back(string template, double seconds)
    {
        using var journey = new Journey();
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, 2);
        var start = journey.World.Clock.Time;
        Tell($"<CommandStartCutscene cutsceneTemplate='{template}'/><CommandSkeinOpenHUB HUBType='Bridge'/>");
        if (seconds > 0) Assert.False(CharacterUI.Instance.Owner.Active);

        // Presses and clicks at each step until the bridge is active, so that impatient input
        // would show up as a cutscene that ends too early.
        journey.Game.RunUntil(() =>
        {
            if (GameManager.Instance.ActiveManager is HUBManager) return true;
            journey.Player.Press(Key.Space);        // whoever still reads on with it misses nothing
            journey.Player.ClickBeside();
            return false;
        }, atMost: 7);
        // One second of tolerance: a tick of 4 seconds must reach the bridge between 4 and 5
        // seconds after the start.
        Assert.InRange(journey.World.Clock.Time - start, seconds, seconds + 1);
        Assert.True(CharacterUI.Instance.Owner.Active);
        Assert.Null(journey.World.Find<CutsceneObj>());
    }

    /// <summary>"Five to midnight. The whole galaxy heard it." comes while many still press what brought them to the tick.</summary>
    [Fact]
    public void The_line_after_a_tick_cannot_be_skipped_unread()
    {
        using var journey = new Journey();
        Tell($"<CommandStartCutscene cutsceneTemplate='{CutsceneTemplates.Tick}'/>"
            + "<CommandSkeinChat id='1' chatTarget='BoxCenter'>Five.</CommandSkeinChat>"
            + "<CommandSkeinChat id='2' chatTarget='BoxCenter'>Six.</CommandSkeinChat>");
        journey.Game.RunUntil(() => StoryManager.Instance.WaitingChatInput, atMost: 7);
        var line = StoryManager.Instance.CurrentLine;
        // Pressed at the moment the line starts to wait for input. Eight quick presses must all be
        // ignored.
        for (var press = 0; press < 8; press++)
        {
            journey.Player.Press(Key.Space);
            Assert.Equal(line, StoryManager.Instance.CurrentLine);
        }
        // After a second the line accepts input again, so the same eight presses must now lead on.
        journey.Player.Wait(1);
        for (var press = 0; press < 8; press++) journey.Player.Press(Key.Space);
        Assert.NotEqual(line, StoryManager.Instance.CurrentLine);
    }

    [Fact]
    public void A_cutscene_waits_behind_the_pause_menu()
    {
        using var journey = new Journey();
        // The template is a string, so + 1 appends the digit. It is the tick with this number that
        // LastTick must hold at the end.
        Tell($"<CommandStartCutscene cutsceneTemplate='{CutsceneTemplates.Tick + 1}'/>");
        journey.Player.Press(Key.Escape);
        // Much longer than the cutscene lasts, so without the pause the tick would be noted by
        // now.
        journey.Player.Wait(10);
        Assert.Equal(0, StoryPrefs.GetInt(GalaxyClock.LastTick));
        journey.Player.Press(Key.Escape);
        journey.Game.RunUntil(() => !StoryManager.Instance.HasStoryPlaying, atMost: 5);
        Assert.Equal(1, StoryPrefs.GetInt(GalaxyClock.LastTick));
    }

    [Fact]
    public void The_credits_roll_to_their_end_and_lead_to_the_menu_once()
    {
        using var journey = new Journey();
        var world = journey.World;
        var returns = 0;
        GameScene.Register(world);      // so that the scene starts with the menu
        CreditsManager.Instance.OnCloseAction = () => returns++;
        Tell("<CommandStartCredits/>");
        // The achievement is granted as soon as the credits start, so leaving them early does not
        // cost it.
        Assert.Contains(GameManager.Instance.GameData.Achievements!, known => known is { Id: "anewera", Unlocked: true });

        world.Get<Input>().ReportPress();
        journey.Game.Pass(.9);
        Assert.Null(world.Find<PlayerBullet>());
        world.Get<Input>().ReportKey(Key.Left);
        journey.Game.Pass(5);
        Assert.InRange(world.Find<SHMUP_Player>()!.Owner.Position.X, -73, -68);

        journey.Game.RunUntil(() => returns > 0, atMost: 100);
        // One more second would reveal a second call of the close action.
        journey.Game.Pass(1);
        Assert.Equal(1, returns);
        Assert.True(MainMenuManager.Instance.UI.IsOpen);
        Assert.True(GameStatusManager.Instance.UI.IsOpen);
    }

    [Fact]
    public void Whoever_comes_from_the_end_of_the_story_need_not_pass_the_title_again()
    {
        using var journey = new Journey();
        GameScene.Register(journey.World);
        Tell("<CommandStartCredits/>");
        journey.Player.Wait(1);
        journey.Player.Click("close credits");
        journey.Game.RunUntil(() => journey.Player.Find("play") != null, atMost: 5);
        // The test sets no close action itself. The missing log line shows that the credits found
        // one when the cross was clicked.
        Assert.DoesNotContain(journey.World.LogBuffer.Lines, line => line.Text.Contains("No Action Set"));
    }

    [Theory]
    [InlineData(0)]         // it rams the ship
    [InlineData(2)]         // two shots in one frame
    public void An_enemy_counts_once_and_the_cross_leads_to_the_menu(int shots)
    {
        using var journey = new Journey();
        GameScene.Register(journey.World);
        CreditsManager.Instance.Show();
        var area = journey.World.Find<ShmupArea>()!;
        // Without the spawner the enemy launched next is the only one. Others would add to the
        // score and keep the wait below from ending.
        area.GetBelow<EnemySpawner>()!.Destroy();
        area.LaunchEnemy(0);
        // No time passes between the shots, so both meet the enemy together; the score must still
        // be 1. With no shots the enemy flies on until it hits the ship.
        for (var shot = 0; shot < shots; shot++) area.LaunchPlayerShot(default);

        journey.Game.RunUntil(() => area.GetBelow<EnemyControl>() == null, atMost: 8);
        Assert.Equal(1, area.GetBelow<ScoreCount>()!.Score);
        journey.Player.Click("close credits");
        journey.Game.RunUntil(() => GameManager.Instance.ActiveManager is MainMenuManager, atMost: 1);
    }

    [Fact]
    public void Everybody_the_game_owes_something_to_is_named()
    {
        var named = string.Join(' ', CreditsEntry.ReadAll(ContentFolder.Shipped).Select(entry => entry.names));
        // Takes the second column of the table in CREDITS, without its heading row, and reduces
        // each cell to names. A cell "Tune by Ann Lee and Bo Ray, from Peru" loses its beginning
        // up to "by " and its end from the comma on, and is then split into "Ann Lee" and "Bo
        // Ray".
        var authors = ContentFolder.Shipped.Find("CREDITS", ".md")!.ReadText().Split('\n').Where(line => line.StartsWith("| ")).Skip(1)
            .Select(line => Regex.Replace(line.Split('|')[2], @"^.* by (?=[A-Z])|, from .*|\. .*| and friends", ""))
            .SelectMany(cell => cell.Split([",", " and "], StringSplitOptions.TrimEntries)).ToArray();
        // Assert.All passes on an empty list, so one known name makes sure that the table was
        // really read.
        Assert.Contains("Frank Wen", authors);
        Assert.All(authors, author => Assert.Contains(author, named));
    }

    /// <summary>
    /// The folder is disposed of when this method returns, so the story has to be read during
    /// StartScriptSkein and not later.
    /// </summary>
    static void Tell(string commands)
    {
        using var folder = new TemporaryFolder();
        folder.WriteStory("END", $"<Block name='Start'>{commands}</Block>");
        StoryManager.Instance.StartScriptSkein("END");
    }
}
