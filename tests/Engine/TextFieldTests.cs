/*
 * Drives an InputField the way a player would: pointer, keys and text are reported to the Input of
 * a world, and the next step lets the field act on them. The constructor fills the field and
 * clicks into it, so each test begins with the focus in the field and "old name" wholly selected.
 * The clipboard is a plain string behind two delegates, which keeps the system's own out of the
 * tests.
 */
using Engine.Scene;
using Engine.Ui;

namespace Tests;

public sealed class TextFieldTests
{
    readonly World world = new();
    readonly InputField field = new();
    string clipboard = "";

    Input Input => world.Get<Input>();

    public TextFieldTests()
    {
        Input.ReadClipboard = () => clipboard;
        Input.WriteClipboard = words => clipboard = words;
        world.Add(new Canvas()).AddChild(field.At(0, 0, 200, 60));
        field.Text = "old name";
        world.Step(.03);
        Click(-95);
    }

    void Click(float x) => Press(() => Input.ReportPress(), () => Input.ReportRelease(), x);

    void Press(Action down, Action up, float x)
    {
        // x counts from the middle of the field, which is 200 wide: -95 is just inside its left
        // edge, 90 near the right one, and 150 outside.
        var place = world.Get<Screen>().ToPixels(new(240 + x, 135));
        Input.ReportPointer(place.X, place.Y);
        down();
        up();
        world.Step(.03);
    }

    void Type(params object[] keys)
    {
        foreach (var key in keys)
        {
            // Whatever is not a Key must be a string, or the cast throws. All of it is reported in
            // order before one single step.
            if (key is Key pressed) Input.ReportKey(pressed);
            else Input.ReportText((string)key);
        }
        world.Step(.03);
    }

    [Fact]
    public void The_first_click_selects_everything_the_next_puts_the_caret()
    {
        Type("new");
        Assert.Equal("new", field.Text);
        // The click lands to the right of the text and puts the caret at its end, giving "newer";
        // the one at -95 puts it at the start.
        Click(90);
        Type("er");
        Click(-95);
        Type("a ");
        Assert.Equal("a newer", field.Text);
    }

    [Fact]
    public void What_is_cut_can_be_put_elsewhere()
    {
        // Home drops the selection, two steps to the right select "ol", and cutting leaves "d
        // name" for the paste at the end.
        Type(Key.Home);
        Input.ReportKey(Key.Right, selecting: true);
        Input.ReportKey(Key.Right, selecting: true);
        Type(Key.Cut, Key.End, Key.Paste);
        Assert.Equal(("d nameol", "ol"), (field.Text, clipboard));
    }

    [Fact]
    public void A_password_never_reaches_the_clipboard()
    {
        field.Masked = true;
        // Cut must not delete either: a masked text that vanished without reaching the clipboard
        // would be lost.
        Type(Key.SelectAll, Key.Copy, Key.Cut);
        Assert.Equal(("old name", ""), (field.Text, clipboard));
    }

    /// <summary>
    /// The limit counts UTF-16 units: the astronaut takes five, so with "1234" she would need nine,
    /// and a plain cut at six would keep only the woman. Line breaks and tabs are dropped in a
    /// field of one line; with many lines \r\n becomes \n.
    /// </summary>
    [Theory]
    [InlineData("Sir Reginald the Third", 13, false, "Sir Reginald ")]
    [InlineData("two\nlines\t", 99, false, "twolines")]
    [InlineData("two\r\nlines", 99, true, "two\nlines")]
    [InlineData("1234👩‍🚀", 6, false, "1234")]       // half of somebody would be a broken letter
    public void Only_what_fits_is_taken(string typed, int limit, bool manyLines, string kept)
    {
        (field.Limit, field.ManyLines) = (limit, manyLines);
        // The selected "old name" does not count towards the limit, since the typed words replace
        // it.
        Type(Key.SelectAll, typed);
        Assert.Equal(kept, field.Text);
    }

    [Fact]
    public void Changes_are_told_once_and_only_real_ones()
    {
        var heard = new List<string>();
        field.Changed.Add(heard.Add);
        // The first Delete removes the "!", the second finds nothing behind the caret. That one
        // and the equal assignment below must stay silent.
        Type(Key.End, "!", Key.Left, Key.Delete, Key.Delete);
        field.Text = "old name";
        Assert.Equal(["old name!", "old name"], heard);
    }

    [Fact]
    public void Shown_again_it_has_to_be_chosen_again()
    {
        // Hiding the field takes its focus away, and showing it does not give it back. TakeFocus
        // also selects everything, which is why "new" replaces the old name.
        field.Active = false;
        world.Step(.03);
        field.Active = true;
        Type("x");
        Assert.Equal("old name", field.Text);
        field.TakeFocus();
        Type("new");
        Assert.Equal("new", field.Text);
    }

    [Theory]
    [InlineData(false, "old name")]
    [InlineData(true, "x")]     // where there is only one line to write on
    public void A_click_elsewhere_ends_typing(bool keepsFocus, string text)
    {
        field.KeepsFocus = keepsFocus;
        // With KeepsFocus the selection from the constructor's click survives too, so "x" replaces
        // the whole text.
        Click(150);
        Type("x");
        Assert.Equal((text, keepsFocus), (field.Text, field.HasFocus));
    }
}
