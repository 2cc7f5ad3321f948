/*
 * Checks which entry the information box shows when hovering, choosing and resetting follow each
 * other. The constructor gives the box its default texts and puts it on a canvas; Choose then sets
 * up the "Mug" entry with one option, whose action writes to the done list. The tests read the
 * first label below the box as its title and ask the player whether the option can be seen.
 */
using Engine.Scene;
using Engine.Ui;

namespace Tests;

public sealed class InformationBoxTests
{
    readonly World world = new();
    readonly Player player;
    readonly InformationBoxUI box = new(UiText.Plain("Things"), UiText.Plain("Choose one."));
    readonly List<string> done = [];

    public InformationBoxTests()
    {
        player = new(world);
        world.Add(new Canvas()).AddChild(box.At(0, 0, 150, 100));
    }

    string Title => box.GetBelow<Label>()!.Text.ToString();

    void Choose() =>
        box.SetupBox(new Information(UiText.Plain("Mug"), UiText.Plain("It is warm."), new("GENERAL-USE", () => done.Add("sip"))));

    [Fact]
    public void A_glance_at_something_else_changes_nothing_about_the_choice()
    {
        Choose();
        // This entry has no option, so the button of the chosen mug must vanish during the glance
        // and come back after it.
        box.OnHoverEnter(new Information(UiText.Plain("Boots"), UiText.Plain("They squeak.")));
        Assert.Equal(("Boots", false), (Title, player.Sees("GENERAL-USE")));

        box.OnHoverExit();
        Assert.Equal("Mug", Title);
        player.Click("GENERAL-USE");
        Assert.Equal(["sip"], done);

        box.ResetBox();
        Assert.Equal(("Things", false), (Title, player.Sees("GENERAL-USE")));
    }

    [Fact]
    public void What_is_clicked_under_the_pointer_stays_when_the_pointer_leaves()
    {
        box.OnHoverEnter(new Information(UiText.Plain("Mug"), default));
        Choose();
        // Hovering began before the choice, so leaving must not bring back what was shown when the
        // pointer came.
        box.OnHoverExit();
        Assert.Equal(("Mug", true), (Title, player.Sees("GENERAL-USE")));
    }

    [Fact]
    public void In_a_battle_nothing_is_offered()
    {
        // Started before the choice: the entry still appears, but its option does not.
        GameManager.Instance.StartManager(GroundCombatManager.Instance, []);
        Choose();
        Assert.Equal(("Mug", false), (Title, player.Sees("GENERAL-USE")));
    }

    [Fact]
    public void New_defaults_return_after_an_entry_was_shown_by_its_keys()
    {
        box.DefaultInformation("GENERAL-SKILLS", "GENERAL-OK");
        box.SetupInformationWithID("GENERAL-ITEMS", "GENERAL-OK");
        Assert.Equal("Items", Title);
        // Must return to the defaults set by key two steps earlier, not to "Things" from the
        // constructor.
        box.ResetInformationBox();
        Assert.Equal("Skills", Title);
    }
}
