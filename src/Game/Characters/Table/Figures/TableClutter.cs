/*
 * Paints coins, book, snack and dice straight onto the canvas, while the mug is a child node
 * placed once. Shadows are drawn before the things they belong to, since later painting covers
 * earlier. DiceAside is read in each Draw and only moves the dice.
 */
using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.CharacterSystem;

/// <summary>What lies on the table: a drink, a snack, coins, a book and two dice.</summary>
public sealed class TableClutter : Node
{
    static readonly (string Picture, float X, float Y, float Size)[] things =
        [("room/coins", 179, 205, 15), ("room/book", 287, 205, 15), (Signs.Snack, 346, 202, 16)];

    public TableClutter() : base("clutter") =>
        AddChild(new PictureNode(MasterPictures.Part("Gadget", "mug"), 0.16f)).At(-118.4f, -74.6f);

    /// <summary>The dice leave the middle of the table to the decorations.</summary>
    public bool DiceAside { get; set; }

    protected override void Draw(SKCanvas canvas)
    {
        Shade(canvas, 121, 218.5f, 8);
        foreach (var (picture, x, y, size) in things)
        {
            // The coins at (179, 205) with size 15 get a shadow centred on (186.5, 218.95), near
            // their lower edge.
            Shade(canvas, x + size / 2, y + size * 0.93f, size / 2);
            canvas.Sign(picture, x, y, size);
        }
        var (large, small) = DiceAside ? (new SKPoint(158, 214), new SKPoint(322, 215)) : (new(230, 234), new(252, 238));
        // Both shadows precede both dice, or the small die's shadow could darken the large die.
        Shade(canvas, large.X, large.Y + 6, 7.5f);
        Shade(canvas, small.X, small.Y + 5, 6);
        canvas.Die(large.X, large.Y, 14, BaseAttribute.MIND, "17");
        canvas.Die(small.X, small.Y, 11, BaseAttribute.POWER, "4");
    }

    static void Shade(SKCanvas canvas, float x, float y, float width)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = Theme.Void.WithAlpha(115) };
        // DrawOval takes radii: a width of 8 makes a shadow 16 across and 4.8 high.
        canvas.DrawOval(x, y, width, width * 0.3f, paint);
    }
}
