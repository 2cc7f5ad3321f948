/*
 * Runs small stories, written to a temporary folder, through the real story and battle managers.
 * Story A starts a battle and names the block Won to follow it; story B, where there is one, is
 * hung on turn 1 and breaks in before anybody acts. The tests then win the fight and read on until
 * the line of the win block appears. Stories must be written before A is started, and each test
 * ends with a check that the table has collected no errors.
 */
namespace Tests;

/// <summary>How stories hand over to battles, and have their say in them.</summary>
[Trait("Speed", "slow")]
public sealed class BattleStoryTests : IDisposable
{
    /// <summary>
    /// Raw text that is pasted into each story A; "Done." is the line by which the tests recognise
    /// that the win block has been reached.
    /// </summary>
    const string Won = """<Block name="Won"><CommandSkeinChat id="9" chatTarget="DungeonMaster">Done.</CommandSkeinChat></Block>""";

    readonly TemporaryFolder folder = new();
    readonly StoryTable table = new();

    public BattleStoryTests()
    {
        StoryPreview.SetTable();
        HUBManager.Open(HUB.Bridge);
    }

    /// <summary>
    /// Runs after every test, so a story error fails a test whose own assertions have passed.
    /// </summary>
    public void Dispose()
    {
        folder.Dispose();
        Assert.Empty(table.Errors);
    }

    [Fact]
    public void The_targets_of_a_story_are_fought_from_the_setup_and_then_it_goes_on()
    {
        var player = new Player(table.World);
        var mission = GameManager.Instance.SlotData.CampaignData.MainMission!;
        // The target lies on the bridge, the place the constructor has opened.
        mission.TargetLocations = [new(HUBManager.Bridge)];
        // Without fixedBattle the player passes through the setup, which is why this test clicks
        // to add fighters and to begin.
        folder.WriteStory("A", $"""<Block name="Start"><CommandSkeinStartBattle recipeID="EP1_A_03_B" winBlock="Won"/></Block>{Won}""");

        StoryManager.Instance.StartScriptSkein("A");
        player.Wait(1);
        Assert.Equal(("OBJECTIVE_DEFEAT", 2), (mission.CurrentObjective, mission.EnemiesToDefeat.Count));
        player.Click("GENERAL-OK");
        player.Wait(1);
        foreach (var button in (string[])["GENERAL-ADD", "GENERAL-ADD", "GENERAL-FIGHT"]) player.Click(button);
        table.WinFight();

        table.ReadUntil(() => table.Line == "Done.", "the win block");
    }

    [Theory]
    [InlineData("<CommandContinueBattle/>")]
    [InlineData("")]        // a writer's slip
    public void A_story_interrupts_the_battle_before_a_turn(string ending)
    {
        folder.WriteStory("B",
            $"""<Block name="Start"><CommandSkeinChat id="1" chatTarget="DungeonMaster">Wait.</CommandSkeinChat>{ending}</Block>""");
        folder.WriteStory("A", $"""
            <Block name="Start">
              <CommandBattleAction turns="1" story="B"/><CommandSkeinStartBattle recipeID="EP1_A_02" fixedBattle="true" winBlock="Won"/>
            </Block>{Won}
            """);

        StoryPrefs.SetBool(StoryFlags.PlayerCreated, true);
        StoryManager.Instance.StartScriptSkein("A");
        table.World.Pass(12);
        // The story's line is up while nobody has the turn: the battle is held before the first
        // fighter, not during its move.
        Assert.Equal(("Wait.", null), (table.Line, GroundCombatManager.Instance.CurrentFighter));
        PauseMenu.Says("SETTING-MENU-LOSES_FIGHT");
        // The battle has to go on once the story is over, even if no command in it says so.
        table.ReadUntil(() => table.IsOver, "its end");
        table.WinFight();

        table.ReadUntil(() => table.Line == "Done.", "the win block");
        PauseMenu.Says("SETTING-MENU-LOSES_SCENE");         // the fight is over
    }

    [Theory]
    [InlineData(false, "Tea?")]
    [InlineData(true, "One cup less.")]
    public void The_fallen_say_nothing_in_a_battle(bool leaderFell, string line)
    {
        StoryPreview.SeatUpTo(4);
        folder.WriteStory("B", """
            <Block name="Start">
              <CommandSkillIfVariable variable="leaderStands" value="true">
                <CommandSkeinChat id="1" chatTarget="RandomCharacterCombat">Tea?</CommandSkeinChat>
              <Else/>
                <CommandSkeinChat id="2" chatTarget="Character3Combat">One cup less.</CommandSkeinChat>
              </CommandSkillIfVariable>
            </Block>
            """);
        folder.WriteStory("A", $"""
            <Block name="Start">
              <CommandBattleAction turns="1" story="B"/>
              <CommandSkeinStartBattle recipeID="EP5_B_ARCHIVE_001" fixedBattle="true" winBlock="Won"/>
            </Block>{Won}
            """);
        var battle = GroundCombatManager.Instance;
        StoryManager.Instance.StartScriptSkein("A");
        table.ReadUntil(() => battle.IsInCombat, "the battle");
        // Only the last hero stands, so both the random speaker and the fallen third character
        // must give way to Character4Combat.
        foreach (var hero in battle.FightersLeft.SkipLast(1)) hero.HP = 0;
        if (leaderFell) battle.FightersRight[0].HP = 0;

        // Small steps catch the line while it is shown; after 12 seconds of game time the loop
        // gives up and the assertion fails instead of hanging.
        for (var end = table.World.Clock.Time + 12; table.Line != line && table.World.Clock.Time < end;) table.World.Step(0.02);
        Assert.Equal((line, ChatTarget.Character4Combat), (table.Line, ChatManager.Instance.Speaker));
    }
}
