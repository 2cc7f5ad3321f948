/*
 * Rolls for an incident at each step of the ship and leads it through to its end. OnTravel listens
 * to the agent while the component is active and hands a roll to StartEvent, which shows a die and
 * starts a question, a duel or a ground fight. A question may turn into a duel, and a duel that is
 * not won into a fight against boarders. Every such path ends in FlyOn or OnEndGroundBattle, which
 * let the ship move again and clear onEvent.
 */
using Engine.Scene;
using Engine.Time;

namespace Orvane.Events;

/// <summary>
/// A simpler die for a map: at every step it may bring a question or a duel in space, and a fight on a planet. No map
/// carries it yet; the travel modes have rolls of their own.
/// </summary>
public sealed class TravelSystemEvent(HexAgent shipAgent, TravelGameDice travelGameDice) : Component
{
    const float DiceTime = 1.5f, SecondsBeforeBattle = 1;
    const int SafeStepsAfterQuestion = 2;

    int blockEventCount;
    bool onEvent, invasion;

    static GameManager Game => GameManager.Instance;
    static SpaceTravelManager Space => SpaceTravelManager.Instance;
    static PlanetaryTravelManager Planet => PlanetaryTravelManager.Instance;

    public void OnTravel(int lastNode, int destinationNode, HexAgent.Status status)
    {
        // A move always counts as a step; a start counts unless an event is under way.
        if (status != HexAgent.Status.Move && (status != HexAgent.Status.Start || onEvent)) return;
        if (blockEventCount == 0)
        {
            StartEvent(World.Dice.Int(0, 10));
            return;
        }
        // After a question the count is 2, so the next two steps show a harmless die and the third
        // rolls again.
        blockEventCount--;
        ShowDie(11, 20, bringsEvent: false);
    }

    /// <param name="roll">From 0 to 9.</param>
    public void StartEvent(int roll)
    {
        // In space 0 to 2 is a question, 3 a duel and the rest nothing; on a planet 0 and 1 are a
        // fight. In any other mode not even the die appears.
        var inSpace = Game.ActiveManager == Space;
        if (!inSpace && Game.ActiveManager != Planet) return;
        if (inSpace && roll <= 2)
        {
            ShowDie(1, 10, bringsEvent: true);
            blockEventCount = SafeStepsAfterQuestion;
            CallLater(NewEvent, DiceTime);
        }
        else if (inSpace ? roll == 3 : roll <= 1)
        {
            ShowDie(1, 5, bringsEvent: true);
            Run(inSpace ? NewSpaceBattle() : NewGroundCombat());
        }
        else
        {
            ShowDie(inSpace ? 11 : 7, 20, bringsEvent: false);
        }
    }

    protected override void OnActivated() => shipAgent.onTravelUpdate.Add(OnTravel);

    protected override void OnDeactivated() => shipAgent.onTravelUpdate.Remove(OnTravel);

    /// <summary>
    /// The number shown is drawn afresh within the range and is not the roll that decided. The flag
    /// can be set here but not cleared, so a harmless die leaves a running event alone.
    /// </summary>
    void ShowDie(int lowest, int highest, bool bringsEvent)
    {
        onEvent |= bringsEvent;
        travelGameDice.Show(World.Dice.Int(lowest, highest + 1), bringsEvent);
    }

    void NewEvent()
    {
        // The ship has flown on while the die was seen and stops here. EndEvent takes over when
        // the question is done.
        SpaceEventManager.Instance.StartBeside("", EndEvent);
        shipAgent.Pause();
    }

    void EndEvent()
    {
        if (SpaceEventManager.Instance.battle) Run(NewSpaceBattle());
        else FlyOn();
        travelGameDice.Hide();
    }

    IEnumerator<Wait> NewSpaceBattle()
    {
        yield return Wait.Seconds(DiceTime);
        Space.EnableShip(false);
        if (!shipAgent.isPaused) shipAgent.Pause();     // after a question it still is
        yield return Wait.Seconds(SecondsBeforeBattle);
        travelGameDice.Hide();
        SpaceCombatManager.Open(new SpaceBattleParams { OnEndBattleAction = OnEndBattle });
    }

    /// <summary>The winner of a duel sends boarders. They come when the medbay has done its work.</summary>
    void OnEndBattle()
    {
        // The ship is released whatever the result. Anything but a victory counts as an invasion,
        // which OnEndGroundBattle needs to know later.
        FlyOn();
        invasion = ResultManager.Instance.Result != ResultType.Victory;
        if (!invasion)
        {
            Space.Open();
            return;
        }
        Game.EndActiveManager();
        StoryManager.Instance.StartScriptSkein(SpaceTravelManager.BoardingStory, onFinish: StartFight, keepNPC: true);
    }

    IEnumerator<Wait> NewGroundCombat()
    {
        yield return Wait.Seconds(DiceTime);
        shipAgent.Pause();
        yield return Wait.Seconds(SecondsBeforeBattle);
        // Makes OnEndGroundBattle return to the planet instead of the bridge.
        invasion = false;
        ScenarioManager.Instance.ChangeScenario(Planet.CurrentModule!.ScenarioId!, doAnimatedTransition: true, playSound: false);
        StartFight();
    }

    void StartFight()
    {
        // Added for each fight and removed at its end; left in place, it would run twice after the
        // next one.
        GroundCombatManager.Instance.OnEndBattle.Add(OnEndGroundBattle);
        GroundCombatManager.Start(new(EnemyManager.Instance.GetRecipeEnemy("Random")!));
    }

    void OnEndGroundBattle()
    {
        GroundCombatManager.Instance.OnEndBattle.Remove(OnEndGroundBattle);
        if (invasion)
        {
            ScenarioManager.Instance.ChangeScenario(ScenarioManager.Bridge, doAnimatedTransition: true, playSound: false);
            Space.Open();
        }
        else if (Game.LastActiveTravel == Planet)
        {
            Planet.Open();
        }
        (invasion, onEvent) = (false, false);
        // After boarders the ship was already released by FlyOn; after a fight on a planet it is
        // still paused.
        if (shipAgent.isPaused) shipAgent.Resume();
        travelGameDice.Hide();
    }

    void FlyOn()
    {
        Space.EnableShip(true);
        shipAgent.Resume();
        onEvent = false;
    }
}
