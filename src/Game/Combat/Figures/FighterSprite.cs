using Engine.Time;
using SkiaSharp;

namespace Orvane.GroundCombat;

/// <summary>The colours of a figure: grey, faded, and with an edge round it.</summary>
public sealed class FighterSprite(FigureNode figure, SpriteCombatAnimator animation)
{
    const string Outline = "outline";
    const float FadeSeconds = .35f, PulseSeconds = .3f, ReleaseSeconds = .25f, SteadySeconds = 1, ActingAlpha = .85f;

    public FigureNode Figure => figure;
    public SpriteCombatAnimator Animation => animation;

    /// <summary>It can't be picked.</summary>
    public bool Grey { get => figure.View.Grey; set => figure.View.Grey = value; }

    float OutlineAlpha
    {
        get => figure.View.OutlineColour.Alpha / 255f;
        set => figure.View.OutlineColour = figure.View.OutlineColour.WithAlpha((byte)(255 * value));
    }

    public void SetColor(SKColor color) => animation.SetColor(color);

    public void SetColorOutline(SKColor color) => figure.View.OutlineColour = color;

    public void SetTweenAlpha(float alphaTo) =>
        Tweens.Change(figure, "alpha", () => figure.Alpha, value => figure.Alpha = value, alphaTo, FadeSeconds);

    /// <summary>A white edge that pulses, or fades away. Other movements of the figure go on.</summary>
    public void SelectOutline(bool active)
    {
        if (active)
        {
            SetColorOutline(Theme.Pointed);
            ChangeOutline(.5f, PulseSeconds).ThereAndBack().Repeat();
        }
        else if (OutlineAlpha > 0) ChangeOutline(0, ReleaseSeconds);
    }

    /// <summary>An edge that shows for a moment.</summary>
    public void FlashOutline(SKColor color)
    {
        SetColorOutline(color);
        ChangeOutline(0, FadeSeconds);
    }

    /// <summary>An edge that pulses in the colour of selection, from that delay on.</summary>
    public void TweenActingAlphaOutline(float delay)
    {
        SetColorOutline(Theme.FighterSelectColor.WithAlpha(figure.View.OutlineColour.Alpha));
        ChangeOutline(0, PulseSeconds).From(ActingAlpha).After(delay).ThereAndBack().Repeat();
    }

    /// <summary>Marks the start of a turn by a steady edge, which then begins to pulse. Battles use the arrow instead.</summary>
    public IEnumerator<Wait> Turn()
    {
        Tweens.Stop(figure, Outline);
        SetColorOutline(Theme.FighterSelectColor);
        yield return Wait.Seconds(PulseSeconds);
        TweenActingAlphaOutline(SteadySeconds);
        yield return Wait.Seconds(SteadySeconds);
    }

    Tween ChangeOutline(float to, float seconds) =>
        Tweens.Change(figure, Outline, () => OutlineAlpha, value => OutlineAlpha = value, to, seconds);
}
