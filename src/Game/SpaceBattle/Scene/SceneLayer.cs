using System.Numerics;
using Engine.Drawing;
using Engine.Ui;

namespace Orvane.SpaceBattle;

/// <summary>
/// A point in the duel's sky that other things hang on. Every layer fills the canvas, so its position is its offset from the
/// layer above, and its world position counts from the middle of the screen with y upwards.
/// </summary>
public class SceneLayer(string name = "") : Node(name)
{
    /// <summary>Ships come from far outside.</summary>
    public override float Overhang => 2 * Screen.Width;

    /// <summary>Plays particles once.</summary>
    public ParticleEmitter Show(string effect, Vector3 place = default) =>
        AddChild(new ParticleEmitter(effect) { DestroyWhenDone = true, Position = place });
}
