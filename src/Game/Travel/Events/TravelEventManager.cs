using Engine.Scene;
using Engine.Time;

namespace Orvane.TravelSystem;

/// <summary>
/// Runs one travel event at a time: draws it, lets the party answer, and lists what came of it. A fight that the answer asks
/// for is only noted here; whoever started the event starts the fight.
/// </summary>
public sealed partial class TravelEventManager : Singleton<TravelEventManager>, IManager
{
    /// <summary>Runs when no other event can.</summary>
    internal const string DefaultEvent = "EVENT_TICKET_MACHINE";

    const float SecondsBeforeOutcome = .1f;

    readonly TravelEvent travelEvent = new();

    string lastEventName = "";
    Action? onEnd;

    public TravelEventPoolData TravelEventPoolData { get; } = new();
    public TravelEventUI UI { get; private set; } = null!;
    public TravelEventData? LastEventData { get; private set; }

    /// <summary>The loot window has closed, or the party has skipped the event.</summary>
    public Signal EndEvent { get; } = new();

    // What the last answer asked for.
    public bool SpaceBattle { get; private set; }
    public SpaceBattleParams SpaceBattleParams { get; private set; } = new();
    public bool GroundCombat { get; private set; }

    /// <summary>Empty leaves the choice of enemies to whoever starts the fight.</summary>
    public string RecipePath { get; private set; } = "";

    /// <summary>Plays one of these events beside a map, or with none given one out of the pools.</summary>
    /// <param name="onEnd">Runs once, when the event is over and its window has closed.</param>
    public void StartBeside(TravelEventData.SystemType systemType, TravelEventData[] events, Action onEnd)
    {
        GameManager.Instance.StartSubManager(this, [systemType, events]);
        this.onEnd = () =>
        {
            GameManager.Instance.EndActiveSubManager();
            onEnd();
        };
    }

    /// <summary>Plays an event in the middle of a story. It stays the active manager until the story starts another.</summary>
    public void StartAlone(TravelEventData.SystemType systemType, TravelEventData[] events, Action onEnd)
    {
        GameManager.Instance.StartManager(this, [systemType, events]);
        this.onEnd = () =>
        {
            UI.CloseWindow();
            onEnd();
        };
    }

    public void OnStartManager(object[] list)
    {
        var systemType = (TravelEventData.SystemType)list[0];
        var candidates = list is [_, TravelEventData[] { Length: > 0 } given, ..] ? given : TravelEventPoolData.GetValidEvents(systemType);
        LastEventData = GetValidTravelEventData(candidates) ?? World.Get<TravelEventLibrary>().Find(DefaultEvent)!;
        BuildTravelEvent(travelEvent, LastEventData);
        travelEvent.Skip.Add(OnSkip);
        Log.Info($"[TravelEventManager] Starting event data ({systemType}){LastEventData.Name}");
        lastEventName = LastEventData.Name;
        UI.UpdateUI(travelEvent);
    }

    public void OnEndManager()
    {
        StopSequences();
        onEnd = null;
        UI.CloseWindow();
        travelEvent.Skip.Remove(OnSkip);
    }

    public TravelEventData? GetValidTravelEventData(TravelEventData[]? travelEventsData) =>
        Array.FindAll(travelEventsData ?? [], data => data.IsValid()) is { Length: > 0 } valid
            ? World.Dice.Pick(TravelEventRules.WithoutRepeat(valid, lastEventName))
            : null;

    public void BuildTravelEvent(TravelEvent travelEvent, TravelEventData travelEventData)
    {
        travelEvent.TravelEventData = travelEventData;
        travelEvent.AddCharacters(CharacterManager.Instance.MainCharacters);
    }

    public void OnOptionSelected(BaseAttribute attribute)
    {
        Log.Info("Option Selected: " + attribute);
        StoryPrefs.SetBool(TravelFlags.EventsExplained, true);
        Run(WaitForAnyInputToDoOutcome(attribute));
    }

    public void OnSkip()
    {
        ResetParameters();      // or the fight of the event before would be started again
        End();
        Log.Info("Event Ended");
    }

    public void ResetParameters() => SpaceBattle = GroundCombat = false;

    public void OnLoadGame() => TravelEventPoolData.Load();

    protected override void OnCreate()
    {
        base.OnCreate();
        travelEvent.OptionSelectedCallback.Add(OnOptionSelected);
        UI = InterfaceManager.Instance.Install<TravelEventUI>(CanvasOrder.TRAVEL_EVENT);
    }

    IEnumerator<Wait> WaitForAnyInputToDoOutcome(BaseAttribute attribute)
    {
        yield return Wait.Seconds(SecondsBeforeOutcome);
        ProcessOutCome(travelEvent, attribute);
        LootManager.Instance.OnCloseAction = End;
        LootManager.Instance.Show([.. eventLootResult], disableBackdrop: true, forceKeepOpen: true);
        SaveManager.Instance.SaveEverything();      // reputation has saved itself alone: quitting now must not keep half of the answer
        Log.Info("Event Ended");
    }

    void End()
    {
        var ended = onEnd;
        onEnd = null;
        EndEvent.Raise();
        ended?.Invoke();
    }
}
