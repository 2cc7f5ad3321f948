/*
 * Finds command classes by reflection at the first lookup and keeps them under their bare class
 * name for later ones.
 */
namespace Engine.Flow;

/// <summary>Every class of command that the program knows, by its name.</summary>
static class CommandTypes
{
    /// <summary>
    /// Two concrete commands of the same name, even in different namespaces, make ToDictionary
    /// throw.
    /// </summary>
    static readonly Lazy<Dictionary<string, Type>> all = new(() =>
        AppDomain.CurrentDomain.GetAssemblies()
            .Where(assembly => assembly == typeof(Command).Assembly
                || Array.Exists(assembly.GetReferencedAssemblies(), name => name.Name == typeof(Command).Assembly.GetName().Name))
            .SelectMany(assembly => assembly.GetTypes())
            .Where(type => type.IsSubclassOf(typeof(Command)) && !type.IsAbstract)
            .ToDictionary(type => type.Name));

    public static Type? Find(string name) => all.Value.GetValueOrDefault(name);
}
