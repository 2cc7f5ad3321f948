/*
 * Tries drop-downs, tabs, toggles and buttons in a bare world, without a journey around them. Some
 * tests click and type through the player, others call the pointer methods directly. Callbacks
 * write into heard, and comparing that list at the end checks the order of the events as well as
 * their number. Put gives a widget a canvas and a size so that it can be drawn and hit.
 */
using Engine.Scene;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Tests;

/// <summary>The widgets with which one of several things is chosen.</summary>
public sealed class ChoosingTests
{
    readonly World world = new();
    readonly Player player;
    readonly List<string> heard = [];

    public ChoosingTests() => player = new(world);

    /// <summary>
    /// Each call makes a canvas of its own, and the piece itself comes back, so a test can build
    /// and keep it in one expression.
    /// </summary>
    T Put<T>(T piece) where T : Node => world.Add(new Canvas()).AddChild(piece.At(0, 0, 120, 18));

    DropDown OpenDropDown()
    {
        // Split without arguments cuts at white space and gives twelve options; the first, Ant, is
        // the one chosen at the start.
        var dropDown = Put(new DropDown([.. "Ant Bee Cat Cod Dog Eel Fox Gnu Hen Owl Pig Yak".Split().Select(UiText.Plain)]));
        // These listeners play the rest of the game: a key that the open list fails to keep shows
        // up in heard.
        ShortcutManager.Instance.OnPressButtonCancel.Add(() => heard.Add("escape"));
        ShortcutManager.Instance.OnPressButtonConfirm.Add(() => heard.Add("enter"));
        player.Click(dropDown);
        return dropDown;
    }

    /// <summary>
    /// Typing "co" goes past Cat to Cod, and Down moves on to Dog. Enter takes Dog, while Escape
    /// drops the search and leaves Ant.
    /// </summary>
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
        // The list is closed now, so this Escape does get through. The single entry in heard shows
        // that neither of the earlier keys did.
        player.Press(Key.Escape);
        Assert.Equal(["escape"], heard);
    }

    [Fact]
    public void An_option_far_down_is_reached_and_a_click_beside_the_list_changes_nothing()
    {
        var dropDown = OpenDropDown();
        // The letter brings Yak, the twelfth option, within reach, so that the last button in the
        // world can be clicked.
        player.Type("y");
        player.Click(world.FindAll<TouchableButton>().Last());
        Assert.Equal(("Yak", false), (dropDown.Text.ToString(), dropDown.IsOpen));
        player.Click(dropDown);
        player.ClickBeside();
        Assert.Equal(("Yak", false), (dropDown.Text.ToString(), dropDown.IsOpen));
    }

    [Fact]
    public void The_default_tab_is_announced_also_when_it_is_open_already()
    {
        var tabs = Put(new TabGroupUI(new TabButtonUI("one", "GENERAL-ITEMS"),
            new TabButtonUI("two", "GENERAL-SKILLS") { CanDeselect = true }));
        tabs.OnClick.Add(tab => heard.Add($"{tab.Id} {tab.Selected}"));
        tabs.DefaultTab();
        // Four actions give three lines: the default tab and the click on it report "one True"
        // just once, and opening two does not report that one has closed. The second click on two
        // closes it, because that tab allows it.
        foreach (var id in (string[])["one", "two", "two"]) player.Click(tabs.SelectTab(id));
        Assert.Equal(["one True", "two True", "two False"], heard);
    }

    /// <summary>
    /// The calls are a, a, b, then b and c by value. The second a is "same" or "none" depending on
    /// the setting, choosing b by value reports it again, and the unknown c reports nothing and
    /// leaves b selected.
    /// </summary>
    [Theory]
    [InlineData(false, "a, same, b, b")]
    [InlineData(true, "a, none, b, b")]
    public void A_toggle_group_keeps_one_selected(bool canDeselect, string expected)
    {
        var group = new TouchableToggleGroup { CanDeselect = canDeselect };
        var (a, b) = (group.Add(new TouchableToggle(new("a"))), group.Add(new TouchableToggle(new("b"))));
        group.OnValueChange.Add(value => heard.Add(value?.ValueText ?? "none"));
        group.OnSelectSame.Add(() => heard.Add("same"));
        foreach (var toggle in (TouchableToggle[])[a, a, b]) toggle.OnPointerClick();
        group.SelectToggleWithValue(new("b"));
        group.SelectToggleWithValue(new("c"));
        Assert.Equal((expected, false, true), (string.Join(", ", heard), a.Selected, b.Selected));
    }

    /// <summary>
    /// The two texts are what shows shortly after pointing and after clicking. The pointer is still
    /// on the button during the click, so a hover colour stays: "lit" becomes "lit bounces".
    /// </summary>
    [Theory]
    [InlineData(ButtonAnimation.BounceOnHover, "bounces", "")]
    [InlineData(ButtonAnimation.BounceOnClick, "", "bounces")]
    [InlineData(ButtonAnimation.SelectOnHover, "amber", "amber")]
    [InlineData(ButtonAnimation.ChangeSpriteOnHover | ButtonAnimation.ChangeSpriteOnClick, "white", "amber")]
    [InlineData(ButtonAnimation.ChangeColorOnHover | ButtonAnimation.BounceOnClick, "lit", "lit bounces")]
    [InlineData(ButtonAnimation.ChangeColorOnClick, "", "lit")]
    public void A_button_shows_only_its_own_effects_and_comes_to_rest(ButtonAnimation effects, string pointed, string clicked)
    {
        var button = Put(new AnimatedButton(effects));
        Assert.Equal(pointed, After(() => button.OnPointerEnter(), frames: 3));
        Assert.Equal(clicked, After(() => button.OnPointerClick(), frames: 3));
        Assert.Equal("", After(() => button.OnPointerExit(), frames: 30));

        string After(Action touch, int frames)
        {
            // One second passes first, so an earlier bounce has died down and cannot be taken for
            // an effect of this touch. The few frames after the touch catch a new one in motion.
            for (var frame = 0; frame < 30; frame++) world.Step(1 / 30f);
            touch();
            for (var frame = 0; frame < frames; frame++) world.Step(1 / 30f);
            return button.Look;
        }
    }

    [Fact]
    public void Toggles_that_follow_the_pointer_are_pale_without_it()
    {
        // In a group that follows the pointer, entering selects and leaving deselects, without a
        // click; the visibility goes from 1 to .5 with it.
        var toggle = Put(new TouchableToggleGroup { Hover = true }.Add(new PaleToggle { AlphaSelect = true }));
        toggle.OnPointerEnter();
        Assert.Equal((true, 1), (toggle.Selected, toggle.Seen));
        toggle.OnPointerExit();
        Assert.Equal((false, .5f), (toggle.Selected, toggle.Seen));
    }

    /// <summary>
    /// Visibility cannot be read from outside the toggle, so this subclass passes it on.
    /// </summary>
    sealed class PaleToggle() : TouchableToggle(new("a"))
    {
        public float Seen => Visibility;
    }

    sealed class AnimatedButton(ButtonAnimation effects) : TouchableButton
    {
        /// <summary>
        /// Effects that are not showing become null and are dropped by OfType, so a button at rest
        /// gives an empty text.
        /// </summary>
        public string Look => string.Join(' ', new[]
        {
            State.Light > 0 ? "lit" : null,
            State.Ring == null ? null : State.Ring == Theme.Choice ? "amber" : "white",
            Scale.X != 1 ? "bounces" : null,
        }.OfType<string>());

        protected override ButtonAnimation Animation => effects;
    }

    [Fact]
    public void A_group_recolours_all_its_tabs()
    {
        TabButtonUI[] tabs = [new("one", "GENERAL-ITEMS"), new("two", "GENERAL-SKILLS")];
        var group = Put(new TabGroupUI(tabs));
        // The tabs exist before the colours change, so the group has to hand them on to tabs it
        // already holds.
        group.ChangeHoverColor(Theme.Gain);
        group.ChangeDeselectColor(Theme.Harm);
        Assert.All(tabs, tab => Assert.True(tab.HoverColor == Theme.Gain && tab.DeselectColor == Theme.Harm));
    }
}
