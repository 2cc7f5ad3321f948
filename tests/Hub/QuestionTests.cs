/*
 * Plays the game master's questions through the windows of a running journey, and checks some
 * rules beneath them on their own. Most tests open a question with Ask, click an option, then
 * QUESTION-NEXT to leave the roll and QUESTION-CONTINUE to leave the result, and compare credits,
 * items or experience. Difficulties and perks are set before Ask, and a difficulty of -99 makes
 * success certain, so the outcome does not hang on the roll. xUnit builds a new instance for each
 * case, so the journey and the count in ended start afresh.
 */
using Engine.Content;
using Engine.Time;
using Engine.Ui;

namespace Tests;

/// <summary>The game master's questions, from the answers to the way on.</summary>
[Trait("Speed", "slow")]
public sealed class QuestionTests : IDisposable
{
    readonly Journey journey = new();

    /// <summary>
    /// Raised by the callback that Ask hands over, so it shows that a question was left, and that
    /// it was left only once.
    /// </summary>
    int ended;

    static SpaceEventManager Questions => SpaceEventManager.Instance;
    static InventoryManager Bag => InventoryManager.Instance;

    public void Dispose() => journey.Dispose();

    [Theory]
    [InlineData(-99, true)]
    [InlineData(99, false)]
    public void The_die_decides_between_reward_and_fight_and_only_success_teaches(int difficulty, bool passes)
    {
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, 3);
        Questions.SpaceEvent.GetLogicData("ROOM_CUPBOARD")!.Difficulty = difficulty;
        Ask("ROOM_CUPBOARD");
        var answers = Questions.SpaceEventQuestion!.SpaceEventOption;
        Assert.Equal([6, 12, 12, 24], answers.Select(answer => answer.Bonus.Experience).Order());
        var level = answers[2].Tester!.Character.Base.Level;
        var before = level.CurrentExperience;

        journey.ClickWhenReady("OptionC");
        Assert.False(journey.Player.CanClick("QUESTION-NEXT"));     // the die still tumbles
        journey.ClickWhenReady("QUESTION-NEXT");
        journey.ClickWhenReady(passes ? "QUESTION-CONTINUE" : "QUESTION-FIGHT");

        Assert.Equal((1, !passes, passes ? 30 : 0), (ended, Questions.battle, Bag.Credits));
        Assert.Equal(passes ? answers[2].Bonus.Experience : 0, level.CurrentExperience - before);
        Assert.False(LootManager.Instance.UI.IsOpen);       // the placebo is never seen
    }

    /// <summary>
    /// Without a perk the lessons are 2, 4 and 8 times the episode, and the perk raises them before
    /// the fraction is dropped: episode 6 starts from 12, 24 and 48, and .25 on top makes 15, 30
    /// and 60.
    /// </summary>
    [Theory]
    [InlineData(5, 0, new[] { 10, 20, 40 })]            // an easy answer, a normal one, a hard one
    [InlineData(5, .05f, new[] { 10, 21, 42 })]         // half a point is lost
    [InlineData(6, .25f, new[] { 15, 30, 60 })]
    public void An_answer_promises_what_it_teaches(int episode, float perks, int[] lessons)
    {
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, episode);
        GameManager.Instance.PerkStats["experienceBonus"] = perks;
        Questions.SpaceEvent.GetLogicData("ROOM_CUPBOARD")!.Difficulty = -99;
        Ask("ROOM_CUPBOARD");
        var promises = Questions.UI.Canvas.GetAllBelow<SpaceEventOptionUI>().Select(answer => answer.Experience).ToArray();
        var answers = Questions.SpaceEventQuestion!.SpaceEventOption;
        // Difficulty counts from 1, hence the - 1 for the index; an answer without a test must
        // promise 0.
        Assert.Equal(answers.Select(answer => answer.NeedTest ? lessons[(int)answer.Bonus.Difficulty - 1] : 0), promises);
        var level = answers[2].Tester!.Character.Base.Level;

        journey.ClickWhenReady("OptionC");
        journey.ClickWhenReady("QUESTION-NEXT");
        journey.ClickWhenReady("QUESTION-CONTINUE");
        Assert.Equal(promises[2], level.CurrentExperience);
    }

    /// <summary>
    /// The answer costs 8 credits: with 7 both the click and the key are refused, and the Space
    /// that follows must not leave the question either.
    /// </summary>
    [Theory]
    [InlineData(7, false)]
    [InlineData(8, true)]
    public void An_answer_with_a_price_needs_the_credits(int credits, bool offered)
    {
        Bag.UpdateCredits(credits);
        Ask("ROOM_MACHINE");
        journey.Player.Wait(1);
        Assert.Equal(offered, journey.Player.CanClick("OptionD"));

        journey.Player.Press(Key.Num4);
        journey.Player.Wait(1);
        journey.Player.Press(Key.Space);
        Assert.Equal(offered ? (0, 1, 1) : (7, 0, 0), (Bag.Credits, Bag.GetItemQuantityFromInventory("ITM-Dumpling"), ended));
    }

    [Fact]
    public void Without_an_answer_that_can_be_given_there_is_a_way_on_and_nothing_happens()
    {
        // Spends all 8 credits on OptionD first, so that with the three others disabled below
        // nothing in ROOM_MACHINE can be chosen or paid for any more.
        Bag.UpdateCredits(8);
        Ask("ROOM_MACHINE");
        journey.ClickWhenReady("OptionD");
        journey.ClickWhenReady("QUESTION-CONTINUE");
        foreach (var option in Questions.SpaceEvent.GetLogicData("ROOM_MACHINE")!.Options()[..3]) option.Enabled = false;

        foreach (var id in (string[])["ROOM_MACHINE", "ROOM_MUG"])
        {
            Ask(id);
            journey.ClickWhenReady("QUESTION-CONTINUE");
        }
        // Three ways out, the bought one and the two without an answer, but still only the one
        // dumpling that was paid for.
        Assert.Equal((3, 1), (ended, Bag.GetItemQuantityFromInventory("ITM-Dumpling")));
    }

    [Theory]
    [InlineData("")]        // no question is written for space
    [InlineData("ROOM_NOWHERE")]
    public void A_question_that_does_not_exist_hands_the_journey_back(string id)
    {
        journey.Game.Announce("Can't find Event ID");
        Ask(id);
        journey.Game.RunUntil(() => ended == 1, atMost: 1);
        Assert.Null(GameManager.Instance.ActiveSubManager);
    }

    [Fact]
    public void Every_text_fits_its_place_in_the_language_of_the_moment()
    {
        // Shared by all languages, so a question fails when it repeats another one, and also when
        // its text is the same in two languages, as an untranslated one would be.
        var seen = new HashSet<string>();
        foreach (var language in TextTables.Languages)
        {
            Texts.Language = language;
            foreach (var words in Questions.SpaceEvent.LogicDataTable.Select(row => Questions.SpaceEvent.GetLocalizationData(row.ID)!))
            {
                Assert.True(seen.Add(words.Question), words.Question);
                var spoken = words.Options().SelectMany(option => (string[])[option.Success, option.Failure]).Append(words.Question);
                Assert.All(spoken, line => Assert.True(Balloon.Holds(line, new Size(220, 62)), line));
                Assert.All(words.Options(), option => Assert.True(option.Choice.Length <= 88, option.Choice));
            }
        }
    }

    /// <summary>
    /// Each row gives the rolls per hero in rising order. CountBy leaves out whoever does not roll,
    /// so the length of the list checks that everybody does: three heroes share four attributes as
    /// 1, 1 and 2.
    /// </summary>
    [Theory]
    [InlineData(1, new[] { 4 })]
    [InlineData(2, new[] { 2, 2 })]
    [InlineData(3, new[] { 1, 1, 2 })]
    [InlineData(4, new[] { 1, 1, 1, 1 })]
    public void Everybody_rolls_once_before_anybody_rolls_twice(int heroes, int[] turns)
    {
        var chance = new Chance(5);
        // The first hero has a Power of 0 and the others 11, 22 and 33, so in company the first
        // must never be the one to test it.
        BaseAttributes[] party = [.. Enumerable.Range(0, heroes).Select(place => new BaseAttributes { Power = 11 * place, Mind = 4 })];
        for (var round = 0; round < 20; round++)
        {
            var testers = QuestionRules.Testers(party, Enum.GetValues<BaseAttribute>(), count => chance.Int(0, count));
            Assert.Equal(turns, testers.Values.CountBy(hero => hero).Select(count => count.Value).Order());
            if (heroes > 1) Assert.NotEqual(0, testers[BaseAttribute.POWER]);       // whoever is sure of it goes first
        }
    }

    /// <summary>
    /// The first three numbers are added up and held against the last: 11 + 4 - 5 = 10 is enough,
    /// 10 + 4 - 5 = 9 is not.
    /// </summary>
    [Theory]
    [InlineData(11, true)]
    [InlineData(10, false)]
    public void A_question_is_passed_with_a_tie(int roll, bool passes) => Assert.Equal(passes, QuestionRules.Test(roll, 4, -5, 10).Passed);

    [Fact]
    public void An_open_question_follows_a_change_of_language()
    {
        Ask("ROOM_CUPBOARD");
        Texts.Language = "PL";
        var polish = Questions.SpaceEvent.GetLocalizationData("ROOM_CUPBOARD")!;
        // The balloon breaks its text into lines, so the breaks are turned back into spaces before
        // the comparison.
        Assert.Equal(polish.Question, Questions.UI.Canvas.GetBelow<Balloon>()!.Text.ToString().Replace('\n', ' '));
        Assert.Equal(polish.Options()[0].Choice, Questions.SpaceEventQuestion!.SpaceEventOption[0].Description.ToString());
    }

    [Fact]
    public void The_result_tells_the_bonus_that_the_purse_will_get()
    {
        // A quarter of the 30 credits is 7.5; the fraction is dropped, so the window shows 7 and
        // the purse gets 37.
        GameManager.Instance.PerkStats["creditBonus"] = .25f;
        Questions.SpaceEvent.GetLogicData("ROOM_CUPBOARD")!.Difficulty = -99;
        Ask("ROOM_CUPBOARD");
        journey.ClickWhenReady("OptionC");
        journey.ClickWhenReady("QUESTION-NEXT");
        Assert.Equal("+7 bonus", Questions.UI.Canvas.GetBelow<CreditBonusUI>()!.GetBelow<Label>()!.Text.ToString());
        journey.ClickWhenReady("QUESTION-CONTINUE");
        Assert.Equal(37, Bag.Credits);
    }

    [Theory]
    [InlineData(Key.Space)]
    [InlineData(Key.Enter)]
    public void The_key_that_leaves_the_roll_does_not_close_the_result_too(Key key)
    {
        Questions.SpaceEvent.GetLogicData("ROOM_CUPBOARD")!.Difficulty = -99;
        for (var room = 0; room < 2; room++)        // the second finds the pages already built
        {
            Ask("ROOM_CUPBOARD");
            journey.ClickWhenReady("OptionC");
            // Long enough for the die to come to rest, so that the first press leaves the roll;
            // only the second may raise ended.
            journey.Player.Wait(5);
            journey.Player.Press(key);
            journey.Player.Wait(1);
            Assert.Equal(room, ended);
            journey.Player.Press(key);
            Assert.Equal(room + 1, ended);
        }
    }

    void Ask(string id) => Questions.StartBeside(id, () => ended++);
}
