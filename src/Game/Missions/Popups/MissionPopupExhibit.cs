/*
 * Shows the mission popup at a mission's start, step and end with sample rewards, each time on a
 * newly begun gallery campaign with a party.
 */
using Engine.Scene;
using Orvane.DevTools;

namespace Orvane.Mission;

/// <summary>A mission from its start to its end.</summary>
public sealed class MissionPopupExhibit : Exhibit
{
    const string Quest = "QUEST_EP1_SHORT_STAY_";

    public override IEnumerable<Shot> Shots =>
    [
        new("start", () => Popup().OpenStartMission(Mission, 500, 240)),
        new("update", () => Popup().OpenUpdateMission(Mission, 100, 50)),
        new("update without experience", () => Popup().OpenUpdateMission(Mission, 0, 0)),
        new("done", () => Popup().OpenCompleteMission(Quest + "TITLE", 160, 40, 10)),
        new("done for credits alone", () => Popup().OpenCompleteMission(Quest + "TITLE", 0, 25, 0)),
    ];

    /// <summary>
    /// No announced objective is set, so an update falls back on the last one; as it differs from
    /// the current one, both lines appear.
    /// </summary>
    static MissionInfo Mission =>
        new(Quest + "TITLE", Quest + "DESCRIPTION") { LastObjective = Quest + "OBJ1", CurrentObjective = Quest + "OBJ2" };

    static MissionStartUI Popup()
    {
        GalleryCampaign.Begin("bridge");
        GalleryCampaign.Party();
        for (var frame = 0; frame < 30; frame++) World.Current.Step(1 / 30d);        // until everybody sits
        return MissionStartManager.Instance.UI;
    }
}
