using Engine.Ui;
using Orvane.Mission;
using Orvane.Story;
using Orvane.UI;
using static Engine.Ui.Layouts;

namespace Orvane.MissionCreate;

/// <summary>The composer: the party's reputation above, the steps so far at the left, and beside them options or the summary.</summary>
public sealed class MissionCreateUI : WindowUI
{
    const int MostSteps = 4;
    const float SideWidth = 100;

    readonly MissionCreateReputationUI reputation = new();
    readonly MissionCreateStepButton[] steps =
        [.. Enumerable.Range(0, MostSteps).Select(step => new MissionCreateStepButton(step, () => Composer.OnStepBack(step)))];
    readonly MissionCreateOptionsUI options = new(chosen => Composer.OnSelectOption(chosen));
    readonly MissionCreateResumeUI summary = new(() => Composer.CreateMission());
    readonly Label totalCaption = new("", TextStyles.Reading(TextSize.Value), Theme.SoftText);
    readonly ReputationGain total = new();
    readonly Page page = new();
    readonly ArrowKeys arrows;

    public MissionCreateUI() => arrows = new(() => ByKey(options.Back), () => ByKey(options.On));

    public MissionCreateOptionsUI Options => options;

    protected override float Dimming => .6f;
    protected override Action OnEscape => () => ByKey(Composer.CloseWindow);
    protected override Action OnConfirm => () => ByKey(summary.Active ? Composer.CreateMission : options.Choose);

    static MissionCreateManager Composer => MissionCreateManager.Instance;

    /// <summary>The key of a step's question ("TITLE") or of its name ("SIDE_BUTTON").</summary>
    public static string StepKey(IReadOnlyList<ChosenMissionNode> chosen, int step, string part) =>
        step == 0 ? $"MISSION_CREATE-STEP_0-{part}" : $"MISSION_CREATE-{chosen[0].ID}-STEP_{step}-{part}";

    public void Setup()
    {
        reputation.Setup();
        OpenWindow();
        arrows.Take();
    }

    public void ShowOptions(IReadOnlyList<ChosenMissionNode> chosen, ChosenMissionNode[] offered)
    {
        ShowSteps(chosen, isComplete: false);
        options.Show(StepKey(chosen, chosen.Count, "TITLE"), offered);
    }

    public void ShowSummary(IReadOnlyList<ChosenMissionNode> chosen)
    {
        ShowSteps(chosen, isComplete: true);
        summary.Show(chosen);
    }

    public override void CloseWindow()
    {
        arrows.GiveBack();
        base.CloseWindow();
    }

    /// <summary>While the game master explains the window, it is only looked at.</summary>
    protected override void OnFrame() => page.Interactable = !StoryManager.Instance.HasStoryPlaying;

    protected override Node Build()
    {
        var sum = new DrawnNode((canvas, box) => canvas.Well(box), Margin(Gap.Large, 0, Gap.Large, 0,
            Row(Gap.Small, totalCaption.Growing(), total).Aligned(Align.Middle))) { Height = Button.Main };
        var side = Column(Gap.Small, [.. steps, Space(), sum]).Aligned(Align.Stretch).Sized(SideWidth);
        var body = Row(Gap.Huge, side, Stack(options, summary).Growing()).Aligned(Align.Stretch);
        var content = Column(Gap.Medium, reputation, DrawnNode.Divider(), body.Growing()).Aligned(Align.Stretch);
        page.AddChild(new Panel("MISSION_CREATE-TITLE", content).ClosedBy(() => Composer.CloseWindow()).At(0, -11, 432, 228));
        return page;
    }

    void ShowSteps(IReadOnlyList<ChosenMissionNode> chosen, bool isComplete)
    {
        (options.Active, summary.Active) = (!isComplete, isComplete);
        foreach (var (i, step) in steps.Index())
        {
            step.Active = i < chosen.Count || (i == chosen.Count && !isComplete);
            if (step.Active) step.Setup(StepKey(chosen, i, "SIDE_BUTTON"), chosen.ElementAtOrDefault(i));
        }
        totalCaption.Text = isComplete ? "MISSION_CREATE-RESUME-TOTAL_REPUTATION" : "MISSION_CREATE-SO_FAR";
        total.Show(chosen.Sum(choice => choice.Reputation));
    }

    /// <summary>Keys rest while the game master speaks.</summary>
    void ByKey(Action action)
    {
        if (page.Interactable) action();
    }

    sealed class Page : Node, IExplainedByStories;
}
