using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.CharacterSystem;

/// <summary>The upper part of a card: what the choice looks like, in the light of a projector.</summary>
public sealed class ChoicePicture : Node
{
    /// <summary>The figures behind the chosen one: their size, and their distance to the sides and downwards.</summary>
    const float Smaller = .8f, Aside = 27, Lower = 9;

    readonly PictureView view = new();
    readonly PictureView[] others = [new() { Tint = Theme.Dusk.Lit() }, new() { Tint = Theme.Dusk.Lit(), Mirrored = true }];
    readonly UiText kind;
    float middle, top, scale;

    public ChoicePicture(UiText kind)
    {
        this.kind = kind;
        (Height, Clips) = (56, true);
    }

    /// <param name="middle">The place in the picture that comes to lie in the middle of the card.</param>
    /// <param name="behind">Two more of the same kind.</param>
    public void Show(Picture picture, float middle, float top, float scale, params ReadOnlySpan<Picture> behind)
    {
        view.Picture = picture;
        for (var i = 0; i < others.Length; i++) others[i].Picture = i < behind.Length ? behind[i] : null;
        (this.middle, this.top, this.scale) = (middle, top, scale);
    }

    protected override void Clip(SKCanvas canvas) => canvas.ClipPath(Contour.Button(LocalBox).Path, antialias: true);

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Fill(LocalBox, Theme.Board);
        using var light = new SKPaint { IsAntialias = true, Color = Theme.Ours.Faded(.12f) };
        canvas.DrawOval(Size.Width / 2, Size.Height + 2, 44, 22, light);
        foreach (var (i, other) in others.Index())
        {
            if (other.Picture == null) continue;
            var toMiddle = (other.Mirrored ? other.Picture.Size.Width - middle : middle) * scale * Smaller;
            using (canvas.Moved(Size.Width / 2 + (2 * i - 1) * Aside - toMiddle, top + Lower)) other.Draw(canvas, scale * Smaller);
        }
        using (canvas.Moved(Size.Width / 2 - middle * scale, top)) view.Draw(canvas, scale);
        canvas.Text(kind.ToString(), 5, 9, TextStyles.Bold(TextSize.Note), Theme.FaintText);
    }
}
