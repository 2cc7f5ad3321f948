using Engine.Content;

namespace Engine.Time;

/// <summary>The bounds between which a number is drawn. Authors write "2..5", or "3" for no chance at all.</summary>
public readonly record struct Interval(float Min, float Max)
{
    public static implicit operator Interval(float value) => new(value, value);

    public static Interval Parse(string text) => Array.ConvertAll(text.Split(".."), AuthoredValues.Number) switch
    {
        [var value] => value,
        [var min, var max] when min <= max => new Interval(min, max),
        _ => throw new FormatException("a number or a range from low to high, such as 2..5"),
    };

    public float Draw(Chance chance) => Min == Max ? Min : chance.Float(Min, Max);
}
