using Engine.Scene;

namespace Orvane.Core;

/// <summary>Whoever leads there should say so before.</summary>
public interface IUnbuilt;

/// <summary>Holds the place of a part of the game that nobody has built yet, and says so.</summary>
public abstract class Unbuilt<T> : Singleton<T>, IUnbuilt where T : Unbuilt<T>, new()
{
    protected override void OnCreate()
    {
        base.OnCreate();
        Log.Info($"{typeof(T).Name} is not built yet.");
    }
}

/// <summary>Holds the place of a screen that nobody has built yet: nothing opens, and the log tells why.</summary>
public abstract class UnbuiltScreen<T> : Unbuilt<T>, IManager where T : UnbuiltScreen<T>, new()
{
    public void OnStartManager(object[] list) => Log.Warn($"{typeof(T).Name} is not built yet: nothing opens.");

    public void OnEndManager() { }
}
