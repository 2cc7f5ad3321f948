using Engine.Drawing;
using Engine.Scene;

namespace Orvane.SpaceTravel;

/// <summary>A red die over a ship that rolls a larger one than the party.</summary>
public sealed class LargerDieWarning(TravelEnemy enemy) : Component
{
    readonly ShipDie die = new(Theme.Harm, 17);
    readonly Billboard sign = new() { KeepsSize = true, Active = false, SortingOrder = (int)MapLayer.Panels, Pivot = new(.5f, 1.4f) };

    protected override void OnCreate() => Owner.AddChild(sign).AddChild(die);

    protected override void OnLateFrame()
    {
        sign.Active = enemy.HexAgent.HexGenerator != null && enemy.HasLargerDie;
        if (sign.Active) die.Dice = enemy.Dice;
    }
}
