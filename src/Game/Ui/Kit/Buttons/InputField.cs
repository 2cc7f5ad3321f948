using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A text field on paper: an optional label at the left, then the text, or a hint while it is empty.</summary>
public sealed class InputField : TextField, IPointerEnter, IPointerExit
{
    const float Edge = 8, OneLine = 20, CaretSeconds = 1, CaretRoom = 2;

    bool pointed;

    public InputField(UiText label = default, UiText hint = default)
    {
        (Label, Hint) = (label, hint);
        Height = OneLine;
    }

    /// <summary>A line for the name of somebody or something, in large letters. Whoever types in its window writes there.</summary>
    public static InputField ForName(UiText label, int limit = int.MaxValue) =>
        new(label)
        {
            LabelWidth = 28,
            TextSize = UI.TextSize.Heading,
            Limit = limit,
            Clean = typed => TextStyles.Readable(TextInputRules.Clean(typed)),
            KeepsFocus = true,
        };

    public UiText Label { get; set; }
    public UiText Hint { get; set; }

    /// <summary>How much room the label takes; fields below each other have the same.</summary>
    public float LabelWidth { get; set; } = 44;

    public float TextSize { get; set; } = UI.TextSize.Label;

    /// <summary>Marks the text as invalid; the window shows the reason.</summary>
    public bool Refused { get; set; }

    protected override TextLayout Layout =>
        TextLayout.Of(Shown, ManyLines ? Setting with { Width = Room, Lines = (int)(Size.Height / (TextSize * 1.35f)) } : Setting);

    /// <summary>A line that is longer than the field moves, so that the caret stays in sight.</summary>
    protected override SKPoint Origin =>
        new(Start - (ManyLines ? 0 : Math.Max(0, Layout.Caret(Caret).X - Room)), Math.Min(Size.Height, 22) / 2 + TextSize * .36f);

    TextStyle Setting => (TextSize > UI.TextSize.Label ? TextStyles.Heading(TextSize) : TextStyles.Bold(TextSize)) with { Plain = true };
    float Start => Edge + (Label.IsEmpty ? 0 : LabelWidth);
    float Room => Size.Width - Start - Edge;

    public void OnPointerEnter(PointerData? data) => pointed = true;
    public void OnPointerExit(PointerData? data) => pointed = false;

    protected override void Draw(SKCanvas canvas)
    {
        var paper = HasFocus || Refused ? Theme.Paper : Theme.RestingPaper;
        canvas.Solid(Contour.Button(LocalBox), Interactable ? paper : Theme.KeyOff, SKColors.White);
        canvas.Ring(LocalBox, Refused ? Theme.Harm : HasFocus ? Theme.Choice : pointed && Interactable ? Theme.Pointed : null);

        var origin = Origin;
        var hint = Interactable ? Theme.HintOnPaper : Theme.WordsOff;
        if (!Label.IsEmpty)
            canvas.Text(Label.ToString(), Edge, origin.Y - (TextSize - 7) * .2f,
                TextStyles.Bold(UI.TextSize.Value) with { Width = LabelWidth - Gap.Small }, hint);
        using var inside = canvas.Within(Contour.Box(new Box(Start - 1, 1, Room + 3, Size.Height - 2)));
        if (Text.Length == 0)
            canvas.Text(Hint.ToString(), Start + CaretRoom, origin.Y, TextStyles.Reading(UI.TextSize.Value) with { Width = Room }, hint);
        if (HasFocus) DrawSelection(canvas, origin);
        Layout.Draw(canvas, origin.X, origin.Y, Interactable ? Theme.InkOnPaper : Theme.WordsOff);
        if (HasFocus && World.Clock.Time % CaretSeconds < CaretSeconds / 2)
            DrawBar(canvas, origin + Layout.Caret(Caret), 1, Theme.MarkOnPaper);
    }

    void DrawSelection(SKCanvas canvas, SKPoint origin)
    {
        var (start, end) = Selection;
        for (var letter = start; letter < end; letter++)
        {
            SKPoint from = Layout.Caret(letter), to = Layout.Caret(letter + 1);
            DrawBar(canvas, origin + from, from.Y == to.Y ? to.X - from.X : 2, Theme.Choice.Faded(.5f));
        }
    }

    void DrawBar(SKCanvas canvas, SKPoint at, float width, SKColor colour) =>
        canvas.Fill(new Box(at.X, at.Y - TextSize * .92f, width, TextSize * 1.2f), colour);
}
