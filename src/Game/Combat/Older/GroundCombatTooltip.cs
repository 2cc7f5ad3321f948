using Engine.Ui;

namespace Orvane.GroundCombat;

/// <summary>An older panel for the menu of commands, which fades when it has nothing to tell. Battles use the common tooltip.</summary>
public sealed class GroundCombatTooltip : Node
{
    const float FadeInSeconds = .5f, FadeOutSeconds = .65f, LingerSeconds = 1;

    readonly Label title = new("", TextStyles.Heading(TextSize.Label));
    readonly Label description = new("", TextStyles.Reading(TextSize.Reading) with { Lines = 3 }, Theme.SoftText);
    readonly Label sp = new("", TextStyles.Bold(TextSize.Value), Theme.SkillPower) { Active = false };
    readonly Node background;
    TooltipInfo? defaultInfo;

    public GroundCombatTooltip() =>
        background = AddChild(new Panel("", Layouts.WideColumn(Gap.Small, title, description, sp)));

    public void SetDefault(TooltipInfo info) => defaultInfo = info;

    /// <summary>Without a cost, the line for it stays as it was.</summary>
    public void SetTooltip(TooltipInfo info)
    {
        (title.Text, title.Colour, description.Text) = (info.Title, info.Color, info.Description);
        if (!info.SP.IsEmpty) (sp.Text, sp.Active) = (info.SP, true);
        BackgrounAlpha(fade: false);
    }

    public void Reset()
    {
        if (defaultInfo != null)
        {
            sp.Active = false;
            SetTooltip(defaultInfo);
        }
        BackgrounAlpha(fade: true);
    }

    void BackgrounAlpha(bool fade)
    {
        if (fade) background.FadeTo(0, FadeOutSeconds).After(LingerSeconds);
        else background.FadeTo(1, FadeInSeconds);
    }
}
