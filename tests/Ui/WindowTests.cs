/*
 * Checks how windows open, close, overlap and take clicks, and how the fade and the interface
 * sounds behave. Two small windows serve as probes: Shop logs its clicks and frames, Question only
 * dims the screen. Tests install them at a CanvasOrder, open or close them, then click the middle
 * of the screen or let time pass. An installed window stays closed until OpenWindow.
 */
using Engine.Audio;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Tests;

public sealed class WindowTests
{
    readonly World world = new();

    /// <summary>All of it is one button; it keeps a diary.</summary>
    sealed class Shop : WindowUI
    {
        /// <summary>
        /// Set by an initializer, which C# runs before the base constructor, so the list exists
        /// whenever Build asks for it.
        /// </summary>
        public List<string> Lines { get; } = [];

        protected override Node Build() => new Wares(Lines) { Touchable = true };
        protected override void OnFrame() => Lines.Add("frame");

        sealed class Wares(List<string> lines) : Node, IPointerClick
        {
            public void OnPointerClick(PointerData? data) => lines.Add("click");
        }
    }

    sealed class Question : WindowUI
    {
        protected override float Dimming => .5f;
        /// <summary>
        /// The node is not touchable, so a click that fails to reach the shop was held back by the
        /// dimming and not by the content.
        /// </summary>
        protected override Node Build() => new();
    }

    /// <summary>
    /// (240, 135) is the middle of a 480 by 270 screen. The step at the end also gives each open
    /// window a frame, so one click on the open shop logs "click" and then "frame".
    /// </summary>
    void Click()
    {
        var input = world.Get<Input>();
        input.ReportPointer(240, 135);
        input.ReportPress();
        input.ReportRelease();
        world.Step(0.03);
    }

    [Fact]
    public void A_window_carries_its_tag() =>
        Assert.Equal([Orvane.Core.Window.GameStatus, Orvane.Core.Window.Input], new WindowUI[] { new GameStatusUI(), new TextInputUI() }
            .Select(window => window.Window));

    [Fact]
    public void A_window_answers_and_lives_only_while_it_is_open()
    {
        var shop = InterfaceManager.Instance.Install<Shop>(CanvasOrder.SHOP);
        Click();
        Assert.Empty(shop.Lines);

        shop.OpenWindow();
        Click();
        Assert.Equal(["click", "frame"], shop.Lines);

        shop.CloseWindow();
        Click();
        Assert.Equal(2, shop.Lines.Count);
    }

    [Fact]
    public void The_higher_order_takes_the_pointer_and_a_dimmed_screen_lets_nothing_through()
    {
        // Installed before the shop and still above it: the CanvasOrder decides, not the order of
        // installing.
        var question = InterfaceManager.Instance.Install<Question>(CanvasOrder.MESSAGE_BOX);
        var shop = InterfaceManager.Instance.Install<Shop>(CanvasOrder.SHOP);
        shop.OpenWindow();
        question.OpenWindow();
        Click();
        // The open shop goes on logging frames, so the list is not empty and only the clicks can
        // be checked.
        Assert.DoesNotContain("click", shop.Lines);

        question.CloseWindow();
        Click();
        Assert.Contains("click", shop.Lines);
    }

    [Fact]
    public void A_fade_tells_one_second_after_its_end_unless_another_one_has_begun()
    {
        var told = new List<string>();
        var fade = InterfaceManager.Instance.Fade;

        fade.FadeOut(0.5f, actionAfter: () => told.Add("first"));
        // The first action would be due after 0.5 + 1 = 1.5 seconds, so the second fade begins in
        // time to cancel it. Its own action is due 1.5 seconds later: not yet told after 1.4, told
        // after 1.7.
        world.Pass(1);
        fade.FadeOut(0.5f, actionAfter: () => told.Add("second"));
        world.Pass(1.4f);
        Assert.Empty(told);
        world.Pass(0.3f);
        Assert.Equal(["second"], told);
    }

    [Fact]
    public void Behind_a_closed_curtain_nothing_can_be_clicked()
    {
        var shop = InterfaceManager.Instance.Install<Shop>(CanvasOrder.SHOP);
        shop.OpenWindow();
        InterfaceManager.Instance.Fade.FadeOut(0.1f);
        world.Pass(0.5f);
        Click();
        Assert.DoesNotContain("click", shop.Lines);

        InterfaceManager.Instance.Fade.FadeIn(0.1f);
        world.Pass(0.5f);
        Click();
        Assert.Contains("click", shop.Lines);
    }

    [Fact]
    public void A_closed_window_fades_but_is_out_of_the_way_at_once()
    {
        var question = InterfaceManager.Instance.Install<Question>(CanvasOrder.MESSAGE_BOX);
        var shop = InterfaceManager.Instance.Install<Shop>(CanvasOrder.SHOP);
        shop.OpenWindow();
        question.OpenWindow();
        world.Pass(0.5f);
        using var eyes = new SKNoDrawCanvas(480, 270);
        // The window is drawn once before it closes; the canvas takes the calls and paints
        // nothing.
        world.Get<Screen>().Draw(eyes);

        question.CloseWindow();
        // No time passes between closing and this click, so the shop must be reachable while the
        // snapshot is still fading. The snapshot is there after one step of 0.03 seconds and gone
        // 0.2 seconds later.
        Click();
        Assert.Contains("click", shop.Lines);
        Assert.Single(world.FindAll<FadingSnapshot>());
        world.Pass(0.2f);
        Assert.Empty(world.FindAll<FadingSnapshot>());
    }

    [Fact]
    public void What_a_window_is_given_while_it_closes_fades_with_it()
    {
        var question = InterfaceManager.Instance.Install<Question>(CanvasOrder.MESSAGE_BOX);
        question.OpenWindow();
        world.Pass(0.5f);
        using var eyes = new SKNoDrawCanvas(480, 270);
        world.Get<Screen>().Draw(eyes);

        // Added after the only drawing, so the window closes with a child that has never been
        // drawn, and that must not log an error.
        question.Canvas.AddChild(new Icon(Signs.Bug));
        question.CloseWindow();
        Assert.DoesNotContain(world.LogBuffer.Lines, line => line.Level == LogLevel.Error);
    }

    [Fact]
    public void One_action_has_one_sound()
    {
        var ear = new Ear();
        world.Get<Sounds>().Output = ear;
        var ui = world.Get<UiSounds>();
        var slot = new Button("", () => ui.Play("Interface Select"));
        // Called directly, since the button is not in the scene. Its sound and Paper fall into the
        // same frame, and only the first is heard, under the name "ui-select".
        slot.OnPointerClick();
        ui.Paper();
        world.Step(0.03);
        Assert.Equal(["ui-select"], ear.Heard);
    }
}
