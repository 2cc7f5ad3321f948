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
    public static Type? Find<T>(string name) => ByName(typeof(T)).GetValueOrDefault(name);

    /// <summary>One new object of every class of that kind, in the order of their names.</summary>
    public static IEnumerable<T> CreateAll<T>() =>
        Of(typeof(T)).OrderBy(type => type.Name, StringComparer.Ordinal).ThenBy(type => type.FullName, StringComparer.Ordinal)
            .Select(type => (T)Activator.CreateInstance(type)!);

    /// <summary>Content names these classes without their namespace, so no two of a kind may share a name.</summary>
    public static FrozenDictionary<string, Type> ByName(Type kind) => byName.GetOrAdd(kind, _ =>
    {
        if (Of(kind).GroupBy(type => type.Name).FirstOrDefault(namesakes => namesakes.Count() > 1) is { } clash)
            throw new InvalidOperationException(
                $"Content can't tell these apart: {string.Join(" and ", clash.Select(type => type.FullName))}");
        return Of(kind).ToFrozenDictionary(type => type.Name);
    });

    static IEnumerable<Type> Of(Type kind) => concrete.Value.Where(kind.IsAssignableFrom);
}
