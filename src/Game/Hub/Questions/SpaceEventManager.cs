using Engine.Scene;
using Engine.Ui;
using static Orvane.Events.OptionConsequence;
using static Orvane.Events.OptionRestriction;

namespace Orvane.Events;

/// <summary>The game master asks a question, a hero answers, and the die decides. It runs beside a travel mode.</summary>
public sealed class SpaceEventManager : Singleton<SpaceEventManager>, IManager
{
    Action? onEnd;

    public SpaceEvent SpaceEvent { get; private set; } = null!;
    public SpaceEventUI UI { get; private set; } = null!;

    /// <summary>A question has been put together and is about to be shown.</summary>
    public Signal StartEvent { get; } = new();

    /// <summary>The question is over, and the loot window has closed.</summary>
    public Signal EndEvent { get; } = new();

    public SpaceEventQuestion? SpaceEventQuestion { get; private set; }

    /// <summary>The answer that the player took; none while there is none.</summary>
    public SpaceEventOption? Chosen { get; private set; }

    /// <summary>True until a test has failed.</summary>
    public bool passTest { get; private set; }

    /// <summary>The answer has led to a fight, which whoever asked the question now starts.</summary>
    public bool battle { get; private set; }

    public bool needTest => SpaceEventQuestion?.Offered.Any(answer => answer.NeedTest) == true;

    /// <summary>What follows from the answer that was taken.</summary>
    public IReadOnlyList<OptionConsequence> Consequences => (passTest ? Chosen?.SuccessConsequence : Chosen?.FailureConsequence) ?? [];

    /// <summary>What die, attribute and bonus must reach together.</summary>
    public int EventDifficulty => SpaceEventQuestion!.Difficulty;

    static CharacterManager Party => CharacterManager.Instance;

    /// <summary>Asks the question of that id, or with an empty one any that suits the running travel mode.</summary>
    /// <param name="onEnd">Runs once, when the question is over; also when there was none to ask.</param>
    public void StartBeside(string id, Action onEnd)
    {
        GameManager.Instance.StartSubManager(this, [id]);
        this.onEnd = () =>
        {
            GameManager.Instance.EndActiveSubManager();
            onEnd();
        };
    }

    public void OnStartManager(object[] list)
    {
        SpaceEventQuestion = null;
        Chosen = null;
        passTest = true;
        battle = false;
        var id = list.FirstOrDefault()?.ToString() is { Length: > 0 } given ? given : DrawID();
        if (SpaceEvent.GetLogicData(id) is not { } logic || SpaceEvent.GetLocalizationData(id) is not { } words)
        {
            Log.Error("[SpaceEventManager] Can't find Event ID");
            CallLater(End, 0);      // not inside the start, which would then leave an ended manager active
            return;
        }
        Log.Info("[SpaceEventManager] Starting Event ID: " + id);
        SpaceEventQuestion = Build(logic, () => SpaceEvent.GetLocalizationData(id) ?? words);
        StartEvent.Raise();
        UI.NewEvent(SpaceEventQuestion);
    }

    public void OnEndManager()
    {
        onEnd = null;
        CancelCall(End);
        UI.CloseWindow();
    }

    public void ChosenAnswer(Options option) => Chosen = SpaceEventQuestion!.SpaceEventOption[(int)option];

    /// <summary>What whoever rolls for an answer really gets for passing, with all perks.</summary>
    public static int ExperienceFor(SpaceEventOption answer) =>
        answer.Tester is { } tester ? Party.ExperienceEarned(tester.Character, ExperienceOf(answer)) : 0;

    /// <summary>Rolls for the answer that was taken.</summary>
    public AttributeTest TestAttribute()
    {
        var roll = World.Dice.Int(1, 21);
        var tester = Chosen!.Tester!;
        (var total, passTest) = QuestionRules.Test(roll, tester.Value, Chosen.Bonus.BonusValue, EventDifficulty);
        return new(roll, total, passTest, passTest ? ExperienceFor(Chosen) : 0);
    }

    /// <summary>The player has read the result: now it happens.</summary>
    public void CloseEvent()
    {
        if (passTest && Chosen?.Tester is { } tester) Party.GiveXP(tester.Character, ExperienceOf(Chosen), quest: false);
        foreach (var consequence in Consequences) Apply(consequence);
        LootManager.Instance.OnCloseAction = End;
        LootManager.Instance.Show([.. Consequences.Select(_ => new ItemInfo(ItemRules.Placebo, 1))]);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        SpaceEvent = Owner.Add<SpaceEvent>();
        UI = InterfaceManager.Instance.Install<SpaceEventUI>(CanvasOrder.TRAVEL_EVENT);
    }

    string DrawID()
    {
        var active = GameManager.Instance.ActiveManager;
        if (active is not ITravelManager) Log.Warn("[SpaceEventManager] None Travel Active");
        var ids = active switch
        {
            PlanetaryTravelManager => SpaceEvent.GetPlanetaryEventIDs(),
            DungeonTravelManager => SpaceEvent.GetDungeonEventIDs(),
            _ => SpaceEvent.GetSpaceEventIDs(),
        };
        return ids.Length == 0 ? "" : World.Dice.Pick(ids);
    }

    SpaceEventQuestion Build(SpaceEventLogicData logic, Func<SpaceEventLocalizationData> words)
    {
        var testers = CharactersOptions();
        var difficulties = QuestionRules.Difficulties;
        difficulties.Shuffle();
        return new(UiText.Composed(() => words().Question), logic.Difficulty, [.. logic.Options().Select(CreateOption)])
        {
            Shown = logic.Shown == "" ? null : StoryNPC.LookOf(logic.Shown),
        };

        SpaceEventOption CreateOption(SpaceEventOptionData rules, int index) => new((Options)index, rules, () => words().Options()[index])
        {
            Tester = QuestionRules.Tested(rules.Attribute) is { } attribute ? testers[attribute] : null,
            Bonus = QuestionRules.Bonus(difficulties[index], StoryPrefs.GetInt(StoryFlags.CurrentEpisode)),
            Block = rules.Restrictions.Exists(Blocks),
        };
    }

    Dictionary<BaseAttribute, SpaceOptionBase> CharactersOptions()
    {
        var heroes = Party.MainCharacters;
        var order = Enum.GetValues<BaseAttribute>();
        order.Shuffle();
        return QuestionRules.Testers(heroes.ConvertAll(hero => hero.Combat.TotalAttributes), order, count => World.Dice.Int(0, count))
            .ToDictionary(given => given.Key, given => new SpaceOptionBase(given.Key, heroes[given.Value]));
    }

    static bool Blocks(OptionRestriction restriction)
    {
        if (restriction.Type == RestrictionType.Gold) return InventoryManager.Instance.Credits < EventValues.Whole(restriction.Value);
        Log.Error($"TODO: Check if a specififc {(restriction.Type == RestrictionType.Item ? "item" : "game progress")} exists.");
        return false;
    }

    static int ExperienceOf(SpaceEventOption answer) => GameFormulas.Experience(answer.Bonus.Experience, 1, 1);

    void Apply(OptionConsequence consequence)
    {
        var value = consequence.Value;
        switch (consequence.Type)
        {
            case ConsequenceType.Gold when EventValues.Whole(value) is { } credits:
                InventoryManager.Instance.UpdateCredits(credits);
                break;
            case ConsequenceType.Missile or ConsequenceType.Shield: EventValues.Whole(value); break;    // only tells of a bad value
            case ConsequenceType.Battle: battle = true; break;
            case ConsequenceType.RessurectParty: Party.RecoverMainCharactersFromDeath(playSFX: true); break;
            case ConsequenceType.RecoverPartyHP: Party.RecoverMainCharactersHP(Share(), playSFX: true); break;
            case ConsequenceType.RecoverPartySP: Party.RecoverMainCharactersSP(Share(), playSFX: true); break;
            case ConsequenceType.RecoverPartyShield: Party.RecoverMainCharactersShield(playSFX: true); break;
            case ConsequenceType.EarnItem: InventoryManager.Instance.AddItemToInventory(value, 1); break;
        }

        float Share() => value == "" ? 1 : EventValues.Share(value) ?? 0;
    }

    void End()
    {
        var ended = onEnd;
        onEnd = null;
        EndEvent.Raise();
        ended?.Invoke();
    }
}
