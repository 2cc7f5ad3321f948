using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>
/// The outline of a piece. Equal ones are made once and kept,
/// so that the graphics card knows them again in the next frame.
/// </summary>
public sealed class Contour(SKPath path)
{
    const int Kept = 4000;

    [ThreadStatic]
    static Dictionary<(char, Box, float, float), Contour>? known;

    readonly Dictionary<float, SKPath> faces = [];

    public SKPath Path => path;

    /// <summary>Everything that belongs to the interface: cut corners top left and bottom right, soft ones between.</summary>
    public static Contour Plate(Box box, float cut = 5, float corner = 3) => Keep('p', box, cut, corner, path =>
    {
        path.MoveTo(box.X + cut, box.Y);
        path.LineTo(box.Right - corner, box.Y);
        Bend(path, corner, box.Right, box.Y + corner);
        path.LineTo(box.Right, box.Bottom - cut);
        path.LineTo(box.Right - cut, box.Bottom);
        path.LineTo(box.X + corner, box.Bottom);
        Bend(path, corner, box.X, box.Bottom - corner);
        path.LineTo(box.X, box.Y + cut);
        path.Close();
    });

    /// <summary>A plate for everything that can be pressed, and for the fields in which faces and pictures lie.</summary>
    public static Contour Button(Box box) => Plate(box, 4, 2.5f);

    /// <summary>A plate for lines, strips of paper and whatever is hardly higher than its words.</summary>
    public static Contour Strip(Box box) => Plate(box, 3, 2);

    public static Contour Box(Box box, float corner = 0) => Keep('b', box, corner, 0, path => path.AddRoundRect(box, corner, corner));

    public static Contour Disc(float x, float y, float radius) =>
        Keep('d', new(x, y, 0, 0), radius, 0, path => path.AddCircle(x, y, radius));

    /// <summary>The disc that fills a square.</summary>
    public static Contour Round(Box box) => Disc(box.Middle.X, box.Middle.Y, box.Width / 2);

    /// <summary>A tab stands open on the upper edge of its page.</summary>
    public static Contour Tab(Box box) => Keep('t', box, 0, 0, path =>
    {
        path.MoveTo(box.X, box.Bottom);
        path.LineTo(box.X, box.Y + 4);
        path.LineTo(box.X + 4, box.Y);
        path.LineTo(box.Right - 2.5f, box.Y);
        Bend(path, 2.5f, box.Right, box.Y + 2.5f);
        path.LineTo(box.Right, box.Bottom);
    });

    /// <summary>Speech is soft. The tail leaves the lower edge, or the upper one, at x.</summary>
    public static Contour Balloon(Box box, float tail, bool up) => Keep(up ? 'u' : 'l', box, tail, 0, path =>
    {
        const float corner = 7, half = 5, length = UI.Balloon.TailLength;
        path.MoveTo(box.X + corner, box.Y);
        if (up)
        {
            path.LineTo(tail - half, box.Y);
            path.LineTo(tail, box.Y - length);
            path.LineTo(tail + half, box.Y);
        }
        path.LineTo(box.Right - corner, box.Y);
        Bend(path, corner, box.Right, box.Y + corner);
        path.LineTo(box.Right, box.Bottom - corner);
        Bend(path, corner, box.Right - corner, box.Bottom);
        if (!up)
        {
            path.LineTo(tail + half, box.Bottom);
            path.LineTo(tail, box.Bottom + length);
            path.LineTo(tail - half, box.Bottom);
        }
        path.LineTo(box.X + corner, box.Bottom);
        Bend(path, corner, box.X, box.Bottom - corner);
        path.LineTo(box.X, box.Y + corner);
        Bend(path, corner, box.X + corner, box.Y);
        path.Close();
    });

    public static Contour Poly(params ReadOnlySpan<SKPoint> corners) => Through(corners, closed: true);

    /// <summary>A way from the first point to the last, to be stroked.</summary>
    public static Contour Way(params ReadOnlySpan<SKPoint> points) => Through(points, closed: false);

    /// <summary>What a lit edge of this width, top left, leaves of the face.</summary>
    public SKPath Face(float edge)
    {
        if (faces.TryGetValue(edge, out var face)) return face;
        using var moved = new SKPathBuilder();
        moved.AddPath(path, edge, edge);
        using var shade = moved.Detach();
        return faces[edge] = path.Op(shade, SKPathOp.Intersect);
    }

    static Contour Through(ReadOnlySpan<SKPoint> points, bool closed)
    {
        using var path = new SKPathBuilder();
        path.AddPoly(points, closed);
        return new Contour(path.Detach());
    }

    static void Bend(SKPathBuilder path, float radius, float x, float y) =>
        path.ArcTo(radius, radius, 0, SKPathArcSize.Small, SKPathDirection.Clockwise, x, y);

    static Contour Keep(char kind, Box box, float one, float two, Action<SKPathBuilder> draw)
    {
        known ??= [];
        if (known.TryGetValue((kind, box, one, two), out var contour)) return contour;
        if (known.Count == Kept) known.Clear();
        using var path = new SKPathBuilder();
        draw(path);
        return known[(kind, box, one, two)] = new Contour(path.Detach());
    }
}
