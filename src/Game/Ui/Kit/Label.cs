using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A text. It asks for the room it needs, and shrinks or wraps when it gets less.</summary>
public class Label(UiText text, TextStyle letters, SKColor? colour = null) : Node
{
    UiText text = text;

    public UiText Text
    {
        get => text;
        set
        {
            if (text == value) return;
            text = value;
            Relayout();
        }
    }

    public SKColor Colour { get; set; } = colour ?? Theme.Text;

    /// <summary>A dark ring round the letters, for loose words on scenery.</summary>
    public SKColor? Halo { get; set; }

    public TextPalette Palette { get; set; } = Theme.OnBoard;

    /// <summary>Begins at the upper edge, where it does not fill its room.</summary>
    public bool AtTop { get; set; }

    protected override Size MeasureContent(Size room)
    {
        var layout = TextLayout.Of(text.ToString(), letters with { Width = room.Width });
        return new Size(layout.Width, layout.Height);
    }

    protected override void Draw(SKCanvas canvas)
    {
        var lines = Math.Clamp((int)((Size.Height + .1f) / (letters.Size * letters.Step)), 1, letters.Lines);
        var x = letters.Align switch { TextAlign.Centre => Size.Width / 2, TextAlign.Right => Size.Width, _ => 0 };
        if (letters.Lines > 2) lines = Math.Max(3, lines);      // reading matter wraps as it was measured, and does not shrink instead
        var fitted = letters with { Width = Size.Width, Lines = lines };
        if (AtTop) canvas.TextBelow(text.ToString(), x, 0, fitted, Colour, Halo, Palette);
        else canvas.TextAround(text.ToString(), x, Size.Height / 2, fitted, Colour, Halo, Palette);
    }
}
