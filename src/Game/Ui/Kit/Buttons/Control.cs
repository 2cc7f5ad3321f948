using Engine.Time;
using Engine.Ui;

namespace Orvane.UI;

/// <summary>Base of the kit's clickable widgets: hover light, hover growth, press depth and sounds.</summary>
public abstract class Control(Action? pressed = null) : Pressable(pressed)
{
    const float HoverSeconds = .1f, PressSeconds = .06f, HoverGrowth = .05f;

    float light, depth;

    /// <summary>What a click is heard as, by the name of the sound.</summary>
    public string ClickSound { get; set; } = UiSounds.Click;

    /// <summary>Lines and answers keep their size: their neighbours stand too close.</summary>
    protected virtual bool GrowsOnHover => true;

    /// <summary>The amber ring goes before the pointer's white one, or a click that selects would show nothing.</summary>
    protected ButtonState State => Interactable
        ? new ButtonState(light, depth, Selected ? Theme.Choice : IsPointed && !IsHeld ? Theme.Pointed : null)
        : ButtonState.Disabled;

    protected override bool Raised => Interactable && IsPointed;
    protected override float HoverScale => GrowsOnHover && Interactable ? 1 + HoverGrowth * light : 1;

    protected override void OnClick() => World.Get<UiSounds>().PlayClick(ClickSound);

    protected override void OnTouchChanged()
    {
        var pointed = IsPointed && !IsHeld;
        if (pointed && light == 0 && InteractableInTree) World.Get<UiSounds>().Hover();
        Tweens.Change(this, "light", () => light, value => light = value, pointed ? 1 : 0, HoverSeconds).Eased(Eases.OutSine);
        Tweens.Change(this, "depth", () => depth, value => depth = value, IsHeld ? 1 : 0, PressSeconds).Eased(Eases.OutSine);
    }
}
