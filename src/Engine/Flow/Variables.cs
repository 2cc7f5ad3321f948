using Engine.Scene;

namespace Engine.Flow;

/// <summary>The typed values of one flowchart. Two values of different types may share a key.</summary>
public sealed class Variables
{
    readonly Dictionary<(Type, string), object?> values = [];

    public bool Has<T>(string key) => values.ContainsKey((typeof(T), key));

    /// <summary>The value, or with a warning the type's empty one when nobody has set it.</summary>
    public T? Get<T>(string key)
    {
        if (values.TryGetValue((typeof(T), key), out var value)) return (T?)value;
        Log.Warn($"A flowchart asks for the {typeof(T).Name} \"{key}\", which it does not have.");
        return default;
    }

    public void Set<T>(string key, T? value) => values[(typeof(T), key)] = value;

    /// <summary>The value under this key as text, whatever its type is.</summary>
    internal string? AsText(string key) =>
        values.Where(entry => entry.Key.Item2 == key).Select(entry => FormattableString.Invariant($"{entry.Value}")).FirstOrDefault();
}
