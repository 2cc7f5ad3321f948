using SkiaSharp;

namespace Engine.Ui;

/// <summary>
/// A laid-out text: shrunk a little, wrapped or ended in dots, but never beyond their room.
/// They are laid out once and kept until words, size or room change, so asking for them in every frame is cheap.
/// </summary>
public sealed class TextLayout
{
    const float Smallest = .85f;
    const float Slack = .05f;       // words still fit into the width they were measured with
    const int Kept = 4000;
    const float Far = 1e5f;
    const string Dots = "…";

    [ThreadStatic]
    static Dictionary<(string, TextStyle), TextLayout>? known;

    readonly TextStyle style;
    readonly List<Line> lines;
    readonly List<Run> runs = [];
    Letter[] letters;

    TextLayout(string words, TextStyle style)
    {
        this.style = style;
        letters = Measure(new RichText(words, style.Plain));
        lines = Fit(out var scale);
        Size = style.Size * scale;
        for (var i = 0; i < lines.Count; i++) Set(lines[i], i * LineHeight);
        Width = lines.Max(line => line.Width) * Size;
    }

    public static TextLayout Of(string words, TextStyle style)
    {
        known ??= [];
        if (known.TryGetValue((words, style), out var layout)) return layout;
        if (known.Count == Kept) known.Clear();
        return known[(words, style)] = new TextLayout(words, style);
    }

    /// <summary>The size of the letters, after shrinking.</summary>
    public float Size { get; }

    public float Width { get; }
    public float LineHeight => style.Size * style.Step;
    public float Height => lines.Count * LineHeight;
    public int Lines => lines.Count;

    /// <summary>False when it ends in dots or a word had to be broken: the room is too small for what it must say.</summary>
    public bool Fits { get; private set; } = true;

    /// <summary>What can be read, without colour markup.</summary>
    public string Words => string.Concat(letters.Select(letter => letter.Character));

    /// <summary>x is the left end, the middle or the right end, as the words are aligned; y the first line they stand on.</summary>
    public void Draw(SKCanvas canvas, float x, float y, SKColor colour, TextPalette? palette = null, SKColor? halo = null)
    {
        using var paint = new SKPaint { IsAntialias = true };
        if (halo is { } ring)
        {
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = Math.Max(1.4f, Size * .2f);
            paint.StrokeJoin = SKStrokeJoin.Round;
            paint.Color = ring;
            foreach (var run in runs) canvas.DrawText(run.Letters, x, y, paint);
            paint.Style = SKPaintStyle.Fill;
        }
        foreach (var run in runs)
        {
            paint.Color = (palette ?? TextPalette.None).Of(run.Mark, colour);
            canvas.DrawText(run.Letters, x, y, paint);
        }
        TextRecorder.Current?.Record(this, canvas, x, y);
    }

    /// <summary>Draws the first letters of words that are being typed: none of them moves when the next one appears.</summary>
    public void DrawTyped(SKCanvas canvas, int typed, float x, float y, SKColor colour, TextPalette? palette = null)
    {
        if (typed >= letters.Length)
        {
            Draw(canvas, x, y, colour, palette);
            return;
        }
        var caret = Caret(typed);
        var line = y + caret.Y - style.Size;
        foreach (var part in (ReadOnlySpan<SKRect>)[new(-Far, -Far, Far, line), new(-Far, line, x + caret.X, line + LineHeight)])
        {
            canvas.Save();
            canvas.ClipRect(part);
            Draw(canvas, x, y, colour, palette);
            canvas.Restore();
        }
    }

    /// <summary>Where the caret stands before a letter, from the point that the words are drawn at.</summary>
    public SKPoint Caret(int letter)
    {
        var row = lines.FindLastIndex(line => line.Start <= letter);
        return new SKPoint(Left(lines[row]) + Sum(lines[row].Start, Math.Min(letter, letters.Length)) * Size, row * LineHeight);
    }

    /// <summary>The caret's place that is nearest to a point, seen from where the words are drawn.</summary>
    public int Nearest(SKPoint point)
    {
        var line = lines[Math.Clamp((int)MathF.Floor((point.Y + style.Size) / LineHeight), 0, lines.Count - 1)];
        var x = (point.X - Left(line)) / Size;
        for (var i = line.Start; i < line.End; i++)
        {
            if (x < letters[i].Advance / 2) return i;
            x -= letters[i].Advance;
        }
        return line.End;
    }

    /// <summary>The box round the words when they are drawn at a point.</summary>
    public SKRect Box(float x, float y)
    {
        var left = x + lines.Min(Left);
        return new SKRect(left, y - Size * .8f, left + Width, y + (lines.Count - 1) * LineHeight + Size * .25f);
    }

    Letter[] Measure(RichText text)
    {
        var result = new Letter[text.Letters.Length];
        for (var i = result.Length - 1; i >= 0; i--)
        {
            var sign = text.Letters[i];
            var mark = text.Marks[i];
            var face = mark.Stressed && style.Strong is { } strong ? strong : style.Face;
            var code = char.IsHighSurrogate(sign) && i + 1 < result.Length ? char.ConvertToUtf32(sign, text.Letters[i + 1]) : sign;
            if (!face.Has(code) && style.Spare is { } spare) face = spare;
            var glyph = char.IsLowSurrogate(sign) || sign == '\n' ? (ushort?)null : face.Glyph(code);
            var next = i + 1 < result.Length && result[i + 1].Face == face ? result[i + 1].Glyph : null;
            result[i] = new Letter(sign, mark, face, glyph, glyph is { } known ? face.Advance(known, next) : 0);
        }
        return result;
    }

    List<Line> Fit(out float scale)
    {
        var room = (style.Width + Slack) / style.Size;
        var whole = Wrap(float.PositiveInfinity);
        var wide = whole.Max(line => line.Width);
        scale = wide > room ? room / wide : 1;
        if (whole.Count <= style.Lines && (scale == 1 || style.Lines <= 2 && !style.WrapsFirst && scale >= Smallest)) return whole;

        if (style.Lines > 1)
            foreach (var smaller in (ReadOnlySpan<float>)[1, .95f, .9f, Smallest])
            {
                scale = smaller;
                var wrapped = Wrap(room / scale);
                if (wrapped.Count <= style.Lines && Fits) return style.Align == TextAlign.Centre ? Even(wrapped, room / scale) : wrapped;
            }

        scale = Smallest;
        return Shorten(style.Lines > 1 ? Wrap(room / scale) : whole, room / scale);
    }

    /// <summary>As many lines, but of much the same length: below centred words a last one of a single word looks lost.</summary>
    List<Line> Even(List<Line> wrapped, float room)
    {
        const int Tries = 5;
        var narrow = room / 2;
        for (var i = 0; i < Tries && wrapped.Count > 1; i++)
        {
            var middle = (narrow + room) / 2;
            var tried = Wrap(middle);
            if (Fits && tried.Count == wrapped.Count) (wrapped, room) = (tried, middle);
            else narrow = middle;
        }
        Fits = true;
        return wrapped;
    }

    List<Line> Wrap(float room)
    {
        Fits = true;
        var result = new List<Line>();
        int start = 0, space = -1;
        float width = 0, atSpace = 0;
        for (var i = 0; i < letters.Length; i++)
        {
            if (letters[i].Character == '\n')
            {
                result.Add(new Line(start, i, width));
                (start, space, width) = (i + 1, -1, 0);
                continue;
            }
            if (letters[i].Character == ' ')
            {
                var isGoodBreak = !FollowsLoneLetter(i) && !PrecedesCount(i);
                if (isGoodBreak || space < start) (space, atSpace) = (i, width);
            }
            else if (width + letters[i].Advance > room && i > start)
            {
                var breaksAtSpace = space >= start;
                Fits &= breaksAtSpace;
                result.Add(breaksAtSpace ? new Line(start, space, atSpace) : new Line(start, i, width));
                start = breaksAtSpace ? space + 1 : i;
                width = Sum(start, i);
            }
            width += letters[i].Advance;
        }
        result.Add(new Line(start, letters.Length, width));
        return result;
    }

    /// <summary>
    /// A word of one letter goes with the next one:
    /// Polish readers trip over a "w" or a "z" left behind at the end of a line.
    /// </summary>
    bool FollowsLoneLetter(int space) =>
        space > 0 && char.IsLetterOrDigit(letters[space - 1].Character)
            && (space == 1 || letters[space - 2].Character is ' ' or '\n' or '„' or '“' or '"' or '(');

    /// <summary>"(3)" stays with the word that it counts.</summary>
    bool PrecedesCount(int space) =>
        space + 2 < letters.Length && letters[space + 1].Character == '(' && char.IsDigit(letters[space + 2].Character);

    /// <summary>Keeps the lines there is room for; the last one ends in dots.</summary>
    List<Line> Shorten(List<Line> all, float room)
    {
        var kept = all.Take(style.Lines).ToList();
        var last = kept[^1];
        if (all.Count == kept.Count && last.Width <= room) return kept;

        Fits = false;
        var end = last.End;
        var dots = Measure(new RichText(Dots, plain: true))[0];
        while (end > last.Start && (letters[end - 1].Character == ' ' || Sum(last.Start, end) + dots.Advance > room)) end--;
        letters = [.. letters[..end], dots];
        kept[^1] = new Line(last.Start, end + 1, Sum(last.Start, end + 1));
        return kept;
    }

    /// <summary>Gathers the letters of a line that look alike, so that each stretch is drawn by one call.</summary>
    void Set(Line line, float y)
    {
        var x = Left(line);
        for (var i = line.Start; i < line.End;)
        {
            var first = letters[i];
            var glyphs = new List<ushort>();
            var places = new List<float>();
            for (; i < line.End && (letters[i].Mark, letters[i].Face) == (first.Mark, first.Face); i++)
            {
                if (letters[i].Glyph is { } glyph)
                {
                    glyphs.Add(glyph);
                    places.Add(x);
                }
                x += letters[i].Advance * Size;
            }
            if (glyphs.Count == 0) continue;
            using var font = first.Face.Font(Size);
            using var builder = new SKTextBlobBuilder();
            builder.AddHorizontalRun(glyphs.ToArray(), font, places.ToArray(), y);
            runs.Add(new Run(builder.Build()!, first.Mark));
        }
    }

    float Left(Line line) => style.Align switch
    {
        TextAlign.Centre => -line.Width * Size / 2,
        TextAlign.Right => -line.Width * Size,
        _ => 0,
    };

    float Sum(int start, int end)
    {
        var sum = 0f;
        for (var i = start; i < end; i++) sum += letters[i].Advance;
        return sum;
    }

    readonly record struct Letter(char Character, TextMark Mark, FontFace Face, ushort? Glyph, float Advance);

    /// <summary>Letters from Start to before End; the width is that at size 1.</summary>
    readonly record struct Line(int Start, int End, float Width);

    readonly record struct Run(SKTextBlob Letters, TextMark Mark);
}
