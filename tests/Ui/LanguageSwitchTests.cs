/*
 * Opens each listed screen twice, once with the language set to PL beforehand and once with the
 * switch made while it is open, and expects the same words. The screens are named actions on a
 * party; their keys feed the theory, so a new entry in the dictionary is tested without further
 * work.
 */
using Engine.Content;
using Engine.Ui;

namespace Tests;

/// <summary>The pause button is always there, so the language can change on any screen.</summary>
[Trait("Speed", "slow")]
public sealed class LanguageSwitchTests
{
    static readonly Dictionary<string, Action<Veterans>> screens = new()
    {
        ["shop"] = party => party.Click("shop"),
        ["formation"] = party => party.Click("formation"),
        ["character sheet"] = party => party.Click("monitor 2"),
        ["cryo chambers"] = party => party.Board("cryochambers", "chair button 2"),
        ["battle"] = party => party.Challenge("PLUTO", monsters: 2),
    };

    public static TheoryData<string> Screens => [.. screens.Keys];

    [Theory, MemberData(nameof(Screens))]
    public void A_screen_says_the_same_whether_the_language_changed_before_or_after_it_opened(string screen) =>
        Assert.Equal(Words(screen, afterwards: false), Words(screen, afterwards: true));

    /// <summary>All labels and tooltips that are in reach.</summary>
    static string[] Words(string screen, bool afterwards)
    {
        using var party = new Veterans();
        if (!afterwards) Texts.Language = "PL";
        screens[screen](party);
        party.Journey.Player.Wait(2.5);
        // Sets the language in both runs, so they take the same steps and the same time; in the
        // first it is already PL.
        Texts.Language = "PL";
        party.Journey.Player.Wait(1);
        // Hidden nodes are left out. The texts are sorted below, so a different order of nodes in
        // the tree does not count as a difference.
        Node[] shown = [.. party.Journey.World.FindAll<Node>().Where(node => node.ActiveInTree)];
        return
        [
            .. shown.OfType<Label>().Select(label => label.Text.ToString()).Order(),
            .. shown.SelectMany(node => node.GetAll<TooltipParams>())
                .Select(tooltip => $"{tooltip.Title} {tooltip.Description} {tooltip.AdditionalDescription}").Order(),
        ];
    }
}
