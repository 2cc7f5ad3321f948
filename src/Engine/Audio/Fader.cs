namespace Engine.Audio;

/// <summary>A volume that moves linearly from its present value to a new one.</summary>
public sealed class Fader(float value)
{
    float goal = value, speed;

    public float Value { get; private set; } = value;

    public bool Moving => Value != goal;

    public void MoveTo(float volume, float seconds)
    {
        goal = volume;
        speed = seconds > 0 ? (goal - Value) / seconds : 0;
        if (speed == 0) Value = goal;
    }

    public void Step(float seconds)
    {
        if (!Moving) return;
        Value += speed * seconds;
        if (speed > 0 ? Value > goal : Value < goal) Value = goal;
    }
}
