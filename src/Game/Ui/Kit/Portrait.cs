using SkiaSharp;

namespace Orvane.UI;

/// <summary>A fighter in the row of turns: ours on cyan, enemies on red.</summary>
public sealed class Portrait : Control
{
    readonly bool ours;

    public Portrait(bool ours, Action<SKCanvas>? head = null, Action? pressed = null) : base(pressed)
    {
        (this.ours, Head) = (ours, head);
        Width = Height = 22;
    }

    /// <summary>Drawn in a square of one unit.</summary>
    public Action<SKCanvas>? Head { get; set; }

    public bool Dead { get; set; }

    protected override bool Grows => false;

    protected override void Draw(SKCanvas canvas) => canvas.Portrait(Whole, ours, Head, Look.Ring, Dead);
}
