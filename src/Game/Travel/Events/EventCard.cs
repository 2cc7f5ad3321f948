/*
 * A card of fixed size that paints itself from the back to the front: shadow, paper, inner line,
 * sign, then text. Text and IsGood decide what it shows, and Deal plays the sound and starts the
 * drop.
 */
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.TravelSystem;

/// <summary>A paper card with the game master's words and a sign for luck or trouble.</summary>
public sealed class EventCard : Node
{
    public const float DealSeconds = .25f;

    const float TextLeft = 52, IconSize = 28, Border = 3.5f, DealtFrom = 100;

    static readonly TextStyle style = TextStyles.Bold(TextSize.Label) with { Lines = 4, Step = 1.36f };

    public EventCard() => (Width, Height) = (308, 57);

    public UiText Text { get; set; }
    public bool IsGood { get; set; }

    /// <summary>Lets it drop onto the table from above.</summary>
    public void Deal()
    {
        World.Get<UiSounds>().Paper();
        // Deal overwrites whatever position was set before: the card starts at 100 and ends at
        // zero, passing it slightly because of OutBack.
        Position = new(0, DealtFrom, 0);
        this.MoveTo(default, DealSeconds).Eased(Eases.OutBack);
    }

    protected override void Draw(SKCanvas canvas)
    {
        var (paper, middle) = (Contour.Plate(LocalBox, 5, 2), Size.Height / 2);
        canvas.Shadow(paper);
        canvas.Solid(paper, Theme.Paper, SKColors.White, 1.1f);
        canvas.Stroke(Contour.Plate(LocalBox.Inset(Border), 4, 1), Theme.MarkOnPaper, .7f, opacity: .4f);
        canvas.SolidIcon(IsGood ? "trophy" : "hazard-sign", Gap.Huge, middle - IconSize / 2, IconSize, IsGood ? Theme.Choice : Theme.Harm);
        // Leaves Gap.Huge free on the right, as on the left of the sign: 308 - 52 is 256, less
        // that gap.
        var fitted = style with { Width = Size.Width - TextLeft - Gap.Huge };
        canvas.TextAround(Text.ToString(), TextLeft, middle, fitted, Theme.InkOnPaper, palette: Theme.OnPaper);
    }
}
