/*
 * Holds a long and a short text for one heading and switches between them by countdown, arrow or
 * direct call. UpdateTooltip stores both texts, and ShowTooltip then opens the panel and starts
 * the countdown. Each switch runs through Expand, which keeps state, arrow and text in step.
 */
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.GroundCombat;

/// <summary>An older panel that shows a long text for a while, and then a short one. Battles use the common tooltip instead.</summary>
public sealed class CombatTooltip : Node
{
    const float LongSeconds = 4;

    readonly Label title = new("", TextStyles.Heading(TextSize.Label));
    readonly Label description = new("", TextStyles.Reading(TextSize.Reading) with { Lines = 5 }, Theme.SoftText);
    readonly Tile arrow;
    readonly Node container;
    readonly Timer timer;
    (string Long, string Short) texts = ("", "");

    public CombatTooltip()
    {
        arrow = new Tile(Signs.Back, ExpandTooltip);
        var lines = WideColumn(Gap.Small, Row(Gap.Small, title.Growing(), arrow), description);
        container = AddChild(new Panel("", lines) { Active = false });
        timer = Add(new Timer(this));
    }

    public Signal OnLongTooltip { get; } = new();
    public Signal OnShortTooltip { get; } = new();
    public bool IsExpanded { get; private set; }

    /// <summary>
    /// Leaves the description as it is: the new texts appear only with the next ShowTooltip or
    /// Expand.
    /// </summary>
    public void UpdateTooltip(SKColor boxColor, string heading, string longDescription, string shortDescription) =>
        (title.Text, title.Colour, texts) = (Filled(heading.ToUpperInvariant()), boxColor, (longDescription, shortDescription));

    public void EnableContainer(bool enable) => container.Active = enable;

    public void ShowTooltip()
    {
        EnableContainer(true);
        // An expanded panel just gets its text refreshed, so OnLongTooltip is not raised again.
        if (IsExpanded) description.Text = Filled(texts.Long);
        else LongTooltip();
        // Drops a countdown still pending, which would otherwise shorten the new text early.
        timer.CancelCall(ShortTooltip);
        timer.CallLater(ShortTooltip, LongSeconds);
    }

    public void ExpandTooltip()
    {
        // Without this, a pending countdown would collapse a text reopened by hand.
        timer.CancelCall(ShortTooltip);
        Expand(!IsExpanded);
    }

    public void LongTooltip() => Expand(true);
    public void ShortTooltip() => Expand(false);

    void Expand(bool expanded)
    {
        // Set before the signal, so that listeners read the new state. The signal is raised even
        // if nothing changed.
        IsExpanded = expanded;
        arrow.Selected = expanded;
        description.Text = Filled(expanded ? texts.Long : texts.Short);
        (expanded ? OnLongTooltip : OnShortTooltip).Raise();
    }

    static UiText Filled(string text) => UiText.Plain(StoryPrefs.SubstituteVariables(text, isSkeinDialog: false));

    sealed class Timer(CombatTooltip panel) : Component
    {
        protected override void OnDeactivated() => panel.EnableContainer(false);
    }
}
