/// <summary>Sets of flags, in words.</summary>
public static class EnumerationExtensions
{
    public static bool Has<T>(this T flags, T value) where T : struct, Enum => flags.HasFlag(value);

    /// <summary>This and nothing else.</summary>
    public static bool Is<T>(this T flags, T value) where T : struct, Enum => flags.Equals(value);

    public static T Add<T>(this T flags, T value) where T : struct, Enum =>
        (T)Enum.ToObject(typeof(T), Convert.ToInt32(flags) | Convert.ToInt32(value));

    public static T Remove<T>(this T flags, T value) where T : struct, Enum =>
        (T)Enum.ToObject(typeof(T), Convert.ToInt32(flags) & ~Convert.ToInt32(value));
}
