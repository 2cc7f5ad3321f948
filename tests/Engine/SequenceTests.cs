/*
 * Checks when sequences, delayed calls and tweens go on, end or are stopped, counted in frames of
 * a thirtieth of a second. The sequences are iterators that yield a Wait, run on an Actor and
 * write into a shared list; the tests step the world by hand and compare the list. Run carries a
 * sequence to its first wait at once, and the world's steps carry it on from there. Errors inside
 * a sequence are looked for in the world's log.
 */
using Engine.Scene;
using Engine.Time;

namespace Tests;

public sealed class SequenceTests
{
    const double Frame = 1 / 30.0;

    readonly World world = new();
    readonly List<string> lines = [];

    /// <summary>
    /// An empty component: sequences and calls need one to belong to.
    /// </summary>
    sealed class Actor : Component;

    Actor NewActor(string name = "actor") => world.Add(name).Add<Actor>();

    /// <summary>
    /// Writes one line before each wait and one at the end. With the default wait of a frame, n
    /// steps need n frames: the first line comes inside Run, "done" in the nth frame.
    /// </summary>
    IEnumerator<Wait> Count(string name, int steps, Wait between = default)
    {
        for (var i = 1; i <= steps; i++)
        {
            lines.Add($"{name}{i}");
            yield return between;
        }
        lines.Add($"{name} done");
    }

    [Theory]
    [InlineData(0)]     // over before the wait begins
    [InlineData(1)]     // stopped meanwhile
    [InlineData(9)]     // runs to its end
    public void Who_waits_for_any_end_goes_on_once(int framesTillStop)
    {
        var other = NewActor("other").Run(Count("a", 3));
        if (framesTillStop == 0) other.Stop();
        NewActor().Run(Waiter());
        // Steps at most eight frames, so 9 never stops the other sequence; it is then over after
        // its three. The check comes before the stop, so the waiter has a frame to notice the end.
        for (var frame = 1; frame < 9; frame++)
        {
            Assert.Equal(!other.IsRunning, lines.Contains("on"));
            if (frame == framesTillStop) other.Stop();
            world.Step(Frame);
        }
        Assert.Single(lines, "on");

        IEnumerator<Wait> Waiter()
        {
            // Unlike Wait.For, this goes on whether the other finished or was stopped.
            yield return Wait.Ended(other);
            lines.Add("on");
        }
    }

    [Fact]
    public void The_first_steps_run_inside_the_call()
    {
        NewActor().Run(Count("a", 2));
        Assert.Equal(["a1"], lines);
        world.Step(Frame);
        world.Step(Frame);
        Assert.Equal(["a1", "a2", "a done"], lines);
    }

    [Theory]
    [InlineData(0f, 1)]        // a wait of nothing still costs a frame
    [InlineData(0.1f, 3)]      // three frames of a thirtieth
    [InlineData(0.11f, 4)]
    [InlineData(2f, 60)]
    public void Sequences_calls_and_movements_count_the_same_frames(float seconds, int frames)
    {
        var actor = NewActor();
        actor.Run(Count("a", 1, Wait.Seconds(seconds)));
        actor.CallLater(() => lines.Add("called"), seconds);
        actor.Owner.ScaleTo(2, seconds).Then(() => lines.Add("moved"));
        for (var i = 1; i < frames; i++) world.Step(Frame);
        // One frame before the end nothing may have happened but the first line. Then all three
        // come in the same frame, in this order.
        Assert.Equal(["a1"], lines);
        world.Step(Frame);
        Assert.Equal(["a1", "a done", "called", "moved"], lines);
    }

    [Fact]
    public void Fixed_steps_come_fifty_times_a_second()
    {
        NewActor().Run(Count("a", 100, Wait.FixedStep));
        // Thirty frames are one second, so about 50 fixed steps fall into them, more than one to
        // some frames. The first line comes before any of them, and the range leaves room for one
        // step lost to rounding.
        for (var i = 0; i < 30; i++) world.Step(Frame);
        Assert.InRange(lines.Count, 50, 51);
    }

    [Fact]
    public void Switching_the_object_off_ends_sequences_and_disabling_the_component_does_not()
    {
        var disabled = NewActor();
        var hidden = NewActor();
        var goesOn = disabled.Run(Count("a", 1));
        var ends = hidden.Run(Count("b", 1));

        disabled.Enabled = false;
        hidden.Owner.Active = false;
        // Switching it on again before the next frame must not bring the sequence back.
        hidden.Owner.Active = true;
        world.Step(Frame);

        Assert.Equal(SequenceState.Finished, goesOn.State);
        Assert.Equal(SequenceState.Stopped, ends.State);
        Assert.DoesNotContain("b done", lines);
    }

    [Fact]
    public void On_an_inactive_object_a_sequence_is_refused()
    {
        var actor = NewActor();
        actor.Owner.Active = false;
        // Run still returns a sequence, so callers need no null check, but one that is already
        // stopped. The empty list shows that not even the part before the first wait was run.
        Assert.Equal(SequenceState.Stopped, actor.Run(Count("a", 1)).State);
        Assert.Empty(lines);
        Assert.Contains(world.LogBuffer.Lines, line => line.Level == LogLevel.Error);
    }

    [Fact]
    public void Stopped_from_inside_the_running_step_goes_on_to_its_next_wait()
    {
        var actor = NewActor();
        IEnumerator<Wait> Steps()
        {
            yield return Wait.Frame;
            // An iterator cannot be cut off between two yields, so the line after this one still
            // runs. The stop takes effect at the next yield, and what follows that is not reached.
            actor.StopSequences();
            lines.Add("still here");
            yield return Wait.Frame;
            lines.Add("never");
        }
        actor.Run(Steps());
        for (var i = 0; i < 4; i++) world.Step(Frame);
        Assert.Equal(["still here"], lines);
    }

    [Fact]
    public void What_fails_while_it_is_stopped_keeps_nobody_else_running()
    {
        IEnumerator<Wait> Steps()
        {
            try { yield return Wait.Frame; }
            finally { throw new InvalidOperationException("oops"); }
        }
        var actor = NewActor();
        actor.Run(Steps());
        var other = actor.Run(Count("other", 9));

        // Stops both sequences. The exception from the one must end in the log and neither reach
        // this line nor spare the other.
        actor.Owner.Active = false;

        Assert.False(other.IsRunning);
        Assert.Contains(world.LogBuffer.Lines, line => line.Level == LogLevel.Error && line.Text.Contains("oops"));
    }

    [Fact]
    public void A_waiter_goes_on_in_the_frame_in_which_the_other_finishes()
    {
        var waiter = NewActor();
        // 0.05 s are one and a half frames, so this ends in the second. The waiter must follow in
        // that same frame and not in a third.
        var other = NewActor().Run(Count("other", 1, Wait.Seconds(0.05f)));
        IEnumerator<Wait> Steps()
        {
            yield return Wait.For(other);
            lines.Add("waiter");
        }
        waiter.Run(Steps());
        world.Step(Frame);
        world.Step(Frame);
        Assert.Equal(["other1", "other done", "waiter"], lines);
    }

    [Fact]
    public void Who_waits_for_a_stopped_sequence_is_stopped_too()
    {
        var other = NewActor().Run(Count("other", 9));
        IEnumerator<Wait> Steps()
        {
            // Wait.For needs the other to finish, so a stop is passed on to the waiter and the
            // line below is never reached.
            yield return Wait.For(other);
            lines.Add("by accident");
        }
        var waiting = NewActor().Run(Steps());

        other.Stop();
        world.Step(Frame);

        Assert.Equal(SequenceState.Stopped, waiting.State);
        Assert.DoesNotContain("by accident", lines);
    }

    [Fact]
    public void Inner_steps_belong_to_the_waiter()
    {
        var actor = NewActor();
        IEnumerator<Wait> Steps()
        {
            // The inner iterator is run as part of this one: it starts inside Run, and when it is
            // done the outer steps go on in the same frame.
            yield return Wait.For(Count("inner", 1));
            lines.Add("outer");
        }
        actor.Run(Steps());
        world.Step(Frame);
        Assert.Equal(["inner1", "inner done", "outer"], lines);
    }

    [Fact]
    public void Scheduled_calls_survive_deactivation_and_die_with_the_object()
    {
        var hidden = NewActor();
        var destroyed = NewActor();
        void Hidden() => lines.Add("hidden");
        // A named function and not a lambda, because CancelCall has to recognise it: two delegates
        // made from it have the same target and method and are equal.
        void Cancelled() => lines.Add("cancelled");
        hidden.CallLater(Hidden, 0.05f);
        hidden.CallLater(Cancelled, 0.05f);
        destroyed.CallLater(() => lines.Add("destroyed"), 0.05f);

        hidden.Owner.Active = false;
        hidden.CancelCall(Cancelled);
        destroyed.Owner.Destroy();
        for (var i = 0; i < 3; i++) world.Step(Frame);

        Assert.Equal(["hidden"], lines);
    }

    [Fact]
    public void A_tween_takes_the_place_of_the_one_on_its_channel_and_runs_while_hidden()
    {
        var item = world.Add("item");
        var done = 0;
        item.MoveTo(new(100, 0, 0), 1).Then(() => done += 100);
        // Takes the place of the movement above. The 100 would show in the count if the replaced
        // one still reported its end, and x would not be 0 if it still pulled.
        item.MoveTo(new(0, 10, 0), 0.1f).Then(() => done++);
        // 0.2 s are six frames, so the angle is 90 after the sixth and back at 0 after the
        // twelfth; thirteen are run in all.
        item.TurnTo(90, 0.2f).ThereAndBack();
        item.Active = false;

        for (var i = 0; i < 6; i++) world.Step(Frame);
        Assert.Equal(new(0, 10, 0), item.Position);
        Assert.Equal(90, item.Angle, 0.01);
        Assert.Equal(1, done);
        for (var i = 0; i < 7; i++) world.Step(Frame);
        Assert.Equal(0, item.Angle);
    }

    [Theory]
    [InlineData(0.1f, 0.7f, 0.2f)]
    [InlineData(1000.1f, 0.3f, 0.2f)]
    [InlineData(5, 7, 0)]
    public void Every_movement_ends_exactly_where_it_was_sent(float from, float to, float seconds)
    {
        foreach (var ease in (Ease[])[Eases.Linear, Eases.InSine, Eases.OutBack, Eases.InOutCubic])
        {
            var value = from;
            // Each round starts from the first value again on the same channel; the six frames
            // below are the 0.2 s, so one movement is over before the next begins.
            Tweens.Change(world.Persistent, "value", () => value, next => value = next, to, seconds).Eased(ease);
            for (var i = 0; i < 6; i++) world.Step(Frame);
            Assert.Equal(to, value);
        }
    }
}
