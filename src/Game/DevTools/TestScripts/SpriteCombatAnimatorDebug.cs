using Engine.Scene;

namespace Orvane.GameDebug;

/// <summary>May be left on a fighter by whoever tried its animations: it takes itself off as soon as it comes to life.</summary>
public sealed class SpriteCombatAnimatorDebug : Component
{
    protected override void OnCreate()
    {
        Enabled = false;
        Destroy();
    }
}
