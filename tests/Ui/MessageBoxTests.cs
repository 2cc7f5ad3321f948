/*
 * Checks the question box and the queue of notices, and above all who hears a key while a question
 * is open. The constructor binds Escape to a "pause menu" entry that stands for the screen below;
 * the answers write to the same done list, so its contents show who reacted and in which order.
 * Notice relies on there being exactly one notice node in the world, open or not.
 */
using Engine.Scene;
using Engine.Ui;

namespace Tests;

public sealed class MessageBoxTests
{
    readonly World world = new();
    readonly Player player;
    readonly List<string> done = [];

    public MessageBoxTests()
    {
        player = new(world);
        ShortcutManager.Instance.OnPressButtonCancel.Add(() => done.Add("pause menu"));
    }

    static MessageBoxManager Box => MessageBoxManager.Instance;

    /// <summary>
    /// The no answer has no action, so it only closes the box.
    /// </summary>
    static void Ask(string title, Action? yes = null) =>
        Box.NewMessage(new(title, "", new OptionData("GENERAL-NO"), new OptionData("GENERAL-YES", yes)));

    /// <summary>What a player can read in the notice, if there is one.</summary>
    string Notice => world.FindAll<FixMessageUI>().Single() is { IsOpen: true } notice ? notice.FixMessage.ToString() : "";

    [Fact]
    public void An_answer_closes_the_box_before_it_does_its_work()
    {
        // The first answer asks a new question while it is still at work. If the box closed after
        // that work, it would close the new question too, and the check that it is open would
        // fail.
        Ask("LOADGAME-DELETE-TITLE", () =>
        {
            done.Add("yes");
            Ask("LOADGAME-DELETE-TITLE", () => done.Add("yes again"));
        });

        player.Click("GENERAL-YES");
        Assert.True(Box.IsOpen);
        player.Click("GENERAL-YES");

        Assert.False(Box.IsOpen);
        Assert.Equal(["yes", "yes again"], done);
    }

    [Fact]
    public void Escape_belongs_to_the_box_and_then_again_to_the_screen_below()
    {
        Ask("LOADGAME-DELETE-TITLE", () => done.Add("yes"));
        Ask("LOADGAME-DELETE-TITLE", () => done.Add("yes"));       // another question instead of the first
        // One Escape is enough for both questions because the second replaced the first, and
        // neither yes may run.
        player.Press(Key.Escape);
        Assert.False(Box.IsOpen);
        Assert.Empty(done);

        player.Press(Key.Escape);
        Assert.Equal(["pause menu"], done);
    }

    [Fact]
    public void No_other_key_reaches_the_screen_below_a_question()
    {
        ShortcutManager.Instance.OnPressButtonNum(1).Add(() => done.Add("order"));
        ShortcutManager.Instance.OnPressButtonArrowLeft.Add(() => done.Add("step"));
        Ask("LOADGAME-DELETE-TITLE");
        // The first 1 and the left arrow are swallowed, Escape closes the question, and the second
        // 1 gets through: one "order" in all.
        foreach (var key in (Key[])[Key.Num1, Key.Left, Key.Escape, Key.Num1]) player.Press(key);
        Assert.Equal(["order"], done);
    }

    [Fact]
    public void What_an_answer_binds_to_Escape_stays_there()
    {
        Ask("LOADGAME-DELETE-TITLE", () =>
        {
            // Clears the constructor's binding as a change of screen would. The box must have let
            // go of Escape by then, or giving it back later could undo the new binding.
            ShortcutManager.Instance.RemoveShortcuts();
            ShortcutManager.Instance.OnPressButtonCancel.Add(() => done.Add("new screen closes"));
        });
        player.Click("GENERAL-YES");

        player.Press(Key.Escape);
        Assert.Equal(["new screen closes"], done);
    }

    [Fact]
    public void Notices_wait_for_each_other_and_for_an_answer()
    {
        Ask("LOADGAME-DELETE-TITLE");
        Box.NewFixMessage(UiText.Plain("one"), 5);
        Box.NewFixMessage(UiText.Plain("two"));
        // The repeated "one" gets no turn of its own: after "two" the notice is empty.
        Box.NewFixMessage(UiText.Plain("one"));     // somebody clicks and clicks
        Assert.Equal("", Notice);

        player.Click("GENERAL-NO");
        Assert.Equal("one", Notice);
        player.Wait(1.9);
        // "one" was given 5 but makes way for "two" between 1.9 and 2.1 s, as others are waiting.
        Assert.Equal("one", Notice);
        player.Wait(0.2);
        Assert.Equal("two", Notice);
        player.Wait(2.1);
        Assert.Equal("", Notice);
        player.Press(Key.Escape);
        Assert.Equal(["pause menu"], done);
    }

    [Fact]
    public void A_notice_that_was_closed_by_hand_does_not_shorten_the_next_one()
    {
        Box.NewFixMessage(UiText.Plain("stuck?"), 3);
        player.Wait(2);
        Box.CloseFixMessage();
        // The first notice had about one second left when it was closed. This one has no time
        // given and must still be there after ten.
        Box.NewFixMessage(UiText.Plain("take a seat"));
        player.Wait(10);
        Assert.Equal("take a seat", Notice);
    }

    [Fact]
    public void More_answers_than_buttons_are_told_to_the_log()
    {
        // The five answers are one repeated object, so whichever button is clicked writes "ok"
        // once.
        Box.NewMessage(new("LOADGAME-DELETE-TITLE", "", [.. Enumerable.Repeat(new OptionData("GENERAL-OK", () => done.Add("ok")), 5)]));
        player.Click("GENERAL-OK");
        Assert.Equal(["ok"], done);
        Assert.Contains(world.LogBuffer.Lines, line => line.Level == LogLevel.Warning && line.Text.Contains("answers"));
    }
}
