/*
 * Shows either a button or a refusal in one column, for one skill at a time. SetButton asks
 * SkillSheetManager how the hero stands to the skill and stores the matching action, which a click
 * then runs on that manager. Nothing here follows the hero, so SetButton has to run again after
 * each change.
 */
using Engine.Ui;

namespace Orvane.GroundCombat.Skills;

/// <summary>The one button that buys, equips or unequips a skill. Where there is no button, it says why.</summary>
public sealed class SkillInformationButtonUI : Node
{
    readonly Label refusal = new("", TextStyles.Bold(TextSize.Caption).Centred with { Lines = 3 }, Theme.Harm);
    readonly Button button;
    Action? action;

    public SkillInformationButtonUI()
    {
        // Reads the field at the moment of the click, so one button serves all three actions; it
        // needs SetButton to have run first.
        button = new("", () => action!(), ButtonKind.Choice) { Name = "action" };
        AddChild(Layouts.WideColumn(0, refusal, button));
    }

    static SkillSheetManager Manager => SkillSheetManager.Instance;

    public void SetButton(Skill skill)
    {
        var hero = Manager.CharacterSelected;
        var equipped = hero.HasEquipped(skill.SkillID);
        var owned = hero.HasEquipped(skill.SkillID) || hero.HasBought(skill);
        // A lock outweighs everything; an owned skill keeps its button even when points or dice no
        // longer suffice.
        button.Active = !Manager.IsLocked(skill) && (owned || Manager.IsWithinReach(skill));
        refusal.Active = !button.Active;
        // The order decides which reason is named: if both dice and points are short, the dice
        // are.
        refusal.Text = Manager.IsLocked(skill) ? "SKILL_SHEET-LOCKED"
            : skill.Needs.All(Manager.CheckPrerequesite) ? new UiText("SKILL_SHEET-TOO_DEAR", skill.PurchaseCost)
            : "SKILL_SHEET-DICE_TOO_LOW";

        if (equipped) (action, button.Text) = (() => Manager.UnequipSkill(skill), "SKILL_SHEET-UNEQUIP");
        else if (owned) (action, button.Text) = (() => Manager.EquipSkill(skill), "SKILL_SHEET-EQUIP");
        else (action, button.Text) = (() => Manager.BuySkill(skill), "SKILL_SHEET-BUY");
        button.SubText = owned ? default : new("SKILL-PRICE", skill.PurchaseCost);
        (button.Kind, button.Height) = owned ? (ButtonKind.Plain, Button.Main) : (ButtonKind.Choice, Button.Main + Buttons.SubTextRoom);
    }
}
