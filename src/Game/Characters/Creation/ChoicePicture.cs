using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.CharacterSystem;

/// <summary>The upper part of a card: what the choice looks like, in the light of a projector.</summary>
public sealed class ChoicePicture : Node
{
    readonly PictureView view = new();
    readonly UiText kind;
    float middle, top, scale;

    public ChoicePicture(UiText kind)
    {
        this.kind = kind;
        (Height, Clips) = (56, true);
    }

    /// <param name="middle">The place in the picture that comes to lie in the middle of the card.</param>
    public void Show(Picture picture, float middle, float top, float scale)
    {
        view.Picture = picture;
        (this.middle, this.top, this.scale) = (middle, top, scale);
    }

    protected override void Clip(SKCanvas canvas) => canvas.ClipPath(Contour.Button(LocalBox).Path, antialias: true);

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Fill(LocalBox, Theme.Board);
        using var light = new SKPaint { IsAntialias = true, Color = Theme.Ours.Faded(.12f) };
        canvas.DrawOval(Size.Width / 2, Size.Height + 2, 44, 22, light);
        using (canvas.Moved(Size.Width / 2 - middle * scale, top)) view.Draw(canvas, scale);
        canvas.Text(kind.ToString(), 5, 9, TextStyles.Bold(TextSize.Note), Theme.FaintText);
    }
}
