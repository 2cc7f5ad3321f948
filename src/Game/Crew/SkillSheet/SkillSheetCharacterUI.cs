/*
 * Builds the column that presents a hero, with one button for each skill slot. SetCharacter copies
 * the hero's present state into the parts and clears the selection, so it must run again after a
 * change of hero, points or slots. The buttons hold only a slot number, a skill and their selected
 * state; putting skills on and off is left to SkillSheetManager.
 */
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;
using static Orvane.Crew.SheetPieces;

namespace Orvane.GroundCombat.Skills;

/// <summary>Whose skills these are: head, name, dice, the four slots, and the points to spend.</summary>
public sealed class SkillSheetCharacterUI : Node
{
    readonly FaceFrame head = new(SKColors.Transparent);
    readonly Label characterName = new("", TextStyles.Bold(TextSize.Caption) with { Lines = 4, Step = 1.15f });
    readonly CharacterSheetBaseAttributesUI baseAttributes = new() { RevealSeconds = .35f };
    readonly SkillPointUI skillPoint = new();

    /// <summary>
    /// The property initialiser of SkillButtons runs before this body, although it stands below, so
    /// the row gets finished buttons.
    /// </summary>
    public SkillSheetCharacterUI() => AddChild(WideColumn(5,
        Well(Gap.Tiny, Row(Gap.Tiny, head.Sized(32, 32), characterName.Growing())),
        baseAttributes,
        Captioned("CHAR_SHEET-EQUIPPED_SKILLS", Row(5, SkillButtons)),
        Well(3, skillPoint)));

    public SkillCharacterButtonUI[] SkillButtons { get; } =
        [.. Enumerable.Range(0, CharacterSkill.SlotCount).Select(slot => new SkillCharacterButtonUI(slot))];

    public void SetCharacter(Character character)
    {
        head.Face = Cutout.Of(character.Base.Roleplaying);
        characterName.Text = new("SKILL_SHEET-NAME", character.HeroName, character.RaceName, character.ClassName);
        skillPoint.Points = character.Base.Level.SkillPoints;
        baseAttributes.SetTooltip(character.Class);
        // These are the same totals that SkillSheetManager checks a skill's needs against, so the
        // dice shown agree with what can be learnt.
        baseAttributes.RollDice(character.Combat.TotalAttributes);
        // Pairs button and skill by place; an empty slot hands over null, which clears what the
        // button showed before.
        foreach (var (button, skill) in SkillButtons.Zip(character.SkillsBySlot)) (button.Skill, button.Selected) = (skill, false);
    }
}

/// <summary>One of the four slots. An empty one can be selected too: the next skill then goes there.</summary>
public sealed class SkillCharacterButtonUI : TouchableButton
{
    public SkillCharacterButtonUI(int slot)
    {
        Slot = slot;
        // The name counts from one and Slot from zero: slot 0 is "map slot 1".
        Name = $"map slot {slot + 1}";
        Width = Height = Tile.Usual;
    }

    public int Slot { get; }
    public Skill? Skill { get; set; }

    protected override void Draw(SKCanvas canvas)
    {
        // An empty slot lights up when pointed at or selected, so it can be seen as the target for
        // the next skill.
        if (Skill != null) canvas.Tile(LocalBox, Skill.Icon, State, Skill.Colour);
        else canvas.Slot(LocalBox, Selected || IsPointed);
    }
}
