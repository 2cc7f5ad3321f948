using System.Collections.Concurrent;
using System.Reflection;

namespace Engine.Scene;

/// <summary>Which of the hooks of every frame a kind of component really has, so that the others cost nothing.</summary>
readonly record struct FrameHooks(bool Frame, bool LateFrame, bool FixedStep)
{
    static readonly ConcurrentDictionary<Type, FrameHooks> known = new();

    public static FrameHooks Of(Component component) => known.GetOrAdd(component.GetType(), type => new FrameHooks(
        Has(type, nameof(Component.OnFrame)), Has(type, nameof(Component.OnLateFrame)), Has(type, nameof(Component.OnFixedStep))));

    static bool Has(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public,
            Type.EmptyTypes)!.DeclaringType != typeof(Component);
}
