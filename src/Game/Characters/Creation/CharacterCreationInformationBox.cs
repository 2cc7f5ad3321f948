/*
 * Draws one choice card and reports clicks on its arrows, but keeps no choice of its own. The
 * constructor builds the nodes once; SetupBox and ShowPicture then only refill them. An arrow
 * calls CharacterCreationManager, which steps the current hero and has CharacterCreationUI update
 * the cards, and that comes back here as a new CharacterSetupBox.
 */
using Engine.Drawing;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.CharacterSystem;

/// <summary>A card for one of the three choices: what it is, what it gives, and arrows to its neighbours.</summary>
public sealed class CharacterCreationInformationBox : Node
{
    readonly ChoicePicture picture;
    readonly ArrowButtonUI leftArrow, rightArrow;
    readonly PagePointUI pagePoint = new(1);
    readonly Label title = new("", TextStyles.Heading(TextSize.Heading).Centred);
    readonly Label description = new("", TextStyles.Reading(TextSize.Caption) with { Lines = 4 }, Theme.SoftText) { AtTop = true };
    readonly DiceRow attributes = new();
    readonly Tile skillThumb = new("") { Passive = true };
    readonly Label skillName = new("", TextStyles.Bold(TextSize.Caption)),
        skillType = new("", TextStyles.Reading(TextSize.Note), Theme.FaintText);
    readonly TooltipParams skillTooltip;

    public CharacterCreationInformationBox(CharacterType characterType, UiText kind, UiText skillType, UiText skillOrigin)
    {
        leftArrow = new ArrowButtonUI(left: true, () => CharacterCreationManager.Instance.OnClickLeftArrow(characterType));
        rightArrow = new ArrowButtonUI(left: false, () => CharacterCreationManager.Instance.OnClickRightArrow(characterType));
        picture = new ChoicePicture(kind);
        // The parameter hides the field of the same name, so the label needs "this" here and in
        // the row below.
        this.skillType.Text = skillType;
        var skill = Row(Gap.Small, skillThumb,
            WideColumn(0, skillName.Sized(height: 10), this.skillType.Sized(height: 9)).Growing());
        skill.Touchable = true;
        // The origin stays the same for the card; SetupBox fills in the title and the numbers for
        // each choice.
        skillTooltip = skill.Add(new TooltipParams { Description = skillOrigin, Above = attributes });

        AddChild(new DrawnNode((canvas, box) => canvas.Page(box, cut: 5),
            Margin(Gap.Small,
                WideColumn(Gap.Tiny,
                    picture,
                    Row(Gap.Tiny, leftArrow.Sized(14, 14), pagePoint.Growing(), rightArrow.Sized(14, 14)),
                    title.Sized(height: 12),
                    Margin(Gap.Small, 0, Gap.Small, 0, description).Growing(),
                    attributes,
                    DrawnNode.Divider(),
                    Margin(Gap.Tiny, 0, Gap.Tiny, Gap.Tiny, skill)))));
    }

    public void SetupBox(CharacterSetupBox setup)
    {
        // The dice show what this choice alone gives, while the skill's text is computed from the
        // whole hero.
        var (hero, skill, given) = (setup.Character, setup.Skill, setup.BaseAttributes);
        (title.Text, description.Text) = (setup.Title, setup.Description);
        attributes.Set(given.Power, given.Body, given.Mind, given.Sense);
        pagePoint.SetupPoints(setup.CurrentPage, setup.TotalPages);
        (leftArrow.Interactable, rightArrow.Interactable) = (setup.EnableLeftArrow, setup.EnableRightArrow);
        // A choice may come without a skill. Then the thumb is hidden and the name cleared, or
        // those of the previous choice would stay.
        skillThumb.Active = skill != null;
        skillThumb.Icon = skill?.Icon ?? "";
        skillThumb.Colour = skill?.Colour ?? default;
        skillName.Text = skillTooltip.Title = skill?.Title ?? default;
        skillTooltip.AdditionalDescription =
            UiText.Composed(() => skill?.GetDescription(hero.Combat.TotalAttributes, hero.Level.CurrentLevel));
    }

    /// <summary>
    /// SetupBox leaves the picture as it was, so a new choice needs this call as well.
    /// </summary>
    public void ShowPicture(Picture shown, float middle, float top, float scale, params ReadOnlySpan<Picture> behind) =>
        picture.Show(shown, middle, top, scale, behind);

    /// <summary>What a card shows. Its pages are the free choices; <paramref name="TotalPages"/> is the index of the last one.</summary>
    public sealed record CharacterSetupBox(
        CharacterBase Character, Skill? Skill, BaseAttributes BaseAttributes,
        UiText Title, UiText Description, int CurrentPage, int TotalPages)
    {
        /// <summary>
        /// With three free choices TotalPages is 2: page 0 has only the right arrow, page 2 only
        /// the left. With one choice it is 0, and both are off.
        /// </summary>
        public bool EnableLeftArrow => CurrentPage > 0;
        public bool EnableRightArrow => CurrentPage < TotalPages;
    }
}
