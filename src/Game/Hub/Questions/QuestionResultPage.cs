/*
 * Shows the outcome of a question as one line for each consequence that has something to tell,
 * beside a button that leads on. The constructor builds the frame once and hands the button its
 * close action; Show then refills the lines and renames the button for each outcome. Describe
 * turns a consequence into its line.
 */
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;
using static Orvane.Events.OptionConsequence;

namespace Orvane.Events;

/// <summary>The last page of a question: what the party gains or loses by it, and the way on.</summary>
public sealed class QuestionResultPage : Node
{
    const float IconSize = 14;

    readonly LinearLayout lines = Column(Gap.Small).Aligned(Align.Start, Align.Middle);
    readonly Button walkOn;

    public QuestionResultPage(Action close)
    {
        walkOn = new Button("QUESTION-CONTINUE", close, ButtonKind.Choice).Sized(96, Button.Main);
        walkOn.Add(new ContinueKeys());
        AddChild(Margin(Gap.Medium, Gap.Tiny, Gap.Medium, Gap.Tiny, Row(Gap.Huge, lines.Growing(), walkOn)));
    }

    public void Show(IReadOnlyCollection<OptionConsequence> consequences)
    {
        // A single battle among the consequences is enough to rename the button. What it does on a
        // click stays the same.
        walkOn.Text = consequences.Any(consequence => consequence.Type == ConsequenceType.Battle) ? "QUESTION-FIGHT" : "QUESTION-CONTINUE";
        // The lines of the previous outcome go first, so the page can be shown again and again.
        lines.DestroyChildren();
        // Describe gives null for a consequence without a line, and OfType drops those nulls.
        foreach (var line in consequences.Select(Describe).OfType<Node>()) lines.AddChild(line);
        // This also covers consequences that are present but have no line, not just an empty
        // collection.
        if (lines.Children.Count == 0) lines.AddChild(Words("QUESTION-NOTHING", Theme.SoftText));
    }

    /// <summary>
    /// Credits are coloured by their sign: -20 shows as harm, 30 as gain, and so does 0. If their
    /// value is not a whole number, the guard fails and the consequence falls through to null,
    /// without a line.
    /// </summary>
    static Node? Describe(OptionConsequence consequence) => consequence.Type switch
    {
        ConsequenceType.Gold when EventValues.TryWhole(consequence.Value, out var credits) => Row(Gap.Medium,
            Line(Signs.Credits, new("QUESTION-CREDITS", credits), credits < 0 ? Theme.Harm : Theme.Gain),
            new CreditBonusUI().Show(credits)),
        ConsequenceType.Battle => Line(Signs.Fight, "QUESTION-BATTLE", Theme.Harm),
        ConsequenceType.RessurectParty => Line(Signs.HitPoints, "QUESTION-REVIVED", Theme.Gain),
        ConsequenceType.RecoverPartyHP => Line(Signs.HitPoints, new("QUESTION-HP", Percent(consequence)), Theme.Gain),
        ConsequenceType.RecoverPartySP => Line(Signs.Energy, new("QUESTION-SP", Percent(consequence)), Theme.Gain),
        ConsequenceType.RecoverPartyShield => Line(Signs.Shield, "QUESTION-SHIELD", Theme.Gain),
        ConsequenceType.EarnItem => Row(Gap.Small,
            new ItemTile(consequence.Value),
            Words(UiText.Composed(() => InventoryManager.Instance.GetItemName(consequence.Value)), Theme.Text)),
        _ => null,
    };

    /// <summary>
    /// An empty value stands for full recovery, a rule that QuestionCheck relies on when it lets
    /// such values pass.
    /// </summary>
    static string Percent(OptionConsequence consequence) => consequence.Value == "" ? "100" : consequence.Value;

    static Node Line(string icon, UiText text, SKColor colour) =>
        Row(Gap.Small, new Icon(icon, IconSize), Words(text, colour));

    static Label Words(UiText text, SKColor colour) => new(text, TextStyles.Bold(TextSize.Reading), colour);
}
