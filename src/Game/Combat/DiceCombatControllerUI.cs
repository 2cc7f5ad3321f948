using Orvane.Core;
using SkiaSharp;

namespace Orvane.GroundCombat;

/// <summary>Lets dice and short notices rise above fighters. Nothing of it can be seen yet.</summary>
public sealed class DiceCombatControllerUI : Unbuilt<DiceCombatControllerUI>
{
    public void CheckAttribute(Fighter fighter, SKColor color, string message, bool buff) { }
}
