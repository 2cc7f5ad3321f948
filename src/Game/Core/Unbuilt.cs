using Engine.Scene;

namespace Orvane.Core;

/// <summary>How everything answers that nobody has built yet: the log tells what was asked for, and what happens instead.</summary>
static class Unbuilt
{
    public static void Warn(string part, string instead) => Log.Warn($"Not built yet: {part}. So {instead}.");
}

/// <summary>Whoever leads there should say so before.</summary>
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
