/*
 * Holds missiles and shields as two matching families, each made of attributes, an item with an
 * id, a list of items, and a component that carries the list on a scene object. The Use methods
 * hand an item's dice and bonus to ShipPowerRules.Roll and return the result, leaving it to the
 * caller to apply it.
 */
using Engine.Scene;

namespace SpaceBattleSystem;

// Missiles and shields as kinds of their own, in the shape of the ship-power battle's items. No ship carries them.

public sealed class SpaceshipMissileAttributes
{
    public enum Exception { NONE, DISABLE_SHIELDS, DISABLE_MISSILES }

    public int nRolls, hitDie, bonus;
    public Exception exceptionType;
}

public sealed class SpaceshipMissile
{
    public string ID = "";
    public SpaceshipMissileAttributes attributes = new();

    /// <summary>
    /// Rolls afresh at each call and stores nothing, so keep the result if it is needed twice.
    /// </summary>
    public int UseMissile() => ShipPowerRules.Roll(attributes.nRolls, attributes.hitDie, attributes.bonus, World.Current.Dice);
}

public sealed class SpaceshipMissileCookbook
{
    public List<SpaceshipMissile> missile = [];
}

public sealed class SpaceshipMissileCollection : Component
{
    public SpaceshipMissileCookbook cookbook = new();
}

public sealed class SpaceshipShieldAttributes
{
    public enum Exception { NONE, DISABLE_SHIELDS, DISABLE_MISSILES }

    public int nRolls, defenseDie, bonus;
    public Exception exceptionType;
}

public sealed class SpaceshipShield
{
    public string ID = "";
    public SpaceshipShieldAttributes attributes = new();

    public int UseShield() => ShipPowerRules.Roll(attributes.nRolls, attributes.defenseDie, attributes.bonus, World.Current.Dice);
}

public sealed class SpaceshipShieldCookbook
{
    public List<SpaceshipShield> shield = [];
}

public sealed class SpaceshipShieldCollection : Component
{
    public SpaceshipShieldCookbook cookbook = new();
}
