using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.MissionCreate;

/// <summary>The options of one step as cards to leaf through; the one before and the one after look in from the sides.</summary>
public sealed class MissionCreateOptionsUI : Node
{
    const float CardWidth = 136, CardHeight = 116;
    const int PagesAhead = 2;

    readonly Label title = new("", TextStyles.Heading(TextSize.Heading).Centred);
    readonly Label whyEmpty = new("", TextStyles.Reading(TextSize.Reading).Centred with { Lines = 4 }, Theme.SoftText);
    readonly Node noOptionsAvailable;
    readonly ScrollSnapUI scrollSnap = new();
    readonly PagePointUI dots = new(0);
    readonly Neighbour back, on;
    readonly Button confirmOption;
    readonly List<OptionPicture> pictures = [];
    readonly Action<ChosenMissionNode> chosen;
    ChosenMissionNode[] options = [];

    public MissionCreateOptionsUI(Action<ChosenMissionNode> chosen)
    {
        this.chosen = chosen;
        back = new(left: true, Back) { Name = "previous option" };
        on = new(left: false, On) { Name = "next option" };
        confirmOption = new("GENERAL-OK", OnSelectOption, ButtonKind.Choice) { Width = CardWidth };
        noOptionsAvailable = Column(Gap.Medium,
            new PictureNode(PictureLibrary.Shipped.Need("room/notebook")), whyEmpty.Sized(CardWidth));
        scrollSnap.CurrentPage.Changed.Add(_ => OnPageChange());
        var cards = Row(Gap.Tiny, Side(back), Stack(scrollSnap, noOptionsAvailable).Sized(CardWidth, CardHeight), Side(on));
        AddChild(Column(Gap.Tiny, title, cards.Aligned(Align.Middle, Align.Middle), dots, Space(), confirmOption).Aligned(Align.Middle));
    }

    /// <summary>A step has begun, or another card has come to the middle.</summary>
    public Signal CardShown { get; } = new();

    /// <summary>The option on the card in the middle.</summary>
    public ChosenMissionNode? Current => options.ElementAtOrDefault(scrollSnap.CurrentPage.Value);

    public void ShowOptions(UiText question, ChosenMissionNode[] offered)
    {
        options = [];
        pictures.Clear();
        scrollSnap.ResetElements();
        (title.Text, options) = (question, offered);
        foreach (var option in offered)
        {
            pictures.Add(new() { Active = false });
            scrollSnap.AddElement(new MissionCreateNodeButton(option, pictures[^1]));
        }
        noOptionsAvailable.Active = offered is [];
        confirmOption.Active = offered is not [];
        whyEmpty.Text = MissionCreateManager.WhyEmpty;
        dots.Count = offered.Length;
        dots.Active = offered.Length > 1;
        dots.Relayout();
        ShowPage();
    }

    public void Back() => scrollSnap.PrevItem();

    public void On() => scrollSnap.NextItem();

    public void OnSelectOption()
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
        back.Show(options.ElementAtOrDefault(page - 1));
        on.Show(options.ElementAtOrDefault(page + 1));
        CardShown.Raise();

        // To fit the pictures of twenty planets at once would be a long frame.
        foreach (var picture in pictures.Where((one, i) => !one.Active && Math.Abs(i - page) <= PagesAhead))
        {
            picture.Active = true;
            picture.Float();
        }
    }

    /// <summary>Keeps its room when it is hidden, so that the card stays in the middle.</summary>
    static Node Side(Node node) => Stack(node).Sized(node.Width, node.Height);

    /// <summary>The option before or after the one in the middle, with an arrow at its inner edge. A click on either turns to it.</summary>
    sealed class Neighbour : TouchableButton
    {
        const float ArrowSize = 16, Faded = .6f;

        readonly OptionPicture picture = new() { Opacity = Faded };

        public Neighbour(bool left, Action pressed) : base(pressed)
        {
            (Width, Height) = (78, 86);
            var card = new DrawnNode((canvas, box) => canvas.Stroke(Contour.Box(box, 3), Theme.Ink), picture);
            AddChild(Margin(left ? 0 : ArrowSize / 2, 0, left ? ArrowSize / 2 : 0, 0, card));
            AddChild(new DrawnNode((canvas, box) =>
                canvas.Arrow(new Box(left ? box.Right - ArrowSize : 0, box.Middle.Y - ArrowSize / 2, ArrowSize, ArrowSize), left, State)));
        }

        protected override ButtonAnimation Animation => Steady;

        public void Show(ChosenMissionNode? option)
        {
            Active = option != null;
            if (option != null) picture.Show(option);
        }
    }
}

/// <summary>One option as a card: its picture, its name, how far away a planet is, and the reputation that it is worth.</summary>
public sealed class MissionCreateNodeButton : Node
{
    public MissionCreateNodeButton(ChosenMissionNode option, OptionPicture picture)
    {
        var gain = new ReputationGain();
        picture.Show(option);
        gain.Show(option.Reputation);
        gain.Active = option.Reputation > 0;
        var letters = TextStyles.Heading(TextSize.Heading);
        var distance = Distance(option);
        Node words = distance == null
            ? new Label(option.NameKey, letters with { Lines = 2, Step = 1.05f })
            : WideColumn(0, new Label(option.NameKey, letters), distance);
        var caption = Margin(Gap.Tiny, 0, Gap.Tiny, 0, Row(Gap.Small, words.Growing(), gain).Aligned(Align.Stretch))
            .Sized(height: distance == null ? 21 : 23);
        var content = Margin(Gap.Small, WideColumn(Gap.Tiny, Stack(picture).Growing(), caption));
        AddChild(Margin(Gap.Tiny, new DrawnNode((canvas, box) => canvas.Solid(Contour.Plate(box), Theme.Page), content)));
    }

    static Label? Distance(ChosenMissionNode option)
    {
        var composer = MissionCreateManager.Instance;
        if (option.Step != ComposerStep.Planet || composer.JumpsTo(option.ID) is not { } jumps) return null;
        var words = jumps > 0 ? new UiText("MISSION_CREATE-JUMPS", jumps)
            : composer.StartsAt(option.ID) ? "MISSION_CREATE-SAME_PLANET" : "MISSION_CREATE-SAME_SYSTEM";
        return new(words, TextStyles.Reading(TextSize.Caption), jumps > 0 ? Theme.SoftText : Theme.Ours);
    }
}
