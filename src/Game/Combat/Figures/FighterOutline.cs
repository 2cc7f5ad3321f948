using Engine.Scene;
using SkiaSharp;

namespace Orvane.GroundCombat;

/// <summary>Outlines a fighter together with its portrait, while the pointer is on one of them and outlines are allowed.</summary>
public sealed class FighterOutline(FighterSprite sprite) : Component
{
    bool enableOutline, state;

    public InitiativeThumb? InitiativeThumb { get; set; }

    /// <summary>Off while an attack is carried out.</summary>
    public bool EnableOutline { get => enableOutline; set => Change(value, state); }

    /// <summary>The pointer is there.</summary>
    public bool State { get => state; set => Change(enableOutline, value); }

    /// <summary>Shows in red whom an attack is meant for.</summary>
    public void SetTarget()
    {
        EnableOutline = false;
        sprite.FlashOutline(Theme.Harm);
    }

    public void CheckOutline() => SetFighterOutline(enableOutline && state);

    public void SetFighterOutline(bool enable)
    {
        InitiativeThumb?.Outline(enable);
        SelectFighter(enable);
    }

    /// <summary>The figure alone, without its portrait.</summary>
    public void SelectFighter(bool active) => sprite.SelectOutline(active);

    public void SetColor(SKColor color) => sprite.SetColorOutline(color);

    void Change(bool enabled, bool pointed)
    {
        var wasShown = enableOutline && state;
        (enableOutline, state) = (enabled, pointed);
        if (wasShown != (enabled && pointed)) CheckOutline();
    }
}
