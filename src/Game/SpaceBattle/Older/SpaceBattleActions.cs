using Engine.Scene;
using static Orvane.SpaceBattle.SpaceshipBattle;
using static Orvane.SpaceBattle.SpaceshipItemAttributes;

namespace Orvane.SpaceBattle;

/// <summary>What either side of a ship-power battle can do before the ships engage.</summary>
public sealed class SpaceBattleActions(SpaceshipItemCollection collection, SpaceshipBattle player, SpaceshipBattle enemy) : Component
{
    /// <summary>Tells which side has used what, with the item's value as it is shown: "+1".</summary>
    public Signal<(SpaceshipType Side, TypeItem Kind, string Value)> OnUseItem { get; } = new();

    public Signal<SpaceshipType> OnUseHull { get; } = new();

    public SpaceshipBattle PlayerSpaceship => player;
    public SpaceshipBattle EnemySpaceship => enemy;

    public void UseHull(SpaceshipType side)
    {
        Own(side).UseHull();
        OnUseHull.Raise(side);
    }

    public void UseItem(SpaceshipType side, string key, int slot)
    {
        if (key is "" or "Empty" || collection.GetSpaceshipItem(key) is not { } item) return;
        if (item.attributes.typeItem == TypeItem.SHIELD) UseShield(side, item.CalculateBaseValue());
        if (item.attributes.typeItem == TypeItem.MISSILE) UseMissile(side, item.CalculateBaseValue());
        Own(side).UseItem(item, key, slot);
    }

    public void UseShield(SpaceshipType side, int value)
    {
        Own(side).TotalShield += value;
        OnUseItemDispatcher(side, TypeItem.SHIELD, value);
    }

    /// <summary>The value is added to the other ship's power, so a missile that harms has one below 0.</summary>
    public void UseMissile(SpaceshipType side, int value)
    {
        (side == SpaceshipType.PLAYER ? enemy : player).TotalMissile += value;
        OnUseItemDispatcher(side, TypeItem.MISSILE, value);
    }

    void OnUseItemDispatcher(SpaceshipType side, TypeItem kind, int value) => OnUseItem.Raise((side, kind, $"{value:+0;-0}"));

    SpaceshipBattle Own(SpaceshipType side) => side == SpaceshipType.PLAYER ? player : enemy;
}
