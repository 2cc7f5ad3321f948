using Engine.Ui;

namespace Tests;

/// <summary>Balloons keep off what should be seen in a scenery.</summary>
public sealed class BalloonPlacingTests
{
    static readonly Box usual = new(200, 40, 100, 40), lower = new(180, 60, 140, 20);

    [Theory]
    [InlineData(0, 0, 10, 10, 0, 0)]                // far away
    [InlineData(280, 0, 60, 60, 0, -22)]            // to the left
    [InlineData(180, 0, 40, 60, 0, 22)]             // to the right
    [InlineData(100, 0, 300, 58, 1, 0)]             // neither helps, but longer lines do
    [InlineData(262, 0, 14, 100, 0, -36)]           // the tail still has to reach the speaker
    public void A_balloon_moves_along_its_tail_or_takes_another_shape(float x, float y, float width, float height, int shape, float aside)
    {
        var found = BalloonPlacing.Choose([usual, lower], tip: 250, left: 8, right: 472, [new(x, y, width, height)]);
        Assert.Equal((shape, aside), found);
    }

    [Fact]
    public void Nothing_pushes_a_balloon_off_the_screen() =>
        Assert.Equal((0, -2f), BalloonPlacing.Choose([new(10, 40, 100, 40)], tip: 40, left: 8, right: 472, [new(100, 0, 100, 100)]));
}
