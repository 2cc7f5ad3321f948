using Engine.Drawing;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.CharacterSystem;

/// <summary>A large die with a number, and beside it, once it is known, whether the number was enough.</summary>
public sealed class DieFace : Node
{
    const float MarkRadius = 5, FaceSeconds = .075f;

    public DieFace() => Width = Height = 26;

    public SKColor Colour { get; set; } = Theme.Pointed;
    public string Number { get; set; } = "";
    public bool? Success { get; set; }

    /// <summary>It has a halo.</summary>
    public bool Shines { get; set; }

    /// <summary>How dim the die is, from 0 to 1.</summary>
    public float Gloom { get; set; }

    protected override void Draw(SKCanvas canvas)
    {
        var middle = LocalBox.Middle;
        if (Shines) canvas.Fill(Contour.Disc(middle.X, middle.Y, Size.Height * .62f), Colour, .3f);
        using (var light = SKColorFilter.CreateLighting(Theme.Pointed.Mixed(SKColors.Black, Gloom * .35f), SKColors.Black))
        using (var paint = new SKPaint { ColorFilter = light })
        using (new SKAutoCanvasRestore(canvas))
        {
            canvas.ClipRect(SKRect.Inflate(LocalBox, 4, 4));       // a layer of the whole window would cost more than all else on it
            canvas.SaveLayer(paint);
            canvas.Die(middle.X, middle.Y, Size.Height, Colour, Number);
        }
        if (Success is { } success) DrawMark(canvas, middle.X + 11.5f, middle.Y + 9.5f, success);
    }

    /// <summary>Shows one chance number after the other, with its rattle left to the caller.</summary>
    public IEnumerator<Wait> Tumble(float seconds)
    {
        for (var end = World.Clock.Time + seconds; World.Clock.Time < end;)
        {
            Number = World.Sparkle.Int(1, 21).ToString();
            Angle = World.Sparkle.Int(-2, 3) * 12;
            yield return Wait.Seconds(Math.Min(FaceSeconds, (float)(end - World.Clock.Time)));
        }
    }

    public void Settle(int number)
    {
        Number = number.ToString();
        Angle = 0;
        this.ScaleTo(1, .2f).From(1.25f).Eased(Eases.OutBack);
    }

    /// <summary>A tick or a cross on its coin.</summary>
    public static void DrawMark(SKCanvas canvas, float x, float y, bool success)
    {
        canvas.Solid(Contour.Disc(x, y, MarkRadius), success ? Theme.Confirm : Theme.Cancel);
        if (success) canvas.Tick(x, y, Theme.OnConfirm, 1.3f);
        else canvas.Cross(x, y, 1.7f, Theme.OnCancel, 1.3f);
    }
}
