/*
 * Checks how long covers over the scene stay: the alert until it is taken away, the transition
 * until its pause ends or it is told to continue.
 */
using Engine.Scene;

namespace Tests;

public sealed class ScreenCoverTests
{
    readonly World world = new();

    [Fact]
    public void A_red_alert_leaves_the_scene_visible_until_it_is_taken_away()
    {
        AlertScreen.Instance.ActiveScreen(0);
        world.Pass(5);
        // Neither invisible nor opaque after five seconds.
        Assert.InRange(world.Find<ScreenCover>()!.Strength, .1f, .5f);
        AlertScreen.Instance.DisableScreen();
        Assert.Null(world.Find<ScreenCover>());
    }

    /// <summary>
    /// About 1.3 s pass in all, so a pause of 60 can open in time only when told, while .1 ends by
    /// itself.
    /// </summary>
    [Theory]
    [InlineData(float.PositiveInfinity, false, false)]
    [InlineData(float.PositiveInfinity, true, true)]
    [InlineData(60, true, true)]
    [InlineData(.1f, false, true)]
    public void A_transition_opens_after_its_pause_or_when_it_is_told_to(float pause, bool told, bool opens)
    {
        var opened = false;
        var transition = ScreenTransitionManager.DoTransition(-1, .4f, pause, null, () => opened = true, playSound: false);
        world.Pass(.3);
        if (told) transition.Continue();
        world.Pass(1);
        Assert.Equal(opens, opened);
    }
}
