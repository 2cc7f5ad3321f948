using Engine.Scene;
using Engine.Time;
using EventPlace = Orvane.TravelSystem.TravelEventData.SystemType;

/// <summary>What happens on the way: the travel die, events, stories that break in, duels, and boarders.</summary>
public sealed partial class SpaceTravelManager
{
    public const string BoardingStory = "SPACESHIP_INVASION";

    const string AfterGinormusStory = "EP1_A_09 [AFTERSPACECOMBAT]", Ginormus = "Ginormus";

    /// <summary>How long the ship stands still before what stops it takes over, and how long a plain roll lies on the table.</summary>
    const float Suspense = 1;

    readonly List<Sequence> rolls = [];

    public enum SpaceEventType { None, DefaultEvent, SpaceBattle, MidStory }

    public TravelGameDice TravelGameDice { get; private set; } = null!;

    /// <summary>How many of the next flights are safe from random encounters.</summary>
    public int BlockEventCount { get; set; }

    /// <summary>The ship that waits where the party is flying.</summary>
    public TravelEnemy? ForceSpaceBattleOnEvent
    {
        get => TravelEnemy.Challenged;
        set => TravelEnemy.Challenged = value;
    }

    /// <summary>The ship of the map that was fought last; none after a duel that an event has brought about.</summary>
    public TravelEnemy? EnemyToBattle { get; set; }

    /// <summary>A duel that began on the star map is over, with everything that followed it.</summary>
    public Signal OnEndSpaceCombat { get; } = new();

    static TravelEventManager Events => TravelEventManager.Instance;

    public SpaceshipDice GetEnemySpaceshipPowerDice(SpaceshipDice baseDice) => SpaceTravelRules.EnemyDice(baseDice, World.Dice.Float(0, 1));

    /// <summary>A duel with a ship at whose place the party rests.</summary>
    public void Challenge(TravelEnemy enemy)
    {
        agent.Pause();
        StartDuel(enemy, new(), isPirate: false);
    }

    public void OnEndEvent()
    {
        if (Game.ActiveSubManager == Events) Game.EndActiveSubManager();
        if (Events.SpaceBattle) StartDuel(null, Events.SpaceBattleParams, isPirate: false);
        else if (Events.GroundCombat) StartBoarding();
        else FlyOn();
        Log.Info("OnEndEvent.EventEnded");
        EventEnded.Raise();
    }

    public void OnEndSpaceBattle()
    {
        var won = ResultManager.Instance.Result == ResultType.Victory;
        var enemy = EnemyToBattle is { Alive: true } fought ? fought : null;
        if (won) enemy?.OnDefeat();     // first, so that the map opens without it
        StoryPrefs.SetBool(TravelFlags.DontOpenSpaceHub, !won);
        Open();
        if (!won && enemy != null) PlaceAnew(enemy);

        var wrecks = Events.TravelEventPoolData.GetValidEvents(EventPlace.SpaceBattleWin).ToArray();
        if (won && IsOrdinary(enemy) && wrecks.Length > 0 && World.Dice.Float(0, 1) <= GameFormulas.TRAVEL_EVENT_SPACE_BATTLE_WIN)
        {
            EnableShip(false);
            Events.StartBeside(EventPlace.SpaceBattleWin, wrecks, OnEndEventFromSpaceCombat);
        }
        else
        {
            FlyOn(withHub: won);
            OnEndSpaceCombat.Raise();
            if (won) CheckGinormusStory();
        }
        AudioManager.Instance.ReturnToJourney();
    }

    /// <summary>The first episode goes on when its giant ship has been beaten. Answers whether it does.</summary>
    public bool CheckGinormusStory()
    {
        if (EnemyToBattle?.EnemySpaceshipPrefab != Ginormus) return false;
        EnemyToBattle = null;
        StoryManager.Instance.StartScriptSkein(AfterGinormusStory, keepNPC: true);
        return true;
    }

    void PrepareEncounters()
    {
        TravelGameDice = TravelGameDice.Create(Scene);
        agent.Owner.AddChild(new SceneObject("Contact")).Add(new Contact(agent));
        agent.onStop.Add(CallOffRolls);
    }

    void StartRoll()
    {
        rolls.RemoveAll(roll => roll.State != SequenceState.Running);
        rolls.Add(Run(RoolEventDice()));
    }

    /// <summary>The flight that they were rolled for will not go on.</summary>
    void CallOffRolls()
    {
        foreach (var roll in rolls) roll.Stop();
        ForceSpaceBattleOnEvent = null;
    }

    IEnumerator<Wait> RoolEventDice()
    {
        var roll = Roll();
        if (StoryPrefs.GetBool(TravelFlags.SpaceTravelEvents))
        {
            TravelGameDice.SetShine(roll.Shines);
            TravelGameDice.Show(roll.Number, showIcon: roll.Type != SpaceEventType.None && !roll.IsLucky);
        }

        var stopAt = roll.Type == SpaceEventType.SpaceBattle
            ? SpaceTravelRules.EnemyAt
            : GameFormulas.SPACE_TRAVEL_SHIP_MOVEMENT_BEFORE_EVENTS;
        while (agent.Percentage <= stopAt) yield return Wait.Frame;
        if (roll.Type != SpaceEventType.None && !agent.isPaused) agent.Pause();
        yield return Wait.Seconds(Suspense);

        if (roll.Type == SpaceEventType.None) TravelGameDice.Hide();
        else if (IsRunning && !StoryManager.Instance.HoldsTheTable) HandOver(roll);
        else FlyOn();
    }

    DieRoll Roll()
    {
        var plain = new DieRoll(SpaceEventType.None, TravelEventRules.PlainFace(World.Dice), []);
        if (NextMidStory != null) return plain with { Type = SpaceEventType.MidStory };
        if (ForceSpaceBattleOnEvent is { Alive: true, Enabled: true }) return new(SpaceEventType.SpaceBattle, -1, []);
        if (BlockEventCount > 0)
        {
            BlockEventCount--;
            return plain;
        }

        var events = DrawEvents(Events.TravelEventPoolData.GetValidEvents(EventPlace.Space), TravelEventRules.InSpace);
        if (events is not [{ IsGood: var isGood }, ..]) return plain;
        return new(SpaceEventType.DefaultEvent, isGood ? TravelEventRules.LuckyFace : TravelEventRules.BadFace(World.Dice), events);
    }

    void HandOver(DieRoll roll)
    {
        if (roll.Type == SpaceEventType.DefaultEvent)
        {
            EnableShip(false);
            Events.StartBeside(EventPlace.Space, roll.Events, OnEndEvent);
        }
        else if (roll.Type == SpaceEventType.SpaceBattle && ForceSpaceBattleOnEvent is { Alive: true } enemy)
        {
            StartDuel(enemy, new(), isPirate: true);
        }
        else if (roll.Type == SpaceEventType.MidStory && NextMidStory is { } story)
        {
            Events.ResetParameters();
            story(OnEndMidStory);
        }
        else
        {
            FlyOn();
        }
    }

    /// <summary>A ship of the map rolls the die that the map has warned of. It is the model with the smallest, whichever that is.</summary>
    void StartDuel(TravelEnemy? enemy, SpaceBattleParams duel, bool isPirate)
    {
        EnemyToBattle = enemy;
        ForceSpaceBattleOnEvent = null;
        if (enemy != null)
        {
            duel.EnemySpaceshipPrefab = $"{enemy.EnemySpaceshipPrefab}_{SpaceshipDice.D4}";
            duel.SpaceshiepEnemy.PowerDice = enemy.TakeDice();
        }
        duel.OnEndBattleAction += OnEndSpaceBattle;
        EnableShip(false);
        SpaceCombatManager.Open(duel, isPirate);
    }

    void StartBoarding() =>
        StartEventFight(OnEndGroundCombat, fight => StoryManager.Instance.StartScriptSkein(BoardingStory, onFinish: fight, keepNPC: true));

    /// <summary>A question, a cutscene or an event of the story has put the map away. A fight or a hub that it has begun stays.</summary>
    void OnEndMidStory()
    {
        if (Game.ActiveManager is null or CutsceneManager or TravelEventManager) Open();
        OnEndEvent();
    }

    void OnEndGroundCombat()
    {
        Open();
        FlyOn();
    }

    void OnEndEventFromSpaceCombat()
    {
        OnEndEvent();
        OnEndSpaceCombat.Raise();
    }

    /// <summary>A ship that was at rest has its hub again.</summary>
    void FlyOn(bool withHub = true)
    {
        TravelGameDice.StopDice();
        TravelGameDice.Hide();
        ReleaseShip();
        if (withHub && Game.ActiveSubManager == null) OpenTravelHub();
    }

    /// <summary>The winner moves on to a place where no other ship waits, if there is one.</summary>
    void PlaceAnew(TravelEnemy enemy)
    {
        var free = HexGenerator.OpenGateNodes.Except(HexGenerator.TravelEnemies.Select(other => other.HexAgent.currentNodeID)).ToList();
        if (free.Count > 0) enemy.Init(HexGenerator, free, -1);
    }

    /// <summary>Neither a story's giant ship, nor one that a mission has sent.</summary>
    static bool IsOrdinary(TravelEnemy? enemy) => enemy is { DestinationID: "" } && !SpaceTravelRules.IsBoss(enemy.EnemySpaceshipPrefab);

    /// <param name="Number">Below 0 the die shows none.</param>
    sealed record DieRoll(SpaceEventType Type, int Number, TravelEventData[] Events)
    {
        public bool IsLucky => Number == TravelEventRules.LuckyFace;
        public bool Shines => IsLucky || Type is SpaceEventType.None or SpaceEventType.MidStory;
    }
}
