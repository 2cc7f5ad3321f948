using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.CharacterSystem;

/// <summary>The hero in the making, in front of a place of the game.</summary>
public sealed class HeroStage : Node
{
    const float PlaceScale = .16f, PlaceRise = 6, Ground = 8;

    /// <param name="place">The name of a picture of scenery.</param>
    public HeroStage(string place, HeroFigure hero)
    {
        Clips = true;
        AddChild(new PictureNode(PictureLibrary.Shipped.Need("scenery/" + place).Without("near"), PlaceScale)).At(0, PlaceRise);
        AddChild(new DrawnNode(DrawShadow));
        AddChild(hero).At(0, 1);
    }

    static void DrawShadow(SKCanvas canvas, Box box)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = Theme.Void.Faded(.3f) };
        canvas.DrawOval(box.Middle.X, box.Bottom - Ground, box.Width * .34f, 4, paint);
    }

    protected override void Clip(SKCanvas canvas) => canvas.ClipPath(Contour.Box(LocalBox, 3).Path, antialias: true);
}
