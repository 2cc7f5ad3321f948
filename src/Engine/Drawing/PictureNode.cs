using Engine.Ui;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// A picture on a canvas, as wide as its node. What reaches over its frame is seen, too, as scenery does in wide
/// windows.
/// </summary>
public sealed class PictureNode : Node
{
    /// <summary>Units of the canvas for each of the picture, in pictures of whole places.</summary>
    public const float UsualScale = 0.25f;

    public PictureNode(Picture? picture = null, float scale = UsualScale)
    {
        View.Picture = picture;
        if (picture != null) (Width, Height) = (picture.Size.Width * scale, picture.Size.Height * scale);
    }

    /// <summary>How the picture is shown: its pose, tint and ring.</summary>
    public PictureView View { get; } = new();

    public Picture? Picture { get => View.Picture; set => View.Picture = value; }

    /// <summary>Looks the other way. The light still comes from the left.</summary>
    public bool Mirrored { get => View.Mirrored; set => View.Mirrored = value; }

    /// <summary>More than a screen: whatever hangs on a picture may fly round it.</summary>
    public override float Overhang => 500;

    protected override void Draw(SKCanvas canvas)
    {
        if (Picture != null && Size.Width > 0) View.Draw(canvas, Size.Width / Picture.Size.Width);
    }
}
