using Orvane.Core;
using Orvane.Mission;

namespace Orvane.DevTools.Autoplay;

/// <summary>Looks after the party, does what a place offers, and then takes the way to its goal.</summary>
sealed class HubPlay(Hands hands, Agenda agenda, SheetPlay sheets, Chronicle chronicle) : IScreenPlay
{
    /// <summary>Below these shares of hit points and energy a party rests before it goes on.</summary>
    const float Hurt = .65f, Tired = .35f;

    public bool IsShown => Adventurer.IsAtHub;

    public static bool NeedsRest => CharacterManager.Instance.MainCharacters is var party
        && (party.Exists(hero => hero.Combat.IsDead)
            || party.Sum(hero => hero.HP) < Hurt * party.Sum(hero => hero.Combat.TotalAttributes.MaxHP)
            || party.Sum(hero => hero.SP) < Tired * party.Sum(hero => hero.Combat.TotalAttributes.MaxSP));

    static HUBManager Hub => HUBManager.Instance;
    static GameManager Game => GameManager.Instance;

    public void Act()
    {
        if (!hands.Player.CanClick(Hub.UI.Canvas.GetBelow<HUBButtonUI>()!)) return;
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
        if (agenda.Goal.Spot == Game.CurrentCityId && agenda.Goal.Planet == Game.CurrentGateId) agenda.ErrandDone();
        return (NeedsRest && Try("medbay")) || Once("npctalk") || Once("weaponmaster") || Once("scanmaster") || Once("shop")
            || (Offered("scanning") is { Special: false } && Once("scanning"))
            || (Offered("doorsealed") is { Special: false } && Once("doorsealed"));

        bool Once(string id) => Offered(id) != null && agenda.IsNew($"{id} {Game.CurrentGateId} {Game.CurrentCityId}") && Try(id);
    }

    void Follow(Goal goal)
    {
        var way = Ways(goal).Select(Offered).FirstOrDefault(entry => entry != null);
        if (way == null) return;
        if (goal.Mission != null && !way.Special && !NeedsRest)
            chronicle.Unmarked.Add($"{goal}: {way.ID} is not lit at {Game.CurrentGateId}");
        Try(way.ID);
    }

    /// <summary>The buttons that lead to the goal, the one that is nearest to it first.</summary>
    IEnumerable<string> Ways(Goal goal)
    {
        var mission = goal.Mission;
        var restsFirst = Hub.CurrentHUB == HUB.Land && NeedsRest && agenda.MayRest;
        if (restsFirst) yield return "planetarytravel";
        if (mission != null)
        {
            yield return mission.Group switch { MissionGroup.SideQuest => "missionside",
                MissionGroup.ClassQuest => "missionclass", _ => "mission" };
            string[] deeds = MissionManager.Instance.IsPlayerOnMissionLocal(mission) ? ["combat", "scanning", "timechamber", "doorsealed"]
                : mission.Type == MissionType.CollectMaterial ? ["scanning"] : [];
            foreach (var deed in deeds.Where(deed => Offered(deed) is { Special: true })) yield return deed;
        }

        if (Hub.CurrentHUB == HUB.Bridge)
        {
            yield return goal.Places.Contains(HUBManager.OrbitedGate?.GateName) && mission?.Type != MissionType.Intercept
                ? "shipdescend"
                : "spacetravel";
            yield break;
        }
        if (goal.Places.Contains(Game.CurrentGateId) && mission?.Type != MissionType.Intercept) yield return "enterunderground";
        else yield return "shiprecall";
        yield return "planetarytravel";
        yield return "shiprecall";
    }
}
