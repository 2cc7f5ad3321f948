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

    /// <summary>The fine line between two parts of a page.</summary>
    public static DrawnNode Divider() => new((canvas, box) => canvas.Fill(box, Theme.Dashes)) { Height = .7f };

    protected override void Draw(SKCanvas canvas) => draw(canvas, LocalBox);
}
