using Engine.Ui;
using Orvane.UI;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.MissionCreate;

/// <summary>The options of one step as cards to leaf through; the one before and the one after look in from the sides.</summary>
public sealed class MissionCreateOptionsUI : Node
{
    const float CardWidth = 136, CardHeight = 110, NeighbourWidth = 58, NeighbourHeight = 72, NeighbourOpacity = .45f;

    readonly Label title = new("", TextStyles.Heading(TextSize.Heading).Centred);
    readonly Label noOptionsAvailable =
        new("MISSION_CREATE-NO_OPTIONS_AVAILABLE", TextStyles.Reading(TextSize.Reading).Centred with { Lines = 4 }, Theme.SoftText);
    readonly ScrollSnapUI scrollSnap = new();
    readonly OptionPicture before = new() { Opacity = NeighbourOpacity }, after = new() { Opacity = NeighbourOpacity };
    readonly PageDots dots = new(0);
    readonly ArrowButton back, on;
    readonly Button confirmOption;
    readonly Action<ChosenMissionNode> chosen;
    ChosenMissionNode[] options = [];

    public MissionCreateOptionsUI(Action<ChosenMissionNode> chosen)
    {
        this.chosen = chosen;
        back = new(left: true, Back) { Name = "previous option" };
        on = new(left: false, On) { Name = "next option" };
        confirmOption = new("GENERAL-OK", Choose, ButtonKind.Choice) { Width = CardWidth };
        scrollSnap.CurrentPage.Changed.Add(_ => OnPageChange());
        var cards = Row(Gap.Tiny, Side(before, NeighbourWidth, NeighbourHeight), Side(back, back.Width, back.Height),
            Stack(scrollSnap, noOptionsAvailable).Sized(CardWidth, CardHeight),
            Side(on, on.Width, on.Height), Side(after, NeighbourWidth, NeighbourHeight));
        AddChild(Column(Gap.Small, title, cards.Aligned(Align.Middle, Align.Middle), dots, Space(), confirmOption).Aligned(Align.Middle));
    }

    /// <summary>The option on the card in the middle.</summary>
    public ChosenMissionNode? Current => options.ElementAtOrDefault(scrollSnap.CurrentPage.Value);

    public void Show(UiText question, ChosenMissionNode[] offered)
    {
        options = [];
        scrollSnap.ResetElements();
        (title.Text, options) = (question, offered);
        foreach (var option in offered) scrollSnap.AddElement(Card(option));
        (noOptionsAvailable.Active, confirmOption.Interactable) = (offered is [], offered is not []);
        (dots.Count, dots.Active) = (offered.Length, offered.Length > 1);
        dots.Relayout();
        ShowPage();
    }

    public void Back() => scrollSnap.PrevItem();

    public void On() => scrollSnap.NextItem();

    public void Choose()
    {
        if (Current is { } option) chosen(option);
    }

    /// <summary>By arrow, key, wheel or drag. A new step, which begins without cards, makes no sound.</summary>
    void OnPageChange()
    {
        if (options is []) return;
        World.Get<UiSounds>().Play("Interface Arrow");
        ShowPage();
    }

    void ShowPage()
    {
        var page = dots.Current = scrollSnap.CurrentPage.Value;
        before.Active = back.Active = page > 0;
        after.Active = on.Active = page < options.Length - 1;
        if (before.Active) before.Show(options[page - 1]);
        if (after.Active) after.Show(options[page + 1]);
    }

    /// <summary>Keeps its room when it is hidden, so that the card stays in the middle.</summary>
    static Node Side(Node node, float width, float height) => Stack(node).Sized(width, height);

    static Node Card(ChosenMissionNode option)
    {
        var (picture, gain) = (new OptionPicture(), new ReputationGain());
        picture.Show(option);
        gain.Show(option.Reputation);
        var name = new Label(option.NameKey, TextStyles.Heading(TextSize.Heading) with { Lines = 2, Step = 1.05f });
        var caption = Margin(Gap.Tiny, 0, Gap.Tiny, 0, Row(Gap.Small, name.Growing(), gain).Aligned(Align.Stretch)).Sized(height: 22);
        return Margin(Gap.Tiny,
            new DrawnNode(DrawCard, Margin(Gap.Small, Column(Gap.Tiny, picture.Growing(), caption).Aligned(Align.Stretch))));
    }

    static void DrawCard(SKCanvas canvas, Box box) => canvas.Solid(Contour.Plate(box), Theme.Page);
}
