/*
 * Shows a caption with a coin beside it; setting Points rewrites the coin's number and lights it
 * only above zero, and until the first set it reads 0.
 */
using Engine.Ui;

namespace Orvane.Crew;

/// <summary>The skill points that a hero has not spent yet.</summary>
public sealed class SkillPointUI : Node
{
    readonly Badge coin = new("0");

    public SkillPointUI()
    {
        AddChild(Layouts.Row(Gap.Small, SheetPieces.Caption("SKILL-POINTS-TITLE").Growing(), coin));
        this.AddTooltip("SKILL-POINTS-TITLE", "SKILL-POINTS-DESCRIPTION");
    }

    public int Points
    {
        get;
        set
        {
            field = value;
            coin.Number = $"{value}";
            coin.Colour = value > 0 ? Theme.Choice : Theme.SoftText;
            coin.Relayout();
        }
    }
}
