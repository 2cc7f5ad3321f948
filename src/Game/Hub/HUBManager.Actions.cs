/// <summary>What the actions of the hub do.</summary>
public sealed partial class HUBManager
{
    const string TimeChamber = "RidodTimeChamber";

    public HUBColumn RightHUBTable { get; } = new()
    {
        { "spacetravel", new("spacetravel", OnStartSpaceTravel) },
        { "planetarytravel", new("planetarytravel", OnStartPlanetaryTravel) },
        { "hiddenplanetary", new("enterunderground", () => Instance.OnOpenHiddenPlanetaryTravel()) },
        { "planetland", new("shipdescend", () => Instance.OnStartPlanetLand()) },
        { "spaceshipboard", new("shiprecall", () => Instance.OnStartSpaceshipBoard()) },
        { "formation", new("formation", OnStartFormation) },
        { "cryochambers", new("cryochambers", () => Instance.OnStartCryoChambers()) },
        { "metashop", new("metashop", OnStartMetashop) },
        { "timechamber", new("timechamber", () => Instance.OnOpenTimeChamber()) },
        { "doorsealed", new("doorsealed", () => Instance.OnOpenTimeChamber()) },
        { "combat", new("combat", () => Instance.OnStarCombat()) },
        { "medbay", new("medbay", OnStartMedbay) },
        { "shop", new("shop", OnStartShop) },
        { "scanning", new("scanning", OnStartScannning) },
        { "npctalk", new("npctalk", OnStartNPCTalk) },
        { "weaponmaster", new("weaponmaster", () => Instance.OnStartWeaponScanmaster()) },
        { "scanmaster", new("scanmaster", () => Instance.OnStartWeaponScanmaster()) },
    };

    public HUBColumn LeftHUBTable { get; } = new()
    {
        { "createmission", new("createmission", () => Instance.OnStarMissionCreate()) },
        { "mainmission", new("mission", () => Instance.OnStartMission(MissionGroup.MainQuest)) },
        { "classmission", new("missionclass", () => Instance.OnStartMission(MissionGroup.ClassQuest)) },
        { "sidemission",
            new("missionside", () => Instance.OnStartMission(MissionGroup.SideQuest)) { CheckForTooltipPlural = true } },
    };

    public static void OnStartSpaceTravel() => SpaceTravelManager.Instance.Open();
    public static void OnStartPlanetaryTravel() => PlanetaryTravelManager.Instance.Open();
    public static void OnStartDungeonTravel() => DungeonTravelManager.Instance.Open();
    public static void OnStartScannning() => ScanningManager.Open();
    public static void OnStartNPCTalk() => Game.StartManager(NPCTalkManager.Instance, []);
    public static void OnStartSpaceshipBlueprint() => SpaceshipRigManager.Open();
    public static void OnStartFormation() => FormationManager.Open();
    public static void OnStartMetashop() => MetashopManager.Open();
    public static void OnStartMedbay() => MedbayManager.Open();
    public static void OnStartShop() => ShopManager.Open();

    /// <summary>Lets the story of a mission go on, if the party is where it leads.</summary>
    public void OnStartMission(MissionGroup missionGroup)
    {
        if (MissionManager.Instance.IsPlayerOnMissionLocal(missionGroup, out var mission))
            MissionManager.Instance.StartMissionStory(mission);
    }

    /// <summary>A map looks at the place that the mission leads to; elsewhere the signs that lead on stir.</summary>
    public void ShowTheWay(MissionGroup group)
    {
        if (CurrentHUB != HUB.Travel) UI.PointOut(group);
        else if (SpaceTravelUI.Instance.WayOutLeadsTo == group) SpaceTravelUI.Instance.PointOutWayOut();
        else (Game.ActiveManager as ITravelManager)?.QuestIcons.FirstOrDefault(pin => pin.Group == group)?.LookAtPlace();
    }

    /// <summary>Challenges the monsters that live where the party has landed.</summary>
    public void OnStarCombat() =>
        GroundCombatSetupManager.OpenBeside((Game.LastActiveTravel as ITravelManager)?.GetGroundEnemyData() ?? []);

    public void OnStartWeaponScanmaster()
    {
        if (CraftWeaponUpgrade.AtShip() is { } site) StoryManager.Instance.StartScriptSkein(site.Story, keepNPC: true);
    }

    /// <summary>Opens the cryo chambers, also for a campaign that is continued with nobody at the table.</summary>
    public void OnStartCryoChambers() => CryoChambersManager.Open();

    /// <summary>Shows the bridge at once.</summary>
    public void CheckBridgeMission() =>
        ScenarioManager.Instance.ChangeScenario(ScenarioManager.Bridge, doAnimatedTransition: false, playSound: false);

    /// <summary>Behind the sealed door, or in front of it.</summary>
    public void OnOpenTimeChamber()
    {
        CloseCurrentHUB();
        GoTo(TimeChamber, PlayTimeChamberStory);
    }

    void PlayTimeChamberStory()
    {
        var (open, called) = (StoryPrefs.GetBool(HubFlags.EnableTimeChamber), StoryPrefs.GetBool(HubFlags.HasTimeChamberMission));
        if (open && called && Game.SlotData.CampaignData.MainMission?.NextMission is { Length: > 0 } chapter) Tell(chapter);
        else if (open) TimeChamberToBridge();
        else if (StoryPrefs.GetBool(HubFlags.FirstTimeChamber)) Tell("EP2_G_TIMEMACHINE_2 [BETAX2]");
        else Tell(StoryAtTheDoor(), TimeChamberToBridge);

        static void Tell(string story, Action? onFinish = null) =>
            StoryManager.Instance.StartScriptSkein(story, onFinish: onFinish, keepNPC: true);
    }

    static string StoryAtTheDoor()
    {
        var (story, heard) = HubRules.AtTheDoor(StoryPrefs.GetBool);
        if (heard != null) StoryPrefs.SetBool(heard, true);
        return story;
    }

    void TimeChamberToBridge()
    {
        StoryManager.Instance.Reset();
        GoTo(ScenarioManager.Bridge, () => Open(HUB.Bridge));
    }

    /// <summary>For whoever starts a fight and adds this to its end: once, the party is on the ground again.</summary>
    internal void OnEndBattle()
    {
        GroundCombatManager.Instance.OnEndBattle.Remove(OnEndBattle);
        Open(HUB.Land);
    }

    /// <summary>Changes the scenery and goes on when it stands; at once if it already does.</summary>
    static void GoTo(string scenery, Action then)
    {
        if (ScenarioManager.Instance.IsShownOrComing(scenery)) then();
        else ScenarioManager.Instance.ChangeScenario(scenery, doAnimatedTransition: true, then, playSound: false);
    }
}
