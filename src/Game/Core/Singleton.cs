using Engine.Scene;

namespace Orvane.Core;

/// <summary>A screen, mode or service that exists once in a game. It is a component in the scene, found or created on first use.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>, new()
{
    /// <summary>The one of the running game; none once the game is quitting.</summary>
    public static T Instance
    {
        get
        {
            var registration = Registration;
            if (registration.Closed) return null!;
            return registration.Instance ?? FindInScene(registration) ?? Make($"(SingletonSelf) {typeof(T).FullName}");
        }
    }

    public static bool SingletonInScene => Registration.Instance != null;

    static InstanceHolder Registration => World.Current.Get<InstanceHolder>();

    /// <summary>Makes it under this name, unless there is one already.</summary>
    public static void CreateInstance(string singletonName)
    {
        if (!SingletonInScene) Make(singletonName);
    }

    /// <summary>Puts a copy of the template at a path into the scene, which then registers itself.</summary>
    /// <param name="singletonName">Makes no difference: the template names its object.</param>
    public static void ResouecesInstance(string path, string singletonName) =>
        World.Current.Get<Templates>().Instantiate(path);

    protected override void OnCreate() => Registration.Offer((T)this);

    protected override void OnDestroyed() => Registration.Closed |= Enabled && Registration.Quitting;

    protected override void OnQuit() => Registration.Quitting = true;

    /// <summary>Keeps this one across scene changes. A second one that comes with a new scene is destroyed.</summary>
    protected void DontDestroySingleton()
    {
        if (World.FindAll<T>().Skip(1).Any())
        {
            Log.Info("[Singleton] Singleton already exist. Destroy this.");
            Owner.Destroy();
            return;
        }
        World.Scenes.Keep(Owner);
    }

    static T? FindInScene(InstanceHolder registration)
    {
        var all = World.Current.FindAll<T>().Take(2).ToArray();
        if (all.Length > 1)
            Log.Error(
                "[Singleton] Something went really wrong - there should never be more than 1 singleton! "
                + "Reopenning the scene might fix it.");
        if (all.Length > 0) registration.Offer(all[0]);
        return registration.Instance;
    }

    static T Make(string name)
    {
        var made = new T();
        World.Current.Add(new SceneObject(name)).Add(made);
        Registration.Offer(made);
        return made;
    }

    sealed class InstanceHolder : WorldService
    {
        T? instance;

        public bool Quitting, Closed;

        public T? Instance => instance is { Alive: true } ? instance : null;

        public void Offer(T candidate)
        {
            if (Instance == null) instance = candidate;
        }
    }
}
