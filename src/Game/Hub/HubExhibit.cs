using Orvane.Core;
using Orvane.DevTools;

namespace Orvane.Hub;

/// <summary>The bridge on the start of a campaign, with missions in every colour, and a port with everything open.</summary>
public sealed class HubExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        new("first evening", () => Open(HUB.Bridge)),
        new("with missions", () =>
        {
            var campaign = Begin().CampaignData;
            campaign.MainMission = Mission(MissionGroup.MainQuest, "Bridge");
            campaign.ClassMission = Mission(MissionGroup.ClassQuest, "Bridge");
            campaign.SideMission = Mission(MissionGroup.SideQuest, "TANTON");
            StoryPrefs.SetBool(HubFlags.EnableCryoChambers, true);
            Show(HUB.Bridge);
        }),
        new("with the cousin", () =>
        {
            Begin().CampaignData.MainMission = Mission(MissionGroup.MainQuest, "Bridge");
            StoryPrefs.SetBool(CousinController.Flag, true);
            Show(HUB.Bridge);
        }),
        new("ashore", () =>
        {
            var location = Begin().LocationData;
            (location.CurrentGateId, location.CurrentCityId) = ("TANTON", "NODE_SPACEPORT_TANTON");
            StoryPrefs.SetBool(HubFlags.AfterFirstQuest, true);
            Show(HUB.Land, true);
        }),
    ];

    static void Open(HUB kind)
    {
        Begin();
        Show(kind);
    }

    static SlotData Begin()
    {
        GalleryCampaign.Begin("bridge");
        GalleryCampaign.Party();
        return GameManager.Instance.SlotData;
    }

    static void Show(HUB kind, bool hasShop = false)
    {
        HUBManager.Open(kind, hasShop);
        CharacterUI.Instance.RoleplayerToCharacter();
    }

    static MissionInfo Mission(MissionGroup group, string place) => new("QUEST_DEFAULT", "QUEST_DEFAULT")
    {
        Group = group,
        CurrentObjective = "OBJECTIVE_HERE",
        TargetLocations = [new(place)],
    };
}
