using Engine.Time;
using Engine.Ui;

namespace Orvane.GroundCombat.Initiative;

/// <summary>One fighter's portrait in the row of turns. Pointed at, it tells the fighter's values and lights it up on the field.</summary>
public sealed class InitiativeThumb : Node, IPointerEnter, IPointerExit
{
    const float FadeSeconds = .2f, ChangeSeconds = .5f, PulseScale = 1.25f;

    readonly Portrait portrait = new(ours: true);
    readonly TooltipParams tooltip;

    public InitiativeThumb()
    {
        AddChild(portrait);
        tooltip = Add(new TooltipParams { UseAnchoredPosition = true });
    }

    /// <summary>Whose turn it stands for; null while it is free.</summary>
    public Fighter? Fighter { get; private set; }

    /// <summary>Where it stands in the row, or is on its way to.</summary>
    public float SlotX { get; private set; }

    public bool IsPointed => portrait.IsPointed;

    public void Bind(Fighter fighter)
    {
        Fighter = fighter;
        Active = true;
        Opacity = 0;
        portrait.Name = $"turn {fighter.CombatID}";
        portrait.Ours = fighter.FighterType != TypeFighter.ENEMY;
        Change(fighter.Thumb);
        fighter.Outline.InitiativeThumb = this;
    }

    public void Appear()
    {
        this.FadeTo(1, FadeSeconds);
        this.ScaleTo(PulseScale, FadeSeconds).After(.05f).ThereAndBack();
    }

    public void UpdatePosition(float x, float seconds)
    {
        SlotX = x;
        if (seconds == 0 || Opacity == 0) Position = new(x, 0, 0);
        else if (Position.X != x) this.MoveTo(new(x, 0, 0), seconds);
    }

    public void Reset()
    {
        Tweens.Stop(this);
        if (IsPointed) Fighter?.OnPointerExit();
        Fighter?.Outline.InitiativeThumb = null;
        Fighter = null;
        Active = false;
        Scale = new(1);
        portrait.Outlined = false;
    }

    public void Change(Cutout? face) => portrait.Face = face;

    /// <summary>Fades the face out, and then shows another.</summary>
    public void TransitionChange(Cutout face) => this.FadeTo(0, ChangeSeconds).Then(() => ChangeThumb(face));

    public void Outline(bool enable) => portrait.Outlined = enable;

    public void UpdateTooltip()
    {
        if (Fighter is not { } fighter) return;
        tooltip.Title = UiText.Plain(fighter.DisplayName);
        tooltip.Description = UiText.Plain(FighterSummary.Values(fighter));
        tooltip.AdditionalDescription = UiText.Plain(FighterSummary.Statuses(fighter));
    }

    public void OnPointerEnter(PointerData? data)
    {
        UpdateTooltip();
        Fighter?.OnPointerEnter(data);
    }

    public void OnPointerExit(PointerData? data) => Fighter?.OnPointerExit(data);

    void ChangeThumb(Cutout face)
    {
        Change(face);
        Opacity = 1;
    }
}
