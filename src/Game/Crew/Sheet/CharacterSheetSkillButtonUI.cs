using Engine.Ui;

/// <summary>A skill that can only be read about, in its tooltip. Without a skill it is a pale, empty place.</summary>
public sealed class CharacterSheetSkillButtonUI : Node
{
    const float Pale = .25f;

    readonly SkillTile tile = new();
    readonly TooltipParams tooltip;

    public CharacterSheetSkillButtonUI()
    {
        AddChild(tile);
        tooltip = this.AddTooltip();
    }

    public CharacterSheetSkillButtonUI SetButton(Skill? skill, Character owner)
    {
        tile.Skill = skill;
        Opacity = skill == null ? Pale : 1;
        tooltip.Title = UiText.Plain(skill?.SkillName);
        tooltip.Description = UiText.Plain(skill?.GetDescription(owner));
        return this;
    }
}
