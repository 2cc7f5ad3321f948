using System.Collections.Immutable;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A part of a picture that was cut up at its movable groups: static pieces, held together by joints.</summary>
abstract class PicturePiece;

/// <summary>A movable group.</summary>
/// <param name="origin">The point of the picture about which it turns.</param>
/// <param name="hidden">Drawn to be seen only when a pose shows it.</param>
/// <param name="pieces">From the back to the front.</param>
sealed class Joint(string name, SKPoint origin, bool hidden, ImmutableArray<PicturePiece> pieces) : PicturePiece
{
    public string Name => name;
    public SKPoint Origin => origin;
    public bool Hidden => hidden;
    public ImmutableArray<PicturePiece> Pieces => pieces;
}

/// <summary>Shapes that never move against each other, so that they can be kept as one texture.</summary>
sealed class StaticPiece(ImmutableArray<Shape> shapes, Palette palette, SKMatrix place, SKRect bounds, bool mirrored) : PicturePiece
{
    public SKRect Bounds => bounds;

    /// <summary>Everything stands where the picture has it.</summary>
    public void Paint(SKCanvas canvas, float inkPixels)
    {
        canvas.Concat(place);
        new PicturePainter(canvas, mirrored, inkPixels).Paint(shapes, palette);
    }
}
