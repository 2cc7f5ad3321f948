using System.Collections.Immutable;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Cuts a picture up at the groups that may move, so that everything between them can be kept as textures.</summary>
sealed class PictureCutter
{
    readonly IReadOnlySet<string> joints;
    readonly bool mirrored;

    /// <summary>What reaches beyond it is cut off.</summary>
    readonly SKRect frame;

    PictureCutter(Picture picture, IReadOnlySet<string> joints, bool mirrored)
    {
        (this.joints, this.mirrored) = (joints, mirrored);
        frame = SKRect.Inflate(SKRect.Create(picture.Size), picture.SideMargin, Picture.Margin);
    }

    /// <param name="joints">The names of the groups that may move.</param>
    public static ImmutableArray<PicturePiece> Cut(Picture picture, IReadOnlySet<string> joints, bool mirrored)
    {
        var place = mirrored ? SKMatrix.CreateScaleTranslation(-1, 1, picture.Size.Width, 0) : SKMatrix.Identity;
        return new PictureCutter(picture, joints, mirrored).Cut(picture.Shapes, picture.Palette, place);
    }

    /// <summary>The pieces from the back to the front. Shapes that stand still and follow each other become one.</summary>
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
            if (shape is Inset inset) pieces.AddRange(Cut(inset.Picture.Shapes, inset.Palette(palette), place));
            else if (shape is Group group) pieces.AddRange(Open(group, palette, place));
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

    /// <summary>A group that moves becomes a joint. Of one that only holds such a group, the pieces are taken out.</summary>
    ImmutableArray<PicturePiece> Open(Group group, Palette palette, SKMatrix place)
    {
        var hidden = group.Scale == 0;
        var inner = place.PreConcat((hidden ? group with { Scale = 1 } : group).Matrix);
        var pieces = Cut(group.Content, palette, inner);
        if (IsJoint(group)) return [new Joint(group.Name!, inner.MapPoint(0, 0), hidden, pieces)];
        return hidden ? [] : pieces;
    }

    bool IsJoint(Group group) => group.Name != null && joints.Contains(group.Name);

    bool Moves(Shape shape) => shape switch
    {
        Group group => IsJoint(group) || group.Content.Any(Moves),
        Inset inset => inset.Picture.Shapes.Any(Moves),
        _ => false,
    };
}
