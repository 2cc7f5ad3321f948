/*
 * Unfolds the options of a DropDown on a canvas of its own and writes the choice back to Chosen.
 * OnCreate builds the rows, places them by the button and takes the keyboard focus and the cancel
 * key; Close gives both back and destroys the canvas. Keys and typed letters move the mark until
 * Enter takes it, while a click on a row chooses at once. A row's place in rows is its place in
 * Options, so either number can go straight into Chosen.
 */
using System.Globalization;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.UI;

/// <summary>
/// The unfolded list of a drop-down, over everything else. The arrows and typed letters move the mark, Enter takes the marked
/// option, and Escape or a click beside the list changes nothing.
/// </summary>
sealed class DropDownList(DropDown dropDown) : Component, IKeyboardFocus, IPointerClick
{
    const float RowHeight = 12, TypingPause = 1;
    const int MostRows = 8;

    OptionRow[] rows = [];
    ScrollArea area = null!;
    HeldKey escape = null!;
    int marked;
    string typed = "";
    double lastTyped;
    bool closing;

    /// <summary>
    /// The focus is cleared only while it is still here, so that whatever has taken it since keeps
    /// it.
    /// </summary>
    public void Close()
    {
        escape.GiveBack();
        if (World.Get<Input>().Focus == this) World.Get<Input>().Focus = null;
        Owner.Destroy();
    }

    public void OnPointerClick(PointerData? data) => Close();

    public void OnFocusLost() { }

    public void OnKey(Key key, bool selecting)
    {
        if (key is Key.Up or Key.Down) Mark(marked + (key == Key.Up ? -1 : 1));
        if (key is Key.Home or Key.End) Mark(key == Key.Home ? 0 : rows.Length - 1);
        if (key != Key.Enter) return;
        dropDown.Chosen.Value = marked;
        closing = true;     // later in the frame, or the window below would hear this Enter too
    }

    public void OnTyped(string text)
    {
        // After "g", an "a" within one second searches for "ga"; later it searches for "a" alone.
        // Letters without a match are kept, but leave the mark where it is.
        typed = (World.Clock.UnscaledTime - lastTyped < TypingPause ? typed : "") + text;
        lastTyped = World.Clock.UnscaledTime;
        var found = Array.FindIndex(rows, row => row.Text.ToString().StartsWith(typed, ignoreCase: true, CultureInfo.InvariantCulture));
        if (found >= 0) Mark(found);
    }

    protected override void OnCreate()
    {
        rows = [.. dropDown.Options.Select((text, place) => new OptionRow(text, () => Choose(place)) { Height = RowHeight })];
        area = new ScrollArea(WideColumn(0, rows));

        var button = dropDown.ScreenBox;
        // Three options give 3 * 12 = 36 and twenty-one give 8 * 12 = 96, plus both margins; the
        // rest scrolls.
        var height = Math.Min(rows.Length, MostRows) * RowHeight + 2 * Gap.Small;
        var below = button.Bottom + Gap.Tiny;
        var top = below + height <= Screen.Height - Gap.Small ? below : button.Y - Gap.Tiny - height;
        Owner.AddChild(new ScreenCover(Theme.Void));
        // The position counts from the middle of the screen with y upwards, hence the turned sign
        // of top.
        Owner.AddChild(new DrawnNode((canvas, box) => canvas.Slate(box), Margin(Gap.Small, area))
            .At(button.Middle.X - Screen.Width / 2, Screen.Height / 2 - top - height / 2, button.Width, height));
        ((Canvas)Owner).LayoutNow();

        // Comes after the layout, as Reveal scrolls to where the row lies.
        Mark(dropDown.Chosen.Value);
        World.Get<Input>().Focus = this;
        escape = new HeldKey(ShortcutManager.Instance.OnPressButtonCancel, Close, alone: true);
    }

    protected override void OnLateFrame()
    {
        // The list hangs on another canvas than its drop-down, so it has to notice by itself when
        // that one goes.
        if (closing || !dropDown.ActiveInTree) Close();
    }

    protected override void OnDestroyed() => escape.GiveBack();

    void Choose(int place)
    {
        Close();
        dropDown.Chosen.Value = place;
    }

    void Mark(int place)
    {
        // Needs at least one row, which DropDown sees to by not opening an empty list. The clamp
        // stops the mark at both ends: Up on row 0 stays there.
        rows[marked].Selected = false;
        marked = Math.Clamp(place, 0, rows.Length - 1);
        rows[marked].Selected = true;
        area.View.Reveal(rows[marked]);
    }

    sealed class OptionRow(UiText text, Action pressed) : TouchableButton(pressed)
    {
        public UiText Text => text;

        protected override ButtonAnimation Animation => Steady;

        protected override void Draw(SKCanvas canvas)
        {
            if (canvas.QuickReject(LocalBox)) return;   // a list may have hundreds
            if (Selected || IsPointed) canvas.Fill(LocalBox, Selected ? Theme.Key : Theme.RowPointed, corner: Gap.Tiny);
            var style = TextStyles.Bold(TextSize.Reading) with { Width = Size.Width - 2 * Gap.Small };
            canvas.TextAround(text.ToString(), Gap.Small, Size.Height / 2, style, Selected ? Theme.Choice : Theme.Text);
        }
    }
}
