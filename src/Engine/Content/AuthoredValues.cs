/*
 * Turns one piece of authored text into a boxed value of a requested type. AuthoredFields asks
 * CanParse whether a bare element is a value or a record, then has Parse read it. Both look in the
 * same three places, enumerations, the table and a type's own static Parse, so a new source has to
 * be added to both. Text that the parsers here refuse ends in a FormatException.
 */
using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Runtime.ExceptionServices;
using Engine.Time;
using SkiaSharp;

namespace Engine.Content;

/// <summary>
/// How single values are written in content, the same under every system language. A type of the game's own joins in by
/// having a static <c>Parse(string)</c> that throws a <see cref="FormatException"/>.
/// </summary>
static class AuthoredValues
{
    /// <summary>
    /// Found by exact type, so int? has no entry; AuthoredMember unwraps nullable members
    /// beforehand. The list patterns demand the exact count: "1 2 3" is no Vector2.
    /// </summary>
    static readonly Dictionary<Type, Func<string, object>> parsers = new()
    {
        [typeof(string)] = text => text,
        [typeof(int)] = text => WholeNumber(text),
        [typeof(float)] = text => Number(text),
        [typeof(bool)] = text => Flag(text),
        [typeof(SKColor)] = text => SKColor.TryParse(text, out var colour) ? colour : throw Expected("a colour"),
        [typeof(Ease)] = text => Eases.Find(text) ?? throw Expected("an easing, such as OutSine"),
        [typeof(Vector2)] = text => Numbers(text) is [var x, var y] ? new Vector2(x, y) : throw Expected("two numbers"),
        [typeof(SKPoint)] = text => Numbers(text) is [var x, var y] ? new SKPoint(x, y) : throw Expected("two numbers"),
        [typeof(Vector3)] = text => Numbers(text) is [var x, var y, var z] ? new Vector3(x, y, z) : throw Expected("three numbers"),
    };

    public static bool CanParse(Type type) => type.IsEnum || parsers.ContainsKey(type) || OwnParser(type) != null;

    /// <exception cref="FormatException">Its message completes "... is not".</exception>
    public static object Parse(Type type, string text)
    {
        if (type.IsEnum) return Choice(type, text);
        if (parsers.TryGetValue(type, out var parse)) return parse(text);
        try
        {
            return OwnParser(type)?.Invoke(null, [text]) ?? throw Expected($"possible: a {type.Name} is an element of its own");
        }
        catch (TargetInvocationException wrapped)
        {
            // Reflection wraps what the parser threw. Rethrowing the inner exception lets callers
            // see the FormatException with its own stack trace; the throw below only satisfies the
            // compiler.
            ExceptionDispatchInfo.Throw(wrapped.InnerException!);
            throw;
        }
    }

    public static int WholeNumber(string text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw Expected("a whole number");

    /// <summary>
    /// A comma is refused, not skipped as a thousands separator: "1,5" fails, "1.5" and "1e3" pass.
    /// </summary>
    public static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw Expected("a number");

    public static bool Flag(string text) => bool.TryParse(text, out var answer) ? answer : throw Expected("true or false");

    static float[] Numbers(string text) => Array.ConvertAll(text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries), Number);

    /// <summary>A name out of an enumeration, or several with commas between them where it is a set of flags.</summary>
    static object Choice(Type type, string text)
    {
        var names = text.Split(',', StringSplitOptions.TrimEntries);
        // Names must match in letter case, and IsDefined refuses digits given as text, so "3"
        // fails even where a member has that value.
        var fits = names.All(name => Enum.IsDefined(type, name)) && (names.Length == 1 || type.IsDefined(typeof(FlagsAttribute)));
        return fits ? Enum.Parse(type, text) : throw Expected("one of " + string.Join(", ", Enum.GetNames(type)));
    }

    /// <summary>
    /// Primitives are left out because the Parse(string) of double, for one, follows the system
    /// language.
    /// </summary>
    static MethodInfo? OwnParser(Type type) =>
        type.IsPrimitive ? null : type.GetMethod("Parse", BindingFlags.Public | BindingFlags.Static, [typeof(string)]);

    static FormatException Expected(string what) => new(what);
}
