using Engine.Scene;

namespace Orvane.Scenario;

/// <summary>A detail of the scenery that is not always there.</summary>
public abstract class PropBase : Component
{
    /// <summary>Units of the canvas in one unit in which places and speeds of scenery are written.</summary>
    internal const float Unit = 100;

    /// <summary>How likely it is to be there, from 0 to 1.</summary>
    public float m_probability = 0.5f;

    /// <summary>Seconds until it starts, and between one time and the next. With two equal bounds it does not wait.</summary>
    public TimeRepeatRange m_timeRepeatRange = new();

    protected bool IsLucky => World.Sparkle.Float(0, 1) <= m_probability;

    protected bool Waits => m_timeRepeatRange.min != m_timeRepeatRange.max;
    protected float NextWait => World.Sparkle.Float(m_timeRepeatRange.min, m_timeRepeatRange.max);

    public sealed class TimeRepeatRange
    {
        public float min, max;
    }
}
