using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;

/// <summary>Keys 1 to 8 play the particle effect of that place in its list, and 0 clears them all away.</summary>
public sealed class ParticleTest(params string[] particles) : Component
{
    const int MostKeys = 8;

    /// <summary>The one that was made last.</summary>
    public ParticleEmitter? Other { get; private set; }

    protected override void OnFrame()
    {
        var input = World.Get<Input>();
        foreach (var (place, effect) in particles.Take(MostKeys).Index())
            if (input.WentDown(Key.Num1 + place)) Other = Owner.AddChild(new ParticleEmitter(effect).At(0, 0));
        if (!input.WentDown(Key.Num0)) return;
        Owner.DestroyChildren();
    }
}

/// <summary>Logs what the pointer does to its object.</summary>
public sealed class ButtonTest : Component, IPointerClick, IDrag
{
    public void OnPointerClick(PointerData? data) => Log.Info("OnPointerClick");
    public void OnBeginDrag(PointerData? data) => Log.Info("OnBeginDrag");
    public void OnDrag(PointerData? data) { }
    public void OnEndDrag(PointerData? data) { }
}

/// <summary>Gives a test scene a canvas.</summary>
public sealed class Teste : Component
{
    protected override void OnBegin() => _ = CanvasController.Instance;
}
