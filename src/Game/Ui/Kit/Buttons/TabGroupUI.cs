using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>One of several pages of a window, to be opened.</summary>
public class TabButtonUI : TouchableButton
{
    public TabButtonUI(string id, UiText text, string? icon = null)
    {
        (Id, Text, Icon) = (id, text, icon);
        Height = 16;
        ClickSound = "HRW_S_INTER_SHOP_TAB";
    }

    public string Id { get; }
    public UiText Text { get; set; }
    public string? Icon { get; set; }

    /// <summary>A click on the selected tab deselects it.</summary>
    public bool CanDeselect { get; set; }

    /// <summary>Its ground while it is selected or pointed at, and at other times, where they differ from the usual ones.</summary>
    public SKColor? HoverColor { get; set; }
    public SKColor? DeselectColor { get; set; }

    protected override ButtonAnimation Animation => Steady;

    protected override void Draw(SKCanvas canvas)
    {
        var pointed = State.Light > 0;
        canvas.Tab(LocalBox, Text.ToString(), Selected, pointed, !Interactable, Icon, Selected || pointed ? HoverColor : DeselectColor);
    }
}

/// <summary>Tabs side by side on the upper edge of a page. One of them is the current one; at first the first.</summary>
public sealed class TabGroupUI : Node
{
    readonly TabButtonUI[] tabs;

    public TabGroupUI(params TabButtonUI[] tabs)
    {
        this.tabs = tabs;
        Open = new ObservedValue<string>(DefaultId = tabs[0].Id);
        Open.Changed.Add(_ => Mark());
        AddChild(Layouts.Row(Gap.Tiny, [.. tabs.Select(tab => tab.Growing(tab.Growth > 0 ? tab.Growth : 1))]));
        foreach (var tab in tabs) tab.OnClick.Add(() => OnClickAction(tab));
        Mark();
    }

    /// <summary>The id of the current tab.</summary>
    public ObservedValue<string> Open { get; }

    /// <summary>A tab was made the current one by a click or by <see cref="ChangeTab"/>, also if it was that already.</summary>
    public Signal<TabButtonUI> OnClick { get; } = new();

    public string DefaultId { get; set; }

    /// <summary>The tab with this id; it is only looked up, not opened.</summary>
    public TabButtonUI SelectTab(string id) => tabs.First(tab => tab.Id == id);

    public void ChangeTab(TabButtonUI tab)
    {
        Open.Value = tab.Id;
        Mark();
        OnClick.Raise(tab);
    }

    /// <summary>For a window that opens: its lists are filled by the listeners of <see cref="OnClick"/>.</summary>
    public void DefaultTab()
    {
        InteractableTab(DefaultId, true);
        ChangeTab(SelectTab(DefaultId));
    }

    public void InteractableTab(string id, bool interactable)
    {
        var tab = SelectTab(id);
        tab.Interactable = interactable;
        tab.Selected &= interactable;
    }

    public void ChangeHoverColor(SKColor color) => Array.ForEach(tabs, tab => tab.HoverColor = color);

    public void ChangeDeselectColor(SKColor color) => Array.ForEach(tabs, tab => tab.DeselectColor = color);

    void OnClickAction(TabButtonUI tab)
    {
        if (!tab.Selected) ChangeTab(tab);
        else if (tab.CanDeselect)
        {
            tab.Selected = false;
            OnClick.Raise(tab);
        }
    }

    void Mark()
    {
        foreach (var tab in tabs) tab.Selected = tab.Id == Open.Value;
    }
}
