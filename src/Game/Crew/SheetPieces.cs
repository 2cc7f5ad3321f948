using Engine.Ui;
using Orvane.UI;

namespace Orvane.Crew;

/// <summary>Small pieces that the crew's windows share; meant for "using static".</summary>
public static class SheetPieces
{
    /// <summary>The few words over a group of tiles.</summary>
    public static Label Caption(UiText text) => new(text, TextStyles.Reading(TextSize.Caption), Theme.SoftText);

    public static Node Captioned(UiText caption, Node content) => Layouts.Column(1, Caption(caption), content).Aligned(Align.Start);

    /// <summary>A sunken field round its content.</summary>
    public static Node Well(float padding, Node content) =>
        new DrawnNode((canvas, box) => canvas.Well(box), Layouts.Margin(padding, content));

    /// <summary>A column whose children are as wide as it is.</summary>
    public static LinearLayout WideColumn(float gap, params Node[] children) => Layouts.Column(gap, children).Aligned(Align.Stretch);

    /// <summary>Takes the height that its column has left, whatever it holds.</summary>
    public static T Filling<T>(this T node) where T : Node => node.Sized(height: 0).Growing();

    /// <summary>Lets a node that can't be pressed explain itself.</summary>
    public static TooltipParams AddTooltip(this Node node, UiText title = default, UiText description = default)
    {
        node.Touchable = true;
        return node.Add(new TooltipParams { Title = title, Description = description, UseAnchoredPosition = true });
    }
}
