using Engine.Scene;

namespace Engine.Ui;

/// <summary>A value that a widget and the code around it share. Listeners hear of every real change, whoever made it.</summary>
public sealed class ObservedValue<T>(T start, Func<T, T>? allowed = null)
{
    T value = start;

    public Signal<T> Changed { get; } = new();

    public T Value
    {
        get => value;
        set
        {
            var wanted = allowed == null ? value : allowed(value);
            if (EqualityComparer<T>.Default.Equals(this.value, wanted)) return;
            this.value = wanted;
            Changed.Raise(wanted);
        }
    }
}
