/*
 * Checks how a typed name is judged, cleaned and handed over. Two theories call TextInputRules
 * directly; the facts ask through TextInputManager, let Player type, press or click, and compare
 * the list that the answer callback fills. Comparing the whole list also catches an answer given
 * twice or too early. xUnit builds a new object for each case, so the list starts empty.
 */
using Engine.Scene;
using Engine.Ui;

namespace Tests;

public sealed class TextInputTests
{
    readonly World world = new();
    readonly Player player;
    readonly List<string> answers = [];

    public TextInputTests() => player = new(world);

    void Ask(string text = "", bool anything = false) =>
        TextInputManager.Instance.NewInput(new("GENERAL-TITLE-SHIP_NAME", text), answers.Add, anything);

    /// <summary>
    /// null means that the name fits: thirteen characters pass and fourteen do not, and blanks are
    /// fine as long as something else stands with them.
    /// </summary>
    [Theory]
    [InlineData("", "GENERAL-INPUT-ERROR-EMPTY_NAME")]
    [InlineData("   ", "GENERAL-INPUT-ERROR-BLANK_SPACE")]
    [InlineData("Old Reliable", null)]
    [InlineData("1234567890123", null)]
    [InlineData("12345678901234", "GENERAL-INPUT-ERROR-BIG_NAME")]
    [InlineData(" a ", null)]
    public void Some_names_cannot_be_painted(string name, string? fault) => Assert.Equal(fault, TextInputRules.Fault(name));

    [Theory]
    [InlineData("Old\r\nReliable\t", "OldReliable")]
    [InlineData("bell\u0007 and escape\u001b", "bell and escape")]
    [InlineData("\u200b\u200d", "")]                                  // as wide as nothing, and not even a blank
    [InlineData("half a pictogram \ud83d", "half a pictogram ")]      // what no saved game can hold
    [InlineData("a whole one \ud83e\udd86\uffff", "a whole one \ud83e\udd86")]
    [InlineData("*Wanda* {0} <b>", "Wanda 0 b")]                      // texts would take them as markup
    public void Signs_that_nobody_sees_are_dropped(string typed, string kept) => Assert.Equal(kept, TextInputRules.Clean(typed));

    [Fact]
    public void Typing_replaces_the_proposal_and_Enter_hands_it_over_once()
    {
        Ask("Old Reliable");
        player.Type("Wanda");
        player.Press(Key.Enter);
        player.Press(Key.Enter);
        Assert.Equal(["Wanda"], answers);
    }

    [Fact]
    public void A_space_meant_for_the_story_before_does_not_wipe_the_proposal()
    {
        Ask("Old Reliable");
        // This blank leaves the proposal alone, so Enter still hands over "Old Reliable"; the one
        // below must not end up in front of "New One" either.
        player.Type(" ");
        player.Press(Key.Enter);
        Ask("Old Reliable");
        player.Type(" ");
        player.Type("New One");
        player.Press(Key.Enter);
        Assert.Equal(["Old Reliable", "New One"], answers);
    }

    [Fact]
    public void A_name_has_only_letters_that_can_be_shown()
    {
        Ask();
        player.Type("Żółć 🦆 Юля");
        player.Press(Key.Enter);
        // The blanks on both sides of the duck stay, hence two in a row. Clean alone keeps a whole
        // surrogate pair, so the duck is dropped by a further check.
        Assert.Equal(["Żółć  Юля"], answers);
    }

    [Fact]
    public void There_is_nothing_to_confirm_until_the_name_fits()
    {
        Ask();
        // Must hand over nothing, or the list at the end would hold an empty name before "W".
        player.Press(Key.Enter);
        Assert.False(player.Sees("GENERAL-INPUT-CONFIRM"));

        player.Type("W");
        player.Click("GENERAL-INPUT-CONFIRM");
        Assert.Equal(["W"], answers);
    }

    [Fact]
    public void Whoever_gets_the_answer_may_ask_the_next_question()
    {
        TextInputManager.Instance.NewInput(new("GENERAL-TITLE-SHIP_NAME", "first"), name =>
        {
            answers.Add(name);
            // Asked from within the callback, so finishing the first question must not take the
            // second one away.
            Ask("second");
        });
        player.Press(Key.Enter);
        player.Press(Key.Enter);
        Assert.Equal(["first", "second"], answers);
    }

    [Fact]
    public void Digits_belong_to_the_name_and_afterwards_to_the_screen_below()
    {
        var keys = ShortcutManager.Instance;
        keys.OnPressButtonNum(1).Add(() => answers.Add("attack"));
        keys.OnPressButtonConfirm.Add(() => answers.Add("confirm"));
        Ask("R2");
        player.Press(Key.Num1);
        // The answer is still "R2" because Press brings no character, and neither shortcut runs,
        // not even on the Enter that ends the question.
        player.Press(Key.Enter);
        Assert.Equal(["R2"], answers);

        player.Press(Key.Num1);
        player.Press(Key.Enter);
        Assert.Equal(["R2", "attack", "confirm"], answers);
    }

    [Fact]
    public void The_console_takes_anything()
    {
        Ask("", anything: true);
        player.Press(Key.Enter);
        Assert.Equal([""], answers);
    }
}
