using SkiaSharp;

namespace Engine.Ui;

/// <summary>Units of the canvas.</summary>
public readonly record struct Size(float Width, float Height);

/// <summary>A rectangle in canvas units. Inside of a node y grows downwards from its top left corner.</summary>
public readonly record struct Box(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;
    public float Bottom => Y + Height;
    public Size Size => new(Width, Height);
    public SKPoint Middle => new(X + Width / 2, Y + Height / 2);

    public bool Contains(SKPoint point) => point.X >= X && point.X < Right && point.Y >= Y && point.Y < Bottom;
    public bool Contains(Box other, float slack = 0) =>
        other.X >= X - slack && other.Y >= Y - slack && other.Right <= Right + slack && other.Bottom <= Bottom + slack;
    public Box Inset(float all) => new(X + all, Y + all, Width - 2 * all, Height - 2 * all);

    public static implicit operator SKRect(Box box) => new(box.X, box.Y, box.Right, box.Bottom);
}

/// <summary>
/// A fixed place for art, seats and tiles: the centre, counted from the parent's middle with y upwards. Without a size
/// the node takes its own.
/// </summary>
public readonly record struct Spot(float X, float Y, float Width = float.NaN, float Height = float.NaN);
