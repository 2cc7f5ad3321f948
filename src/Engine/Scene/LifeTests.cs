using System.Diagnostics.CodeAnalysis;

namespace Engine.Scene;

public static class LifeTests
{
    /// <summary>Whether a thing is there and not destroyed; works through interfaces, too.</summary>
    public static bool IsAlive([NotNullWhen(true)] this object? thing) => thing switch
    {
        null => false,
        SceneObject item => item.Alive,
        Component component => component.Alive,
        _ => true,
    };
}
