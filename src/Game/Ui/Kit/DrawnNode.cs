using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A node that is drawn by one callback, also as the background of its children: a well, a stage, a scrim.</summary>
public sealed class DrawnNode : Node
{
    readonly Action<SKCanvas, Box> draw;

    public DrawnNode(Action<SKCanvas, Box> draw, params Node[] children)
    {
        this.draw = draw;
        foreach (var child in children) AddChild(child);
    }

    /// <summary>A sunken field round its children.</summary>
    public static DrawnNode Well(params Node[] children) => new((canvas, box) => canvas.Well(box), children);

    /// <summary>A dark ground for words that lie on scenery or on figures.</summary>
    public static DrawnNode Backing(Func<Box, Contour> shape, params Node[] children) =>
        new((canvas, box) => canvas.Fill(shape(box), Theme.Backing), children);

    /// <summary>The fine line between two parts of a page.</summary>
    public static DrawnNode Divider() => new((canvas, box) => canvas.Fill(box, Theme.Dashes)) { Height = .7f };

    protected override void Draw(SKCanvas canvas) => draw(canvas, LocalBox);
}
