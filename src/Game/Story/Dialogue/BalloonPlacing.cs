using Engine.Ui;

namespace Orvane.Story;

/// <summary>Finds the balloon that hides the least of what should be seen behind it.</summary>
public static class BalloonPlacing
{
    /// <summary>What the tail keeps from the ends of its edge.</summary>
    public const float TailMargin = 14;

    /// <summary>A step aside, or lines of another length, must leave free more square units than this.</summary>
    const float WorthOfStep = 0.5f, WorthOfOtherShape = 60;

    const float Distance = 2;

    /// <summary>Which of the balloons to take, and how far to move it from its usual place along its tail.</summary>
    /// <param name="balloons">The usual one first, then the same words in other shapes, each at its usual place.</param>
    /// <param name="tip">Where the tail points to.</param>
    /// <param name="left">The edges of the screen.</param>
    public static (int Balloon, float Aside) Choose(
        IReadOnlyList<Box> balloons, float tip, float left, float right, IReadOnlyCollection<Box> sights)
    {
        var choices =
            from i in Enumerable.Range(0, balloons.Count)
            let balloon = balloons[i]
            let leftmost = Math.Max(left, tip - balloon.Width + TailMargin)
            let rightmost = Math.Min(right - balloon.Width, tip - TailMargin)
            from x in sights.SelectMany(sight => (float[])[sight.X - balloon.Width - Distance, sight.Right + Distance]).Prepend(balloon.X)
            let aside = leftmost < rightmost ? Math.Clamp(x, leftmost, rightmost) - balloon.X : 0
            let hidden = sights.Sum(sight => Overlap(balloon with { X = balloon.X + aside }, sight))
            select (Price: hidden + Math.Abs(aside) * WorthOfStep + (i == 0 ? 0 : WorthOfOtherShape), Choice: (i, aside));
        return choices.MinBy(choice => choice.Price).Choice;
    }

    static float Overlap(Box one, Box other) =>
        Math.Max(0, Math.Min(one.Right, other.Right) - Math.Max(one.X, other.X))
        * Math.Max(0, Math.Min(one.Bottom, other.Bottom) - Math.Max(one.Y, other.Y));
}
