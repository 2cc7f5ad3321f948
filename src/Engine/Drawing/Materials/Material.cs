using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// A look that lies over everything a node shows: its picture, its words, its children. What it does is set by named
/// properties, so that those who move them needn't know which look it is.
/// </summary>
public abstract class Material
{
    readonly Dictionary<string, float> numbers = [];
    readonly Dictionary<string, SKColorF> colours = [];

    public void Set(string property, float value) => numbers[property] = value;
    public void Set(string property, SKColorF value) => colours[property] = value;

    public float Number(string property) => numbers.GetValueOrDefault(property);
    public SKColorF Colour(string property) => colours.GetValueOrDefault(property, SKColors.White);

    /// <summary>The paint for the layer into which the node is drawn, or none while there is nothing to change about it.</summary>
    /// <param name="area">What the node may cover, in its own units.</param>
    /// <param name="time">Seconds, for looks that never stand still.</param>
    public abstract SKPaint? Over(SKRect area, double time);
}
