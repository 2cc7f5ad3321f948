/*
 * Pairs cutscene paths with the second at which each is to be seen, and prepares a sample campaign
 * before opening one. The seconds follow from the waits in EpisodeCard and ClockTick and must
 * change with them.
 */
using Orvane.DevTools;

namespace Orvane.Story;

/// <summary>Every title card, and the clock before and after its first minute and at midnight.</summary>
public sealed class CutsceneExhibit : Exhibit
{
    /// <summary>
    /// At midnight the hand moves on after 3.1 seconds and Dawn begins after 5.6, so 5.5 and 7.6
    /// show both sides of it.
    /// </summary>
    public override IEnumerable<Shot> Shots =>
    [
        Of("towing", CutsceneTemplates.Episode + 1, 1.2),
        .. Enumerable.Range(1, CutsceneTemplates.LastEpisode)
            .Select(number => Of($"episode-{number}", CutsceneTemplates.Episode + number, 3, number)),
        Of("before-tick", CutsceneTemplates.Tick + 1, 1),
        Of("tick", CutsceneTemplates.Tick + 1, 3),
        Of("midnight", CutsceneTemplates.Tick + 6, 5.5),
        Of("after midnight", CutsceneTemplates.Tick + 6, 7.6),
    ];

    static Shot Of(string name, string template, double seconds, int episode = 1) => new(name, () =>
    {
        // The party and the game master must be there before Open, since ClockTick seats them only
        // while it is built.
        GalleryCampaign.Begin("bridge");
        GalleryCampaign.Party();
        GameManager.Instance.SlotData.PlayerData.DungeonMaster = SampleHeroes.GameMaster;
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, episode);
        CutsceneManager.Open(template);
    })
    { Seconds = seconds };
}
