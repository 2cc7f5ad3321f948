using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.MessageBox;

/// <summary>A lit frame with a picture of what the question is about.</summary>
public sealed class PictureFrame : Node
{
    const float Side = 72;

    readonly PictureNode picture = new();

    public PictureFrame()
    {
        Width = Height = Side;
        AddChild(picture);
    }

    /// <summary>A picture of the folder "MessageBox", or any other by its path; without one the whole frame is gone.</summary>
    public void Show(string thumb)
    {
        var own = PictureLibrary.Shipped.Find(ResourcesPath.MBOX_THUMB + thumb);
        picture.Picture = own ?? PictureLibrary.Shipped.Find(thumb);
        picture.Spot = null;
        if (own == null && picture.Picture is { Size: var size })      // not drawn for this frame: it keeps its shape, and a margin
        {
            var scale = (Side - Gap.Huge) / Math.Max(size.Width, size.Height);
            picture.At(0, 0, size.Width * scale, size.Height * scale);
        }
        Active = thumb != "";
    }

    protected override void Draw(SKCanvas canvas)
    {
        var frame = Contour.Button(LocalBox);
        canvas.Fill(frame, Theme.RowPointed);
        using var shader = SKShader.CreateRadialGradient(LocalBox.Middle, Side * .64f,
            [Theme.Glow, Theme.Glow.WithAlpha(0)], SKShaderTileMode.Clamp);
        using var light = new SKPaint { Shader = shader };
        canvas.DrawPath(frame.Path, light);
    }

    protected override void DrawOver(SKCanvas canvas) => canvas.Stroke(Contour.Button(LocalBox), Theme.Ink);
}
