using Engine.Scene;
using Engine.Time;

/// <summary>The die that is rolled for every hop, and the events, stories and fights that hold the ship up.</summary>
public sealed partial class PlanetaryTravelManager
{
    const float SecondsBeforeEvent = 1, SecondsAfterPlainRoll = .5f;

    TravelGameDice travelGameDice = null!;

    /// <summary>Runs from the start of a hop until its event has been handed over.</summary>
    Sequence? roll;

    /// <summary>False from a bad event until the ship has arrived: the next one on that way is good.</summary>
    bool shipMovementFinished = true;

    /// <summary>How many of the next hops are safe from events.</summary>
    int blockEventCount;

    enum PlanetEventType { None, DefaultEvent, MidStory }

    /// <summary>Comes at every hop in the place of the roll.</summary>
    public TravelEventData? ForceTravelEvent { get; set; }

    public TravelGameDice Dice => travelGameDice;

    static TravelEventManager Events => TravelEventManager.Instance;

    void StartRoll()
    {
        roll?.Stop();
        roll = Run(RoolEventDice());
    }

    /// <summary>The map is put away before the event has begun: it does not come, and the ship may fly on later.</summary>
    void AbandonRoll()
    {
        if (roll == null) return;
        roll.Stop();
        roll = null;
        if (agent.isPaused) agent.Resume();
    }

    IEnumerator<Wait> RoolEventDice()
    {
        var events = NextMidStory == null ? RollForEvents() : [];
        var eventType = NextMidStory != null ? PlanetEventType.MidStory
            : events.Length > 0 ? PlanetEventType.DefaultEvent
            : PlanetEventType.None;
        yield return Wait.Till(() => agent.Percentage > GameFormulas.PLANETARY_TRAVEL_SHIP_MOVEMENT_BEFORE_EVENTS || !agent.hasPath);
        if (eventType == PlanetEventType.None || !agent.hasPath)
        {
            yield return Wait.Seconds(SecondsAfterPlainRoll);
            travelGameDice.StopDice();
            travelGameDice.Hide();
            yield break;
        }

        agent.Pause();
        yield return Wait.Seconds(SecondsBeforeEvent);
        roll = null;
        if (eventType == PlanetEventType.DefaultEvent)
        {
            EnableShip(false);
            Events.StartBeside(TravelEventData.SystemType.Planet, events, OnEndEvent);
            yield break;
        }
        Events.ResetParameters();
        Log.Info("PlanetaryTravelManager.EventRoolDice.NextMidStory(OnEndEvent);");
        if (NextMidStory is { } story) story(OnEndMidStory);
        else FlyOn();
    }

    /// <summary>Shows the die, and answers the events of which one comes; usually none.</summary>
    TravelEventData[] RollForEvents()
    {
        var (dice, perks) = (World.Dice, Game.PerkStats);
        if (ForceTravelEvent is { } forced) return Comes([forced], TravelEventRules.BadFace(dice), isGood: false, withIcon: false);
        if (blockEventCount > 0)
        {
            blockEventCount--;
            return [];
        }

        var valid = Events.TravelEventPoolData.GetValidEvents(TravelEventData.SystemType.Planet);
        if (valid.Length == 0) return [];
        var drawn = DrawEvents(valid, TravelEventRules.OnPlanet, preferGood: !shipMovementFinished);
        if (drawn.Length == 0)
        {
            travelGameDice.SetShine(true);
            travelGameDice.Show(TravelEventRules.PlainFace(dice), showIcon: false);
            return [];
        }
        if (drawn[0].IsGood) return Comes(drawn, TravelEventRules.LuckyFace, isGood: true, withIcon: false);
        shipMovementFinished = false;
        return Comes(drawn, TravelEventRules.BadFace(dice), isGood: false, withIcon: true);

        TravelEventData[] Comes(TravelEventData[] events, int number, bool isGood, bool withIcon)
        {
            blockEventCount = GameFormulas.TRAVEL_EVENT_SAFE_TRAVEL + perks.SafeTravelBonus;
            travelGameDice.SetShine(isGood);
            travelGameDice.Show(number, withIcon);
            return events;
        }
    }

    void OnEndEvent()
    {
        if (Events.GroundCombat) StartEventFight(OnEndGroundCombat);
        else FlyOn();
        EventEnded.Raise();
    }

    /// <summary>A fight that the story has begun goes first.</summary>
    void OnEndMidStory()
    {
        if (Game.ActiveManager is not (GroundCombatManager or SpaceCombatManager)) Open();
        OnEndEvent();
    }

    /// <summary>The result screen has counted these enemies already: a fight on the way counts twice towards the treasure.</summary>
    void OnEndGroundCombat()
    {
        Open();
        if (ResultManager.Instance.Result == ResultType.Victory) ResultManager.Instance.AddTreasureEnemies();
        FlyOn();
    }

    /// <summary>
    /// For a story that took the place of what comes after a fight on the way. It opens the map with its last words, and nobody else
    /// lets the ship go on.
    /// </summary>
    IEnumerator<Wait> FlyOnAfterStory()
    {
        yield return Wait.Till(() => !StoryManager.Instance.HoldsTheTable);
        if (!IsRunning || !agent.isPaused) yield break;
        HUBManager.Instance.CloseCurrentHUB();
        FlyOn();
    }

    void FlyOn()
    {
        travelGameDice.Hide();
        ReleaseShip();
    }
}
