/*
 * Checks how TextLayout fits words into a given width and number of lines, and how the pieces
 * around it behave: colour marks, glyphs, kerning, caret positions and the recording of drawn
 * text. Most layouts go through Lay, which sets the reading font at size 10. The widths in the
 * tables are matched to the real measures of that font, so another font or weight would need other
 * numbers.
 */
using Engine.Ui;
using SkiaSharp;

namespace Tests;

public sealed class TextLayoutTests
{
    static readonly FontFace reading = FontFace.Of("Exo2", 400), heading = FontFace.Of("Oxanium", 700);

    static TextLayout Lay(string words, float width, int lines = 1) =>
        TextLayout.Of(words, new TextStyle(reading, 10) { Width = width, Lines = lines });

    /// <summary>
    /// The size must lie between the fourth value and 10, so 10 there demands full size, while 8.5
    /// only sets the floor. An empty text still counts as one line.
    /// </summary>
    [Theory]
    [InlineData("Kick the door", 100, 1, 10f, 1, true)]             // there is room
    [InlineData("Kick the door", 57, 1, 8.5f, 1, true)]             // shrinks, by 15 percent at most
    [InlineData("Kick the door", 45, 1, 8.5f, 1, false)]            // then ends in dots
    [InlineData("Kick the door", 45, 2, 10f, 2, true)]              // or wraps, at full size again
    [InlineData("Kick the door, then apologise", 45, 2, 8.5f, 2, false)]
    [InlineData("Kick the door, then apologise", 60, 3, 10f, 3, true)]
    [InlineData("Unapologetically", 45, 3, 8.5f, 2, false)]     // a word longer than its room is broken, and that is told
    [InlineData("", 45, 1, 10f, 1, true)]
    [InlineData("One\nTwo", 45, 4, 10f, 2, true)]
    public void Words_shrink_then_wrap_then_end_in_dots(string words, float room, int lines, float smallest, int expectedLines, bool fits)
    {
        var text = Lay(words, room, lines);
        Assert.InRange(text.Size, smallest, 10);
        Assert.Equal((expectedLines, fits), (text.Lines, text.Fits));
        // The tenth allows for rounding in the measured width.
        Assert.InRange(text.Width, 0, room + .1f);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void Among_others_a_label_wraps_before_it_shrinks(bool wrapsFirst, int lines)
    {
        // At 57 these words fit on one line only when shrunk, as the table above shows. With two
        // lines allowed both ways are open, and WrapsFirst decides: one smaller line, or two at
        // size 10.
        var text = TextLayout.Of("Kick the door", new TextStyle(reading, 10) { Width = 57, Lines = 2, WrapsFirst = wrapsFirst });
        Assert.Equal((lines, wrapsFirst), (text.Lines, text.Size == 10));
    }

    /// <summary>
    /// The last number is the index of the first letter on the second line. In "Listy w szufladzie"
    /// 6 is the "w", which moves down with its noun; in "Listy do szuflady" 9 is the "s", so "do"
    /// stays above.
    /// </summary>
    [Theory]
    [InlineData("Listy w szufladzie", 45, 6)]       // not "Listy w", then "szufladzie"
    [InlineData("Listy do szuflady", 45, 9)]      // a longer word may stay
    [InlineData("Listy i w szufladzie", 50, 6)]
    [InlineData("W szufladzie", 50, 2)]     // nothing else gives way: better than a broken word
    [InlineData("Three beasts (3)", 65, 6)]     // not "Three beasts", then "(3)"
    public void What_belongs_together_stays_on_one_line(string words, float room, int secondLine)
    {
        var text = Lay(words, room, 3);
        // Letters of the first line have a caret at Y 0. If the text does not wrap at all, First
        // throws and the test fails.
        Assert.Equal(secondLine, Enumerable.Range(0, words.Length).First(letter => text.Caret(letter).Y > 0));
    }

    /// <summary>
    /// Asterisks vanish around a word but stay between spaces. Of the tags, a complete colour tag
    /// is taken out, even a closing one that was never opened; an unknown or unfinished one stays
    /// as text.
    /// </summary>
    [Theory]
    [InlineData("2 * 3 * 4", "2 * 3 * 4")]
    [InlineData("I am *not* lost", "I am not lost")]
    [InlineData("<color=red>Run, <color=#00ff0080>run</color></color>!", "Run, run!")]
    [InlineData("a < b, <b>", "a < b, <b>")]
    [InlineData("</color>x<color=", "x<color=")]
    public void Signs_for_colours_are_not_shown(string written, string read) => Assert.Equal(read, Lay(written, 500).Words);

    [Fact]
    public void What_players_type_is_shown_as_typed() =>
        Assert.Equal("*<color=red>*", TextLayout.Of("*<color=red>*", new TextStyle(reading, 10) { Plain = true }).Words);

    /// <summary>Blue outside, red inside, a colour by number with its opacity, and the usual one again.</summary>
    [Fact]
    public void The_innermost_colour_counts()
    {
        // There is one mark for each visible letter, a to f. The "d" shows that a closing tag
        // leads back to the colour around it, and #01020304 that opacity comes last.
        var marks = new RichText("a<color=blue>b<color=red>c</color>d<color=#01020304>e</color></color>f", plain: false).Marks;
        var palette = new TextPalette(SKColors.Gold, new Dictionary<string, SKColor> { ["blue"] = SKColors.Blue, ["red"] = SKColors.Red });
        Assert.Equal([SKColors.White, SKColors.Blue, SKColors.Red, SKColors.Blue, new SKColor(1, 2, 3, 4), SKColors.White],
            marks.Select(mark => palette.Of(mark, SKColors.White)));
    }

    [Fact]
    public void Every_letter_of_the_three_languages_is_there()
    {
        // Glyph 0 is what a font gives for a character it lacks.
        foreach (var face in new[] { reading, heading, FontFace.Of("Exo2", 600), FontFace.Of("Exo2", 700), FontFace.Of("Oxanium", 800) })
            Assert.All("ąćęłńóśźżĄĆĘŁŃÓŚŹŻ„”«»\u00a0ãáàâçéêíõóôúüÃÁÀÂÇÉÊÍÕÓÔÚÜºª…–—’%+×", letter => Assert.NotEqual(0, face.Glyph(letter)));
    }

    [Fact]
    public void Letters_stand_as_close_as_the_font_wants_them()
    {
        // The second argument of Advance is the letter that follows, null for none. "T" draws a
        // following "o" closer, while the pair "nn" has no kerning and must keep the plain
        // advance.
        ushort t = heading.Glyph('T'), o = heading.Glyph('o'), n = heading.Glyph('n');
        Assert.True(heading.Advance(t, o) < heading.Advance(t, null));
        Assert.Equal(heading.Advance(n, null), heading.Advance(n, n), 3);
    }

    [Fact]
    public void The_caret_returns_to_where_it_was_put()
    {
        // Caret and Nearest have to be inverse to each other. The text covers a written line break
        // and wrapped lines, where Nearest must find the right line as well as the right letter.
        var text = Lay("Twelve small snails\nand one on the run", 60, 9);
        for (var letter = 0; letter < text.Words.Length; letter++)
            Assert.Equal(letter, text.Nearest(text.Caret(letter)));
    }

    [Fact]
    public void Proof_readers_see_what_is_drawn_and_where()
    {
        using var picture = new SKBitmap(100, 50);
        using var canvas = new SKCanvas(picture);
        // The recorded place is in pixels, after scaling: text from 5 with 20 of room ends at 25
        // at most, which doubled is 50. Without the scale it could not reach 30.
        canvas.Scale(2);
        // The recorder is handed to nobody, so it must exist before Draw is called.
        using var proof = new TextRecorder();
        Lay("Unapologetically", 20).Draw(canvas, 5, 12, SKColors.White);
        var drawn = Assert.Single(proof.Texts);
        Assert.False(drawn.Text.Fits);
        Assert.InRange(drawn.Place.Right, 30, 50);
    }

    [Fact]
    public void The_same_words_with_other_values_are_other_words()
    {
        // Key and values both count in the comparison: a change from 2 to 3 alone makes another
        // text.
        Assert.Equal(new UiText("GALLERY-POINTS", 2), new UiText("GALLERY-POINTS", 2));
        Assert.NotEqual(new UiText("GALLERY-POINTS", 2), new UiText("GALLERY-POINTS", 3));
        Assert.Equal(default, UiText.Plain(null));
    }
}
