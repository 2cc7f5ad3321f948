/*
 * Shows a travel event in two states that share the same nodes: the question with a board of
 * answers, and after a click the result, with the board hidden and room for the loot.
 * TravelEventManager calls UpdateUI for every event, which refills what the constructor built.
 * Choose switches to the result and passes the attribute through TravelEvent back to the manager,
 * which applies the outcomes. Texts that name credits share one story flag, so they set it again
 * whenever they are composed.
 */
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.TravelSystem;

/// <summary>A travel event: the game master asks, with the party's answers below, and tells after a click what came of it.</summary>
public sealed class TravelEventUI : WindowUI
{
    /// <summary>The flag in which texts find the credits that an answer gives or takes.</summary>
    public const string CLAMP_CREDIT = "clampCredit";

    const float BoardWidth = 344, AnswerWidth = BoardWidth - 2 * Gap.Medium, BesideButton = 212;
    const float BetweenAnswers = 1.8f, AppearSeconds = .25f;

    /// <summary>What the monitors take below the answers, and the loot below the result.</summary>
    const float Monitors = 43, Loot = 94;

    readonly Narrator master = new(new(300, 62));
    readonly Node below = new();
    readonly LinearLayout answers = WideColumn(BetweenAnswers);
    readonly AnswerNote note = new("TRAVEL_EVENT-NO_DICE", TravelFlags.EventsExplained);
    readonly Button skipButton;
    readonly Node board;

    TravelEvent currentTravelEvent = null!;

    public TravelEventUI()
    {
        skipButton = new("TRAVEL_EVENT-SKIP", SkipButtonClick);
        var last = Row(Gap.Large, note, skipButton).Aligned(Align.Middle, Align.Middle);
        var content = Column(Gap.Small, answers.Sized(width: AnswerWidth), last);
        board = new Board(Margin(Gap.Medium, content));
    }

    /// <summary>The question, or after a click the result.</summary>
    public UiText Words => master.Words;

    protected override bool PopsUp => false;

    public void UpdateUI(TravelEvent travelEvent)
    {
        currentTravelEvent = travelEvent;
        var data = travelEvent.TravelEventData;
        master.ShowsOnlyHead = travelEvent.CanSkip;     // the button takes the room
        var party = CharacterManager.Instance.MainCharacters;
        var left = LookOf(data.Left, party.FirstOrDefault());
        // The with expression turns a copy, so the look that LookOf returned stays as it was. A
        // figure on the right is not turned.
        if (data.Left.StartsWith("ENEMY", StringComparison.Ordinal)) left = left! with { IsTurned = true };
        master.Show(left, LookOf(data.Right, party.LastOrDefault()));
        master.Say(GetString(data.QuestionKey), data.IsGood ? Mood.Glad : Mood.Startled);
        // The column is reused from event to event, so the answers of the last one must go first.
        answers.DestroyChildren();
        foreach (var attribute in Enum.GetValues<BaseAttribute>())
        {
            // An attribute without a hero gets no option, and ProcessOutCome relies on that when
            // it asks for the hero of the answer.
            if (travelEvent.GetCharacter(attribute) is not { } hero) continue;
            var words = GetString(data.AnswerKey(attribute), data.GetAttributeEventData(attribute));
            var answer = new ChoiceOption(attribute, words, () => Choose(attribute)) { Face = Cutout.Of(hero.Base.Roleplaying) };
            answer.Explain(hero.HeroName, new("TRAVEL_EVENT-WHO", attribute.Words()));
            answers.AddChild(answer.Named($"answer {attribute}"));
        }
        note.Show(answers.Nodes.Any());
        note.Width = travelEvent.CanSkip ? BesideButton : AnswerWidth;
        // Choose hid the board and made room for the loot, so the board and the height below are
        // both put back here.
        board.Active = true;
        skipButton.Active = travelEvent.CanSkip;
        below.Height = Monitors;
        OpenWindow();
        World.Get<UiSounds>().Paper();
        board.AppearBeforeClicks(AppearSeconds);
    }

    protected override Node Build() => Stack(new MapCover(), Column(0, Space(), master, board, below));

    protected override void OnLanguageChange() => master.FillBalloon();

    protected override void OnFrame()
    {
        // Choose hides the board, so a number key cannot answer the same event twice.
        if (board is { Active: true, LetsInputThrough: false }) ShortcutManager.Instance.PressByNumber(answers.Nodes, Canvas.Order);
    }

    /// <summary>A text of the event, with the credits of its answer in their place.</summary>
    static UiText GetString(string key, AttributeEventData? answer = null)
    {
        var gold = answer?.Outcome.Find(outcome => outcome.Type == OutcomeData.OutcomeType.Gold);
        if (gold == null || EventValues.Whole(gold.Value) is not { } amount) return new UiText(key).Filled();

        // Taken here and not inside the lambda, so that the text keeps its sum: with 120 held, a
        // price of 300 still reads 120 after the answer has emptied the purse and the language
        // changes.
        var stake = TravelEventRules.CreditsAtStake(amount, InventoryManager.Instance.Credits);
        return UiText.Composed(() =>
        {
            StoryPrefs.SetInt(CLAMP_CREDIT, stake);     // again after a change of language: all answers share the flag
            return new UiText(key).Filled().ToString();
        });
    }

    /// <summary>
    /// The hero matters only for Party: UpdateUI passes the first of the party for the left side
    /// and the last for the right.
    /// </summary>
    static FigurePicture? LookOf(string name, Character? hero) => name switch
    {
        "" => null,
        TravelEventData.Party => hero == null ? null : FigurePicture.Hero(hero.Base.Roleplaying),
        _ => StoryNPC.LookOf(name),
    };

    void SkipButtonClick() => currentTravelEvent.OnSkip();

    void Choose(BaseAttribute attribute)
    {
        var data = currentTravelEvent.TravelEventData;
        master.ShowsOnlyHead = false;
        master.Say(GetString(data.ResultKey(attribute), data.GetAttributeEventData(attribute)));
        board.Active = false;
        below.Height = Loot;
        // Comes after the result text, which needs the credits from before the answer. The manager
        // waits a moment before it applies the outcomes and opens the loot window.
        currentTravelEvent.OnOptionSelected(attribute);
    }
}
