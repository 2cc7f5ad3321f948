using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>What somebody says, on paper, with a tail that points at the speaker.</summary>
public sealed class Balloon : Node
{
    const float Edge = 10;

    static readonly TextSetting letters = Letters.Bold(TextSize.Label) with { Lines = 4, Step = 1.36f };

    public Balloon(float width = 170, float height = 62) => (Width, Height) = (width, height);

    public Words Says { get; set; }
    public Words Speaker { get; set; }

    /// <summary>Where along the edge the tail leaves, from 0 to 1; without one nobody in sight speaks.</summary>
    public float? Tail { get; set; } = .5f;

    /// <summary>The speaker is above.</summary>
    public bool PointsUp { get; set; }

    /// <summary>How many letters are out while the line is being typed.</summary>
    public int Typed { get; set; } = int.MaxValue;

    /// <summary>The line is complete: a click goes on.</summary>
    public bool Done { get; set; }

    /// <summary>Whether a line can be read in a balloon of that size without being cut off.</summary>
    public static bool Holds(string line, Size size) => TextLayout.Of(line, letters with { Width = size.Width - 2 * Edge }).Fits;

    /// <summary>The name tag stands over the edge.</summary>
    public override float Overhang => Gap.Medium;

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Balloon(Whole, Size.Width * Tail, PointsUp);
        var words = letters with { Width = Size.Width - 2 * Edge };
        TextLayout.Of(Says.ToString(), words).DrawTyped(canvas, Typed, Edge, Edge + words.Size * .82f, Theme.InkOnPaper, Theme.OnPaper);
        if (!Speaker.IsEmpty) canvas.NameTag(Edge, -Overhang, Speaker.ToString());
        if (Done) canvas.Fill(Contour.Poly(new(Size.Width - 13, Size.Height - 9), new(Size.Width - 6, Size.Height - 9), new(Size.Width - 9.5f, Size.Height - 4.5f)), Theme.MarkOnPaper);
    }
}
