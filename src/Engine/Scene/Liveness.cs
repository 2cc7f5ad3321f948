using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine.Scene;

/// <summary>
/// Tells whether an object or component has been destroyed.
/// A destroyed one can still be referenced, but must not be used.
/// </summary>
public static class Liveness
{
    static readonly ConcurrentDictionary<Type, FieldInfo?> closures = new();

    /// <summary>Whether a thing is there and not destroyed; works through interfaces, too.</summary>
    public static bool IsAlive([NotNullWhen(true)] this object? thing) => thing switch
    {
        null => false,
        SceneObject item => item.Alive,
        Component component => component.Alive,
        _ => true,
    };

    /// <summary>Whether the object that wrote a handler is not destroyed.</summary>
    internal static bool HasLivingOwner(this Delegate handler)
    {
        var owner = handler.Target;
        while (owner != null && closures.GetOrAdd(owner.GetType(), FindOuter) is { } outer) owner = outer.GetValue(owner);
        return owner == null || owner.IsAlive();
    }

    /// <summary>A lambda that uses local values lives in a hidden object around them, which knows the one whose code it is.</summary>
    static FieldInfo? FindOuter(Type type) => !type.IsDefined(typeof(CompilerGeneratedAttribute)) ? null
        : Array.Find(type.GetFields(), field => field.Name.EndsWith("__this") || field.Name.StartsWith("CS$<>8__locals"));
}
