/*
 * Checks which handlers hear a key, alone, in combination and while a HeldKey has taken it over.
 * The constructor binds the keys to handlers that write a word into done; Press sends keys down
 * together, steps the world, lets them go and returns the words from that press alone. A HeldKey
 * replaces what is bound to its key until GiveBack is called.
 */
using Engine.Scene;
using Engine.Ui;

namespace Tests;

public sealed class ShortcutTests
{
    readonly World world = new();
    readonly ShortcutManager keys = ShortcutManager.Instance;
    readonly List<string> done = [];

    public ShortcutTests()
    {
        keys.OnPressButtonConfirm.Add(() => done.Add("confirm"));
        keys.OnPressButtonHelp.Add(() => done.Add("help"));
        keys.OnPressButtonCancel.Add(() => done.Add("cancel"));
        for (var i = 1; i <= 9; i++)
        {
            // A copy for each round; the handlers run after the loop and would otherwise all write
            // 10.
            var number = i;
            keys.OnPressButtonNum(i).Add(() => done.Add($"{number}"));
        }
        keys.OnPressButtonArrowUp.Add(() => done.Add("up"));
        keys.OnPressButtonArrowDown.Add(() => done.Add("down"));
        keys.OnPressButtonArrowLeft.Add(() => done.Add("left"));
        keys.OnPressButtonArrowRight.Add(() => done.Add("right"));
    }

    string Press(params Key[] together)
    {
        done.Clear();
        // Reported before a single step, so the keys count as pressed together. The words come in
        // the order of the manager, not of the report: Escape, Help, Enter gives "confirm help
        // cancel".
        foreach (var key in together) world.Get<Input>().ReportKey(key);
        world.Step(0.03);
        foreach (var key in together) world.Get<Input>().ReportKeyUp(key);
        world.Step(0.03);
        return string.Join(' ', done);
    }

    [Theory]
    [InlineData("confirm help cancel", Key.Escape, Key.Help, Key.Enter)]
    [InlineData("1", Key.Num1)]
    [InlineData("3", Key.Num9, Key.Num3)]       // two numbers are one order
    [InlineData("", Key.Num0)]
    [InlineData("up left", Key.Left, Key.Up)]
    [InlineData("", Key.Up, Key.Down)]      // they cancel each other
    public void Each_key_does_its_own(string expected, params Key[] together) => Assert.Equal(expected, Press(together));

    [Fact]
    public void Who_writes_keeps_numbers_and_arrows_for_the_text()
    {
        keys.BlockInput = true;
        Assert.Equal("confirm cancel", Press(Key.Enter, Key.Escape, Key.Num1, Key.Up));
    }

    [Fact]
    public void One_press_acts_once_even_when_the_key_changes_hands()
    {
        // Declared before it is built because its own handler has to refer to it.
        HeldKey? dialog = null;
        dialog = new HeldKey(keys.OnPressButtonCancel, () =>
        {
            done.Add("dialog closes");
            // Gives the key back in the middle of the press. The old handler must not hear this
            // same press, or "cancel" would follow at once.
            dialog!.GiveBack();
        });

        Assert.Equal("dialog closes", Press(Key.Escape));
        Assert.Equal("cancel", Press(Key.Escape));
    }

    [Fact]
    public void What_others_do_to_a_key_meanwhile_waits_until_the_dialog_has_closed()
    {
        var dialog = new HeldKey(keys.OnPressButtonCancel, () => done.Add("dialog"));
        // Added while the dialog holds the key, so it stays silent now and later runs after the
        // "cancel" that was there before.
        keys.OnPressButtonCancel.Add(() => done.Add("newcomer"));
        Assert.Equal("dialog", Press(Key.Escape));
        dialog.GiveBack();
        Assert.Equal("cancel newcomer", Press(Key.Escape));

        dialog = new HeldKey(keys.OnPressButtonCancel, () => done.Add("dialog"));
        // Clears what lies beneath the dialog as well, so giving the key back brings nothing back.
        keys.RemoveShortcuts();
        dialog.GiveBack();
        Assert.Equal("", Press(Key.Escape));
    }

    [Fact]
    public void While_a_window_wants_to_be_alone_only_what_opens_above_it_hears_a_key()
    {
        var pause = new HeldKey(keys.OnPressButtonCancel, () => done.Add("pause"), alone: true);
        Assert.Equal("pause", Press(Key.Enter, Key.Escape, Key.Num2));
        var question = new HeldKey(keys.OnPressButtonCancel, () => done.Add("question"));
        // The question did not ask to be alone, yet Enter stays silent because the pause window
        // beneath still does.
        Assert.Equal("question", Press(Key.Enter, Key.Escape));

        // The upper one goes first; after both are gone, the other keys work again too.
        question.GiveBack();
        pause.GiveBack();
        Assert.Equal("confirm cancel 2", Press(Key.Enter, Key.Escape, Key.Num2));
    }

    [Fact]
    public void What_opens_beneath_such_a_window_waits_until_it_has_closed()
    {
        var form = new HeldKey(keys.OnPressButtonCancel, () => done.Add("form"), alone: true, CanvasOrder.BUG_REPORT);
        // Opened later but with an order beneath the form, so it must wait although it is the
        // newest.
        _ = new HeldKey(keys.OnPressButtonCancel, () => done.Add("duel"), order: CanvasOrder.SPACE_BATTLE);
        Assert.Equal("form", Press(Key.Escape));

        form.GiveBack();
        Assert.Equal("duel", Press(Key.Escape));
    }
}
