using Engine.Scene;
using Engine.Ui;
using Orvane.UI;
using static Engine.Ui.Layouts;

namespace Tests;

/// <summary>The widgets with which one of several things is chosen.</summary>
public sealed class ChoosingTests
{
    readonly World world = new();
    readonly Player player;
    readonly List<string> heard = [];

    public ChoosingTests() => player = new(world);

    T Put<T>(T piece) where T : Node => world.Add(new Canvas()).AddChild(piece.At(0, 0, 120, 18));

    DropDown OpenDropDown()
    {
        var dropDown = Put(new DropDown([.. "Ant Bee Cat Cod Dog Eel Fox Gnu Hen Owl Pig Yak".Split().Select(UiText.Plain)]));
        ShortcutManager.Instance.OnPressButtonCancel.Add(() => heard.Add("escape"));
        ShortcutManager.Instance.OnPressButtonConfirm.Add(() => heard.Add("enter"));
        player.Click(dropDown);
        return dropDown;
    }

    [Theory]
    [InlineData("co", Key.Enter, "Dog")]
    [InlineData("co", Key.Escape, "Ant")]
    public void An_open_drop_down_keeps_the_keyboard_to_itself(string typed, Key last, string chosen)
    {
        var dropDown = OpenDropDown();
        player.Type(typed);
        player.Press(Key.Down);
        player.Press(last);
        Assert.Equal((chosen, false), (dropDown.Text.ToString(), dropDown.IsOpen));
        player.Press(Key.Escape);
        Assert.Equal(["escape"], heard);
    }

    [Fact]
    public void An_option_far_down_is_reached_and_a_click_beside_the_list_changes_nothing()
    {
        var dropDown = OpenDropDown();
        player.Type("y");
        player.Click(world.FindAll<Control>().Last());
        Assert.Equal(("Yak", false), (dropDown.Text.ToString(), dropDown.IsOpen));
        player.Click(dropDown);
        player.ClickBeside();
        Assert.Equal(("Yak", false), (dropDown.Text.ToString(), dropDown.IsOpen));
    }

    [Fact]
    public void The_default_tab_is_announced_also_when_it_is_open_already()
    {
        var tabs = Put(new TabGroup(new Tab("one", "GENERAL-ITEMS"), new Tab("two", "GENERAL-SKILLS") { CanDeselect = true }));
        tabs.OnClick.Add(tab => heard.Add($"{tab.Id} {tab.Selected}"));
        tabs.DefaultTab();
        foreach (var id in (string[])["one", "two", "two"]) player.Click(tabs.SelectTab(id));
        Assert.Equal(["one True", "two True", "two False"], heard);
    }

    [Theory]
    [InlineData(false, "a, same, b, b")]
    [InlineData(true, "a, none, b, b")]
    public void A_toggle_group_keeps_one_selected(bool canDeselect, string expected)
    {
        var group = new TouchableToggleGroup { CanDeselect = canDeselect };
        var (a, b) = (group.Add(new Slot(), new("a")), group.Add(new Slot(), new("b")));
        group.OnValueChange.Add(value => heard.Add(value?.ValueText ?? "none"));
        group.OnSelectSame.Add(() => heard.Add("same"));
        foreach (var toggle in (Slot[])[a, a, b]) toggle.OnPointerClick();
        group.SelectToggleWithValue(new("b"));
        group.SelectToggleWithValue(new("c"));
        Assert.Equal((expected, false, true), (string.Join(", ", heard), a.Selected, b.Selected));
    }

    [Fact]
    public void A_group_recolours_all_its_tabs()
    {
        Tab[] tabs = [new("one", "GENERAL-ITEMS"), new("two", "GENERAL-SKILLS")];
        var group = Put(new TabGroup(tabs));
        group.ChangeHoverColor(Theme.Gain);
        group.ChangeDeselectColor(Theme.Harm);
        Assert.All(tabs, tab => Assert.True(tab.HoverColor == Theme.Gain && tab.DeselectColor == Theme.Harm));
    }
}
