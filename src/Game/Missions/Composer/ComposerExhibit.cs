/*
 * Shows the composer in the gallery at several moments of a campaign. Each shot goes through Open,
 * which begins a campaign anew, sets reputation, episode and flags, opens the composer and then
 * makes the given choices in order. A shot therefore owes nothing to the one before it.
 */
using Orvane.DevTools;

namespace Orvane.MissionCreate;

/// <summary>The composer before anybody needs the party, at each step of a hunt, and late in the campaign.</summary>
public sealed class ComposerExhibit : Exhibit
{
    /// <summary>
    /// The ids follow the type's steps: a hunt takes client, planet and enemy, while an escort
    /// takes two planets, here TANTON and then MOSSBEARD.
    /// </summary>
    public override IEnumerable<Shot> Shots =>
    [
        new("nothing yet", () => Open(reputation: 0, episode: 1, unlocked: false)),
        new("in the past", () => Open(2300, 3, unlocked: false, inPast: true)),
        new("kinds", () => TurnTo(3)),
        new("client", () => Open(340, 1, choices: ComposerRules.Hunt)),
        new("planet", () => Open(340, 1, choices: [ComposerRules.Hunt, "NPC_VAL"]).UI.Options.On()),
        new("target", () => Open(340, 1, choices: [ComposerRules.Hunt, "NPC_VAL", "NEO_TOKEEO"])),
        new("summary", () => Open(340, 1, choices: [ComposerRules.Hunt, "NPC_VAL", "NEO_TOKEEO", "ENEMY-LAST_NOTICE"])),
        new("escort, late", () => Open(4480, 6, choices: [ComposerRules.Escort, "NPC_BREADBOX", "TANTON", "MOSSBEARD"])),
        new("as famous as can be", () => Open(6240, 6)),
        new("class", () => Open(2300, 3, choices: ComposerRules.Class)),
        new("envelope", () => Open(2300, 3, choices: [ComposerRules.Class, "CLASS-HEAVY"])),
    ];

    static void TurnTo(int card)
    {
        var options = Open(340, 1).UI.Options;
        // Counting starts at the first card, so card 3 takes two turns.
        for (var i = 1; i < card; i++) options.On();
    }

    static MissionCreateManager Open(int reputation, int episode, bool unlocked = true, bool inPast = false, params string[] choices)
    {
        GalleryCampaign.Begin("bridge");
        GalleryCampaign.Party();
        GameManager.Instance.SlotData.CampaignData.Reputation = reputation;
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, episode);
        StoryPrefs.SetBool(MissionFlags.MissionCreateTutorial, true);
        StoryPrefs.SetBool(StoryFlags.TimeTravel, inPast);
        GameManager.Instance.CurrentSpaceModuleD = SpaceTravelManager.FirstSystem;
        if (unlocked) SampleMissions.UnlockComposer();

        var composer = MissionCreateManager.Instance;
        MissionCreateManager.Open();
        // The options are asked for again before each choice, since they depend on the step and on
        // what was chosen so far. First throws when an id is not offered, so a shot cannot quietly
        // show another step.
        foreach (var id in choices) composer.OnSelectOption(composer.GetNextParams().First(option => option.ID == id));
        return composer;
    }
}
