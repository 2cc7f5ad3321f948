using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A button that shows one of many options, and unfolds the list of all when it is clicked.</summary>
public sealed class DropDown : TouchableButton
{
    const float ArrowRoom = 16;

    DropDownList? list;

    public DropDown(params UiText[] options)
    {
        Chosen = new ObservedValue<int>(0, wanted => Math.Clamp(wanted, 0, Math.Max(0, Options.Count - 1)));
        Options = options;
        Height = Button.Usual;
    }

    /// <summary>New options begin with the first one chosen.</summary>
    public IReadOnlyList<UiText> Options
    {
        get;
        set
        {
            list?.Close();
            field = value;
            Chosen.Value = 0;
        }
    }

    /// <summary>The place of the chosen option, counted from 0.</summary>
    public ObservedValue<int> Chosen { get; }

    /// <summary>The first option only asks for a choice, and is shown faint.</summary>
    public bool FirstIsPrompt { get; init; }

    /// <summary>The words of the chosen option.</summary>
    public UiText Text => Options.ElementAtOrDefault(Chosen.Value);

    public bool IsOpen => list is { Alive: true };

    protected override ButtonAnimation Animation => Steady;

    protected override void BeforeClick()
    {
        base.BeforeClick();
        if (IsOpen || Options.Count == 0) return;
        list = new DropDownList(this);
        World.Add(new Canvas("Drop-down") { OwnOrder = true, Order = CanvasOrder.ABOVE_ALL_WINDOWS }).Add(list);
    }

    protected override void Draw(SKCanvas canvas)
    {
        var middle = canvas.ButtonBody(LocalBox, ButtonKind.Plain, State).Y;
        var ink = !Interactable ? Theme.WordsOff : FirstIsPrompt && Chosen.Value == 0 ? Theme.FaintText : Theme.Text;
        var style = TextStyles.Bold(TextSize.Reading) with { Width = Size.Width - Gap.Medium - ArrowRoom };
        canvas.TextAround(Text.ToString(), Gap.Medium, middle, style, ink);

        var x = Size.Width - ArrowRoom / 2 - 1;
        var tip = IsOpen ? -2 : 2;
        canvas.Fill(Contour.Poly(new(x - 3.2f, middle - tip), new(x + 3.2f, middle - tip), new(x, middle + tip)), ink);
    }
}
