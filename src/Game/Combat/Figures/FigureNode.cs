using System.Numerics;
using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.GroundCombat;

/// <summary>Draws a fighter with its shadow. Its box is the body, which takes the pointer.</summary>
public sealed class FigureNode : Node
{
    const float ShadowDepth = .22f, ShadowOpacity = .38f;

    readonly Fighter fighter;

    public FigureNode(Fighter fighter) : base(fighter is FighterEnemy ? "enemy" : "friend")
    {
        this.fighter = fighter;
        Touchable = true;
    }

    public PictureView View { get; } = new();

    public FigureLook? Look
    {
        get;
        set
        {
            field = value;
            View.Picture = value?.Picture;
            if (value != null) Spot = new Spot(0, value.Top / 2, 2 * value.HalfWidth, value.Top);
        }
    }

    public Vector2 Heart => Look?.Heart ?? default;
    public float Top => Look?.Top ?? 0;

    /// <summary>How far it is off the ground; the shadow stays below.</summary>
    public float Lift { get; set; }

    public float Alpha
    {
        get => View.Tint.Alpha / 255f;
        set => View.Tint = View.Tint.WithAlpha((byte)(255 * Math.Clamp(value, 0, 1)));
    }

    public void Shrink(float share) => Look = Look! with { Scale = Look.Scale * share };

    protected override void Draw(SKCanvas canvas)
    {
        if (Look is not { } look) return;
        canvas.Translate(Size.Width / 2, Size.Height);
        var reach = look.HalfWidth * .86f / (1 + Lift / 60);
        using (var paint = new SKPaint { IsAntialias = true, Color = Theme.Void.Faded(ShadowOpacity * Alpha) })
            canvas.DrawOval(0, 1, reach, reach * ShadowDepth, paint);
        canvas.Translate(-look.Foot.X * look.Scale, 2 - look.Foot.Y * look.Scale - Lift);
        View.Draw(canvas, look.Scale);
    }

    /// <summary>Where bodies overlap, the one whose middle is nearest takes the pointer: a giant hides nobody from it.</summary>
    protected override bool Covers(SKPoint point)
    {
        if (!base.Covers(point)) return false;
        var onScreen = ToScreen.MapPoint(point);
        var others = fighter.Owner.Parent!.Children.Select(other => other.Get<Fighter>()?.Sprite.Figure).OfType<FigureNode>();
        return others.Where(other => other.ActiveInTree && other.ScreenBox.Contains(onScreen))
            .MinBy(other => SKPoint.Distance(other.ScreenBox.Middle, onScreen)) == this;
    }
}
