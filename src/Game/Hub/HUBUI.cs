using Engine.Scene;
using Engine.Ui;
using static Engine.Ui.Layouts;

/// <summary>The actions of the hub in two columns: missions at the left, places and ways at the right. Nothing leaves a gap.</summary>
public sealed class HUBUI : WindowUI
{
    const float Top = 28, ScrimWidth = 112;

    /// <summary>A column ends above the button that leaves a map.</summary>
    const float ColumnHeight = 210;

    /// <summary>With more than that in a column its tiles stand closer.</summary>
    const int Roomy = 8;

    readonly LinearLayout containerLeft = Column(Gap.Small).Aligned(Align.Start), containerRight = Column(Gap.Small).Aligned(Align.End);
    readonly NamePlate place = new(TextSize.Value);

    public override Window Window => Window.Bridge;

    /// <summary>Where the party is.</summary>
    public UiText Place { get => place.Text; set => place.Text = value; }

    protected override bool PopsUp => false;

    public void SetupLeftHUB(IEnumerable<HUBData> actions) => Fill(containerLeft, actions, right: false);
    public void SetupRightHUB(IEnumerable<HUBData> actions) => Fill(containerRight, actions, right: true);

    /// <summary>One list for both columns: up to three actions stand at the left; more alternate, and the last is at the right.</summary>
    public void SetupHUB(IEnumerable<HUBData> actions)
    {
        var offered = actions.Where(action => action.Enable).ToArray();
        var atRight = offered.Where((_, i) => offered.Length > 3 && (offered.Length - i) % 2 == 1).ToArray();
        SetupLeftHUB(offered.Except(atRight));
        SetupRightHUB(atRight);
    }

    public override void CloseWindow()
    {
        base.CloseWindow();
        TopTooltipManager.Instance.ResetTooltip();
    }

    /// <summary>Draws the eye to the actions.</summary>
    public void BounceConteiner()
    {
        foreach (var column in (Node[])[containerLeft, containerRight])
            if (column.Active) column.PointOut();
    }

    /// <summary>Draws the eye to the signs that lead on to a mission.</summary>
    public void PointOut(MissionGroup group)
    {
        foreach (var sign in containerRight.Nodes.OfType<HUBButtonUI>().Where(sign => sign.LeadsTo(group))) sign.PointOut();
    }

    /// <summary>The scrims lie behind the people at the table, the words in front of their elbows.</summary>
    protected override Node Build()
    {
        var columns = new Canvas("Hub columns") { OwnOrder = true, Order = CanvasOrder.ROLEPLAYER_HOLOGRAM + 2 };
        var both = Row(0, containerLeft.Sized(HUBButtonUI.Wide), Space(), containerRight.Sized(HUBButtonUI.Wide)).Aligned(Align.Stretch);
        columns.AddChild(AtWindowEdges(Margin(Gap.Large, Top, Gap.Large, 0, both), Margin(0, Gap.Small, 0, 0, Column(0, place))));
        return Stack(Scrim(right: false), Scrim(right: true), columns);
    }

    /// <summary>In another language an objective may be longer.</summary>
    protected override void OnLanguageChange()
    {
        Fit(containerLeft);
        Fit(containerRight);
    }

    static void Fill(LinearLayout column, IEnumerable<HUBData> actions, bool right)
    {
        column.DestroyChildren();
        foreach (var action in actions.Where(action => action.Enable)) column.AddChild(new HUBButtonUI(action, right));
        column.Gap = column.Nodes.Count() > Roomy ? 0 : Gap.Small;
        column.Active = column.Nodes.Any();
        Fit(column);
    }

    /// <summary>A column that is too high leaves its last objectives to the tooltips.</summary>
    static void Fit(LinearLayout column)
    {
        HUBButtonUI[] buttons = [.. column.Nodes.OfType<HUBButtonUI>()];
        foreach (var button in buttons) button.ShowsObjective = true;
        foreach (var button in buttons.Reverse())
            if (column.Measure(new(HUBButtonUI.Wide, float.PositiveInfinity)).Height > ColumnHeight) button.ShowsObjective = false;
    }

    /// <summary>Words on scenery need a quiet ground.</summary>
    Node Scrim(bool right) => new DrawnNode((canvas, _) =>
    {
        if (right && !containerRight.Active) return;
        var seen = World.Get<Screen>().Visible;
        canvas.Scrim(seen with { X = right ? seen.Right - ScrimWidth : seen.X, Width = ScrimWidth }, right);
    });
}
