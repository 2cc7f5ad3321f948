using Engine.Drawing;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.Inventory;

/// <summary>Where somebody trades.</summary>
/// <param name="Keeper">The picture of whoever stands behind the counter.</param>
/// <param name="Place">What lies behind that person: a picture of the folder "shop".</param>
/// <param name="Top">The counter itself, from the same folder.</param>
public sealed record Counter(string Keeper, string Place, string Top);

/// <summary>While nothing is selected, whoever keeps the place stands behind the counter and tells what the current tab holds.</summary>
public sealed class ShopInfoTabUI : Node
{
    const float KeeperScale = .37f, CounterHeight = 38, TalkSeconds = 1.6f, GladSeconds = 3;

    /// <summary>The height of the things that stand on the counter.</summary>
    const float OnCounter = 26;

    /// <summary>In the pictures of people: where the counter cuts them.</summary>
    const float Waist = 296;

    readonly PictureNode place = new(), top = new();
    readonly SeatedFigure keeper = new("keeper");
    readonly Label line = new("", TextStyles.Bold(TextSize.Reading).Centred with { Lines = 6, Step = 1.3f }, Theme.InkOnPaper);

    public ShopInfoTabUI()
    {
        Clips = true;
        var balloon = new DrawnNode((canvas, box) => canvas.Balloon(box, box.Width * .55f),
            Margin(Gap.Large, Gap.Medium, Gap.Large, Gap.Medium, line));
        AddChild(place);
        AddChild(keeper);
        AddChild(top);
        AddChild(Margin(Gap.Medium, WideColumn(0, balloon)));
    }

    public void Stand(Counter counter)
    {
        (place.Picture, top.Picture) = (Shop(counter.Place), Shop(counter.Top));
        var person = PictureLibrary.Shipped.Need(counter.Keeper);
        keeper.Look = new FigurePicture(person, KeeperScale, new(person.Size.Width / 2, Waist));

        static Picture Shop(string name) => PictureLibrary.Shipped.Need("shop/" + name);
    }

    public void Setup(UiText description)
    {
        line.Text = description;
        keeper.TalkFor(TalkSeconds);
    }

    /// <summary>Something was bought or sold.</summary>
    public void Thank() => keeper.Feel(Mood.Glad, GladSeconds);

    protected override void ArrangeContent(Size size)
    {
        base.ArrangeContent(size);
        keeper.Arrange(new(0, 0, size.Width, size.Height - CounterHeight));
        top.Arrange(new(0, size.Height - CounterHeight - OnCounter, size.Width, CounterHeight + OnCounter));
    }
}
