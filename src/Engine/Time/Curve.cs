using Engine.Content;

namespace Engine.Time;

/// <summary>A point of a curve; the tangents are the slopes with which it is reached and left.</summary>
public readonly record struct CurveKey(float Time, float Value, float In = 0, float Out = 0);

/// <summary>Values over time, authored as a few points. Before the first it is flat, and after the last unless it loops.</summary>
public sealed class Curve(params CurveKey[] keys)
{
    public IReadOnlyList<CurveKey> Keys { get; } = [.. keys.OrderBy(key => key.Time)];

    public float Length => Keys.Count == 0 ? 0 : Keys[^1].Time;

    /// <summary>After its last key it begins again.</summary>
    public bool Loops { get; init; }

    /// <summary>
    /// As authors write it: "0:0 1:4 2:0" are times and values, joined softly; "1 1 0" are values alone, spread evenly from 0
    /// to 1 and joined by straight lines. The words "linear" and "loop" may stand among them.
    /// </summary>
    public static Curve Parse(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var points = words.Where(word => word is not ("linear" or "loop"))
            .Select(word => Array.ConvertAll(word.Split(':'), AuthoredValues.Number)).ToArray();
        var bare = points.All(point => point.Length == 1);
        if (bare) points = [.. points.Select((point, i) => new[] { i / Math.Max(1f, points.Length - 1), point[0] })];
        if (points.Length == 0 || points.Any(point => point.Length != 2)
            || points.Zip(points.Skip(1)).Any(pair => pair.First[0] >= pair.Second[0]))
            throw new FormatException("a curve with rising times, such as 0:0 1:4 2:0");

        var keys = bare || words.Contains("linear")
            ? Straight([.. points.SelectMany(point => point)]).Keys
            : points.Select(point => new CurveKey(point[0], point[1]));
        return new([.. keys]) { Loops = words.Contains("loop") };
    }

    /// <summary>Straight lines through points given as time, value, time, value ...</summary>
    public static Curve Straight(params float[] points)
    {
        var keys = points.Chunk(2).Select(point => new CurveKey(point[0], point[1])).ToArray();
        for (var i = 1; i < keys.Length; i++)
        {
            var slope = (keys[i].Value - keys[i - 1].Value) / (keys[i].Time - keys[i - 1].Time);
            keys[i - 1] = keys[i - 1] with { Out = slope };
            keys[i] = keys[i] with { In = slope };
        }
        return new Curve(keys);
    }

    public float At(float time)
    {
        if (Keys.Count == 0) return 0;
        if (Loops && Length > 0) time %= Length;
        if (time <= Keys[0].Time) return Keys[0].Value;
        if (time >= Keys[^1].Time) return Keys[^1].Value;
        var next = 1;
        while (Keys[next].Time < time) next++;
        var a = Keys[next - 1];
        var b = Keys[next];
        var span = b.Time - a.Time;
        var t = (time - a.Time) / span;
        var t2 = t * t;
        var t3 = t * t * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.Out + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.In;
    }
}
