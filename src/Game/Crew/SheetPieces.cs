using Engine.Ui;

namespace Orvane.Crew;

/// <summary>Small pieces that the crew's windows share; meant for "using static".</summary>
public static class SheetPieces
{
    /// <summary>The few words over a group of tiles.</summary>
    public static Label Caption(UiText text) => new(text, TextStyles.Reading(TextSize.Caption), Theme.SoftText);

    public static Node Captioned(UiText caption, Node content) => Layouts.Column(Gap.Tiny, Caption(caption), content).Aligned(Align.Start);

    /// <summary>A sunken field round its content.</summary>
    public static Node Well(float padding, Node content) => DrawnNode.Well(Layouts.Margin(padding, content));

    /// <summary>Lets a node that can't be pressed explain itself.</summary>
    public static TooltipParams AddTooltip(this Node node, UiText title = default, UiText description = default)
    {
        node.Touchable = true;
        return node.Add(new TooltipParams { Title = title, Description = description, UseAnchoredPosition = true });
    }
}
