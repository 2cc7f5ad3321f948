/*
 * Keeps the owner's total angle, its own plus its ancestors', as it was at creation.
 */
using Engine.Content;
using Engine.Scene;

/// <summary>Stays upright, whatever turns the things it hangs on.</summary>
public sealed class FixedLocalRotation : Component, IAuthoredComponent
{
    float initialRotation;

    float TurnOfParents
    {
        get
        {
            var turn = 0f;
            for (var above = Owner.Parent; above != null; above = above.Parent) turn += above.Angle;
            return turn;
        }
    }

    protected override void OnCreate() => initialRotation = Owner.Angle + TurnOfParents;

    /// <summary>
    /// Created at 10 under parents at 20, it keeps 30; parents at 50 make its own angle -20.
    /// </summary>
    protected override void OnLateFrame() => Owner.Angle = initialRotation - TurnOfParents;
}
