using Engine.Drawing;
using Engine.Ui;
using Orvane.UI;
using static Engine.Ui.Layouts;

namespace Orvane.CharacterSystem;

/// <summary>A card for one of the three choices: what it is, what it gives, and arrows to its neighbours.</summary>
public sealed class CharacterCreationInformationBox : Node
{
    readonly ChoicePicture picture;
    readonly ArrowButton leftArrow, rightArrow;
    readonly PageDots pagePoint = new(1);
    readonly Label title = new("", TextStyles.Heading(TextSize.Heading).Centred);
    readonly Label description = new("", TextStyles.Reading(TextSize.Caption) with { Lines = 4 }, Theme.SoftText) { AtTop = true };
    readonly DiceRow attributes = new();
    readonly Tile skillThumb = new("") { Passive = true };
    readonly Label skillName = new("", TextStyles.Bold(TextSize.Caption)),
        skillType = new("", TextStyles.Reading(TextSize.Note), Theme.FaintText);
    readonly TooltipParams skillTooltip;

    public CharacterCreationInformationBox(CharacterType characterType, UiText kind, UiText skillType, UiText skillOrigin)
    {
        leftArrow = new ArrowButton(left: true, () => CharacterCreationManager.Instance.OnClickLeftArrow(characterType));
        rightArrow = new ArrowButton(left: false, () => CharacterCreationManager.Instance.OnClickRightArrow(characterType));
        picture = new ChoicePicture(kind);
        this.skillType.Text = skillType;
        var skill = Row(Gap.Small, skillThumb,
            Column(0, skillName.Sized(height: 10), this.skillType.Sized(height: 9)).Aligned(Align.Stretch).Growing());
        skill.Touchable = true;
        skillTooltip = skill.Add(new TooltipParams { Description = skillOrigin, Above = attributes });

        AddChild(new DrawnNode((canvas, box) => canvas.Page(box, cut: 5),
            Margin(Gap.Small,
                Column(Gap.Tiny,
                    picture,
                    Row(Gap.Tiny, leftArrow.Sized(14, 14), pagePoint.Growing(), rightArrow.Sized(14, 14)),
                    title.Sized(height: 12),
                    Margin(Gap.Small, 0, Gap.Small, 0, description).Growing(),
                    attributes,
                    DrawnNode.Divider(),
                    Margin(Gap.Tiny, 0, Gap.Tiny, Gap.Tiny, skill)).Aligned(Align.Stretch))));
    }

    /// <param name="page">The place among so many free choices.</param>
    public void SetupBox(string key, BaseAttributes given, Skill? skill, CharacterBase hero, int page, int pages)
    {
        title.Text = key + "-NAME";
        description.Text = key + "-DESCRIPTION";
        attributes.Set(given.Power, given.Body, given.Mind, given.Sense);
        (pagePoint.Count, pagePoint.Current) = (pages, page);
        (leftArrow.Interactable, rightArrow.Interactable) = (page > 0, page < pages - 1);
        skillThumb.Icon = skill?.Icon ?? "";
        skillName.Text = skillTooltip.Title = UiText.Plain(skill?.SkillName);
        skillTooltip.AdditionalDescription = UiText.Plain(skill?.GetDescription(hero.Combat.TotalAttributes, hero.Level.CurrentLevel));
    }

    public void ShowPicture(Picture shown, float middle, float top, float scale) => picture.Show(shown, middle, top, scale);
}
