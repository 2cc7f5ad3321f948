/*
 * Keeps three current values; each Set method stores the clamped value before it raises
 * OnChangeValue, so a listener that reads the property sees the new state.
 */
using System.Xml.Serialization;
using Engine.Scene;

namespace Orvane.GroundCombat;

/// <summary>What is left of somebody's hit points, skill points and shield.</summary>
public sealed class StatusAttributes
{
    public enum ValueType { HP, SP, SHIELD }

    /// <summary>The value that was asked for, before it is clamped.</summary>
    public readonly record struct Change(ValueType Type, int Value, int ValueMax);

    [XmlIgnore]
    public Signal<Change> OnChangeValue { get; } = new();

    /// <summary>
    /// Assigning these properties directly neither clamps nor raises the signal.
    /// </summary>
    public int HP { get; set; }
    public int SP { get; set; }
    public int Shield { get; set; }

    public void SetHP(int value, int valueMax)
    {
        HP = Within(value, valueMax);
        OnChangeValue.Raise(new(ValueType.HP, value, valueMax));
    }

    public void SetSP(int value, int valueMax)
    {
        SP = Within(value, valueMax);
        OnChangeValue.Raise(new(ValueType.SP, value, valueMax));
    }

    public void SetShield(int value, int valueMax)
    {
        Shield = Within(value, valueMax);
        OnChangeValue.Raise(new(ValueType.SHIELD, value, valueMax));
    }

    /// <summary>
    /// With a maximum of 57, 70 becomes 57 and -5 becomes 0; a maximum of 0 gives 0 for every
    /// value.
    /// </summary>
    static int Within(int value, int valueMax) => value >= valueMax ? valueMax : Math.Max(value, 0);
}
