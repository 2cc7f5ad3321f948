using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

/// <summary>One action of the hub: its tile, what it is called, and below them a mission's objective, if it is one.</summary>
public sealed class HUBButtonUI : ButtonBase
{
    /// <summary>A column of the hub is as wide.</summary>
    public const float Wide = 84;

    /// <summary>With a guest at the table everybody moves up, and longer captions would cross a hat or a face.</summary>
    const float CaptionWidth = 47, RightCaptionWidth = 41;

    /// <summary>Ends before the elbow of the hero on the first chair.</summary>
    const float ObjectiveWidth = 72;

    readonly HUBData entry;
    readonly Tile tile;
    readonly Node? objective;

    /// <summary>A mission that goes on elsewhere shows the way.</summary>
    public HUBButtonUI(HUBData entry, bool right)
        : base(entry.NoButton ? () => HUBManager.Instance.ShowTheWay(entry.MissionGroup) : entry.Action)
    {
        (this.entry, Name, Width, Interactable) = (entry, entry.ID, Wide, entry.Interactable);
        var isAboutMission = entry.IsLit || entry.NoButton;
        var colour = isAboutMission ? entry.MissionGroup.Colour() : Theme.Text;
        if (!entry.Interactable) colour = Theme.WordsOff;
        tile = new Tile(entry.Sign)
        {
            LetsInputThrough = true,
            Colour = isAboutMission ? colour : Theme.SoftText,
            Lit = entry.IsLit && (entry.ObjectiveId == "" || entry.GoesOnHere),
            Passive = entry.NoButton,
            Bare = entry.NoButton,
            Interactable = entry.Interactable,
            Selected = entry.GoesOnHere,
        };
        var caption = Caption(entry, colour, right);
        var sign = Row(5, right ? [caption.Sized(RightCaptionWidth), tile] : [tile, caption.Sized(CaptionWidth)])
            .Aligned(Align.Middle, right ? Align.End : Align.Start).Sized(Wide, Tile.Usual);
        if (entry.ObjectiveId != "") objective = Objective(entry);
        else if (entry.ReminderId != "") objective = Note(Words(entry.ReminderId));
        AddChild(objective == null ? sign : Column(Gap.Tiny, sign, objective).Aligned(right ? Align.End : Align.Start));
        Add(Tooltip(entry));
    }

    /// <summary>It is lit because this kind of mission leads on from here.</summary>
    public bool LeadsTo(MissionGroup group) => entry is { IsLit: true, ObjectiveId: "" }
        && (entry.MissionGroup == group || entry.IsWayTo(group));

    /// <summary>Whether the objective stands below the button. Otherwise only the tooltip tells it.</summary>
    public bool ShowsObjective { set => objective?.Active = value; }

    /// <summary>The words are as good to click as the sign, which is seen and heard to be pressed.</summary>
    protected override void BeforeClick() => tile.OnPointerClick();

    protected override void OnTouchChanged()
    {
        if (IsPointed) tile.OnPointerEnter();
        else
        {
            tile.OnPointerExit();
            TopTooltipManager.Instance.ResetTooltip();
        }
        if (IsHeld) tile.OnPointerDown();
        else tile.OnPointerUp();
    }

    static Label Caption(HUBData entry, SKColor colour, bool right)
    {
        var letters = TextStyles.Bold(TextSize.Value) with
        {
            Lines = 2,
            WrapsFirst = true,
            Align = right ? TextAlign.Right : TextAlign.Left,
        };
        var ink = entry.Interactable ? colour.Mixed(Theme.Text, .25f) : colour;
        return new(MissionTexts.Of(entry.TooltipTitleId), letters, ink) { Halo = Theme.Void };
    }

    static TooltipParams Tooltip(HUBData entry)
    {
        var more = entry.CheckForTooltipPlural
            ? MissionTexts.Objective(entry.TooltipAdditionalDescriptionId)
            : MissionTexts.Of(entry.TooltipAdditionalDescriptionId);
        if (entry.LeadsToId != "")
            more = new UiText(entry.IsDetour ? "HUB-LEADS_ROUND_TO" : "HUB-LEADS_TO", MissionTexts.Of(entry.LeadsToId));
        return new()
        {
            Title = MissionTexts.Of(entry.TooltipTitleId),
            Description = MissionTexts.Of(entry.TooltipDescriptionId),
            AdditionalDescription = more,
            AtSide = true,
        };
    }

    static Node Objective(HUBData mission)
    {
        var letters = TextStyles.Bold(TextSize.Note);
        return Note(Words(mission.ObjectiveId),
            new Label(new UiText("OBJECTIVE_MISSING", mission.StillMissing), letters, Theme.Choice) { Active = mission.StillMissing > 0 },
            new Label("OBJECTIVE_GO_ON", letters, Theme.Choice) { Active = mission.GoesOnHere });
    }

    static Label Words(string key) => new(MissionTexts.Objective(key), TextStyles.Bold(TextSize.Note) with { Lines = 6 });

    static Node Note(params Node[] lines) =>
        DrawnNode.Backing(box => Contour.Box(box, 3), Margin(Gap.Tiny, WideColumn(0, lines))).Sized(ObjectiveWidth);
}
