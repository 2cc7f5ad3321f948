using Engine.Scene;

namespace Orvane.FrontEnd;

/// <summary>Brings a continued game back to where it was left: first into its star system, and from there down to its planet.</summary>
sealed class ResumedJourney
{
    const string FirstChapter = "EP1_A_01";

    readonly string gateId, cityId;
    readonly bool interceptMission, travelFix;

    static GameManager Game => GameManager.Instance;

    /// <summary>Whoever has left in the middle of the opening has not flown yet.</summary>
    static int LoadingScreen => StoryPrefs.GetBool(StoryFlags.StoryStarted) ? LoadingFlight.Index : SpaceTravelManager.Unseen;

    ResumedJourney()
    {
        var (campaign, location) = (Game.SlotData.CampaignData, Game.SlotData.LocationData);
        var mission = campaign.MainMission;
        if (StoryPrefs.GetInt(StoryFlags.CurrentEpisode) > 2) StoryPrefs.SetBool(StoryFlags.Ecco, true);
        foreach (var flag in ResumeRules.ForgottenFlags(mission?.CurrentObjective, StoryPrefs.GetBool)) StoryPrefs.SetBool(flag, true);
        interceptMission = mission?.Type == MissionType.Intercept
            && string.IsNullOrEmpty(StoryPrefs.GetString(MissionFlags.InterceptPlanetMain));
        if (interceptMission && campaign.SideMission?.Type == MissionType.Intercept)
            MissionManager.Instance.AbandonMission(MissionGroup.SideQuest);
        travelFix = mission?.QuestNameId?.Contains("QUEST_EP3_TIMETRAVEL_TITLE") == true && string.IsNullOrEmpty(mission.CurrentObjective);

        (gateId, cityId) = ResumeRules.LeaveBridge(location.CurrentSpaceModuleD, location.CurrentGateId, location.CurrentCityId);
        if (StoryGateRules.Redirect(location.CurrentSpaceModuleD, gateId, StoryPrefs.GetBool) is { } gate)
            location.CurrentGateId = gateId = gate;
    }

    public static void Start()
    {
        var journey = new ResumedJourney();
        MissionManager.Instance.ResumeAll();
        var system = SystemModuleGenerator.Load(Game.CurrentSpaceModuleD) as SpaceModuleGenerator;
        Log.Info("MainManuManager - Loading Module: " + system?.ID);
        StoryPrefs.SetBool(TravelFlags.DontOpenSpaceHub, true);     // the star map is only passed through
        SpaceTravelManager.Instance.DontPlayMusic = true;
        SpaceTravelManager.Instance.Open(system, journey.gateId, LoadingScreen, journey.OnGenericSpaceLoad);
    }

    void OnGenericSpaceLoad()
    {
        Log.Info("MainManuManager.OnGenericSpaceLoad");
        if (cityId == "" || SystemModuleGenerator.Load(gateId) is not PlanetaryModuleGenerator planet)
        {
            Arrive(HUB.Bridge);
            Log.Info("Loading HUB");
            return;
        }
        (Game.CurrentGateId, Game.CurrentCityId) = (gateId, cityId);
        SaveManager.Instance.Save(SaveCategory.Location);       // the star map has just saved the party aboard
        PlanetaryTravelManager.Instance.Open(planet, cityId, LoadingScreen, OnGenericPlanetLoad);
        Log.Info("Starting PlanetaryTravelManager");
    }

    void OnGenericPlanetLoad()
    {
        var planet = PlanetaryTravelManager.Instance;
        planet.UpdateScenario(planet.ShipAgent.currentNodeID);
        Game.CurrentGateId = gateId;
        Arrive(HUB.Land);
    }

    void Arrive(HUB hub)
    {
        if (StoryManager.Instance.HasStoryPlaying) return;      // a mission has waited for the party on this planet
        HUBManager.Open(hub);
        if (!StoryPrefs.GetBool(StoryFlags.StoryStarted)) ContinueOpening();
        else if (CharacterManager.Instance.MainCharacters.Count == 0) HUBManager.Instance.OnStartCryoChambers();
        else if (!StoryManager.Instance.HasStoryPlaying)        // a chapter may have begun by itself: no hello cuts it off
            StoryManager.Instance.PartyBanter(hub, interceptMission, travelFix);
    }

    static void ContinueOpening()
    {
        CommandNewGameLoad.GoDark();
        StoryManager.Instance.StartScriptSkein(FirstChapter, keepNPC: true);
    }
}
