using System.Numerics;
using Engine.Content;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;

namespace Orvane.Scenario;

/// <summary>Something that drifts across the scenery, is gone for a while and comes again: a cloud, a ship, a moth.</summary>
public sealed class PropMove : PropBase, IAuthoredComponent
{
    /// <summary>Speeds and ends are counted in finer steps than starts.</summary>
    const float Fine = 127;

    /// <summary>One of them is picked for every run.</summary>
    public List<PropSettings> _propSettings = [];

    protected override void OnActivated()
    {
        var comes = IsLucky;
        ((Node)Owner).Opacity = comes ? 1 : 0;      // switched off, it would never get another chance
        if (comes) CheckTimeRange();
    }

    protected override void OnDeactivated()
    {
        CancelCall(Setup);
        StopSequences();
    }

    void CheckTimeRange()
    {
        if (Waits) CallLater(Setup, NextWait);
        else Setup();
    }

    void Setup()
    {
        var run = World.Sparkle.Pick(_propSettings);
        Owner.Position = new Vector3(World.Sparkle.Float(run.xMin, run.xMax), World.Sparkle.Float(run.yMin, run.yMax), 0) * Unit;
        Owner.Scale = new(run.xScale, run.yScale, 1);
        Run(Move(run));
    }

    IEnumerator<Wait> Move(PropSettings run)
    {
        var speed = new Vector3(run.xSpeed, run.ySpeed, 0) * (Unit / Fine);
        var end = new Vector2(run.xLimit, run.yLimit) * (Unit / Fine);
        do
        {
            Owner.Position += speed * World.FixedStep;
            yield return Wait.FixedStep;
        }
        while (!IsBeyond(Owner.Position.X, speed.X, end.X) && !IsBeyond(Owner.Position.Y, speed.Y, end.Y));
        CheckTimeRange();
    }

    static bool IsBeyond(float place, float speed, float end) => speed < 0 ? place < end : speed > 0 && place > end;

    public sealed class PropSettings
    {
        public float xSpeed, ySpeed, xMax, xMin, yMax, yMin, xLimit, yLimit, xScale = 1, yScale = 1;
    }
}
