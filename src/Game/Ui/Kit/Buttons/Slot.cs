using SkiaSharp;

namespace Orvane.UI;

/// <summary>A place that waits for something to be put into it.</summary>
public sealed class Slot : TouchableButton
{
    public Slot(Action? pressed = null) : base(pressed) => Width = Height = Tile.Usual;

    /// <summary>What is being dragged belongs here.</summary>
    public bool Fits { get; set; }

    protected override void Draw(SKCanvas canvas) => canvas.Slot(LocalBox, Fits || State.Ring != null);
}
