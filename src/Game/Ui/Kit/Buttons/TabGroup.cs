using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>One of several pages of a window, to be opened.</summary>
public sealed class Tab : Control
{
    public Tab(string id, UiText text, string? icon = null)
    {
        (Id, Text, Icon) = (id, text, icon);
        Height = 16;
        ClickSound = "HRW_S_INTER_SHOP_TAB";
    }

    public string Id { get; }
    public UiText Text { get; set; }
    public string? Icon { get; set; }

    protected override bool GrowsOnHover => false;

    protected override void Draw(SKCanvas canvas) =>
        canvas.Tab(LocalBox, Text.ToString(), Selected, State.Light > 0, !Interactable, Icon);
}

/// <summary>Tabs side by side on the upper edge of a page; always one of them is open.</summary>
public sealed class TabGroup : Node
{
    readonly Tab[] tabs;

    public TabGroup(params Tab[] tabs)
    {
        this.tabs = tabs;
        Open = new ObservedValue<string>(tabs[0].Id);
        Open.Changed.Add(_ => Mark());
        AddChild(Layouts.Row(Gap.Tiny, [.. tabs.Select(tab => tab.Growing())]));
        foreach (var tab in tabs) tab.Clicked.Add(() => Open.Value = tab.Id);
        Mark();
    }

    /// <summary>The id of the open tab.</summary>
    public ObservedValue<string> Open { get; }

    void Mark()
    {
        foreach (var tab in tabs) tab.Selected = tab.Id == Open.Value;
    }
}
