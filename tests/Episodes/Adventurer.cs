using Engine.Time;
using Orvane;
using Orvane.Core;
using Orvane.CryoChambers;
using Orvane.DevTools;
using Orvane.GroundCombat;
using Orvane.Mission;
using Orvane.SpaceTravel;
using Orvane.TravelSystem;
using MapNode = Orvane.TravelSystem.Graph.Node;

namespace Tests;

/// <summary>
/// Plays the main road without a script: clicks what the hub lights up, flies to the pin on the map, and answers by chance.
/// Only ground battles are not clicked; there the <see cref="SensiblePlayer"/> gives the orders. Spends no credits or points.
/// </summary>
sealed class Adventurer(HeadlessGame game, ulong seed)
{
    /// <summary>Seconds of game time: between two deeds, and for one objective with all its lost fights.</summary>
    const double Pause = 0.3, Patience = 900;

    static readonly string[] names = ["Wanda", "Bruno", "Zofia", "Ugga"];

    /// <summary>Of the lit buttons the one that is nearest to the goal comes first.</summary>
    static readonly string[] leads = ["mission", "combat", "scanning", "shipdescend", "shiprecall", "spacetravel", "planetarytravel"];

    readonly Chance chance = new(seed);
    readonly SensiblePlayer fighter = new();
    readonly Queue<string> lastDeeds = [];

    /// <summary>The objectives of the main mission, in the order in which they came.</summary>
    public List<string> Road { get; } = [];

    /// <summary>Only waits in battles and duels, until they are lost.</summary>
    public bool Loses { get; set; }

    public static bool IsAtHub => Game.ActiveManager is HUBManager { UI.IsOpen: true } && !StoryManager.Instance.HoldsTheTable;
    public static string Objective => MissionManager.Instance.MainMission?.CurrentObjective ?? "";

    static GameManager Game => GameManager.Instance;
    static int Seated => CharacterManager.Instance.MainCharacters.Count;
    Player Player => new(game.World);

    /// <summary>From the title into the first slot, be it empty or not.</summary>
    public void Begin()
    {
        Player.ChooseSlot("slot 1");
        Player.Click("start");
        game.RunUntil(() => StoryManager.Instance.HasStoryPlaying);
    }

    public void QuitAndContinue()
    {
        game.Restart();
        Begin();
    }

    public void PlayUntil(Func<bool> reached)
    {
        for (var waited = 0d; !reached(); waited += Pause)
        {
            if (Objective != "" && Objective != Road.LastOrDefault())
            {
                Road.Add(Objective);
                waited = 0;
            }
            if (waited > Patience || game.World.Errors().Any()) Assert.Fail(Complaint());
            Act();
            for (var frame = 0; frame < 3; frame++) game.World.Step(Pause / 3);
        }
    }

    void Act()
    {
        var answers = ChoiceManager.Instance.UI;
        if (answers.TakesAnswers) Player.Click(chance.Pick([.. answers.Buttons]));
        else if (StoryManager.Instance.WaitingChatInput) Player.ClickBeside();
        else if (GroundCombatManager.Instance is { IsInCombat: true } battle) Fight(battle);
        else if (Game.ActiveManager is SpaceCombatManager { IsFighting: true }) Duel();
        else if (GroundCombatSetupManager.Instance.UI.IsOpen) LineUp();
        else if (IsAtHub) FollowTheHub();
        else if (TravelEventManager.Instance.UI.IsOpen) AnswerEvent();
        else if (!Travel() && !AnswerWindow()) Player.ClickBeside();
    }

    bool AnswerWindow()
    {
        if (Player.CanClick("done") || Player.CanClick("GENERAL-INPUT-CONFIRM"))
        {
            Player.Wait(.5);
            Player.Type(names[Seated % names.Length]);
            return Try("done", "GENERAL-INPUT-CONFIRM");
        }
        var emptyChairs = Chairs.All.Index()
            .Where(chair => CharacterManager.Instance.MainCharacters.All(hero => hero.Chair != chair.Item))
            .Select(chair => $"monitor {chair.Index + 1}");
        return Try(["GENERAL-OK", "create", .. emptyChairs, "leave"]);
    }

    void AnswerEvent()
    {
        if (!Try("answer " + chance.Pick(Enum.GetNames<BaseAttribute>()))) Player.ClickBeside();
    }

    void FollowTheHub()
    {
        var hub = HUBManager.Instance;
        var lit = hub.LeftHUBTable.Concat(hub.RightHUBTable).Where(entry => entry is { Special: true, Interactable: true })
            .Select(entry => entry.ID).ToArray();
        if (Seated < names.Length && StoryPrefs.GetBool(CryoFlags.EnableChair1) && Try("cryochambers")) return;
        if (!Try([.. leads.Where(lit.Contains)]))
            Assert.True(!leads.Any(Player.CanClick), "The hub lights no way. " + Complaint());
    }

    bool Travel() => SpaceTravelUI.Instance.TakesInput && !ShortcutManager.Instance.IsTaken && Game.ActiveManager switch
    {
        SpaceTravelManager space => Travel(space),
        PlanetaryTravelManager planet => Travel(planet),
        _ => false,
    };

    bool Travel<T>(TravelManager<T> map) where T : TravelManager<T>, new()
    {
        if (map.ShipAgent.hasPath) return true;
        var nodes = map.HexGenerator.ActiveNodes.Select(id => map.HexGenerator.Nodes[id]).ToArray();
        var here = map.HexGenerator.Nodes[map.ShipAgent.currentNodeID];
        var pin = map.QuestIcons.FirstOrDefault(icon => icon.Group == MissionGroup.MainQuest)?.Target;
        var goal = pin != null ? nodes.MinBy(node => (node.Owner.WorldPosition - pin.WorldPosition).Length())
            : Prospect(nodes, here);
        if (goal == null) return Try("way out");
        if (goal == here) return Try("contact", "land");

        // What is out of reach is approached by the known place that lies nearest to it.
        var next = goal.isVisible ? goal
            : nodes.Where(node => node is { isVisible: true, Visited: false })
                .MinBy(node => (node.Owner.WorldPosition - goal.Owner.WorldPosition).Length())!;
        map.Follower.FollowTarget(next.Owner);          // a player would drag the map
        Player.Wait(1);
        if (!Player.CanClick(next.Collider))            // the landing panel or the table's edge lies over it
            next = chance.Pick([.. nodes.Where(node => node == here || Player.CanClick(node.Collider))]);
        if (Player.CanClick(next.Collider)) Player.Click(next.Collider);
        map.Follower.StopFollowTargets();
        Note($"{map.HexGenerator.CurrentModuleID}: to {next.NodeName}");
        return true;
    }

    /// <summary>Crystals that have been seen, or else the nearest question mark; nothing unless the mission wants minerals.</summary>
    static MapNode? Prospect(MapNode[] nodes, MapNode here) =>
        MissionManager.Instance.MainMission?.Type != MissionType.CollectMaterial ? null
        : nodes.Where(node => node.Visited ? node.ShowsDeposit : node.isVisible)
            .OrderBy(node => !node.Visited).ThenBy(node => (node.Owner.WorldPosition - here.Owner.WorldPosition).Length())
            .FirstOrDefault();

    /// <summary>One of those whom the mission wants at a time.</summary>
    void LineUp()
    {
        var setup = GroundCombatSetupManager.Instance;
        if (setup.LineUp.Any(enemy => GroundCombatSetupManager.QuestInformation(enemy) != null)) Try("GENERAL-FIGHT");
        else if (setup.LineUp.Count == 0) Try("GENERAL-ADD");
        else if (Try("place 1")) Try("next");
    }

    void Fight(GroundCombatManager battle)
    {
        if (!Loses) fighter.Act();
        else if (battle.AwaitsOrder) battle.Command(CombatCommand.WAIT);
    }

    void Duel() => Try(Loses ? ["ship die", "SPACE_BATTLE-END_TURN"] : ["ship die", "BaseAttack", "SPACE_BATTLE-END_TURN"]);

    /// <summary>Clicks the first of them that can be clicked.</summary>
    bool Try(params string[] buttons)
    {
        if (Array.Find(buttons, Player.CanClick) is not { } button) return false;
        Player.Tap(Player.Find(button)!);
        Note(button);
        return true;
    }

    void Note(string deed)
    {
        lastDeeds.Enqueue(deed);
        if (lastDeeds.Count > 12) lastDeeds.Dequeue();
    }

    string Complaint() =>
        $"Stuck at {Objective} in {Game.ActiveManager} and {Game.ActiveSubManager}, at {Game.CurrentGateId}/{Game.CurrentCityId}.\n"
        + $"Last done: {string.Join(", ", lastDeeds)}\nOffered: {string.Join(", ", Player.Offered)}\n"
        + $"Last said: {ChatManager.Instance.UI.Line}\nErrors: {string.Join("; ", game.World.Errors())}";
}
