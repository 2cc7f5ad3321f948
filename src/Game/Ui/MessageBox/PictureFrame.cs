using Engine.Drawing;
using Engine.Ui;
using Orvane.UI;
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

    /// <summary>The name of a picture in the folder "MessageBox"; without one the whole frame is gone.</summary>
    public void Show(string thumb)
    {
        picture.Picture = PictureLibrary.Shipped.Find(ResourcesPath.MBOX_THUMB + thumb);
        Active = thumb != "";
    }

    protected override void Draw(SKCanvas canvas)
    {
        var frame = Contour.Button(LocalBox);
        canvas.Fill(frame, Theme.RowPointed);
        using var light = new SKPaint();
        light.Shader = SKShader.CreateRadialGradient(LocalBox.Middle, Side * .64f,
            [Theme.Glow, Theme.Glow.WithAlpha(0)], SKShaderTileMode.Clamp);
        canvas.DrawPath(frame.Path, light);
    }

    protected override void DrawOver(SKCanvas canvas) => canvas.Stroke(Contour.Button(LocalBox), Theme.Ink);
}
