using System.Numerics;
using Engine.Content;
using Engine.Scene;
using Engine.Time;

/// <summary>Turns for as long as it is there.</summary>
public sealed class SimpleSpin : Component, IAuthoredComponent
{
    /// <summary>Degrees a second, and by how much that may differ from one object to another.</summary>
    public float _speed = 2, _variation;
    public ModeSimpleSpin mode = ModeSimpleSpin.AXIS_Z;

    Vector3 Axis => mode switch { ModeSimpleSpin.AXIS_X => Vector3.UnitX, ModeSimpleSpin.AXIS_Y => Vector3.UnitY, _ => Vector3.UnitZ };

    protected override void OnCreate() => _speed += World.Sparkle.Float(-_variation, _variation);

    protected override void OnActivated() => Run(Spin());

    protected override void OnDeactivated() => StopSequences();

    IEnumerator<Wait> Spin()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            Owner.Rotation += Axis * (_speed * World.Clock.FrameTime);
        }
    }
}

/// <summary>The axis round which something turns.</summary>
public enum ModeSimpleSpin { AXIS_X, AXIS_Y, AXIS_Z }
