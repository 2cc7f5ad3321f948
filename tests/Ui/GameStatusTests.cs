/*
 * Checks what the credits display shows over time after the owned amount changes. Each test sits
 * down with 1,000 credits, changes the amount through the shared inventory object, and reads the
 * label texts after waits that fall before and after the expected switch. The last test skips
 * sitting down, so the manager has no slot data from here.
 */
using Engine.Scene;

namespace Tests;

public sealed class GameStatusTests
{
    readonly World world = new();
    readonly Player player;
    readonly InventoryData owned = new() { Credits = 1000 };

    public GameStatusTests()
    {
        player = new(world);
        GameStatusManager.CreateInstance("status");
    }

    /// <summary>
    /// The slot holds the same inventory object that Change edits later, so a new amount needs no
    /// new slot. The wait lets the display settle before a test starts to time it.
    /// </summary>
    void Sit()
    {
        GameManager.Instance.SlotData = new SlotData { CampaignData = new CampaignData(), InventoryData = owned };
        GameStatusManager.Instance.UpdateAll();
        player.Wait(2);
    }

    /// <summary>The credits as they can be read, and what floats beside them.</summary>
    string[] Bar() => [.. world.FindAll<PartyNumber>().Single(number => number.Name == "credits")
        .GetAllBelow<Orvane.UI.Label>().Select(label => label.Text.ToString())];

    void Change(int credits)
    {
        owned.Credits = credits;
        GameStatusManager.Instance.UpdateCredits();
    }

    [Fact]
    public void A_gain_rises_before_the_number_counts_up_and_a_loss_sinks_after_it()
    {
        Sit();
        Change(1250);
        player.Wait(0.4);
        // After 0.4 s the old number still stands beside the gain; by 1.1 s the gain has gone into
        // it. For the loss below, the number has already dropped by 0.1 s while "-250" is still to
        // be read.
        Assert.Equal(["1,000", "+250"], Bar());
        player.Wait(0.7);
        Assert.Equal(["1,250"], Bar());

        Change(1000);
        player.Wait(0.1);
        Assert.Equal(["1,000", "-250"], Bar());
        player.Wait(0.5);
        Assert.Equal(["1,000"], Bar());
    }

    [Fact]
    public void A_second_gain_includes_the_one_that_is_still_rising()
    {
        Sit();
        Change(1250);
        player.Wait(0.2);
        Change(1300);
        player.Wait(0.1);
        // The gain is counted from the 1,000 still on display: 1300 - 1000 = 300, not the 50 since
        // the last change.
        Assert.Equal(["1,000", "+300"], Bar());
        player.Wait(1.1);
        Assert.Equal(["1,300"], Bar());
    }

    [Fact]
    public void Before_anybody_plays_there_is_nothing_to_count_and_nothing_to_pause()
    {
        GameStatusManager.Instance.EnableSettingsIcon(false);
        GameStatusManager.Instance.UpdateCredits();
        Assert.False(player.Sees("credits"));
        Assert.False(player.Sees("pause"));
    }
}
