/*
 * Shows one skill, or a hint when there is none; both lie stacked in the same well and only one is
 * active. SetSkill fills the labels from the skill and the manager's selected hero, then passes
 * the skill on to the button below. What is shown is a snapshot, so Refresh has to be called when
 * the hero's points, dice or slots change.
 */
using Engine.Ui;
using static Engine.Ui.Layouts;
using static Orvane.Crew.SheetPieces;

namespace Orvane.GroundCombat.Skills;

/// <summary>One skill in full, and below it what can be done with it.</summary>
public sealed class SkillInformationUI : Node
{
    readonly SkillTile thumb = new(28);
    readonly Node needs = WideColumn(0);
    readonly Label title = new("", TextStyles.Heading(TextSize.Label) with { Lines = 3, Step = 1.15f });
    readonly Label sp = new("", TextStyles.Heading(TextSize.Caption), Theme.SkillPower);
    readonly Label description =
        new("", TextStyles.Reading(TextSize.Value) with { Lines = 12, Step = 1.25f }, Theme.SoftText) { AtTop = true };
    readonly Label hint = new("SKILL_SHEET-HINT", TextStyles.Reading(TextSize.Value).Centred with { Lines = 8 }, Theme.FaintText);
    readonly SkillInformationButtonUI button = new();
    readonly Node container;

    public SkillInformationUI()
    {
        container = WideColumn(3, Row(Gap.Medium, thumb, needs.Growing()), title, sp, description.Filling(), button);
        AddChild(Well(Gap.Medium, Stack(container, hint)));
    }

    public Skill? Skill { get; private set; }

    static SkillSheetManager Manager => SkillSheetManager.Instance;

    /// <summary>The numbers are those of the hero's own values, without what gadgets and other skills add.</summary>
    public void SetSkill(Skill? skill)
    {
        Skill = skill;
        container.Active = skill != null;
        hint.Active = skill == null;
        // The hidden container keeps the former skill's texts; they are overwritten before it is
        // shown again.
        if (skill == null) return;
        var hero = Manager.CharacterSelected;
        thumb.Skill = skill;
        title.Text = skill.Passive ? new("SKILL_SHEET-PASSIVE", skill.SkillName) : skill.Title;
        // A passive skill has no such line; its title is built from another text, with the skill's
        // name put in.
        sp.Active = !skill.Passive;
        sp.Text = skill.Kind;
        description.Text = UiText.Plain(skill.GetDescription(hero.Attributes, hero.Base.Level.CurrentLevel));
        ShowNeeds(skill);
        button.SetButton(skill);
    }

    /// <summary>
    /// Runs everything again for the same skill, button included; without a skill it just shows the
    /// hint again.
    /// </summary>
    public void Refresh() => SetSkill(Skill);

    void ShowNeeds(Skill skill)
    {
        // The rows are built anew each time; without this, those of the former skill would stay
        // above the new ones.
        needs.DestroyChildren();
        if (skill.Needs.Any()) needs.AddChild(Caption("SKILL_SHEET-NEEDS"));
        foreach (var need in skill.Needs)
        {
            var words = new UiText("SKILL_SHEET-NEED", need.Attribute.Words(), need.MinimumValue);
            needs.AddChild(new Label(words, TextStyles.Heading(TextSize.Caption), need.Attribute.BaseAttributeColor()));
        }
    }
}
