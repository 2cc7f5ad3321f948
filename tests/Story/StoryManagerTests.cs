/*
 * Writes small stories into a temporary folder, starts them through the one StoryManager and plays
 * them through the table, as a reader would, or through a Player who presses keys and clicks. What
 * happened is read from the line and answers on the screen, from StoryPrefs, from the table's
 * errors and from the finished list, to which callbacks add their names in the order in which they
 * run. A story has to be written before it is started, and mostly needs a little time afterwards,
 * because its end comes a frame later.
 */
using Engine.Audio;
using Engine.Content;
using Engine.Flow;
using Engine.Ui;

namespace Tests;

/// <summary>What writers may rely on, and what their slips must not do.</summary>
[Trait("Speed", "slow")]
public sealed class StoryManagerTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly StoryTable table = new();
    /// <summary>
    /// Holds the names of the callbacks in the order in which they ran. Comparing the whole list
    /// shows a missing callback as well as one that ran twice or too early.
    /// </summary>
    readonly List<string> finished = [];

    static StoryManager Stories => StoryManager.Instance;

    public StoryManagerTests() => StoryPreview.SetTable();

    /// <summary>
    /// xUnit calls this after each case, so no story is left over for the next one.
    /// </summary>
    public void Dispose() => folder.Dispose();

    [Fact]
    public void The_callback_of_the_first_story_runs_once_at_the_end_of_the_last()
    {
        // Goes on in two ways, first to a block of the same story and then to another story.
        // Neither jump may count as the end and set off the callback.
        folder.WriteStory("A_1",
            """
            <Block name="Start"><CommandSkeinGoToBlock nextBlock="Middle"/></Block>
            <Block name="Middle"><CommandSkeinGoToStory nextStoryName="B"/></Block>
            """);
        folder.WriteStory("B", """<Block name="Start"><CommandSkeinChat id="1" chatTarget="BoxCenter">Hello.</CommandSkeinChat></Block>""");

        Start("A_1", "first");
        table.ReadUntil(() => table.Line == "Hello.", "line");
        // Here A_1 is already over, and the callback must still be waiting for B.
        Assert.Empty(finished);
        table.ReadUntil(() => table.IsOver, "end");
        World.Pass(0.2);

        Assert.Equal(["first"], finished);
        Assert.Equal(Module.None, GameManager.Instance.CurrentModule);
        Assert.DoesNotContain(World.FindAll<Flowchart>(), IsStory);     // nobody who was jumped away from is left behind
    }

    [Theory]
    [InlineData(Key.Space)]
    [InlineData(Key.Enter)]
    public void The_keyboard_reads_and_answers_a_story_but_not_behind_the_pause_menu(Key key)
    {
        folder.WriteStory("A",
            """
            <Block name="Start"><CommandSkeinChat id="1" chatTarget="BoxCenter">Hello.</CommandSkeinChat>
            <CommandSkeinDMChoice id="2" question="Well?"><Choice block="Yes">Yes.</Choice>
            <Choice block="No">No.</Choice></CommandSkeinDMChoice></Block>
            <Block name="Yes"/>
            <Block name="No"><CommandSkeinChat id="3" chatTarget="BoxCenter">Pity.</CommandSkeinChat></Block>
            """);
        var player = new Player(World);
        Start("A", "first");
        World.Pass(2);

        // Opens the pause menu, presses the key behind it and closes the menu again. Had the key
        // been heard, the question would be open and there would be answers.
        foreach (var pressed in (Key[])[Key.Escape, key, Key.Escape]) player.Press(pressed);
        Assert.Empty(table.Answers);
        player.Press(key);
        World.Pass(2);
        // Between the two last presses of Escape the menu is open, so the 1 must not count, and
        // there is no third answer for the 3. Had "Yes." been taken, the story would have ended in
        // an empty block; only the 2 at the end leads to "Pity."
        foreach (var pressed in (Key[])[key, Key.Num3, Key.Escape, Key.Num1, Key.Escape, Key.Num2]) player.Press(pressed);
        World.Pass(2);

        Assert.Equal("Pity.", table.Line);
    }

    [Theory]
    [InlineData(Key.Space)]
    [InlineData(Key.Enter)]
    public void A_key_that_closes_a_notice_leaves_the_line_below_it_standing(Key key)
    {
        folder.WriteStory("A",
            """
            <Block name="Start"><CommandSkeinChat id="1" chatTarget="BoxCenter">Hello.</CommandSkeinChat>
            <CommandSkeinChat id="2" chatTarget="BoxCenter">Goodbye.</CommandSkeinChat></Block>
            """);
        Start("A", "first");
        World.Pass(2);
        // Opened over the line, so that the same key could both close the notice and go on
        // reading. One press may do only the first.
        MessageBoxManager.Instance.NewMessage(MessageData.Notice("", "GENERAL-NO_SLOTS"));
        World.Pass(.5);

        new Player(World).Press(key);
        World.Pass(2);

        Assert.False(World.Find<MessageBoxUI>()!.IsOpen);
        Assert.Equal("Hello.", table.Line);
    }

    [Fact]
    public void A_story_started_by_the_end_of_another_keeps_its_own_callback()
    {
        folder.WriteStory("A", """<Block name="Start"/>""");
        // The end of A starts A again from within its own callback. The manager has to let go of
        // the old callback before it calls it, or it would throw away the new one.
        Stories.StartScriptSkein("A", onFinish: () => Start("A", "second"));
        Assert.Empty(finished);     // a story that is over at once still ends a frame later
        World.Pass(0.3);
        Assert.Equal(["second"], finished);
    }

    /// <summary>
    /// An unknown story, an unknown block in a story that exists, and an id that points out of the
    /// story folder. The last is answered like an unknown story, although A itself is there.
    /// </summary>
    [Theory]
    [InlineData("NOWHERE", "", "There is no story NOWHERE.")]
    [InlineData("A", "Cellar", "Story A has no block \"Cellar\".")]
    [InlineData("../A", "", "There is no story ../A.")]
    public void A_start_that_leads_nowhere_is_told_and_gives_the_screen_back(string id, string block, string told)
    {
        folder.WriteStory("A", """<Block name="Start"/>""");
        Stories.StartScriptSkein(id, block, () => finished.Add("back"));
        World.Pass(0.2);
        // The callback runs even though nothing was played, since whoever started the story waits
        // for it to give the screen back.
        Assert.Equal(["back"], finished);
        Assert.Equal([told], table.Errors);
    }

    [Fact]
    public void A_jump_in_a_circle_stops_neither_the_game_nor_the_player()
    {
        // The block jumps to itself without anything that takes time, so following it to its end
        // would never return.
        folder.WriteStory("A",
            """
            <Block name="Start"><CommandSkeinGoToBlock nextBlock="Again"/></Block>
            <Block name="Again"><CommandSkeinGoToBlock nextBlock="Again"/></Block>
            """);
        Start("A", "never");
        World.Pass(0.2);
        // The circle may be reported more than once, but with no other message than this one.
        Assert.All(table.Errors, error => Assert.Equal("Story A jumps in a circle at block \"Again\".", error));
        folder.WriteStory("B", """<Block name="Start"/>""");
        Start("B", "out of it");
        World.Pass(0.2);
        // The new story takes the place of the circling one, whose callback is dropped: "never"
        // must not be in the list.
        Assert.Equal(["out of it"], finished);
    }

    [Fact]
    public void The_first_click_completes_a_line_and_the_second_goes_on()
    {
        folder.WriteStory("A",
            """
            <Block name="Start">
              <CommandSkeinChat id="1" chatTarget="Character1">
                A line that takes a while, and that somebody would like to read.</CommandSkeinChat>
              <CommandSkeinChat id="2" chatTarget="Character2">Next.</CommandSkeinChat>
            </Block>
            """);
        Stories.StartScriptSkein("A");
        // After 0.2 seconds the line is still being spoken, so the first click can only complete
        // it.
        World.Pass(0.2);

        table.Click();
        World.Pass(0.3);
        Assert.StartsWith("A line", table.Line);
        // The line is still to be read, but nobody is speaking any more; that is how a completed
        // line is told from a running one.
        Assert.Null(ChatManager.Instance.Speaker);
        var player = new Player(table.World);
        player.Click("pause");
        player.Wait(0.5);
        player.Click("SETTING-MENU-BUTTON-RETURN_GAME");
        player.Wait(0.5);
        Assert.StartsWith("A line", table.Line);        // whoever has a break loses no line
        // The last click was on a button of the menu, so the pointer is moved elsewhere before the
        // click that is meant for the story.
        table.World.Get<Input>().ReportPointer(900, 300);
        table.Click();
        World.Pass(0.1);
        Assert.Equal("Next.", table.Line);
    }

    /// <summary>
    /// Who is meant depends on the party that SetTable seats: its third hero has the most MIND, its
    /// second the most POWER. A target that names a place on the stage is taken as it stands.
    /// </summary>
    [Theory]
    [InlineData("HighestMind", ChatTarget.Character3)]
    [InlineData("HighestPower", ChatTarget.Character2)]
    [InlineData("Trooper", ChatTarget.Character4)]
    [InlineData("NPCLeft", ChatTarget.NPCLeft)]
    public void A_line_goes_to_whoever_the_writer_had_in_mind(string target, ChatTarget speaker)
    {
        folder.WriteStory("A",
            $"""<Block name="Start"><CommandSkeinChat id="1" chatTarget="{target}">It was me.</CommandSkeinChat></Block>""");
        Stories.StartScriptSkein("A");
        Assert.Equal(speaker, ChatManager.Instance.Speaker);
    }

    [Fact]
    public void Whoever_has_answered_for_an_attribute_says_the_lines_that_follow_from_it()
    {
        var party = CharacterManager.Instance.MainCharactersByChair;
        // Makes everybody equal first, so that only the values set below decide.
        foreach (var hero in party) (hero.BaseAttributes.Mind, hero.BaseAttributes.Sense) = (5, 5);
        (party[1].BaseAttributes.Mind, party[1].BaseAttributes.Sense) = (10, 9);      // speaks for MIND, so that
        party[2].BaseAttributes.Sense = 8;                                                 // the next best speaks for SENSE
        folder.WriteStory("A", """
            <Block name="Start">
              <CommandSkeinPlayerChoice id="1" question="Who?"><Choice attribute="SENSE" block="Me">Me.</Choice></CommandSkeinPlayerChoice>
            </Block>
            <Block name="Me"><CommandSkeinChat id="2" chatTarget="HighestSense">As I said.</CommandSkeinChat></Block>
            """);
        Stories.StartScriptSkein("A");
        table.ReadUntil(() => table.Answers.Length > 0, "question");
        table.Choose("Me.");
        table.ReadUntil(() => table.Line == "As I said.", "line");
        // The second hero has more SENSE, 9 against 8, but already speaks for MIND, and nobody
        // speaks twice. The line has to go to the third, who gave the answer, and not to whoever
        // has the highest number.
        Assert.Equal(ChatTarget.Character3, ChatManager.Instance.Speaker);
    }

    [Fact]
    public void Waits_last_as_long_as_they_say_and_without_end_until_somebody_goes_on()
    {
        // Each wait is followed by a flag, which shows whether the story has got past it.
        folder.WriteStory("A", """
            <Block name="Start">
              <CommandSkeinWait duration="2"/><CommandSetBool key="waited" value="true"/>
              <CommandSkeinWait duration="-1"/><CommandSetBool key="called" value="true"/>
            </Block>
            """);
        Stories.StartScriptSkein("A");
        World.Pass(1.8);
        Assert.False(StoryPrefs.GetBool("waited"));
        // This makes 2.2 seconds in all, so the wait of 2 has to end between the two checks.
        World.Pass(0.4);
        Assert.True(StoryPrefs.GetBool("waited"));
        // A negative duration has no end: even after a minute the story is still there, until
        // ContinueCurrentStory releases it.
        World.Pass(60);
        Assert.True(Stories.HasStoryPlaying);
        Stories.ContinueCurrentStory();
        World.Pass(0.1);
        Assert.True(StoryPrefs.GetBool("called"));
    }

    [Fact]
    public void The_line_and_the_question_on_the_screen_follow_a_change_of_language()
    {
        Stories.StartScriptSkein("EP1_A_02");
        table.ReadUntil(() => Stories.WaitingChatInput, "a line");
        // The words are handed over as a function, because they have to be read from the screen
        // again after each change of language.
        Follows(() => [table.Line]);
        table.ReadUntil(() => table.Answers.Length > 0, "a question");
        Follows(() => [ChoiceManager.Instance.Choice!.Question, .. table.Answers]);

        table.Choose(table.Answers[0]);
        Assert.Empty(table.Answers);

        static void Follows(Func<string[]> words)
        {
            var english = words();
            Texts.Language = "PL";
            // No text may be the same in both languages, so a line that was left standing in
            // English is found. English is set again afterwards, as the language is shared by all
            // that is shown.
            Assert.Empty(words().Intersect(english));
            Texts.Language = "EN";
            Assert.Equal(english, words());
        }
    }

    [Fact]
    public void An_open_question_is_a_running_story()
    {
        folder.WriteStory("A", """
            <Block name="Start"><CommandSkeinDMChoice id="1" question="Well?"><Choice block="Yes">Yes.</Choice>
            <Choice block="No">No.</Choice></CommandSkeinDMChoice></Block>
            <Block name="Yes"><CommandSetInt key="answer" value="1"/></Block>
            <Block name="No"><CommandSetInt key="answer" value="2"/></Block>
            """);
        Start("A", "answered");
        World.Pass(5);
        // Five seconds without an answer must not end the story, or the callback would come while
        // the question is open.
        Assert.Empty(finished);

        table.Choose("No.");
        World.Pass(0.2);
        Assert.Equal(2, StoryPrefs.GetInt("answer"));
        Assert.Equal(["answered"], finished);
    }

    [Fact]
    public void After_a_victory_the_story_goes_on_and_after_a_defeat_it_waits_for_another_try()
    {
        folder.WriteStory("A", """<Block name="Start"/><Block name="Won"><CommandSetBool key="won" value="true"/></Block>""");
        // The mission knows the flowchart by the name "A(Clone)", while the story is called A, so
        // the ending has to be taken off before the story can be found.
        var mission = GameManager.Instance.SlotData.CampaignData.MainMission = new()
        {
            BattleFlowchartName = "A(Clone)",
            WinBattleBlock = "Won",
        };

        ResultManager.Instance.Result = ResultType.Defeat;
        Stories.OnBattleEnd();
        // The block is kept after a defeat, since the next try needs to know where to go on.
        Assert.Equal("Won", mission.WinBattleBlock);
        ResultManager.Instance.Result = ResultType.Victory;
        Stories.OnBattleEnd();

        Assert.True(StoryPrefs.GetBool("won"));
        // Emptied once it is used, so that the end of a later battle doesn't tell the same part
        // again.
        Assert.Equal("", mission.WinBattleBlock);
    }

    /// <summary>
    /// With a delay of 1 the jump comes before the change of sound is due; with 0 both fall
    /// together. In either case the change must not be lost with the block that asked for it.
    /// </summary>
    [Theory, InlineData(0), InlineData(1)]
    public void What_a_command_has_put_off_is_done_although_the_story_has_jumped(int delay)
    {
        folder.WriteStory("A", $"""
            <Block name="Start"><CommandChangeMixerSnapshot snapshot="Room" delay="{delay}"/><CommandSkeinGoToBlock nextBlock="On"/></Block>
            <Block name="On"><CommandFadeMusic busName="ambience" targetVolume="0.25" fadeTime="1"/>
            <CommandSkeinWait duration="-1"/></Block>
            """);
        // Starts from another snapshot at once, so the levels of "Room" can only come from the
        // story's command.
        AudioManager.Instance.TransitionToSnapshot(AudioMixerSnapshotName.Combat, 0, 0);
        Stories.StartScriptSkein("A");
        // Long enough for the delay, the change of snapshot and the fade of one second.
        World.Pass(6);

        var sounds = World.Get<Sounds>();
        Assert.All(sounds.Snapshot("Room")!.Levels, level => Assert.Equal(level.Value, sounds.Mixer[level.Key], 0.001f));
        // The fade touches only the bus that it names; the voices stay at 1.
        Assert.Equal((0.25f, 1), (sounds.Bus("ambience")!.Value, sounds.Bus("voices")!.Value));
        Assert.Single(World.FindAll<Flowchart>(), IsStory);
    }

    [Fact]
    public void A_question_is_seen_with_its_names_before_it_is_answered_and_makes_way_for_the_pause_menu()
    {
        folder.WriteStory("A", """
            <Block name="Start">
            <CommandSkeinDMChoice id="1" question="Well, {$dmName}?"><Choice block="On">Ask {$dmName}.</Choice></CommandSkeinDMChoice>
            </Block><Block name="On"/>
            """);
        Stories.StartScriptSkein("A");
        var player = new Player(World);
        var answer = ChoiceManager.Instance.UI.Buttons.Single();
        Assert.Equal(["Ask Nana Quark."], table.Answers);
        Assert.Contains("Nana Quark", ChoiceManager.Instance.Choice!.Question);

        player.PointAt(answer);
        // Three clicks within half a second are what a hurried reader does to get past a line.
        // They must not choose an answer before it could be read.
        for (var click = 0; click < 3; click++)
        {
            player.Press();
            player.Wait(0.15);
        }
        Assert.True(ChoiceManager.Instance.IsOpen);

        player.Press(Key.Escape);
        player.Wait(0.5);
        // The question is out of sight behind the menu but not closed, and so it can be answered
        // after the menu is gone.
        Assert.False(answer.ActiveInTree);
        SettingsManager.Instance.Close();
        player.Wait(0.5);
        player.Click(answer);
        Assert.False(ChoiceManager.Instance.IsOpen);
    }

    [Fact]
    public void A_fade_is_over_before_what_follows_it()
    {
        Stories.Run(CommandSkeinChangeScenario.DoFadeOutThen(() =>
        {
            finished.Add("dark");
            // Started from within the callback of the first fade, so the light can only come back
            // after the dark is complete.
            Stories.Run(CommandSkeinChangeScenario.DoFadeInThen(() => finished.Add("light")));
        }));
        World.Pass(1.9);
        Assert.Empty(finished);
        // Now 3.3 seconds have passed. The dark has to be reached between 1.9 and 3.3, while the
        // way back isn't over yet; 0.4 seconds later it is.
        World.Pass(1.4);
        Assert.Equal(["dark"], finished);
        World.Pass(0.4);
        Assert.Equal(["dark", "light"], finished);
    }

    [Fact]
    public void The_light_goes_out_while_the_story_goes_on_and_the_place_forgets_its_disguise()
    {
        // Set before the story starts, since the story calls it twice: once in its disguise as
        // "Room" and once after the reset, when there is no override.
        CommandSkeinSTStoryCallback.Callback = () => finished.Add(ScenarioManager.OverrideOfHere ?? "no override");
        folder.WriteStory("A",
            """
            <Block name="Start">
              <CommandSkeinChangeScenario scenarioId="Room" animateTransition="false"/>
              <CommandSkeinSTStoryCallback/><CommandResetScenario/><CommandSetPlayerHologram/><CommandSkeinSTStoryCallback/>
              <CommandSkeinScenarioDisable/><CommandSkeinStopMusic/>
            </Block>
            """);
        Start("A", "end");
        World.Pass(0.2);
        Assert.Equal(["Room", "no override", "end"], finished);
        // The story is over and has called back, but the place is still there, because it goes
        // dark on its own time. 0.6 seconds later it is "Black".
        Assert.Equal("Room", ScenarioManager.Instance.CurrentScenarioId);
        World.Pass(0.6);
        Assert.Equal("Black", ScenarioManager.Instance.CurrentScenarioId);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_frog_warns_only_with_its_perk_and_an_alarm_can_be_ended(bool hasPerk)
    {
        // Set before the story starts, because the command asks for the perk when it runs. The
        // same story must do nothing, and report no error, when the perk is missing.
        GameManager.Instance.PerkStats["bossBattleWarning"] = hasPerk;
        folder.WriteStory("A",
            """
            <Block name="Start">
              <CommandBossWarning enable="true"/>
              <CommandSkeinCameraEffect effect="Alert" duration="60"/><CommandStopCameraEffect effect="Alert"/>
            </Block>
            """);
        Stories.StartScriptSkein("A");
        Assert.Equal(hasPerk, DungeonMasterManager.Instance.UI.IsWarning);
        Assert.Empty(table.Errors);
    }

    [Fact]
    public void Nobody_sits_down_in_the_middle_of_a_story_unless_it_waits_for_them()
    {
        folder.WriteStory("A",
            """
            <Block name="Start"><CommandSkeinChat id="1" chatTarget="BoxCenter">Hello.</CommandSkeinChat>
            <CommandShowPlayer computer="CHAIR_4" enable="true" forceEnable="true"/></Block>
            """);
        // Empties the chair, so that its monitor offers to create somebody.
        CharacterManager.Instance.RemoveCharacterByChair(ChairTable.CHAIR_4);
        var player = new Player(World);
        Start("A", "first");
        World.Pass(2);

        player.Click("monitor 4");      // as good as a click beside it
        Assert.False(CharacterCreationManager.Instance.UI.IsOpen);
        World.Pass(2);
        // The first click has taken the story on to the command that waits for the chair, and from
        // then on the same monitor opens the creation of a character.
        player.Click("monitor 4");
        Assert.True(CharacterCreationManager.Instance.UI.IsOpen);
    }

    [Fact]
    public void A_line_for_a_chair_stands_under_the_name_of_whoever_sits_there()
    {
        var hero = CharacterManager.Instance.MainCharacters[^1];
        ChatManager.Instance.ChatText(hero.Chair, "Mine.");
        // A line for no chair is dropped and must not replace what the hero has just said, neither
        // the words nor the name above them.
        ChatManager.Instance.ChatText(ChairTable.NONE, "Nobody's.");
        Assert.Equal((hero.Base.CharacterName, "Mine."), (ChatManager.Instance.UI.Speaker, ChatManager.Instance.UI.Line));
    }

    Engine.Scene.World World => table.World;

    /// <summary>
    /// Starts a story whose end adds the given name to the finished list.
    /// </summary>
    void Start(string id, string end) => Stories.StartScriptSkein(id, onFinish: () => finished.Add(end));

    /// <summary>The heroes' skills are flowcharts too.</summary>
    static bool IsStory(Flowchart flowchart) => flowchart.Owner.Get<Skill>() == null;
}
