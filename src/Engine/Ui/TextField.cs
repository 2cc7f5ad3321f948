using Engine.Scene;
using SkiaSharp;

namespace Engine.Ui;

/// <summary>
/// A field that takes what is typed while it has the focus. Getting it selects everything; after that a click puts the
/// caret and a drag selects. How it looks is for others to say.
/// </summary>
public abstract class TextField : Node, IKeyboardFocus, IPointerDown, IDrag
{
    readonly TextEditor editor = new();

    protected TextField() => Touchable = true;

    public string Text
    {
        get => editor.Text;
        set => Edit(() => editor.Set(value));
    }

    /// <summary>The highest number of letters.</summary>
    public int Limit { get => editor.Limit; set => editor.Limit = value; }
    public bool ManyLines { get => editor.ManyLines; set => editor.ManyLines = value; }

    /// <summary>Takes out what may not stay, whoever has written it.</summary>
    public Func<string, string>? Clean { get; init; }

    /// <summary>Shows dots instead of letters, and gives none of them to the clipboard.</summary>
    public bool Masked { get; set; }

    /// <summary>The only line to write on: a click elsewhere doesn't end typing.</summary>
    public bool KeepsFocus { get; set; }

    public Signal<string> Changed { get; } = new();

    public bool HasFocus => Input.Focus == this;

    protected string Shown => Masked ? new string('•', Text.Length) : Text;
    protected int Caret => editor.Caret;
    protected (int Start, int End) Selection => (editor.Start, editor.End);

    /// <summary>The words as they are shown, and the point they are drawn at.</summary>
    protected abstract TextLayout Layout { get; }
    protected abstract SKPoint Origin { get; }

    Input Input => World.Get<Input>();

    public void TakeFocus()
    {
        if (HasFocus || !InteractableInTree) return;
        Input.Focus = this;
        SelectAll();
    }

    public void SelectAll() => editor.SelectAll();

    /// <summary>Gets the focus back after something else was clicked: what is typed now goes on where it ended.</summary>
    public void GoOnTyping()
    {
        TakeFocus();
        editor.MoveTo(Text.Length, false);
    }

    public void OnTyped(string text) => Edit(() => editor.Type(text));

    public void OnKey(Key key, bool selecting)
    {
        switch (key)
        {
            case Key.Backspace or Key.Delete: Edit(() => editor.Erase(key == Key.Delete)); break;
            case Key.Left or Key.Right: editor.Step(key == Key.Left ? -1 : 1, selecting); break;
            case Key.Up or Key.Down: editor.MoveTo(Across(key == Key.Up ? -1 : 1), selecting); break;
            case Key.Home: editor.MoveTo(ManyLines ? InThisLine(float.MinValue) : 0, selecting); break;
            case Key.End: editor.MoveTo(ManyLines ? InThisLine(float.MaxValue) : Text.Length, selecting); break;
            case Key.SelectAll: SelectAll(); break;
            case Key.Copy: Copy(); break;
            case Key.Cut: if (Copy()) Edit(() => editor.Type("")); break;
            case Key.Paste: Edit(() => editor.Type(Input.ReadClipboard())); break;
            case Key.Enter when ManyLines: Edit(() => editor.Type("\n")); break;
        }
    }

    public virtual void OnFocusLost() => editor.MoveTo(Caret, false);

    public void OnPointerDown(PointerData? data)
    {
        if (!HasFocus) TakeFocus();
        else if (data != null) editor.MoveTo(Under(data), false);
    }

    public void OnBeginDrag(PointerData? data) => OnDrag(data);

    public void OnDrag(PointerData? data)
    {
        if (HasFocus && data != null) editor.MoveTo(Under(data), true);
    }

    public void OnEndDrag(PointerData? data) { }

    int Under(PointerData data) => Layout.Nearest(FromScreen(data.Position) - Origin);

    int InThisLine(float x) => Layout.Nearest(Layout.Caret(Caret) with { X = x });

    /// <summary>The place above or below the caret; in one line its beginning or end.</summary>
    int Across(int lines)
    {
        var caret = Layout.Caret(Caret);
        var wanted = caret.Y + lines * Layout.LineHeight;
        return wanted < 0 ? 0 : wanted >= Layout.Height ? Text.Length : Layout.Nearest(caret with { Y = wanted });
    }

    bool Copy()
    {
        if (Masked || editor.Selected.Length == 0) return false;
        Input.WriteClipboard(editor.Selected);
        return true;
    }

    void Edit(Action change)
    {
        var before = Text;
        change();
        if (Clean?.Invoke(Text) is { } clean && clean != Text) editor.Set(clean);
        if (Text != before) Changed.Raise(Text);
    }
}
