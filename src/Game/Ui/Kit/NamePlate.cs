using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>
/// Tells at the top of the screen where the party is, on a strip of paper as wide as the name. Without one it is not
/// seen.
/// </summary>
public sealed class NamePlate : Node
{
    const float Widest = 280;

    readonly float letters;

    public NamePlate(float letters = TextSize.Heading) : base("name plate") =>
        (this.letters, Width, Height) = (letters, Widest, Surfaces.StripHeight(letters));

    public UiText Text { get; set; }

    /// <summary>How wide the strip is, in the middle of its room; nothing without a name.</summary>
    public float StripWidth => Text.ToString() is { Length: > 0 } name ? Math.Min(Widest, Surfaces.StripWidth(name, letters)) : 0;

    protected override void Draw(SKCanvas canvas)
    {
        if (StripWidth is not (> 0 and var width)) return;
        canvas.Strip(LocalBox with { X = LocalBox.Middle.X - width / 2, Width = width }, Text.ToString(), letters);
    }
}
