using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>Draws badges, bars, page dots, value rows and the dice of the four attributes.</summary>
public static class Gauges
{
    public static SKColor BaseAttributeColor(this BaseAttribute attribute) => attribute switch
    {
        BaseAttribute.POWER => Theme.PowerAttribute,
        BaseAttribute.BODY => Theme.BodyAttribute,
        BaseAttribute.MIND => Theme.MindAttribute,
        _ => Theme.SensesAttribute,
    };

    /// <summary>The attribute's name in capitals, in which only attributes are written.</summary>
    public static UiText Words(this BaseAttribute attribute) => $"CHARACTER_CREATION-DICE-{attribute}";

    public static string AttributeIcon(this BaseAttribute attribute) => attribute switch
    {
        BaseAttribute.POWER => "signs/values/power",
        BaseAttribute.BODY => "signs/values/body",
        BaseAttribute.MIND => "signs/values/mind",
        _ => "signs/values/sense",
    };

    /// <summary>An attribute is a twenty-sided die in its colour, with its icon or a number; x, y is the middle.</summary>
    public static void Die(this SKCanvas canvas, float x, float y, float size,
        BaseAttribute attribute, string? value = null, bool dim = false)
    {
        using var faded = dim ? canvas.Faded(new Box(x - size, y - size, 2 * size, 2 * size), .35f) : null;
        canvas.Die(x, y, size, attribute.BaseAttributeColor(), value ?? "");
        if (value == null) canvas.Sign(attribute.AttributeIcon(), x - size * .27f, y - size * .27f, size * .54f);
    }

    /// <summary>An attribute where nothing is rolled: its icon on a round token.</summary>
    public static void Token(this SKCanvas canvas, float x, float y, float size, BaseAttribute attribute)
    {
        var colour = attribute.BaseAttributeColor();
        canvas.Solid(Contour.Disc(x, y, size / 2), colour, colour.Lit(), .9f, .5f);
        canvas.Sign(attribute.AttributeIcon(), x - size * .34f, y - size * .34f, size * .68f);
    }

    /// <summary>A die of any colour, with a number or blank.</summary>
    public static void Die(this SKCanvas canvas, float x, float y, float size, SKColor colour, string value)
    {
        World.Current.Get<ImageCache>().Draw(canvas, DrawDie, "die", colour, x - size / 2, y - size / 2, size);
        using var back = canvas.Moved(x, y);
        if (value != "") canvas.TextAround(value, 0, 0, TextStyles.Strong(size * .48f).Centred, SKColors.White, Theme.InkOnPaper);
    }

    public static float BadgeWidth(string words) => Math.Max(9, TextLayout.Of(words, TextStyles.Strong(TextSize.Note)).Width + 5);

    /// <summary>A small coin with a number, its middle on x, y.</summary>
    public static void Badge(this SKCanvas canvas, float x, float y, string words, SKColor colour)
    {
        var width = BadgeWidth(words);
        canvas.Solid(Contour.Box(new Box(x - width / 2, y - 4.5f, width, 9), 4.5f), colour, colour.Lit(), .9f, .5f);
        canvas.TextAround(words, x, y, TextStyles.Strong(TextSize.Note).Centred, Theme.InkOnPaper);
    }

    /// <summary>Two layers: the pale one shows where the value was or goes, the solid one what counts now. Both from 0 to 1.</summary>
    public static void Bar(this SKCanvas canvas, Box box, float value, SKColor colour, float pale = 0)
    {
        const float edge = .6f;
        var (height, room) = (box.Height - 2 * edge, box.Width - 2 * edge);
        canvas.Fill(box, Theme.Ink, corner: box.Height / 2);
        if (pale > value) canvas.Fill(Part(pale), colour.Mixed(SKColors.White, .72f), .75f, height / 2);
        if (value <= 0) return;
        canvas.Fill(Part(value), colour, corner: height / 2);
        if (box.Height >= 3 && room * value > 4)
            canvas.Fill(new Box(box.X + 1.6f, box.Y + 1, room * value - 2.2f, .6f), SKColors.White, .45f, .3f);

        Box Part(float part) => new(box.X + edge, box.Y + edge, Math.Max(height, room * Math.Min(part, 1)), height);
    }

    /// <summary>Which page is open; x is the middle.</summary>
    public static void PageDots(this SKCanvas canvas, float x, float y, int count, int current, float step = 5.5f)
    {
        for (var i = 0; i < count; i++)
            canvas.Fill(Contour.Disc(x + (i - (count - 1) / 2f) * step, y, i == current ? 1.9f : 1.2f),
                i == current ? Theme.Choice : Theme.Steel);
    }

    /// <summary>A line of values: icon, name and, at the right, the value.</summary>
    public static void Stat(this SKCanvas canvas, Box box, string icon, string name, string value, SKColor valueColour)
    {
        var middle = box.Middle.Y;
        canvas.Sign(icon, box.X, middle - 3.8f, 7.5f);
        var right = canvas.TextAround(value, box.Right, middle, TextStyles.Heading(TextSize.Value).Rightmost, valueColour);
        canvas.TextAround(name, box.X + 11, middle,
            TextStyles.Reading(TextSize.Value) with { Width = box.Width - 14 - right.Width }, Theme.SoftText);
    }

    static void DrawDie(SKCanvas canvas, string name, SKColor colour, float size)
    {
        canvas.Scale(1 / size);
        canvas.Translate(size / 2, size / 2);
        var r = size / 2;
        SKPoint[] rim = [new(0, -r), new(.88f * r, -.5f * r), new(.88f * r, .5f * r),
            new(0, r), new(-.88f * r, .5f * r), new(-.88f * r, -.5f * r)];
        SKPoint top = new(0, -.62f * r), right = new(.56f * r, .36f * r), left = new(-.56f * r, .36f * r);
        var crease = colour.Mixed(Theme.InkOnPaper, .55f);
        var width = size * .03f;

        canvas.Solid(Contour.Poly(rim), colour.Mixed(Theme.InkOnPaper, .28f), colour.Lit(), Math.Max(.8f, size * .05f), size * .03f);
        canvas.Fill(Contour.Poly(top, rim[0], rim[5], left), colour.Lit(), .55f);
        canvas.Fill(Contour.Poly(right, rim[2], rim[3], left), colour.Shaded(), .6f);
        canvas.Fill(Contour.Poly(top, right, left), colour);
        canvas.Stroke(Contour.Poly(top, right, left), crease, width);
        foreach (var (corner, ends) in new[] { (top, (int[])[0, 1, 5]), (right, [1, 2, 3]), (left, [3, 4, 5]) })
            foreach (var end in ends)
                canvas.Stroke(Contour.Poly(corner, rim[end]), crease, width);
    }
}
