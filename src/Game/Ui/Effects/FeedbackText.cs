using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

/// <summary>A word that springs up over somebody, rises and fades: "missed", "stunned".</summary>
public sealed class FeedbackText : Component
{
    /// <summary>So far it floats up.</summary>
    public const float Rise = 20;

    /// <summary>So much larger than it stays it springs up.</summary>
    public const float StartScale = 1.4f;

    const float SpringSeconds = 0.3f, FadeSeconds = 0.5f, EndSeconds = 0.15f;

    public float _duration = 1.25f;

    Label Text => (Label)Owner;

    /// <param name="p_antecipation">Shown at once instead of a moment later.</param>
    public void SetText(string p_text, SKColor p_color, SKPoint p_vector2, bool p_antecipation)
    {
        Tweens.Stop(Text);
        Text.Text = UiText.Plain(p_text);
        Text.Colour = p_color;
        Text.Active = true;
        Text.Scale = new(StartScale, StartScale, 1);
        Text.Position = new(p_vector2.X, p_vector2.Y, 0);
        Text.Opacity = 0;

        Text.ScaleTo(1, SpringSeconds).Eased(Eases.OutBack);
        Text.MoveBy(new(0, Rise, 0), _duration).Eased(Eases.OutQuart);
        var appearing = p_antecipation ? Text.FadeTo(1, 0.001f) : Text.FadeTo(1, 0.1f).After(0.1f).Eased(Eases.OutQuart);
        appearing.Then(() => Text.FadeTo(0, FadeSeconds).After(_duration - (p_antecipation ? 0 : 0.2f))
            .Eased(Eases.OutQuart).Then(() => Text.Active = false));
    }

    /// <summary>Fades at once.</summary>
    public void End()
    {
        Tweens.Stop(Text);
        Text.FadeTo(0, EndSeconds).Then(() => Text.Active = false);
    }
}
