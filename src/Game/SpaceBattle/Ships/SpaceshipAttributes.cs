using Engine.Scene;
using static GameFormulas;

namespace Orvane.SpaceBattle;

/// <summary>All numbers of one ship. They follow from its level, and announce their changes.</summary>
public sealed class SpaceshipAttributes
{
    public int spaceshipPowerOffset;

    public SpaceshipDice Dice { get; set; }

    /// <summary>The ship's level.</summary>
    public int SpaceshipPower => (int)Dice + spaceshipPowerOffset;

    public Charge Charge { get; } = new();
    public HP HP { get; } = new();
    public Repair Repair { get; } = new();
    public Damage Damage { get; } = new();
    public Evade Evade { get; } = new();

    /// <summary>Gives the ship what it has as a duel begins: no charge, a whole hull.</summary>
    public void SetupAttributes()
    {
        var level = SpaceshipPower;
        Charge.Max = DuelRules.MostCharge(level);
        Charge.Current = 0;
        Damage.UpdateDamageMinMax(level, 1, 0);
        HP.Max = SpaceshipHP(level);
        HP.Current = HP.Max;
        (Repair.Min, Repair.Max) = (SpaceshipRepairMin(level), SpaceshipRepairMax(level));
        Evade.Current = SPACE_BATTLE_EVADE_DEFAULT;
    }
}

/// <summary>A supply of points between 0 and a maximum.</summary>
public abstract class ShipPoints
{
    public Signal<(int Current, int Max)> OnChangeCurrentValue { get; } = new();

    public int Max { get; set; }

    public int Current
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, Max);
            OnChangeCurrentValue.Raise((field, Max));
            if (field == 0) OnEmpty();
        }
    }

    public float CurrentPercent => (float)Current / Max;

    protected virtual void OnEmpty() { }
}

/// <summary>What commands are paid with.</summary>
public sealed class Charge : ShipPoints;

/// <summary>The hull.</summary>
public sealed class HP : ShipPoints
{
    /// <summary>Raised by every write that leaves the hull at 0, also a repeated one.</summary>
    public Signal OnDie { get; } = new();

    protected override void OnEmpty() => OnDie.Raise();
}

/// <summary>How much hull one repair gives back.</summary>
public sealed class Repair
{
    public int Min { get; set; }
    public int Max { get; set; }

    public int CalculeRepair() => RandomRange(Min, Max);
}

/// <summary>What one attack does.</summary>
public sealed class Damage
{
    /// <summary>A listener may rewrite the range: that is how each kind of ship adds its share.</summary>
    public Signal<(int Min, int Max)> OnChangeMinMaxValue { get; } = new();

    public int Min { get; set; }
    public int Max { get; set; }

    public int CalculeDamage() => RandomRange(Min, Max);

    public void UpdateDamageMinMax(int level, float multiplier, int offset)
    {
        Min = SpaceshipDamageRange(level, SPACE_BATTLE_DAMAGE_MIN, multiplier) + offset;
        Max = SpaceshipDamageRange(level, SPACE_BATTLE_DAMAGE_MAX, multiplier) + offset;
        OnChangeMinMaxValue.Raise((Min, Max));
    }
}

/// <summary>The chance that an attack on the ship misses.</summary>
public sealed class Evade
{
    public Signal<float> OnChangeCurrentValue { get; } = new();

    public float Current
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, SPACE_BATTLE_EVADE_MAX);
            OnChangeCurrentValue.Raise(field);
        }
    }
}
