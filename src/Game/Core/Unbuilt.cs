using Engine.Scene;

namespace Orvane.Core;

/// <summary>Logs a call to something that is not built yet, and what happens instead.</summary>
static class Unbuilt
{
    public static void Warn(string part, string instead) => Log.Warn($"Not built yet: {part}. So {instead}.");
}

/// <summary>Marks a manager that is not built yet, so that buttons leading to it can be disabled.</summary>
public interface IUnbuilt;

/// <summary>Holds the place of a part of the game.</summary>
public abstract class Unbuilt<T> : Singleton<T>, IUnbuilt where T : Unbuilt<T>, new()
{
    protected override void OnCreate()
    {
        base.OnCreate();
        Log.Info($"{typeof(T).Name} is not built yet.");
    }
}

/// <summary>Holds the place of a screen.</summary>
public abstract class UnbuiltScreen<T> : Unbuilt<T>, IManager where T : UnbuiltScreen<T>, new()
{
    public void OnStartManager(object[] list) => Unbuilt.Warn(typeof(T).Name, "nothing opens");

    public void OnEndManager() { }
}
