/*
 * Holds the small drawn parts of a question: the sign, name and face of a difficulty, a hero's
 * head in a coloured frame, and a board with strips of text on its upper edge. The parts do not
 * depend on each other; all draw with the colours and measures of the theme.
 */
using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.Events;

/// <summary>How hard an answer is, as a number and as a face.</summary>
static class EventBonusOptionUI
{
    /// <summary>
    /// A plus is written out, a zero stands bare: 5 gives +5, -5 gives -5 and 0 gives 0.
    /// </summary>
    public static string Signed(this EventBonusOption bonus) => $"{bonus.BonusValue:+0;-0}";

    /// <summary>
    /// The text key comes from the enum name, as Easy gives QUESTION-EASY, so renaming a member
    /// calls for renaming its key.
    /// </summary>
    public static UiText DifficultyText(this DifficultyEventBonus difficulty) => "QUESTION-" + difficulty.ToString().ToUpperInvariant();

    /// <summary>Easy smiles in green, normal looks straight in amber, hard frowns in red.</summary>
    public static void Emoji(this SKCanvas canvas, float x, float y, float radius, DifficultyEventBonus difficulty)
    {
        // The two numbers are the heights of the mouth's corners and of its control point, counted
        // downwards. With .2 and .75 the middle sags to .475, a smile; with .55 and .05 it rises
        // to .3, a frown; equal numbers give a straight line.
        var (colour, corners, middle) = difficulty switch
        {
            DifficultyEventBonus.Easy => (Theme.Gain, .2f, .75f),
            DifficultyEventBonus.Hard => (Theme.Harm, .55f, .05f),
            _ => (Theme.Choice, .38f, .38f),
        };
        // From here on, lengths are parts of the radius and the face's centre is the origin.
        using var back = canvas.Moved(x, y, radius);
        canvas.Fill(Contour.Disc(0, 0, 1), Theme.Ink);
        // The smaller disc leaves .14 of the radius of the ink below it showing as an outline.
        canvas.Fill(Contour.Disc(0, 0, .86f), colour);
        foreach (var eye in (float[])[-.46f, .2f]) canvas.Fill(new Box(eye, -.39f, .26f, .38f), Theme.InkOnPaper, corner: .2f);
        // Path data needs a point as decimal mark, so the numbers must not follow the player's
        // culture.
        using var mouth = SKPath.ParseSvgPathData(FormattableString.Invariant($"M-.45 {corners}Q0 {middle} .45 {corners}"));
        canvas.Stroke(new Contour(mouth), Theme.InkOnPaper, .2f);
    }
}

/// <summary>A hero's head in a disc of an attribute's colour.</summary>
static class CharacterHead
{
    public static FaceFrame Of(Character hero, BaseAttribute attribute)
    {
        var ground = attribute.BaseAttributeColor().Mixed(Theme.Void, .55f);
        var frame = new FaceFrame(ground, Contour.Round) { Face = Cutout.Of(hero.Base.Roleplaying) };
        frame.AddChild(new Rim());
        return frame;
    }

    sealed class Rim : Node
    {
        protected override void Draw(SKCanvas canvas) => canvas.Stroke(Contour.Round(((Node)Parent!).LocalBox), Theme.Ink, 2);
    }
}

/// <summary>A panel with narrow margins, a small heading at the left, and at the right, smaller still, a remark.</summary>
sealed class HeadedBoard : Board
{
    public HeadedBoard(Node content) => AddChild(Layouts.Margin(Gap.Medium, 10, Gap.Medium, Gap.Medium, content));

    public UiText Heading { get; set; }
    public UiText Remark { get; set; }

    /// <summary>
    /// The factor is the one by which DrawStrip lifts a strip above the edge; change both together.
    /// </summary>
    public override float Overhang => Surfaces.StripHeight(TextSize.Label) * .55f;

    protected override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        DrawStrip(canvas, Heading, TextSize.Label, atRight: false);
        DrawStrip(canvas, Remark, TextSize.Note, atRight: true);
    }

    void DrawStrip(SKCanvas canvas, UiText text, float size, bool atRight)
    {
        if (text.ToString() is not { Length: > 0 } words) return;
        var width = Surfaces.StripWidth(words, size);
        var height = Surfaces.StripHeight(size);
        // A strip sits across the upper edge: one 20 high begins 11 above it and reaches 9 into
        // the board.
        canvas.Strip(new Box(atRight ? Size.Width - Gap.Huge - width : Gap.Huge, -.55f * height, width, height), words, size);
    }
}
