using Engine.Ui;
using static Engine.Ui.Layouts;

/// <summary>A fixed place in a window that explains whatever <see cref="TooltipHover"/> the pointer is on.</summary>
public sealed class TooltipWindowControl : Node
{
    readonly Label title = new("", TextStyles.Heading(TextSize.Label));
    readonly Label description = new("", TextStyles.Reading(TextSize.Caption) with { Lines = 9 }, Theme.SoftText) { AtTop = true };
    readonly Node content, contentDisable;
    string? currentID;

    /// <param name="contentDisable">Shown while nothing is explained.</param>
    public TooltipWindowControl(Node contentDisable)
    {
        this.contentDisable = AddChild(contentDisable);
        content = AddChild(WideColumn(Gap.Tiny, title, description.Growing()));
        content.Active = false;
    }

    /// <summary>By id: a title, "|" and a description.</summary>
    public Dictionary<string, UiText> TooltipLocalisation { get; } = [];

    public void ShowTooltip(string id)
    {
        currentID = id;
        var pieces = TooltipLocalisation.GetValueOrDefault(id).ToString().Split('|');
        Show(pieces[0], pieces.ElementAtOrDefault(1), open: true);
    }

    /// <summary>Closes this tooltip, unless another has been shown since.</summary>
    public void CloseTooltip(string id)
    {
        if (id == currentID) Show("", "", open: false);
    }

    void Show(string heading, string? text, bool open)
    {
        (title.Text, description.Text) = (UiText.Plain(heading), UiText.Plain(text));
        content.Active = open;
        contentDisable.Active = !open;
    }
}

/// <summary>An area that has a tooltip control explain it, and that may show a highlight meanwhile.</summary>
public sealed class TooltipHover : TouchableHover
{
    public TooltipHover(string id, TooltipWindowControl? control, Node? contentHover = null) : base(id)
    {
        if (contentHover != null) AddChild(contentHover).Active = false;
        OnHoverEnter.Add(value =>
        {
            contentHover?.Active = true;
            control?.ShowTooltip(value);
        });
        OnHoverExit.Add(value =>
        {
            contentHover?.Active = false;
            control?.CloseTooltip(value);
        });
    }
}
