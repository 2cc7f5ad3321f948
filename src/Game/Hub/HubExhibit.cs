/*
 * Puts the hub into sample situations, each a named shot that can be looked at without playing up
 * to it. A shot calls Begin for a sample campaign, writes missions, place and story flags into it,
 * and ends with Show, which opens the hub. That order matters: the hub reads its situation once,
 * while it starts, so whatever is set after Show is missing from its columns.
 */
using Orvane.DevTools;

namespace Orvane.Hub;

/// <summary>The bridge on the start of a campaign, with missions in every colour, and a port with everything open.</summary>
public sealed class HubExhibit : Exhibit
{
    /// <summary>
    /// Reading the list only builds it; the campaign is touched when the action of a shot runs.
    /// </summary>
    public override IEnumerable<Shot> Shots =>
    [
        new("first evening", () => Open(HUB.Bridge)),
        new("with missions", () =>
        {
            var campaign = Begin().CampaignData;
            campaign.MainMission = SampleMissions.To("Bridge", MissionGroup.MainQuest);
            campaign.ClassMission = SampleMissions.To("Bridge", MissionGroup.ClassQuest);
            campaign.SideMission = SampleMissions.To("TANTON", MissionGroup.SideQuest, "OBJECTIVE_DEFEAT_SIDE");
            // The same beast stands here twice, so the targets come to two of one kind and not to
            // one each of two.
            campaign.SideMission.EnemiesToDefeat = [new() { EnemyId = "ENEMY-DEADLINE" }, new() { EnemyId = "ENEMY-DEADLINE" }];
            StoryPrefs.SetBool(HubFlags.EnableCryoChambers, true);
            Show(HUB.Bridge);
        }),
        new("next chapter waits", () =>
        {
            var campaign = Begin().CampaignData;
            // The outer mission alone would not do: the hub takes a chapter to be waiting only if
            // the inner NextMission is not empty.
            campaign.NextMission = new() { NextMission = "EP2_A_TICKET_001" };
            campaign.SideMission = SampleMissions.To("TANTON", MissionGroup.SideQuest);
            Show(HUB.Bridge);
        }),
        new("longest objectives", () =>
        {
            // HUBUI measures a column against its height of 210 and, while it is too high, hides
            // objectives from the last button upwards.
            const string Longest = "QUEST_EP1_SHORT_STAY_OBJ3";
            var campaign = Begin().CampaignData;
            campaign.MainMission = SampleMissions.To("Bridge", MissionGroup.MainQuest, Longest);
            campaign.ClassMission = SampleMissions.To("Bridge", MissionGroup.ClassQuest, "OBJECTIVE_DEFAULT_CLASS");
            campaign.SideMission = SampleMissions.To("TANTON", MissionGroup.SideQuest, Longest);
            Show(HUB.Bridge);
        }),
        new("with the cousin", () =>
        {
            Begin().CampaignData.MainMission = SampleMissions.To("Bridge", MissionGroup.MainQuest);
            StoryPrefs.SetBool(CousinController.Flag, true);
            InventoryManager.Instance.AddItemToInventory("ITM-METASHOP_DICETOWER");
            StoryPrefs.SetBool(HubFlags.EnableCryoChambers, true);
            Show(HUB.Bridge);
        }),
        new("ashore", () =>
        {
            // The scenery given to Begin does not set the place, so gate and city follow by hand.
            // On land the hub leaves the scenery as it finds it.
            var location = Begin("NODE_SPACEPORT_TANTON").LocationData;
            (location.CurrentGateId, location.CurrentCityId) = ("TANTON", "NODE_SPACEPORT_TANTON");
            StoryPrefs.SetBool(HubFlags.AfterFirstQuest, true);
            Show(HUB.Land, true);
        }),
        new("in town", () =>
        {
            var slot = Begin("NEO_TOKEEO_CITY");
            slot.LocationData.CurrentGateId = "NEO_TOKEEO";
            slot.LocationData.CurrentCityId = "NEO_TOKEEO_CITY";
            Show(HUB.Land);
        }),
        new("one mineral short", () =>
        {
            var slot = Begin("SMITH_ANVIL");
            (slot.LocationData.CurrentGateId, slot.LocationData.CurrentCityId) = ("NEO_TOKEEO", "SMITH_ANVIL");
            var mission = SampleMissions.To("NEO_TOKEEO", MissionGroup.MainQuest, "QUEST_EP1_SHORT_STAY_OBJ3");
            mission.Type = MissionType.CollectMaterial;
            mission.CollectCount = 1;
            slot.CampaignData.MainMission = mission;
            Show(HUB.Land);
        }),
    ];

    static void Open(HUB kind)
    {
        Begin();
        Show(kind);
    }

    /// <summary>
    /// Returns the slot only after the campaign has begun, so that callers change the one the hub
    /// will read.
    /// </summary>
    static SlotData Begin(string scenery = ScenarioManager.Bridge)
    {
        GalleryCampaign.Begin("");
        GalleryCampaign.Party();
        ScenarioManager.Instance.ChangeScenario(scenery, doAnimatedTransition: false);
        StoryManager.Instance.DisableNPCs();        // it seats the table between stories, too
        return GameManager.Instance.SlotData;
    }

    /// <summary>
    /// Needs a definite kind; with None the hub would choose between bridge and land by the current
    /// gate and by where a mission was last put together. If the rules find a mission that starts
    /// by itself, its story runs instead of the columns opening.
    /// </summary>
    static void Show(HUB kind, bool hasShop = false)
    {
        HUBManager.Open(kind, hasShop);
        CharacterUI.Instance.RoleplayerToCharacter();
    }
}
