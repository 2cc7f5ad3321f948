using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>What somebody says, on paper, with a tail that points at the speaker.</summary>
public sealed class Balloon : Node
{
    public const float TailLength = 9;

    const float Edge = 10, UnderWords = 9;
    const float Bob = 0.8f, BobSeconds = 1.2f;

    static readonly TextStyle letters = TextStyles.Bold(TextSize.Label) with { Lines = 4, Step = 1.36f };
    static readonly TextStyle loudLetters = TextStyles.Heading(TextSize.Title) with { Lines = 3 };

    public Balloon(float width = 170, float height = 62) => (Width, Height) = (width, height);

    public UiText Text { get; set; }
    public UiText Speaker { get; set; }

    /// <summary>Where along the edge the tail leaves, from 0 to 1; without one nobody in sight speaks.</summary>
    public float? Tail { get; set; } = .5f;

    /// <summary>The speaker is above.</summary>
    public bool PointsUp { get; set; }

    /// <summary>A voice like thunder: large letters on a burst, without a tail.</summary>
    public bool Thunders { get; set; }

    TextStyle Letters => Thunders ? loudLetters : letters;

    /// <summary>How many letters are out while the line is being typed.</summary>
    public int Typed { get; set; } = int.MaxValue;

    /// <summary>The line is complete: a click goes on.</summary>
    public bool Done { get; set; }

    /// <summary>Whether a line can be read in a balloon of that size without being cut off.</summary>
    public static bool Holds(string line, Size size) => TextLayout.Of(line, letters with { Width = size.Width - 2 * Edge }).Fits;

    /// <summary>Takes up a line, and answers how much of the room it needs: a short word gets a small balloon.</summary>
    public Size Say(string line, string speaker, Size room)
    {
        var widest = Letters with { Width = room.Width - 2 * Edge };
        var broken = BreakAtBreath(line, widest);
        var words = TextLayout.Of(broken, widest);
        var width = widest.Width;
        while (width > 0 && TextLayout.Of(broken, widest with { Width = width }) is { Fits: true } narrower
               && (narrower.Lines, narrower.Size) == (words.Lines, words.Size))
            (words, width) = (narrower, Math.Min(width, narrower.Width) - Gap.Tiny);      // a single letter never gets narrower

        (Text, Speaker) = (UiText.Plain(broken), UiText.Plain(speaker));
        return new(Math.Max(words.Width, speaker == "" ? 0 : Surfaces.NameTagWidth(speaker)) + 2 * Edge, Edge + words.Height + UnderWords);
    }

    /// <summary>Prefers to wrap after a full stop, or else a comma, if that costs no further line.</summary>
    static string BreakAtBreath(string line, TextStyle room)
    {
        var whole = TextLayout.Of(line, room);
        return Broken(line, 0, whole.Lines - 1)
            .Where(broken => TextLayout.Of(broken, room) is { Fits: true } words && (words.Lines, words.Size) == (whole.Lines, whole.Size))
            .MinBy(broken => (broken.Split(",\n").Length, TextLayout.Of(broken, room).Width)) ?? line;

        static IEnumerable<string> Broken(string line, int start, int times) => times == 0 ? [line] :
            from space in Enumerable.Range(start, line.Length - start)
            where line[space] == ' ' && space > 0 && !char.IsLetterOrDigit(line[space - 1]) && line[space - 1] != '>'
            from broken in Broken($"{line[..space]}\n{line[(space + 1)..]}", space + 1, times - 1)
            select broken;
    }

    /// <summary>The name tag stands over the edge.</summary>
    public override float Overhang => Gap.Medium;

    protected override void Draw(SKCanvas canvas)
    {
        if (Thunders) DrawBurst(canvas);
        else canvas.Balloon(LocalBox, Size.Width * Tail, PointsUp);
        var words = Letters with { Width = Size.Width - 2 * Edge };
        TextLayout.Of(Text.ToString(), words).DrawTyped(canvas, Typed, Edge, Edge + words.Size * .82f, Theme.InkOnPaper, Theme.OnPaper);
        if (!Speaker.IsEmpty) canvas.NameTag(Edge, -Overhang, Speaker.ToString());
        if (Done) DrawMark(canvas, Size.Width - 9.5f, Size.Height - 7 - Bob * MathF.Sin((float)World.Clock.Time * MathF.Tau / BobSeconds));
    }

    void DrawBurst(SKCanvas canvas)
    {
        foreach (var (reach, colour) in ((float, SKColor)[])[(1.7f, Theme.Choice), (1, Theme.Paper)])
        {
            var burst = Contour.Poly([.. Spikes(reach)]);
            canvas.Shadow(burst);
            canvas.Solid(burst, colour, SKColors.White, 1.1f);
        }
    }

    /// <summary>Round the edge, clockwise: a point on it, then a spike of uneven length that leans away from the middle.</summary>
    IEnumerable<SKPoint> Spikes(float reach)
    {
        const float Apart = 19, Length = 7;
        SKPoint[] corners = [new(0, 0), new(Size.Width, 0), new(Size.Width, Size.Height), new(0, Size.Height), new(0, 0)];
        foreach (var (from, to) in corners.Zip(corners.Skip(1)))
        {
            var count = Math.Max(2, (int)((to - from).Length / Apart));
            var step = Times(to - from, 1f / count);
            var along = SKPoint.Normalize(to - from);
            for (var i = 0; i < count; i++)
            {
                var foot = from + Times(step, i);
                var outwards = new SKPoint(along.Y, -along.X) + Times(along, (i + 0.5f) / count * 2 - 1);
                yield return foot + Times(outwards, (reach - 1) * Length / 2);
                yield return foot + Times(step, 0.5f) + Times(outwards, Length * reach * (1 + i * 7 % 3 * 0.3f));
            }
        }

        static SKPoint Times(SKPoint point, float factor) => new(point.X * factor, point.Y * factor);
    }

    static void DrawMark(SKCanvas canvas, float x, float y) =>
        canvas.Fill(Contour.Poly(new(x - 3.5f, y - 2), new(x + 3.5f, y - 2), new(x, y + 2.5f)), Theme.MarkOnPaper);
}
