using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.MissionCreate;

/// <summary>The composer's left side: the steps so far and those to come, and below them what they are worth together.</summary>
public sealed class SideMenu : Node
{
    readonly MissionCreateStepButton[] steps =
        [.. Enumerable.Range(0, 1 + ComposerRules.MostSteps).Select(index => new MissionCreateStepButton(index))];

    readonly Label aboutKind = new("", TextStyles.Reading(TextSize.Caption) with { Lines = 6, Step = 1.2f }, Theme.SoftText);
    readonly Label totalCaption = new("", TextStyles.Reading(TextSize.Value), Theme.SoftText);
    readonly ReputationGain total = new();
    readonly Node sum;

    public SideMenu()
    {
        Width = 100;
        sum = DrawnNode.Well(Margin(Gap.Large, 0, Gap.Large, 0,
            Row(Gap.Small, totalCaption.Growing(), total).Aligned(Align.Middle))).Sized(height: Button.Main);
        AddChild(WideColumn(Gap.Small, [.. steps, Margin(Gap.Tiny, 0, 0, 0, aboutKind), Space(), sum]));
    }

    /// <param name="lookedAt">The option on the card in the middle. While the kind is open, the steps to come are that card's.</param>
    public void NextStep(IReadOnlyList<ChosenMissionNode> chosen, ChosenMissionNode? lookedAt) =>
        Show(chosen, (chosen.FirstOrDefault() ?? lookedAt)?.ID, "MISSION_CREATE-SO_FAR");

    public void FinalStep(IReadOnlyList<ChosenMissionNode> chosen) => Show(chosen, chosen[0].ID, "MISSION_CREATE-RESUME-TOTAL_REPUTATION");

    void Show(IReadOnlyList<ChosenMissionNode> chosen, string? kind, UiText caption)
    {
        Active = kind != null;      // nobody needs the party yet: the notebook lies in the middle
        sum.Active = kind != ComposerRules.Class;       // an envelope pays no reputation
        foreach (var (i, step) in steps.Index())
        {
            step.Active = kind != null && i <= ComposerRules.Steps(kind).Length;
            if (step.Active) step.Setup(MissionCreateUI.StepKey(kind, i, "SIDE_BUTTON"), chosen.ElementAtOrDefault(i), i > chosen.Count);
        }
        aboutKind.Active = chosen.Count == 0 && kind != null;
        if (aboutKind.Active) aboutKind.Text = $"QUEST_{kind}_DESCRIPTION";
        totalCaption.Text = caption;
        total.Show(chosen.Sum(choice => choice.Reputation));
    }
}

/// <summary>A step of the composer. One that is done shows its choice and leads back to it; the others only have their names.</summary>
public sealed class MissionCreateStepButton : TouchableButton
{
    const float FullHeight = 25, HeightToCome = 18;

    readonly Label stepName = new("", TextStyles.Reading(TextSize.Note), Theme.SoftText);
    readonly Label choice = new("", TextStyles.Heading(TextSize.Value));
    readonly Label gain = new("", TextStyles.Strong(TextSize.Value).Rightmost, Theme.Gain);
    bool isToCome;

    public MissionCreateStepButton(int index)
    {
        StepIndex = index;
        Name = $"step {index}";
        OnClick.Add(OnClickButton);
        AddChild(Margin(Gap.Medium, 0, Gap.Medium, Gap.Tiny,
            Column(0, Row(Gap.Tiny, stepName.Growing(), gain), choice).Aligned(Align.Stretch, Align.Middle)));
    }

    public int StepIndex { get; }

    protected override ButtonAnimation Animation => Steady;

    public void Setup(UiText name, ChosenMissionNode? chosen, bool toCome)
    {
        isToCome = toCome;
        Height = toCome ? HeightToCome : FullHeight;
        Interactable = stepName.Active = gain.Active = chosen != null;
        stepName.Text = name;
        gain.Text = chosen is { Reputation: > 0 and var won } ? UiText.Number(won, "+0") : default;
        (choice.Text, choice.Colour) = chosen == null ? (name, toCome ? Theme.FaintText : Theme.Choice) : (chosen.NameKey, Theme.Text);
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (Interactable)
        {
            canvas.ButtonBody(LocalBox, ButtonKind.Plain, State);
            return;
        }
        canvas.Well(LocalBox);
        if (isToCome) return;
        canvas.Stroke(Contour.Button(LocalBox), Theme.Choice);
        var x = Size.Width - Gap.Medium;
        var y = LocalBox.Middle.Y;
        canvas.Fill(Contour.Poly(new(x - 5, y - 4), new(x, y), new(x - 5, y + 4)), Theme.Choice);
    }

    void OnClickButton() => MissionCreateManager.Instance.OnStepBack(StepIndex);
}
