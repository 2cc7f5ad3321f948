using Engine.Content;
using Engine.Scene;

namespace Orvane.SpaceBattle;

/// <summary>What a ship brings to a ship-power battle.</summary>
public sealed class SpaceshipBattleAttributes
{
    public enum ValueType { CombatPowerDie, CurrentHull, MaxHull, Bonus, Slots }

    public Signal<ValueType> OnChangeValue { get; } = new();

    public SpaceshipDice CombatPowerType { get; set => Set(out field, value, ValueType.CombatPowerDie); }
    public int CombatPower => (int)CombatPowerType;
    public int MaxHull { get; set => Set(out field, value, ValueType.MaxHull); }

    /// <summary>Each point pays for one reroll. A value that the ship can't have leaves it as it is.</summary>
    public int Hull { get; set => Set(out field, value < 0 || value > MaxHull ? field : value, ValueType.CurrentHull); }

    public int Bonus { get; set => Set(out field, value, ValueType.Bonus); }
    public int Slots { get; set => Set(out field, value, ValueType.Slots); }
    public int MaxSlots { get; set => field = value < 0 ? field : value; }

    void Set<T>(out T stored, T value, ValueType kind)
    {
        stored = value;
        OnChangeValue.Raise(kind);
    }
}

/// <summary>One ship of a ship-power battle. Its power is its die, its bonus, and what items have added or taken.</summary>
public sealed class SpaceshipBattle
{
    public enum SpaceshipType { PLAYER, ENEMY }

    public enum ValueType { TotalMissile, TotalShield, TotalItem, TotalCombatPower, CombatPowerFactor }

    /// <summary>What its die shows as a battle begins; -1 rolls it.</summary>
    public int defaultCombatPower = -1;

    /// <summary>A further bonus, which an event may give.</summary>
    public int extra;

    public Signal<int> OnChangeSlot { get; } = new();
    public Signal<ValueType> OnChangeValue { get; } = new();
    public Signal<int> OnChangeExtra { get; } = new();

    public SpaceshipType TypeSpaceship { get; set; }
    public SpaceshipBattleAttributes Attributes { get; set; } = new();
    public List<SpaceshipSlot> Slots { get; set; } = [];

    /// <summary>What its die shows.</summary>
    public int CombatPowerFactor
    {
        get;
        set
        {
            if (ShipPowerRules.IsDieResult(value)) Set(out field, value, ValueType.CombatPowerFactor);
        }
    }

    public int TotalMissile { get; set => SetShare(out field, value, ValueType.TotalMissile); }
    public int TotalShield { get; set => SetShare(out field, value, ValueType.TotalShield); }
    public int TotalItem { get; set => SetShare(out field, value, ValueType.TotalItem); }
    public int TotalCombatPower { get; set => Set(out field, value, ValueType.TotalCombatPower); }

    public static SpaceshipBattle Load(ContentFolder content, SpaceshipType side)
    {
        var ship = OlderContent.Read<SpaceshipBattle>(content, side == SpaceshipType.PLAYER ? "PlayerShip" : "EnemyShip");
        ship.TypeSpaceship = side;
        return ship;
    }

    /// <summary>Hull points and items are not given back.</summary>
    public void StartBattle()
    {
        CombatPowerFactor = defaultCombatPower >= 0 ? defaultCombatPower : GetRandomCombatPowerFactor();
        TotalMissile = TotalShield = TotalItem = 0;
        if (extra >= 1) OnChangeExtra.Raise(extra);
    }

    public int GetRandomCombatPowerFactor() => ShipPowerRules.Roll(1, Attributes.CombatPower, 0, World.Current.Dice);

    /// <summary>Pays a hull point for a reroll.</summary>
    public void UseHull()
    {
        if (Attributes.Hull <= 0) return;
        CombatPowerFactor = GetRandomCombatPowerFactor();
        Attributes.Hull--;
        UpdateTotalCombatPower();
    }

    /// <summary>Uses one up. What shields and missiles do is up to <see cref="SpaceBattleActions"/>.</summary>
    public void UseItem(SpaceshipItem item, string key, int slot)
    {
        if (item.attributes.typeItem == SpaceshipItemAttributes.TypeItem.ITEM && Slots[slot].NameKey == key)
            TotalItem += item.CalculateBaseValue();
        UpdateSlot(slot, key, -1, dispatcher: true);
        UpdateTotalCombatPower();
    }

    public void UpdateSlot(int slot, string key, int quantity, bool dispatcher)
    {
        Slots[slot].Quantity += quantity;
        Slots[slot].NameKey = Slots[slot].Quantity < 1 ? "" : key;
        if (dispatcher) OnChangeSlot.Raise(slot);
    }

    public int ItemQuantity(string key, int slot) => Slots[slot].NameKey == key ? Slots[slot].Quantity : 0;

    /// <summary>Never less than 1.</summary>
    public void UpdateTotalCombatPower() =>
        TotalCombatPower = Math.Max(1, CombatPowerFactor + Attributes.Bonus + TotalMissile + TotalShield + TotalItem + extra);

    void Set(out int stored, int value, ValueType kind)
    {
        stored = value;
        OnChangeValue.Raise(kind);
    }

    void SetShare(out int stored, int value, ValueType kind)
    {
        Set(out stored, value, kind);
        UpdateTotalCombatPower();
    }
}

/// <summary>Carries a ship of the ship-power battle on a scene object.</summary>
public class SpaceshipBehaviour : Component
{
    public SpaceshipBattle spaceship = new();
}

/// <summary>The party's ship.</summary>
public sealed class SpaceshipBattlePlayer : SpaceshipBehaviour;

/// <summary>The other one.</summary>
public sealed class SpaceshipBattleEnemy : SpaceshipBehaviour;
