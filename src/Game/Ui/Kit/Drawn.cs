using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>Something so small that one stroke of the brush says it all.</summary>
public sealed class Drawn(Action<SKCanvas, Box> draw) : Node
{
    protected override void Draw(SKCanvas canvas) => draw(canvas, Whole);
}
