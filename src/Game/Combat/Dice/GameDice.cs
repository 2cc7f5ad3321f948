using System.Numerics;
using Engine.Scene;
using Engine.Time;

/// <summary>Lets the <see cref="DieFace"/> that it stands on tumble and settle. It brings no number of its own.</summary>
public class GameDice : Component
{
    const float RollSeconds = 0.675f;

    Sequence? rolling;

    /// <summary>How many times as fast as usual it rolls.</summary>
    public float RollSpeed { get; set; } = 1;

    public bool IsRolling => rolling is { IsRunning: true };

    public DieFace Face => (DieFace)Owner;

    /// <param name="highlightResult">It shines when it has settled.</param>
    public void RollDice(bool highlightResult)
    {
        rolling?.Stop();
        Face.Shines = false;
        rolling = Run(Tumble(highlightResult));
    }

    protected virtual void OnSettled() => (Face.Number, Face.Angle) = ("", 0);

    protected override void OnDeactivated() => (Face.Shines, Face.Angle, Face.Scale) = (false, 0, Vector3.One);

    IEnumerator<Wait> Tumble(bool shines)
    {
        yield return Wait.For(Face.Tumble(RollSeconds / (RollSpeed == 0 ? 1 : RollSpeed)));
        Face.Shines = shines;
        OnSettled();
    }
}
