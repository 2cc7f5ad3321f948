using System.Collections.Immutable;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A picture cut up at its movable groups: static pieces, held together by joints.</summary>
abstract class PicturePiece
{
    /// <param name="joints">The names of the groups that may move.</param>
    public static ImmutableArray<PicturePiece> Cut(Picture picture, IReadOnlySet<string> joints, bool mirrored)
    {
        var frame = SKRect.Inflate(SKRect.Create(picture.Size), picture.SideMargin, Picture.Margin);
        return Cut(picture.Shapes, picture.Palette, mirrored
            ? SKMatrix.CreateScaleTranslation(-1, 1, picture.Size.Width, 0)
            : SKMatrix.Identity);

        ImmutableArray<PicturePiece> Cut(ImmutableArray<Shape> shapes, Palette palette, SKMatrix place)
        {
            var pieces = ImmutableArray.CreateBuilder<PicturePiece>();
            var still = ImmutableArray.CreateBuilder<Shape>();
            foreach (var shape in shapes)
            {
                if (!Moves(shape))
                {
                    still.Add(shape);
                    continue;
                }
                Finish();
                if (shape is Inset inset)
                    pieces.AddRange(Cut(inset.Picture.Shapes, inset.Palette(palette), place));
                else if (shape is Group group)
                    pieces.AddRange(Open(group, palette, place));
            }
            Finish();
            return pieces.ToImmutable();

            void Finish()
            {
                var bounds = SKRect.Intersect(place.MapRect(Shape.Around(still)), frame);
                if (bounds.Width > 0 && bounds.Height > 0)
                    pieces.Add(new StaticPiece(still.ToImmutable(), palette, place, bounds, mirrored));
                still.Clear();
            }
        }

        ImmutableArray<PicturePiece> Open(Group group, Palette palette, SKMatrix place)
        {
            var hidden = group.Scale == 0;
            var inner = place.PreConcat((hidden ? group with { Scale = 1 } : group).Matrix);
            var pieces = Cut(group.Content, palette, inner);
            return group.Name != null && joints.Contains(group.Name) ? [new Joint(group.Name, inner.MapPoint(0, 0), hidden, pieces)]
                : hidden ? []
                : pieces;
        }

        bool Moves(Shape shape) => shape switch
        {
            Group group => (group.Name != null && joints.Contains(group.Name)) || group.Content.Any(Moves),
            Inset inset => inset.Picture.Shapes.Any(Moves),
            _ => false,
        };
    }
}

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
