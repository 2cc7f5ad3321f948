using Orvane.Core;
using Orvane.DevTools;
using Orvane.Inventory;
using Orvane.Mission;
using Orvane.Scenario;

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
            campaign.SideMission = Mission(MissionGroup.SideQuest, "TANTON", "OBJECTIVE_DEFEAT_SIDE");
            campaign.SideMission.EnemiesToDefeat = [new() { EnemyId = "ENEMY-DEADLINE" }, new() { EnemyId = "ENEMY-DEADLINE" }];
            StoryPrefs.SetBool(HubFlags.EnableCryoChambers, true);
            Show(HUB.Bridge);
        }),
        new("longest objectives", () =>
        {
            const string Longest = "QUEST_EP1_SHORT_STAY_OBJ3";
            var campaign = Begin().CampaignData;
            campaign.MainMission = Mission(MissionGroup.MainQuest, "Bridge", Longest);
            campaign.ClassMission = Mission(MissionGroup.ClassQuest, "Bridge", "OBJECTIVE_DEFAULT_CLASS");
            campaign.SideMission = Mission(MissionGroup.SideQuest, "TANTON", Longest);
            Show(HUB.Bridge);
        }),
        new("with the cousin", () =>
        {
            Begin().CampaignData.MainMission = Mission(MissionGroup.MainQuest, "Bridge");
            StoryPrefs.SetBool(CousinController.Flag, true);
            InventoryManager.Instance.AddItemToInventory("ITM-METASHOP_DICETOWER");
            StoryPrefs.SetBool(HubFlags.EnableCryoChambers, true);
            Show(HUB.Bridge);
        }),
        new("ashore", () =>
        {
            var location = Begin("NODE_SPACEPORT_TANTON").LocationData;
            (location.CurrentGateId, location.CurrentCityId) = ("TANTON", "NODE_SPACEPORT_TANTON");
            StoryPrefs.SetBool(HubFlags.AfterFirstQuest, true);
            Show(HUB.Land, true);
        }),
        new("in town", () =>
        {
            var slot = Begin("NEO_TOKEEO_CITY");
            (slot.LocationData.CurrentGateId, slot.LocationData.CurrentCityId) = ("NEO_TOKEEO", "NEO_TOKEEO_CITY");
            Show(HUB.Land);
        }),
        new("one mineral short", () =>
        {
            var slot = Begin("SMITH_ANVIL");
            (slot.LocationData.CurrentGateId, slot.LocationData.CurrentCityId) = ("NEO_TOKEEO", "SMITH_ANVIL");
            var mission = slot.CampaignData.MainMission = Mission(MissionGroup.MainQuest, "NEO_TOKEEO", "QUEST_EP1_SHORT_STAY_OBJ3");
            (mission.Type, mission.CollectCount) = (MissionType.CollectMaterial, 1);
            Show(HUB.Land);
        }),
    ];

    static void Open(HUB kind)
    {
        Begin();
        Show(kind);
    }

    static SlotData Begin(string scenery = ScenarioManager.Bridge)
    {
        GalleryCampaign.Begin("");
        GalleryCampaign.Party();
        ScenarioManager.Instance.ChangeScenario(scenery, doAnimatedTransition: false);
        StoryManager.Instance.DisableNPCs();        // it seats the table between stories, too
        return GameManager.Instance.SlotData;
    }

    static void Show(HUB kind, bool hasShop = false)
    {
        HUBManager.Open(kind, hasShop);
        CharacterUI.Instance.RoleplayerToCharacter();
    }

    static MissionInfo Mission(MissionGroup group, string place, string objective = "OBJECTIVE_HERE") =>
        new("QUEST_DEFAULT", "QUEST_DEFAULT")
        {
            Group = group,
            CurrentObjective = objective,
            TargetLocations = [new(place)],
        };
}
