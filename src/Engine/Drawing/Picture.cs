using System.Collections.Frozen;
using System.Collections.Immutable;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// A drawing as data: shapes, the named colours they use, and anchors by which other pieces are placed on it.
/// It never changes; every operation answers a new picture that shares the shapes.
/// </summary>
public sealed record Picture(SKSize Size, ImmutableArray<Shape> Shapes, Palette Palette, FrozenDictionary<string, SKPoint> Anchors)
{
    /// <summary>So far a picture may reach out of its frame; what lies beyond is cut off.</summary>
    public const float Margin = 80;

    /// <summary>The same to the left and right, where a place may be painted further for wide windows.</summary>
    public float SideMargin { get; init; } = Margin;

    /// <summary>What is really painted, which may be less than the frame or reach over it.</summary>
    public SKRect Bounds => Shape.Around(Shapes);

    /// <summary>
    /// Like <see cref="Bounds"/>, but without halos and the clear margin of pixel pictures: what to fit into a frame.
    /// It paints a small copy to find out, so keep the answer.
    /// </summary>
    public SKRect MeasureSolidArea()
    {
        const int side = 64, leastAlpha = 96;
        var all = Bounds;
        var solid = SKRect.Empty;
        using var copy = new SKBitmap(side, side);
        using var canvas = new SKCanvas(copy);
        canvas.Clear();
        canvas.Scale(side / all.Width, side / all.Height);
        canvas.Translate(-all.Left, -all.Top);
        new PicturePainter(canvas).Paint(this);
        foreach (var (i, colour) in copy.Pixels.Index())
        {
            var pixel = SKRect.Create(i % side, i / side, 1, 1);
            if (colour.Alpha >= leastAlpha) solid = solid.IsEmpty ? pixel : SKRect.Union(solid, pixel);
        }
        return solid.IsEmpty ? all : canvas.TotalMatrix.Invert().MapRect(solid);
    }

    public Picture With(string colour, SKColor value) => this with { Palette = Palette.With(colour, value) };

    /// <summary>Whether a group of that name lies anywhere in it.</summary>
    public bool HasGroup(string name)
    {
        return Shapes.Any(Holds);

        bool Holds(Shape shape) => shape switch
        {
            Group group => group.Name == name || group.Content.Any(Holds),
            Inset inset => inset.Picture.HasGroup(name),
            _ => false,
        };
    }

    /// <summary>Leaves out the groups of these names, wherever they lie.</summary>
    public Picture Without(params ReadOnlySpan<string> groups)
    {
        var unwanted = groups.ToArray();
        return Changed(group => unwanted.Contains(group.Name) ? null : group);
    }

    /// <summary>Puts shapes into the groups of that name, on top of what they hold.</summary>
    public Picture Holding(string name, params ReadOnlySpan<Shape> shapes)
    {
        var more = shapes.ToArray();
        return Changed(group => group.Name == name ? group with { Content = [.. group.Content, .. more] } : group);
    }

    /// <summary>This picture as a piece of another: its anchor comes to lie on the zero point there.</summary>
    public Shape HungBy(string anchor) => new Group([new Inset(this)], new(-Anchors[anchor].X, -Anchors[anchor].Y));

    public Picture Adding(params ReadOnlySpan<Shape> shapes) => this with { Shapes = [.. Shapes, .. shapes] };

    Picture Changed(Func<Group, Group?> change)
    {
        return this with { Shapes = Walk(Shapes) };

        ImmutableArray<Shape> Walk(ImmutableArray<Shape> shapes) => [.. shapes.Select(Change).OfType<Shape>()];

        Shape? Change(Shape shape) => shape switch
        {
            Group group => change(group with { Content = Walk(group.Content) }),
            Inset inset => inset with { Picture = inset.Picture.Changed(change) },
            _ => shape,
        };
    }
}
