using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.TravelSystem;

/// <summary>The card of a travel event with the party's answers below it. After a click the card tells what came of it.</summary>
public sealed class TravelEventUI : WindowUI
{
    /// <summary>The flag in which texts find the credits that an answer gives or takes.</summary>
    public const string CLAMP_CREDIT = "clampCredit";

    const float BoardWidth = 344, FromTop = 40, Overlap = 7, BetweenAnswers = 1.8f;

    readonly EventCard card = new();
    readonly LinearLayout answers = WideColumn(BetweenAnswers);
    readonly Button skipButton;
    readonly Node board;

    TravelEvent currentTravelEvent = null!;

    public TravelEventUI()
    {
        skipButton = new("TRAVEL_EVENT-SKIP", SkipButtonClick);
        var content = Column(Gap.Small, answers.Sized(width: BoardWidth - 2 * Gap.Medium), skipButton);
        board = new Board(Margin(Gap.Medium, Overlap + Gap.Large, Gap.Medium, Gap.Medium, content));
    }

    /// <summary>The question, or after a click the result.</summary>
    public UiText Words => card.Text;

    protected override bool PopsUp => false;

    public void UpdateUI(TravelEvent travelEvent)
    {
        currentTravelEvent = travelEvent;
        var data = travelEvent.TravelEventData;
        (card.IsGood, card.Text) = (data.IsGood, GetString(data.QuestionKey));
        answers.DestroyChildren();
        foreach (var attribute in Enum.GetValues<BaseAttribute>())
        {
            if (travelEvent.GetCharacter(attribute) is not { } hero) continue;
            var words = GetString(data.AnswerKey(attribute), data.GetAttributeEventData(attribute));
            var answer = new ChoiceOption(attribute, words, () => Choose(attribute)) { Face = Cutout.Of(hero.Base.Roleplaying) };
            answers.AddChild(answer.Named($"answer {attribute}"));
        }
        (board.Active, skipButton.Active) = (true, travelEvent.CanSkip);
        OpenWindow();
        card.Deal();
        board.AppearBeforeClicks(EventCard.DealSeconds);
    }

    protected override Node Build()
    {
        card.SortingOrder = 1;
        return Stack(new MapCover(), Margin(0, FromTop, 0, 0, Column(-Overlap, card, board)));
    }

    protected override void OnFrame()
    {
        if (board is { Active: true, LetsInputThrough: false }) ShortcutManager.Instance.PressByNumber(answers.Nodes, Canvas.Order);
    }

    /// <summary>A text of the event, with the credits of its answer in their place.</summary>
    static UiText GetString(string key, AttributeEventData? answer = null)
    {
        var gold = answer?.Outcome.Find(outcome => outcome.Type == OutcomeData.OutcomeType.Gold);
        if (gold == null || EventValues.Whole(gold.Value) is not { } amount) return new UiText(key).Filled();

        var stake = TravelEventRules.CreditsAtStake(amount, InventoryManager.Instance.Credits);
        return UiText.Composed(() =>
        {
            StoryPrefs.SetInt(CLAMP_CREDIT, stake);     // again after a change of language: all answers share the flag
            return new UiText(key).Filled().ToString();
        });
    }

    void SkipButtonClick() => currentTravelEvent.OnSkip();

    void Choose(BaseAttribute attribute)
    {
        var data = currentTravelEvent.TravelEventData;
        card.Text = GetString(data.ResultKey(attribute), data.GetAttributeEventData(attribute));
        board.Active = false;
        currentTravelEvent.OnOptionSelected(attribute);
    }
}
