namespace Orvane.Hub;

/// <summary>Decides which actions a hub offers, which of them can be chosen, and which a mission wants to be chosen.</summary>
public static class HubRules
{
    const string Port = LandingRules.Spaceport;

    /// <summary>"Next stop" names a planet; to a party that is there already, the spot; and there, that this is it.</summary>
    const string NextStop = "OBJECTIVE_DEFAULT", NextSpot = "OBJECTIVE_DEFAULT_SPOT", ThisPlace = "OBJECTIVE_HERE";

    /// <summary>What the party can do and where it can go.</summary>
    public static void CheckRightHUB(HUBColumn column, HubSituation here)
    {
        column.ResetHUBButtons();
        if (here.Kind == HUB.Bridge) OfferBridge(column, here);
        else if (here.Kind != HUB.Travel) OfferLand(column, here);
        if (here.Kind != HUB.Travel) column["formation"].Offer();
        CheckTravelTypeExit(column, here);
    }

    /// <summary>The missions, and making up new ones. Where a mission can go on right here, it can be clicked.</summary>
    public static void CheckLeftHUB(HUBColumn column, HubSituation here)
    {
        column.ResetHUBButtons();
        CheckMissionCreateInteractable(column["createmission"], here);
        foreach (var mission in here.Missions) CheckMissionInteractable(column, mission, here);
        if (ShowsHiddenWay(here) && here.PriorityMission?.HasLocation(here.Gate) == true) column["mainmission"].Offer(false);
    }

    /// <summary>The mission that begins by itself as soon as the party is there. Of several, the most important one.</summary>
    public static MissionInfo? StartsByItself(HubSituation here) =>
        here.Kind == HUB.Travel ? null : here.Missions.LastOrDefault(mission => mission.StartMissionAutomatically && IsHere(mission, here));

    /// <summary>What a scan here looks for: the prey of a mission, or something to practise on.</summary>
    public static (bool Mission, bool Tutorial) ScanTarget(HubSituation here) => (Collecting(here) != null, Practising(here) != null);

    /// <summary>
    /// What the sealed door has to say:
    /// something new for each thing that the party has learned about it, with the flag that remembers it.
    /// </summary>
    public static (string Story, string? Heard) AtTheDoor(Func<string, bool> flag) =>
        flag(HubFlags.HasLinker) && !flag(HubFlags.TriedLinker) ? ("SPACESHIP_SEALED_DOOR_LINKER", HubFlags.TriedLinker)
        : flag(HubFlags.HasLinker) || flag(HubFlags.TriedDoor) ? ("SPACESHIP_SEALED_DOOR_GENERIC", null)
        : ("SPACESHIP_SEALED_DOOR", HubFlags.TriedDoor);

    /// <summary>The names that tell where the party is, the larger place first. A map tells its own.</summary>
    public static IEnumerable<string> PlaceKeys(HubSituation here) => here.Kind == HUB.Travel ? []
        : new[] { here.PlaceKey, here.Kind == HUB.Bridge ? "HUB-ABOARD" : here.SpotKey }.Where(key => key != "").Distinct();

    static void CheckMissionCreateInteractable(HUBData create, HubSituation here)
    {
        create.Offer();
        create.Special = here.NextChapterWaits && here.PriorityMission == null;
        create.ReminderId = create.TooltipAdditionalDescriptionId =
            here.NextChapterWaits && here.Missions.All(mission => mission.Group != MissionGroup.MainQuest) ? "HUB-CHAPTER_WAITS" : "";
    }

    static void CheckMissionInteractable(HUBColumn column, MissionInfo mission, HubSituation here)
    {
        var quest = new QuestInfo(mission.QuestNameId ?? "", mission.QuestDescriptionId ?? "", mission);
        var entry = column[quest.Type switch
        {
            QuestType.ClassQuest => "classmission",
            QuestType.SideQuest => "sidemission",
            _ => "mainmission",
        }];
        entry.Offer();
        entry.NoButton = true;
        entry.MissionGroup = mission.Group;
        (entry.TooltipTitleId, entry.TooltipDescriptionId) = (quest.QuestNameId, quest.QuestDescriptionId);
        entry.ObjectiveId = entry.TooltipAdditionalDescriptionId = mission.CurrentObjective ?? "";
        if (entry.ObjectiveId == NextStop && mission.GetLocation(here.Gate) is { SubLocationNames: [_, ..] })
            entry.ObjectiveId = entry.TooltipAdditionalDescriptionId = NextSpot;
        entry.StillMissing = mission.Type == MissionType.CollectMaterial ? mission.CollectCount : 0;
        if (!CanGoOn(mission, here)) return;
        entry.NoButton = false;
        entry.ComesLater = mission.Group == MissionGroup.MainQuest && WantsFourth(here);
        entry.Highlight(mission.Group);
        if (!entry.CheckForTooltipPlural) entry.TooltipAdditionalDescriptionId = ThisPlace;
        if (entry.ObjectiveId is NextStop or NextSpot) entry.ObjectiveId = ThisPlace;
    }

    static void OfferBridge(HUBColumn column, HubSituation here)
    {
        CheckMetashopInteractable(column["metashop"], here);
        CheckTimeChamber(column, here);
        CheckCryoChambersInteractable(column["cryochambers"], here);
    }

    static void CheckMetashopInteractable(HUBData metashop, HubSituation here) => metashop.Offer(here.HasDecorations);

    static void CheckCryoChambersInteractable(HUBData pods, HubSituation here)
    {
        pods.Offer(here.Flag(HubFlags.EnableCryoChambers));
        if (WantsFourth(here)) pods.LeadTo(here.PriorityMission!);
    }

    /// <summary>The door is always there. It shows as open only while a mission leads through it.</summary>
    static void CheckTimeChamber(HUBColumn column, HubSituation here)
    {
        var called = here.Flag(HubFlags.HasTimeChamberMission);
        var door = column[called && here.Flag(HubFlags.EnableTimeChamber) ? "timechamber" : "doorsealed"];
        door.Offer();
        door.Special = called;
    }

    static void OfferLand(HUBColumn column, HubSituation here)
    {
        CheckCombatInteractable(column["combat"], here);
        CheckHiddenTravel(column["hiddenplanetary"], here);
        CheckScanInteractable(column["scanning"], here);
        CheckShopInteractable(column["shop"], here);
        CheckNPCTalkInteractable(column["npctalk"], here);
        OfferMaster(column["weaponmaster"], here.HasWeaponMaster);
        OfferMaster(column["scanmaster"], here.HasScanMaster);
        CheckMedbayInteractable(column["medbay"], here);
    }

    static void CheckShopInteractable(HUBData shop, HubSituation here) => shop.Offer(here.HasShop);

    static void CheckNPCTalkInteractable(HUBData talk, HubSituation here) => talk.Offer(here.HasTalk);

    static void CheckMedbayInteractable(HUBData medbay, HubSituation here) => medbay.Offer(here.City.Contains(Port));

    static void OfferMaster(HUBData master, bool isHere)
    {
        master.Offer(isHere);
        if (isHere) master.Highlight(MissionGroup.ClassQuest);
    }

    static void CheckCombatInteractable(HUBData combat, HubSituation here)
    {
        combat.Offer(here.Flag(HubFlags.AfterFirstQuest) && here.HasEnemies
            && !here.City.Contains(Port) && !here.City.Contains("REBEL") && !here.Gate.Contains(HUBManager.Bridge));
        foreach (var mission in here.Missions.Where(mission => IsHere(mission, here)))
        {
            var wantsFight = mission.EnemiesToDefeat.Count > 0 || mission.Type == MissionType.CollectDrop
                || (mission.Type == MissionType.Hunt && here.City == here.HuntLair);
            if (!wantsFight) continue;
            combat.Offer();
            combat.LeadTo(mission);
        }
    }

    static void CheckHiddenTravel(HUBData way, HubSituation here)
    {
        way.Offer(here.HasWayDown || ShowsHiddenWay(here));
        if (!way.Enable) return;
        foreach (var mission in here.Missions.Where(mission => here.HasWayDown ? IsHere(mission, here) : mission.HasLocation(here.Gate)))
            way.LeadTo(mission);
        if (here.HasWayDown || here.PriorityMission is not { } first || !first.HasLocation(here.Gate)) return;
        way.LeadTo(first);      // its colour counts
        if (first.Group == MissionGroup.MainQuest) way.ReminderId = first.CurrentObjective ?? "";       // its own entry is left out here
    }

    static void CheckScanInteractable(HUBData scan, HubSituation here)
    {
        var mission = Collecting(here);
        var mayCraft = PlanetRules.IsMiningOpen(here.Flag(HubFlags.EnableCraftingNodes), here.Flag(HubFlags.OranQuest), here.Gate);
        if (mission == null && !(mayCraft && here.HasDeposit)) return;
        scan.Offer();
        if ((mission ?? Practising(here)) is { } wanting) scan.LeadTo(wanting);
    }

    static MissionInfo? Collecting(HubSituation here) =>
        here.Missions.LastOrDefault(mission => mission.Type == MissionType.Collect && here.City != "" && IsHere(mission, here));

    static MissionInfo? Practising(HubSituation here) => here.Missions.LastOrDefault(mission =>
        mission.Type == MissionType.CollectMaterial && MissionRules.IsOnPlanet(mission, here.Kind, here.Gate));

    /// <summary>How one gets away from here. What a mission leads to is lit.</summary>
    static void CheckTravelTypeExit(HUBColumn column, HubSituation here)
    {
        switch (here.Kind)
        {
            case HUB.Travel:
                column["spaceshipboard"].Offer(here.OverSpace);
                break;
            case HUB.Bridge:
                column["spacetravel"].Offer();
                if (here.OrbitedPlanet == "") break;
                OfferDescent(column["planetland"], here);
                foreach (var mission in here.Missions)
                {
                    if (mission.HasLocation(here.OrbitedPlanet)) column["planetland"].LeadTo(mission);
                    else if (!mission.HasLocation(here.Gate)) column["spacetravel"].LeadTo(mission);
                }
                break;
            default:
                OfferShip(column["spaceshipboard"], here);
                var leadsOut = here.CameByPlanet || here.City.Contains(Port) || here.City.Contains("GRAVEYARD");
                if (leadsOut && here.Flag(HubFlags.AfterFirstQuest)) OfferWalk(column, here);
                break;
        }
    }

    /// <summary>Nobody lands on a gate: the ship jumps through it.</summary>
    static void OfferDescent(HUBData descent, HubSituation here)
    {
        descent.Offer();
        if (here.OrbitsJumpGate) descent.ShowAs("TRAVEL-JUMP", "HUB-JUMP-DESCRIPTION", "jump");
        else descent.ShowAs("HUB-SHIPDESCEND-TITLE", "HUB-SHIPDESCEND-DESCRIPTION", "shipdescend");
    }

    /// <summary>
    /// The walk takes the colour of a mission that nothing else here leads to. Where a scan or the ship does for all of them, it is
    /// only a detour.
    /// </summary>
    static void OfferWalk(HUBColumn column, HubSituation here)
    {
        var walk = column["planetarytravel"];
        var elsewhere = here.Missions.Where(mission => mission.HasLocation(here.Gate)
                ? (mission.Type == MissionType.Infiltrate && !here.HasWayDown) || !mission.HasSubLocationOnLocation(here.City, here.Gate)
                : !here.City.Contains(Port))
            .ToLookup(mission => column.Any(action => action.IsWayTo(mission.Group)));
        walk.Offer();
        foreach (var mission in elsewhere[true].Concat(elsewhere[false])) walk.LeadTo(mission);
        walk.IsDetour = elsewhere[true].Any() && !elsewhere[false].Any();
    }

    /// <summary>A ship that has crashed takes nobody up, until the third episode mends it.</summary>
    static void OfferShip(HUBData ship, HubSituation here)
    {
        var isInSpace = here.OverSpace && here.City == "";          // a place of the star map has no other way out
        if (!isInSpace && !here.City.Contains(Port) && (here.Gate == "" || here.Gate != here.PlanetMap)) return;
        ship.Offer(isInSpace || !here.Flag(TravelFlags.FallenShip) || here.Episode == 3);
        foreach (var mission in here.Missions)
            if (mission.TargetLocations is [_, ..] && !mission.HasLocation(here.Gate)) ship.LeadTo(mission);
    }

    static bool CanGoOn(MissionInfo mission, HubSituation here) =>
        here.Kind != HUB.Travel && IsHere(mission, here) && !mission.StartMissionAutomatically && mission.EnemiesToDefeat.Count == 0
        && mission.Type is MissionType.Reach or MissionType.Escort or MissionType.Intercept
        && !(mission.Group == MissionGroup.MainQuest && here.Flag(HubFlags.HasTimeChamberMission));

    /// <summary>The main mission waits aboard for a fourth player. Whoever has begun its chapter without one is not asked again.</summary>
    static bool WantsFourth(HubSituation here) =>
        here.Kind == HUB.Bridge && here.NextChapterNeedsFullTable && !here.Flag(StoryFlags.FullTable)
        && here.PriorityMission is { Group: MissionGroup.MainQuest, NextMission: { } chapter } mission
        && mission.HasLocation(here.Gate) && !here.Flag(StoryFlags.Seen(chapter));

    static bool ShowsHiddenWay(HubSituation here) =>
        here.Kind == HUB.Land && here.HasHiddenWay && here.City == "" && here.Flag(HubFlags.HiddenTravel(here.Gate));

    static bool IsHere(MissionInfo mission, HubSituation here) => MissionRules.IsHere(mission, here.Kind, here.Gate, here.City);
}
