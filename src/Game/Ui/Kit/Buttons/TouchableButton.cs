using System.Numerics;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>How a button answers the pointer. Its colour is its light and depth; its sprite is the ring round it.</summary>
[Flags]
public enum ButtonAnimation
{
    ChangeSpriteOnHover = 1, ChangeColorOnHover = 2, BounceOnHover = 4,
    ChangeSpriteOnClick = 8, ChangeColorOnClick = 16, BounceOnClick = 32,
    BiggerOnHover = 64, SelectOnHover = 128, ChangeColorOnClickDown = 256,
}

/// <summary>Base of the kit's clickable widgets: hover light, hover growth, press depth and sounds.</summary>
public abstract class TouchableButton(Action? pressed = null) : ButtonBase(pressed)
{
    /// <summary>For lines and answers, which keep their size: their neighbours stand too close.</summary>
    protected const ButtonAnimation Steady =
        ButtonAnimation.ChangeSpriteOnHover | ButtonAnimation.ChangeColorOnHover | ButtonAnimation.ChangeColorOnClickDown;

    const float HoverSeconds = .1f, PressSeconds = .06f, ClickSeconds = .15f, BounceSeconds = .5f;
    const float HoverGrowth = .05f, Bounce = .2f;

    float light, depth;
    bool wasPointed;
    double clickEnd = double.NegativeInfinity;

    /// <summary>What a click is heard as, by the name of the sound.</summary>
    public string ClickSound { get; set; } = UiSounds.Click;

    protected virtual ButtonAnimation Animation => Steady | ButtonAnimation.BiggerOnHover;

    protected ButtonState State => Interactable ? new ButtonState(Light, depth, Ring) : ButtonState.Disabled;

    protected override bool Raised => Interactable && IsPointed;
    protected override float HoverScale => Has(ButtonAnimation.BiggerOnHover) && Interactable ? 1 + HoverGrowth * light : 1;

    float Light => Flashes(ButtonAnimation.ChangeColorOnClick) ? 1 : Has(ButtonAnimation.ChangeColorOnHover) ? light : 0;

    /// <summary>The amber ring goes before the pointer's white one, or a click that selects would show nothing.</summary>
    SKColor? Ring => Selected || Flashes(ButtonAnimation.ChangeSpriteOnClick) ? Theme.Choice
        : Has(ButtonAnimation.ChangeSpriteOnHover) && IsPointed && !IsHeld ? Theme.Pointed
        : null;

    protected override void BeforeClick()
    {
        World.Get<UiSounds>().PlayClick(ClickSound);
        clickEnd = World.Clock.Time + ClickSeconds;
        if (Has(ButtonAnimation.BounceOnClick)) Punch(Has(ButtonAnimation.BiggerOnHover) ? Bounce / 2 : Bounce);
    }

    protected override void OnTouchChanged()
    {
        if (IsPointed != wasPointed && InteractableInTree)
        {
            if (IsPointed && Has(ButtonAnimation.BounceOnHover)) Punch(Bounce);
            if (Has(ButtonAnimation.SelectOnHover)) Selected = IsPointed;
        }
        wasPointed = IsPointed;
        if (IsPointed && !IsHeld && light == 0 && InteractableInTree) World.Get<UiSounds>().Hover();
        FollowPointer();
    }

    bool Has(ButtonAnimation effect) => (Animation & effect) != 0;

    bool Flashes(ButtonAnimation effect) => Has(effect) && World.Clock.Time < clickEnd;

    void FollowPointer()
    {
        var lit = IsPointed && !IsHeld;
        var down = IsHeld && Has(ButtonAnimation.ChangeColorOnClickDown);
        Tweens.Change(this, "light", () => light, value => light = value, lit ? 1 : 0, HoverSeconds).Eased(Eases.OutSine);
        Tweens.Change(this, "depth", () => depth, value => depth = value, down ? 1 : 0, PressSeconds).Eased(Eases.OutSine);
    }

    void Punch(float by)
    {
        Tweenmere.punchScale(this, new Vector3(by, by, 0), BounceSeconds);
        FollowPointer();        // the punch has stopped light and depth half way
    }
}
