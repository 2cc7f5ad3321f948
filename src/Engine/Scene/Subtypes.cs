using System.Collections.Concurrent;
using System.Collections.Frozen;

namespace Engine.Scene;

/// <summary>Finds the classes of a kind in the whole program, so that an area can add one without touching a shared table.</summary>
public static class Subtypes
{
    static readonly Lazy<Type[]> concrete = new(() =>
    {
        var engine = typeof(Subtypes).Assembly;
        return
        [
            .. AppDomain.CurrentDomain.GetAssemblies()
                .Where(assembly => assembly == engine || assembly.GetReferencedAssemblies().Any(name => name.Name == engine.GetName().Name))
                .SelectMany(assembly => assembly.GetTypes())
                .Where(type => type is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false }),
        ];
    });

    static readonly ConcurrentDictionary<Type, FrozenDictionary<string, Type>> byName = new();

    /// <summary>The class of that kind with this name, or none.</summary>
    public static Type? Find<T>(string name) => Of<T>().GetValueOrDefault(name);

    /// <summary>One new object of every class of that kind, in the order of their names.</summary>
    public static IEnumerable<T> CreateAll<T>() =>
        Of<T>().OrderBy(entry => entry.Key, StringComparer.Ordinal).Select(entry => (T)Activator.CreateInstance(entry.Value)!);

    static FrozenDictionary<string, Type> Of<T>() =>
        byName.GetOrAdd(typeof(T), kind => concrete.Value.Where(kind.IsAssignableFrom).ToFrozenDictionary(type => type.Name));
}
