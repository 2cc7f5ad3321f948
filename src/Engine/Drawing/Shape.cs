using System.Collections.Immutable;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>One piece of a picture. Shapes never change, so any number of pictures may share them.</summary>
public abstract record Shape
{
    /// <summary>Everything that gets painted lies inside.</summary>
    public abstract SKRect Bounds { get; }

    internal static SKRect Around(IEnumerable<Shape> shapes) =>
        shapes.Select(shape => shape.Bounds).Where(bounds => bounds.Width > 0 || bounds.Height > 0)
            .DefaultIfEmpty().Aggregate(SKRect.Union);
}

/// <summary>A solid thing: an ink line round it, a lit edge at the top left, shade at the bottom right.</summary>
/// <param name="Line">How wide the ink line is.</param>
/// <param name="Depth">How far the shade reaches in.</param>
/// <param name="OverTable">The light of the table shines on it from below.</param>
public sealed record Part(Outline Outline, Fill Fill, float Line = 3.4f, float Depth = 7, bool OverTable = true) : Shape
{
    public override SKRect Bounds => Outline.Grown(Line / 2);
}

/// <summary>A solid thing of the scenery: no ink line, and gentler light and shade than a <see cref="Part"/>.</summary>
/// <param name="Depth">How far the shade reaches in.</param>
public sealed record Mass(Outline Outline, Fill Fill, float Depth = 10) : Shape
{
    public override SKRect Bounds => Outline.Bounds;
}

/// <summary>A colour that thins out from the middle of its outline to nothing at the rim: lamplight, mist, a soft shadow.</summary>
/// <param name="Opacity">In the middle.</param>
public sealed record Haze(Outline Outline, Fill Fill, float Opacity = 1) : Shape
{
    public override SKRect Bounds => Outline.Bounds;
}

/// <summary>An area of plain colour, with an ink line round it or, at width 0, without.</summary>
public sealed record Flat(Outline Outline, Fill Fill, float Opacity = 1, float Line = 0) : Shape
{
    public override SKRect Bounds => Outline.Grown(Line / 2);
}

/// <summary>A stroke with round ends.</summary>
public sealed record Stroke(Outline Outline, Fill Fill, float Width = 3, float Opacity = 1) : Shape
{
    public override SKRect Bounds => Outline.Grown(Width / 2);
}

/// <summary>A light: a blurred halo, a core and a bright rim.</summary>
public sealed record Glow(Outline Outline, Fill Fill, float Blur = 5) : Shape
{
    internal const float Rim = 1.6f;

    /// <summary>Beyond this there is no halo, however soft it is: flat lights do not flood their surroundings.</summary>
    internal SKRect Reach => SKRect.Inflate(Outline.Bounds, Outline.Bounds.Width * 0.9f, Outline.Bounds.Height * 0.9f);

    public override SKRect Bounds => SKRect.Union(Outline.Grown(Rim / 2), SKRect.Intersect(Reach, Outline.Grown(Blur * 3)));
}

/// <summary>A picture made of pixels, for what no outline can tell: the faces of planets.</summary>
public sealed record BitmapShape(SKImage Image) : Shape
{
    public override SKRect Bounds => Image.Info.Rect;
}

/// <summary>Shapes that are placed, turned and scaled together. What has a name can be moved, hidden or filled by that name.</summary>
/// <param name="Place">Where the group's own zero point lies; it turns about that point.</param>
/// <param name="Turn">In degrees, clockwise.</param>
/// <param name="Scale">At 0 the group is there but hidden.</param>
public sealed record Group(ImmutableArray<Shape> Content, SKPoint Place = default, float Scale = 1, float Turn = 0, string? Name = null)
    : Shape
{
    public SKMatrix Matrix => SKMatrix.CreateScale(Scale, Scale)
        .PostConcat(SKMatrix.CreateRotationDegrees(Turn))
        .PostConcat(SKMatrix.CreateTranslation(Place.X, Place.Y));

    public override SKRect Bounds => Scale == 0 ? SKRect.Empty : Matrix.MapRect(Around(Content));
}

/// <summary>Another picture inside of this one. It keeps its own colours, except for those that are replaced here.</summary>
public sealed record Inset(Picture Picture, ImmutableDictionary<string, Fill> Colours) : Shape
{
    public Inset(Picture picture) : this(picture, ImmutableDictionary<string, Fill>.Empty) { }

    public override SKRect Bounds => Around(Picture.Shapes);

    internal Palette Palette(Palette around) =>
        Colours.Aggregate(Picture.Palette, (own, colour) => own.With(colour.Key, colour.Value.First(around)));
}
