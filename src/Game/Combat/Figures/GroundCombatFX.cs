using Engine.Scene;

namespace Orvane.GroundCombat;

/// <summary>Plays effects on fighters, by the paths of their templates. One that a fighter has already is played again.</summary>
public sealed class GroundCombatFX : Singleton<GroundCombatFX>
{
    const string EffectTag = "SkillFX";

    /// <param name="offsetY">Above the feet, in units of the canvas.</param>
    public void EnableFX(float offsetY, Fighter? targetFighter, string fxName)
    {
        if (targetFighter is not { Alive: true, GO: var figure }) return;
        if (figure.Children.FirstOrDefault(child => child.Tag == EffectTag && child.Name == fxName) is { } known)
        {
            known.Active = false;
            known.Active = true;
        }
        else if (World.Get<Templates>().Instantiate(fxName, figure) is { } effect)
        {
            effect.Name = fxName;
            effect.Tag = EffectTag;
            effect.Position = new(0, offsetY, 0);
        }
        else
        {
            Log.Warn($"FX ID:{fxName} - Not found");
        }
    }

    /// <summary>Puts them out, unless they are to run their time.</summary>
    public void DisableFX(Fighter targetFighter, bool waitTime)
    {
        if (waitTime) return;
        foreach (var effect in targetFighter.GO.Children.Where(child => child.Tag == EffectTag)) effect.Active = false;
    }
}
