using Engine.Content;
using Engine.Scene;
using Engine.Time;

/// <summary>Floats to and fro: a ship at anchor, something on a string.</summary>
public sealed class PropPingPong : Component, IAuthoredComponent
{
    /// <summary>How far, and the seconds one way.</summary>
    public float moveOffsetX, timeOffsetX, moveOffsetY, timeOffsetY;

    protected override void OnActivated()
    {
        Tweens.Stop(Owner);
        if (moveOffsetX != 0)
            Float("x", () => Owner.Position.X, x => Owner.Position = Owner.Position with { X = x }, moveOffsetX, timeOffsetX);
        if (moveOffsetY != 0)
            Float("y", () => Owner.Position.Y, y => Owner.Position = Owner.Position with { Y = y }, moveOffsetY, timeOffsetY);
    }

    protected override void OnDeactivated() => Tweens.Stop(Owner);

    void Float(string channel, Func<float> read, Action<float> write, float way, float seconds) =>
        Tweens.Change(Owner, channel, read, write, read() + way, seconds).Eased(Eases.InOutSine).ThereAndBack().Repeat();
}
