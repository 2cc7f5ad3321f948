using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Runtime.CompilerServices;
using Engine.Scene;
using Orvane.Core;

namespace Desktop;

/// <summary>
/// Compiles the game's code on a thread of its own, while the player looks at the logos. Left to its first use, that would take up
/// to 100 ms of the frame in which a screen opens.
/// </summary>
static class CodeWarmUp
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static
        | BindingFlags.Public | BindingFlags.NonPublic;

    public static Task Start() => Task.Factory.StartNew(CompileAll, TaskCreationOptions.LongRunning);

    static void CompileAll()
    {
        Assembly[] written = [typeof(World).Assembly, typeof(GameManager).Assembly];
        foreach (var assembly in written) Compile(assembly.GetTypes());
        foreach (var assembly in written) CompileGenerics(assembly);
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
            if (assembly.IsDynamic) Compile(assembly.GetTypes());       // what was generated at the start to read and write saves
    }

    /// <summary>
    /// Generic code is compiled anew for each kind of value: a <c>List&lt;float&gt;</c> shares nothing with a <c>List&lt;int&gt;</c>.
    /// Which ones an assembly uses stands in its metadata.
    /// </summary>
    static unsafe void CompileGenerics(Assembly assembly)
    {
        if (!assembly.TryGetRawMetadata(out var start, out var length)) return;
        var metadata = new MetadataReader(start, length);
        foreach (var type in Used(TableIndex.TypeSpec).OfType<Type>()) Compile(type);
        foreach (var method in Used(TableIndex.MethodSpec).OfType<MethodBase>()) Compile(method);

        IEnumerable<MemberInfo?> Used(TableIndex table) => Enumerable.Range(1, metadata.GetTableRowCount(table))
            .Select(row => Resolve(MetadataTokens.GetToken(MetadataTokens.Handle(table, row))));

        MemberInfo? Resolve(int token)
        {
            try
            {
                return assembly.ManifestModule.ResolveMember(token);
            }
            catch (ArgumentException)
            {
                return null;        // stands in code that is generic itself, and depends on what that is used for
            }
        }
    }

    static void Compile(params IEnumerable<Type> types)
    {
        foreach (var type in types)
        {
            if (type.ContainsGenericParameters || type.IsArray || type.IsAssignableTo(typeof(Delegate))) continue;
            foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own))) Compile(method);
            if (type.BaseType is { IsConstructedGenericType: true } common) Compile(common);
        }
    }

    static void Compile(MethodBase method)
    {
        if (method.IsAbstract || method.ContainsGenericParameters) return;
        if (method.IsVirtual) method.MethodHandle.GetFunctionPointer();     // without it, what implements an interface is passed over
        Type[] arguments = [.. method.DeclaringType!.GenericTypeArguments, .. method.IsGenericMethod ? method.GetGenericArguments() : []];
        RuntimeHelpers.PrepareMethod(method.MethodHandle, Array.ConvertAll(arguments, argument => argument.TypeHandle));
    }
}
