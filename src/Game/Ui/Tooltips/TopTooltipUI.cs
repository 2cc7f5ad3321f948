using Engine.Time;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

/// <summary>What the top tooltip says, and in which light. Without a text the last line is left out.</summary>
public sealed record TooltipInfo(UiText Title, UiText Description, UiText SP = default)
{
    public SKColor Color { get; init; } = Theme.Text;
}

/// <summary>A panel at the upper edge that lets the pointer through and leaves slowly.</summary>
public sealed class TopTooltipUI : WindowUI
{
    const float Wide = 200, Top = 26, FadeSeconds = .5f;

    readonly Node spacer = new();
    readonly Node background, words;
    readonly DrawnNode light;
    readonly Label title = new("", TextStyles.Heading(TextSize.Heading).Centred);
    readonly Label description = new("", TextStyles.Reading(TextSize.Reading).Centred with { Lines = 4 }, Theme.SoftText);
    readonly Label sp = new("", TextStyles.Bold(TextSize.Reading).Centred with { Lines = 2 }, Theme.Choice);

    public TopTooltipUI()
    {
        light = new DrawnNode((canvas, box) => canvas.Fill(box, title!.Colour, corner: box.Height / 2));
        words = WideColumn(Gap.Tiny, light.Sized(height: 1.5f), title, description, sp);
        background = new DrawnNode((canvas, box) => canvas.Slate(box), Margin(Gap.Huge, Gap.Medium, Gap.Huge, Gap.Large, words));
        Canvas.LetsInputThrough = true;
    }

    protected override bool PopsUp => false;

    public void SetTooltip(TooltipInfo info, float offset, float aside)
    {
        spacer.Height = Top + offset;
        background.Position = new(aside, 0, 0);
        Fill(info);
        OpenWindow();
    }

    public void Fill(TooltipInfo info)
    {
        (title.Text, title.Colour) = (info.Title, info.Color);
        description.Text = info.Description;
        sp.Text = info.SP;
        sp.Active = !info.SP.IsEmpty;
        Tweens.Stop(background);
        background.Opacity = words.Opacity = 1;
    }

    /// <summary>Takes the words away; the panel keeps its size.</summary>
    public void Blank() => words.Opacity = 0;

    public void FadeOut() => background.FadeTo(0, FadeSeconds).Then(CloseWindow);

    protected override Node Build() => Column(0, spacer, background.Sized(Wide));
}
