/*
 * Measures and draws a key from its words, kind and sign; the kind also decides height and click
 * sound at construction.
 */
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A key with a word on it, and perhaps a sign.</summary>
public sealed class Button : Control
{
    public const float Small = 14, Usual = 18, Main = 21;

    Words says;

    public Button(Words says, Action? pressed = null, KeyKind kind = KeyKind.Plain, string? sign = null) : base(pressed)
    {
        (this.says, Kind, Sign) = (says, kind, sign);
        Height = kind == KeyKind.Choice ? Main : Usual;
        // Setting Kind later changes the drawing only, as height and sound are settled here.
        ClickSound = kind switch { KeyKind.Choice or KeyKind.Yes => UiSounds.Confirm, KeyKind.No => UiSounds.Cancel, _ => UiSounds.Click };
    }

    public Words Says
    {
        get => says;
        // The width is measured from the words, so new ones need a new layout.
        set
        {
            says = value;
            Relayout();
        }
    }

    public KeyKind Kind { get; set; }
    public string? Sign { get; set; }

    protected override Size MeasureContent(Size room) => new(Keys.ButtonWidth(says.ToString(), Height, Sign), Button.Usual);

    protected override void Draw(SKCanvas canvas) => canvas.Button(Whole, says.ToString(), Kind, Look, Sign);
}
