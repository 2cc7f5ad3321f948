using Engine.Content;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.SpaceBattle;

/// <summary>A ship's charge: its number, and one cell for each point that the ship can hold.</summary>
public sealed class SpaceBattleAPStatusUI : Node
{
    const float Cell = 4, Lead = 22, CellSeconds = .04f;

    readonly TooltipParams tooltip = new() { Title = "SPACE_BATTLE-AP", Description = "SPACE_BATTLE-AP-DESCRIPTION" };
    int max;
    float filled;

    public SpaceBattleAPStatusUI()
    {
        (Height, Touchable, tooltip.UseAnchoredPosition) = (8, true, true);
        Add(tooltip);
    }

    public int Points { get; private set; }

    /// <summary>How many cells are white: the cost of the command under the pointer.</summary>
    public int Preview { get; set; }

    public float BarWidth => max * Cell + Lead;

    public void Setup(int currentValue, int maxValue)
    {
        filled = 0;
        UpdateStatus(currentValue, maxValue);
    }

    /// <summary>Cells fill one by one; paid ones go at once.</summary>
    public void UpdateStatus(int currentValue, int maxValue)
    {
        (Points, max) = (currentValue, maxValue);
        var cells = Math.Clamp(currentValue, 0, maxValue);
        filled = Math.Min(filled, cells);
        Tweens.Change(this, "cells", () => filled, value => filled = value, cells, (cells - filled) * CellSeconds);
        tooltip.AdditionalDescription =
            UiText.Composed(() =>
                $"{Texts.Get("SPACE_BATTLE-CURRENT_AP")}: <color=yellow>{currentValue}</color>/<color=yellow>{maxValue}</color>");
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Sign(Signs.Energy, 0, 0, Size.Height);
        canvas.TextAround($"{Points}", Lead - 2, Size.Height / 2, TextStyles.Heading(TextSize.Reading).Rightmost, Theme.SkillPower);
        canvas.Fill(new Box(Lead - .4f, 0, max * Cell + .8f, Size.Height), Theme.Ink, corner: 1.5f);
        for (var i = 0; i < max; i++)
        {
            var colour = i >= filled ? Theme.KeyOff : i >= Points - Preview ? Theme.Text : Theme.SkillPower;
            canvas.Fill(new Box(Lead + .5f + i * Cell, 1, Cell - 1, Size.Height - 2), colour, corner: .7f);
        }

        // The largest ships need the whole line for their cells.
        var word = Texts.Get("SPACE_BATTLE-AP");
        var letters = TextStyles.Reading(TextSize.Note);
        if (BarWidth + Gap.Small + TextLayout.Of(word, letters).Width < Size.Width)
            canvas.TextAround(word, BarWidth + Gap.Small, Size.Height / 2, letters, Theme.FaintText);
    }
}
