using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.MissionCreate;

/// <summary>The composer: the party's reputation above, the steps so far at the left, and beside them options or the summary.</summary>
public sealed class MissionCreateUI : WindowUI
{
    readonly MissionCreateReputationUI reputation = new();
    readonly SideMenu sideMenu = new();
    readonly MissionCreateOptionsUI options = new(chosen => Composer.OnSelectOption(chosen));
    readonly MissionCreateResumeUI missionResume = new(() => Composer.CreateMission());
    readonly Page page = new();
    readonly ArrowKeys arrows;
    IReadOnlyList<ChosenMissionNode> chosenSoFar = [];

    public MissionCreateUI()
    {
        arrows = new(options.Back, options.On, page);
        options.CardShown.Add(() => sideMenu.NextStep(chosenSoFar, options.Current));
    }

    public MissionCreateOptionsUI Options => options;

    protected override float Dimming => Dim.Usual;

    protected override Action OnEscape => Composer.CloseWindow;

    protected override Action OnConfirm => () =>
    {
        if (missionResume.Active) Composer.CreateMission();
        else options.OnSelectOption();
    };

    static MissionCreateManager Composer => MissionCreateManager.Instance;

    /// <summary>The key of a step's question ("TITLE") or of its name ("SIDE_BUTTON").</summary>
    public static string StepKey(string? kind, int step, string part) =>
        step == 0 ? $"MISSION_CREATE-STEP_0-{part}" : $"MISSION_CREATE-{kind}-STEP_{step}-{part}";

    public void Setup()
    {
        reputation.Setup();
        OpenWindow();
        arrows.Take();
    }

    /// <param name="offered">None when everything has been chosen: then the summary is shown.</param>
    public void NextOptions(IReadOnlyList<ChosenMissionNode> chosen, ChosenMissionNode[]? offered)
    {
        chosenSoFar = chosen;
        options.Active = offered != null;
        missionResume.Active = offered == null;
        if (offered == null)
        {
            sideMenu.FinalStep(chosen);
            missionResume.Setup(chosen);
        }
        else
        {
            // Stories that wait come before the odd jobs.
            ChosenMissionNode[] inOrder = [.. offered.OrderBy(option => option.ID is not (ComposerRules.Main or ComposerRules.Class))];
            options.ShowOptions(StepKey(chosen.FirstOrDefault()?.ID, chosen.Count, "TITLE"), inOrder);
        }
    }

    public override void CloseWindow()
    {
        arrows.GiveBack();
        base.CloseWindow();
    }

    /// <summary>While the game master explains the window, it is only looked at, and the keys belong to the story.</summary>
    protected override void OnFrame() => page.Interactable = !StoryManager.Instance.HasStoryPlaying;

    protected override Node Build()
    {
        var body = Row(Gap.Huge, sideMenu, Stack(options, missionResume).Growing()).Aligned(Align.Stretch);
        var content = WideColumn(Gap.Medium, reputation, DrawnNode.Divider(), body.Growing());
        page.AddChild(new Panel("MISSION_CREATE-TITLE", content).ClosedBy(() => Composer.CloseWindow()).AsLargeWindow());
        return page;
    }

    sealed class Page : Node, IExplainedByStories;
}
