using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

/// <summary>
/// Lets the thing it belongs to come and go as a hologram. Each of its sequences is run by whoever asks for it; a new one
/// takes the place of one that still runs.
/// </summary>
public sealed class HologramManager : Component
{
    /// <summary>Units of time a second: a step from nothing to hologram, or from there to the thing itself, takes half of one.</summary>
    const float Velocity = 2;

    static readonly Curve easeIn = new(new CurveKey(0, 0), new CurveKey(1, 1));

    static readonly Dictionary<string, SKColorF> tints = new()
    {
        ["HUD"] = Theme.HudLight,
        ["Player"] = Theme.OurLight,
        ["Enemy"] = Theme.TheirLight,
        ["Dungeon"] = Theme.CaveLight,
    };

    int latest;

    Material Material => ((Node)Owner).Material ??= new Hologram();

    /// <summary>"HUD", "Player", "Enemy" or "Dungeon"; anything else leaves the light as it is.</summary>
    public void SetHologramColor(string? type)
    {
        if (type != null && tints.TryGetValue(type, out var tint)) Material.Set(Hologram.Tint, tint);
    }

    public IEnumerator<Wait> ShowNormal(bool instant = false) => Pass("HUD", 1, solid: _ => 1, gone: t => 1 - t, instant);
    public IEnumerator<Wait> HideNormal(bool instant = false) => Pass(null, 1, solid: _ => 1, gone: t => t, instant);
    public IEnumerator<Wait> ShowHologram(string type, bool instant = false) => Pass(type, 1, solid: _ => 0, gone: t => 1 - t, instant);
    public IEnumerator<Wait> HideHologram(string type, bool instant = false) => Pass(type, 1, solid: _ => 0, gone: t => t, instant);

    /// <summary>Changes the thing into its hologram, and back.</summary>
    public IEnumerator<Wait> ActivateHologram(string type) => Pass(type, 1, solid: t => 1 - t, gone: _ => 0);
    public IEnumerator<Wait> DeactivateHologram(string type) => Pass(type, 1, solid: t => t, gone: _ => 0);

    /// <summary>First the hologram appears, then it becomes the thing.</summary>
    public IEnumerator<Wait> ShowHologramAndDeactivate(string type) => Pass(type, 2, solid: t => t - 1, gone: t => 1 - t);

    /// <summary>First the thing becomes a hologram, then that is gone.</summary>
    public IEnumerator<Wait> HideHologramAndActivate(string type) => Pass(type, 2, solid: t => 1 - t, gone: t => t - 1);

    IEnumerator<Wait> Pass(string? type, float end, Func<float, float> solid, Func<float, float> gone, bool instant = false)
    {
        var mine = ++latest;
        SetHologramColor(type);
        if (instant)
        {
            Look(end);
            yield return Wait.Frame;
            yield break;
        }
        for (var time = 0f; mine == latest; time += World.Clock.FrameTime * Velocity)
        {
            Look(time);
            if (time >= end) yield break;
            yield return Wait.Frame;
        }

        void Look(float time)
        {
            Material.Set(Hologram.Solid, easeIn.At(solid(time)));
            Material.Set(Hologram.Dissolved, easeIn.At(gone(time)));
        }
    }
}
