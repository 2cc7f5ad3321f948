using System.Numerics;
using Engine.Content;
using Engine.Scene;

/// <summary>
/// Lets its object tremble. Whoever wants to shake something needs no hold of it: a shake belongs to a side, and all
/// cameras of that side play it.
/// </summary>
public abstract class CameraShake<T> : Component where T : CameraShake<T>
{
    public const float UsualUnit = 100;

    Vector3 rest;

    /// <summary>Seconds left.</summary>
    public static float shake { get => Current.Left; set => Current.Left = value; }

    /// <summary>How far it trembles at most.</summary>
    public static float shakeAmount { get => Current.Amount; set => Current.Amount = value; }

    /// <summary>Seconds of shaking that are used up in one second.</summary>
    public float decreaseFactor = 1;

    /// <summary>What trembles; without one, its own object.</summary>
    public SceneObject? camTransform;

    SceneObject Shaken => camTransform ?? Owner;

    /// <summary>Units of the canvas in one unit of strength.</summary>
    public static float Unit { get => Current.Unit; set => Current.Unit = value; }

    static State Current => World.Current.Get<State>();

    public static void Start(float seconds, float amount) => (shake, shakeAmount) = (seconds, amount);

    protected override void OnActivated() => rest = Shaken.Position;

    protected override void OnFrame()
    {
        if (shake > 0)
        {
            Shaken.Position = rest + Unit * shakeAmount * SomewhereInTheBall();
            if (Current.CountedIn != World.Clock.Frame) shake -= World.Clock.FrameTime * decreaseFactor;
            Current.CountedIn = World.Clock.Frame;
        }
        else
        {
            shake = 0;
            Shaken.Position = rest;
        }
    }

    Vector3 SomewhereInTheBall()
    {
        while (true)
        {
            var point = new Vector3(World.Sparkle.Float(-1, 1), World.Sparkle.Float(-1, 1), World.Sparkle.Float(-1, 1));
            if (point.LengthSquared() <= 1) return point;
        }
    }

    sealed class State : WorldService
    {
        public float Left, Amount = 0.2f, Unit = UsualUnit;

        /// <summary>The last frame whose time was taken off: once, however many cameras the side has.</summary>
        public long CountedIn = -1;
    }
}

/// <summary>The players' side.</summary>
public sealed class CameraPlayerShake : CameraShake<CameraPlayerShake>;

/// <summary>The enemy's side.</summary>
public sealed class CameraEnemyShake : CameraShake<CameraEnemyShake>;

/// <summary>Shakes the players' side a few times after it was switched on.</summary>
public sealed class CameraShakeActivator : Component, IAuthoredComponent
{
    public float delay, duration, amount, gap = 1;
    public int times = 1;

    public void ActivateShake() => CameraPlayerShake.Start(duration, amount);

    protected override void OnActivated()
    {
        for (var i = 1; i <= times; i++) CallLater(ActivateShake, delay * i * gap);
    }

    protected override void OnDeactivated() => CancelCall(ActivateShake);
}

/// <summary>Shakes the players' side at an event: a door that slams, a foot that comes down.</summary>
public sealed class CameraShakeActivatorEvent : EventResponder
{
    public float duration, amount;

    public void ActivateShake() => CameraPlayerShake.Start(duration, amount);

    protected override void Respond() => ActivateShake();
}
