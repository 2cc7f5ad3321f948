/*
 * Raises the alert over a story table and checks after a second that its cover is strong enough to
 * notice, yet at most half strength.
 */
namespace Tests;

[Trait("Speed", "slow")]
public sealed class AlertScreenTests
{
    [Fact]
    public void The_table_is_still_seen_through_the_red_light()
    {
        var table = new StoryTable();

        AlertScreen.Instance.ActiveScreen(3);
        new Player(table.World).Wait(1);

        var cover = table.World.FindAll<ScreenCover>().Single(cover => cover.Parent?.Parent == AlertScreen.Instance.Owner);
        Assert.InRange(cover.Strength, .1f, .5f);
    }
}
