/*
 * Chooses the next click at a hub, in a fixed order of importance: a hero for a free chair, the
 * heroes' sheets, decorations, the services of the place, a new mission, and last the way to the
 * goal. The first click that succeeds ends the call, and the next call judges the hub afresh.
 * Offered is the gate for the hub's buttons: an entry that is missing, disabled or without a
 * button counts as not there.
 */
namespace Orvane.DevTools.Autoplay;

/// <summary>Looks after the party, does what a place offers, and then takes the way to its goal.</summary>
sealed class HubPlay(Hands hands, Agenda agenda, SheetPlay sheets, Chronicle chronicle) : IScreenPlay
{
    public bool IsShown => Adventurer.IsAtHub;

    static HUBManager Hub => HUBManager.Instance;
    static GameManager Game => GameManager.Instance;

    public void Act()
    {
        if (!hands.Player.CanClick(Hub.UI.Canvas.GetBelow<HUBButtonUI>()!)) return;
        // With Only set, errands, sheets and services are all skipped and the goal is followed
        // directly.
        if (agenda.Only != null)
        {
            Follow(agenda.Goal);
            return;
        }
        agenda.PlanErrands();
        if (CreationPlay.HasFreeChair && Try("cryochambers")) return;
        if (sheets.TryOpen() || (DecorationPlay.HasWork && Try("metashop")) || LookAround()) return;
        if (!(agenda.WantsMission() && Try("createmission"))) Follow(agenda.Goal);
    }

    static HUBData? Offered(string id) =>
        Hub.LeftHUBTable.Concat(Hub.RightHUBTable)
            .FirstOrDefault(entry => entry is { Interactable: true, NoButton: false } && entry.ID == id);

    bool Try(string id) =>
        Offered(id) != null && hands.Try(Hub.UI.Canvas.GetAllBelow<HUBButtonUI>().FirstOrDefault(button => button.Name == id), id);

    bool LookAround()
    {
        // Being at the goal's spot is what completes an errand, so this comes before any service
        // is tried.
        if (agenda.Goal.Spot == Game.CurrentCityId && agenda.Goal.Planet == Game.CurrentGateId) agenda.ErrandDone();
        return (Agenda.IsWorn && Try("medbay")) || Once("npctalk") || Once("weaponmaster") || Once("scanmaster") || Once("shop")
            || (Offered("scanning") is { Special: false } && Once("scanning"))
            || (Offered("doorsealed") is { Special: false } && Once("doorsealed"));

        // The key holds planet and city, so a shop visited in one city is still new in the next.
        bool Once(string id) => Offered(id) != null && agenda.IsNew($"{id} {Game.CurrentGateId} {Game.CurrentCityId}") && Try(id);
    }

    void Follow(Goal goal)
    {
        var way = Ways(goal).Select(Offered).FirstOrDefault(entry => entry != null);
        if (way == null) return;
        // A main quest should light the button that leads on. If it doesn't, that is recorded,
        // except when the party goes to rest, as its way then isn't the quest's.
        if (goal.Mission is { Group: MissionGroup.MainQuest } && !way.Special && !agenda.WantsRest)
            chronicle.Unmarked.Add($"{goal}: {way.ID} is not lit at {Game.CurrentGateId}");
        Try(way.ID);
    }

    /// <summary>The buttons that lead to the goal, the one that is nearest to it first.</summary>
    IEnumerable<string> Ways(Goal goal)
    {
        if (Hub.CurrentHUB == HUB.Bridge)
            return [.. Deeds(goal.Mission), goal.IsOn(HUBManager.OrbitedGate?.GateName) ? "shipdescend" : "spacetravel"];
        // On the goal's planet this tries the underground, then travel, then the ship. Elsewhere
        // the ship comes first, and its second entry changes nothing, since the first offered
        // button wins.
        string[] away = [goal.IsOn(Game.CurrentGateId) ? "enterunderground" : "shiprecall", "planetarytravel", "shiprecall"];
        var restsFirst = agenda.WantsRest && goal.IsOn(Game.CurrentGateId) && Offered("planetarytravel") != null;
        return restsFirst ? ["planetarytravel"] : [.. Deeds(goal.Mission), .. away];
    }

    /// <summary>What can be done for a mission right here.</summary>
    static IEnumerable<string> Deeds(MissionInfo? mission)
    {
        if (mission == null) return [];
        string[] deeds = MissionManager.Instance.IsPlayerOnMissionLocal(mission) ? ["combat", "scanning", "timechamber", "doorsealed"]
            : mission.Type == MissionType.CollectMaterial ? ["scanning"]
            : [];
        var button = mission.Group switch
        {
            MissionGroup.SideQuest => "missionside",
            MissionGroup.ClassQuest => "missionclass",
            _ => "mission",
        };
        // Only lit buttons count as deeds, and the mission's own button comes before the others.
        return deeds.Prepend(button).Where(deed => Offered(deed) is { Special: true });
    }
}
