namespace Engine.Audio;

/// <summary>A slider of the mixing desk that moves by itself: from wherever it is to a new place, evenly over a time.</summary>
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
