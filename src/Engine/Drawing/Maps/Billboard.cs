using System.Numerics;
using Engine.Ui;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// Something that is seen on a map. Its position is in map units, and its pivot stands there; inside it everything is as on any
/// canvas. A higher sorting order lies above, and among equal ones what is nearer to the viewer.
/// </summary>
public class Billboard : LayoutRoot
{
    public Billboard(Node? content = null) : base("")
    {
        if (content != null) AddChild(content);
    }

    /// <summary>A picture that stands on one of its anchors, or without one on its middle.</summary>
    /// <param name="picture">What is shown.</param>
    /// <param name="scale">Canvas units a unit of the picture, at the camera's first zoom.</param>
    /// <param name="anchor">The anchor's name.</param>
    /// <param name="inkWidth">See <see cref="PictureView.InkWidth"/>.</param>
    public static Billboard Of(Picture picture, float scale, string? anchor = null, float inkWidth = 0)
    {
        var billboard = new Billboard(new PictureNode(picture, scale) { View = { InkWidth = inkWidth } });
        if (anchor != null)
            billboard.Pivot = new(picture.Anchors[anchor].X / picture.Size.Width, picture.Anchors[anchor].Y / picture.Size.Height);
        return billboard;
    }

    public Camera? Camera => Camera.Showing(this);

    /// <summary>Doesn't grow with the zoom: names, pins, panels.</summary>
    public bool KeepsSize { get; set; }

    /// <summary>Lies on the ground, and is foreshortened with it after it was turned: rings and shadows.</summary>
    public bool Flat { get; set; }

    /// <summary>How far it draws beyond its box, in its own units. Further off the screen than that, it is culled.</summary>
    public float Margin { get; set; } = 60;

    public override float Overhang => Margin;

    public override Node? Host => Camera;

    internal override Node? LayoutParent => null;

    internal override bool DrawnApart => true;

    internal override SKMatrix ToParent => Camera is { } camera ? ToView(camera, WorldPlacement) : SKMatrix.Identity;

    private protected override Size OwnSize => Measure(new Size(Screen.Width, Screen.Height));

    /// <summary>What it may cover, in the camera's units.</summary>
    internal virtual SKRect Reach(Camera camera, in Matrix4x4 placement) => ToView(camera, placement).MapRect(LocalBox.Inset(-Margin));

    /// <summary>Its parents move and scale it. It turns by its own angle only, since it always faces the viewer.</summary>
    SKMatrix ToView(Camera camera, in Matrix4x4 placement)
    {
        if (NeedsLayout) LayoutNow();
        var size = KeepsSize ? 1 : camera.Magnification;
        var wide = MathF.CopySign(new Vector3(placement.M11, placement.M12, placement.M13).Length(), Scale.X) * size;
        var high = MathF.CopySign(new Vector3(placement.M21, placement.M22, placement.M23).Length(), Scale.Y) * size;
        var (sin, cos) = Angle == 0 ? (0, 1) : MathF.SinCos(float.DegreesToRadians(-Angle));
        var squash = Flat ? camera.Tilt : 1;

        var matrix = new SKMatrix(wide * cos, -high * sin, 0, wide * sin * squash, high * cos * squash, 0, 0, 0, 1);
        var foot = camera.Project(placement.Translation);
        var x = Pivot.X * Size.Width;
        var y = Pivot.Y * Size.Height;
        matrix.TransX = foot.X - matrix.ScaleX * x - matrix.SkewX * y;
        matrix.TransY = foot.Y - matrix.SkewY * x - matrix.ScaleY * y;
        return matrix;
    }
}
