/*
 * Draws a die as a flat picture of its solid with a text on top. Draw asks the ImageCache for the
 * picture, which Paint makes from the corner tables, and then writes the number or name itself.
 * Paint depends only on name, colour and size, so whatever changes with a roll belongs in Draw.
 */
using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.SpaceBattle;

/// <summary>A ship's die, in the shape of its own solid.</summary>
public sealed class ShipDie : Node
{
    /// <summary>A die with a radius of 1: the outline, the face in front, and edges as pairs of a corner of each.</summary>
    sealed record Solid(float[] Rim, float[] Front, int[] Edges);

    /// <summary>
    /// Corners are x, y pairs around the centre, with y pointing down. Edges count corners, not
    /// floats: in six, "0, 5" joins front corner 0 to rim corner 5, so reordering corners breaks
    /// them. The eight needs none, as its front corners lie on the rim.
    /// </summary>
    static readonly Solid
        four = new([0, -1, .95f, .7f, -.95f, .7f], [0, -.42f, .46f, .44f, -.46f, .44f], [0, 0, 1, 1, 2, 2]),
        six = new([0, -1, .9f, -.5f, .9f, .5f, 0, 1, -.9f, .5f, -.9f, -.5f], [-.62f, -.56f, .62f, -.56f, .62f, .56f, -.62f, .56f],
            [0, 5, 1, 1, 2, 2, 3, 4, 0, 0, 2, 3]),
        eight = new([0, -1, .9f, -.46f, .9f, .46f, 0, 1, -.9f, .46f, -.9f, -.46f], [0, -1, .9f, .46f, -.9f, .46f], []),
        ten = new([0, -1, .98f, -.24f, .98f, .24f, 0, 1, -.98f, .24f, -.98f, -.24f], [0, -1, .62f, .2f, 0, .56f, -.62f, .2f],
            [1, 2, 2, 3, 3, 4]),
        twelve = new(
            [0, -1, .59f, -.81f, .95f, -.31f, .95f, .31f, .59f, .81f, 0, 1, -.59f, .81f, -.95f, .31f, -.95f, -.31f, -.59f, -.81f],
            [0, -.62f, .6f, -.19f, .37f, .5f, -.37f, .5f, -.6f, -.19f], [0, 0, 1, 2, 2, 4, 3, 6, 4, 8]),
        twenty = new([0, -1, .88f, -.5f, .88f, .5f, 0, 1, -.88f, .5f, -.88f, -.5f], [0, -.62f, .56f, .36f, -.56f, .36f],
            [0, 0, 0, 1, 0, 5, 1, 1, 1, 2, 1, 3, 2, 3, 2, 4, 2, 5]);

    public ShipDie(SKColor colour, float size = 22) => (Colour, Width, Height) = (colour, size, size);

    public SpaceshipDice Dice { get; set; } = SpaceshipDice.D4;
    public SKColor Colour { get; set; }

    /// <summary>What it shows; without a number, its name.</summary>
    public string? Number { get; set; }

    /// <summary>What it can roll: "1~6".</summary>
    public static string Range(SpaceshipDice dice) => $"1~{(int)dice}";

    protected override void Draw(SKCanvas canvas)
    {
        var size = Size.Width;
        World.Get<ImageCache>().Draw(canvas, Paint, Dice.ToString(), Colour, 0, 0, size);
        var letters = TextStyles.Strong(size * (Number == null ? .32f : .46f)).Centred;
        // The D4 is a triangle, so its text moves down to where it is wider: 1.54 at size 22.
        var lower = Dice == SpaceshipDice.D4 ? size * .07f : 0;
        var text = Number ?? new UiText("SPACE_BATTLE-DIE", (int)Dice).ToString();
        canvas.TextAround(text, size / 2, size / 2 + lower, letters, SKColors.White, Theme.InkOnPaper);
    }

    static void Paint(SKCanvas canvas, string name, SKColor colour, float size)
    {
        // These names must match the enum's. D12 and those without a solid of their own, such as
        // D30, get the twelve.
        var solid = name switch { "D4" => four, "D6" => six, "D8" => eight, "D10" => ten, "D20" => twenty, _ => twelve };
        // Corners are shifted first and scaled second, which fits the die into a unit square: at
        // size 22 the top corner (0, -11) goes to (11, 0), then to (.5, 0).
        canvas.Scale(1 / size);
        canvas.Translate(size / 2, size / 2);
        SKPoint[] rim = Corners(solid.Rim), front = Corners(solid.Front);
        var crease = colour.Mixed(Theme.InkOnPaper, .6f);
        var line = Math.Max(.8f, size * .045f);
        canvas.Solid(Contour.Poly(rim), colour.Mixed(Theme.InkOnPaper, .38f), colour.Lit(), line, size * .03f);
        canvas.Fill(Contour.Poly(front), colour.Mixed(Theme.InkOnPaper, .1f));
        canvas.Stroke(Contour.Poly(front), crease, size * .03f);
        foreach (var edge in solid.Edges.Chunk(2)) canvas.Stroke(Contour.Poly(front[edge[0]], rim[edge[1]]), crease, size * .03f);
        // Drawn last, to cover the ends of the edges that meet the rim.
        canvas.Stroke(Contour.Poly(rim), Theme.Ink, line);

        SKPoint[] Corners(float[] pairs) => [.. pairs.Chunk(2).Select(pair => new SKPoint(pair[0] * size / 2, pair[1] * size / 2))];
    }
}
