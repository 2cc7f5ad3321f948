/// <summary>Readable tests for sets of flags.</summary>
public static class EnumerationExtensions
{
    /// <summary>
    /// All bits of value must be set; a zero value such as Module.None therefore gives true for any
    /// flags.
    /// </summary>
    public static bool Has<T>(this T flags, T value) where T : struct, Enum => flags.HasFlag(value);

    /// <summary>This and nothing else.</summary>
    public static bool Is<T>(this T flags, T value) where T : struct, Enum => flags.Equals(value);

    public static T Add<T>(this T flags, T value) where T : struct, Enum =>
        (T)Enum.ToObject(typeof(T), Bits(flags, "append") | Bits(value, "append"));

    /// <summary>
    /// Clears only the bits of value: 5 without 1 is 4, and bits that were not set change nothing.
    /// </summary>
    public static T Remove<T>(this T flags, T value) where T : struct, Enum =>
        (T)Enum.ToObject(typeof(T), Bits(flags, "remove") & ~Bits(value, "remove"));

    /// <summary>
    /// Throws for enums not stored as int, such as byte ones.
    /// </summary>
    static int Bits<T>(T value, string operation) where T : struct, Enum => value.GetTypeCode() == TypeCode.Int32
        ? Convert.ToInt32(value)
        : throw new ArgumentException($"Could not {operation} value from enumerated type '{typeof(T).Name}'.");
}
