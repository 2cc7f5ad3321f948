using System.Reflection;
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
        foreach (var assembly in (Assembly[])[typeof(World).Assembly, typeof(GameManager).Assembly]) Compile(assembly);
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
            if (assembly.IsDynamic) Compile(assembly);      // what was generated at the start to read and write saves
    }

    static void Compile(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
        {
            if (type.ContainsGenericParameters || type.IsAssignableTo(typeof(Delegate))) continue;
            Compile(type);
            if (type.BaseType is { IsConstructedGenericType: true } common) Compile(common);
        }
    }

    static void Compile(Type type)
    {
        var arguments = Array.ConvertAll(type.GenericTypeArguments, argument => argument.TypeHandle);
        foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
            if (!method.IsAbstract && !method.ContainsGenericParameters) RuntimeHelpers.PrepareMethod(method.MethodHandle, arguments);
    }
}
