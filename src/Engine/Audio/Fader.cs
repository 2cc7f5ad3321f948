namespace Engine.Audio;

/// <summary>A volume that moves linearly from its present value to a new one.</summary>
public sealed class Fader(float value)
{
    float speed;

    public float Value { get; private set; } = value;

    /// <summary>Where it is going, or has come to rest.</summary>
    public float Goal { get; private set; } = value;

    public bool Moving => Value != Goal;

    public void MoveTo(float volume, float seconds)
    {
        Goal = volume;
        speed = seconds > 0 ? (Goal - Value) / seconds : 0;
        if (speed == 0) Value = Goal;
    }

    public void Step(float seconds)
    {
        if (!Moving) return;
        Value += speed * seconds;
        if (speed > 0 ? Value > Goal : Value < Goal) Value = Goal;
    }
}
