/*
 * Fills the one tooltip that a menu button hands over, with one overload for skills and one for
 * the other commands. The button calls them whenever the pointer enters, so each call sets all
 * three texts and nothing is left from the hero before.
 */
using Engine.Content;
using Engine.Ui;
using Orvane.GroundCombat.Commands;

namespace Orvane.GroundCombat;

/// <summary>Writes the tooltip of a button of the battle's menu: what it does for this hero, and why it is switched off.</summary>
sealed class CommandButtonLocalization(TooltipParams tooltip)
{
    public void SetLocalization(Skill skill, FighterCharacter hero, bool canPay)
    {
        tooltip.Title = skill.Title;
        tooltip.Description = UiText.Composed(() => FighterSummary.Effect(skill, hero));
        tooltip.AdditionalDescription = skill.Passive
            ? "SKILL-PASSIVE"
            : new UiText(canPay ? "GROUND_COMBAT-SKILL-COST" : "GROUND_COMBAT-SKILL-TOO_DEAR", skill.SPCost, hero.SP);
    }

    public void SetLocalization(CombatCommand command, FighterCharacter hero, bool isOffered)
    {
        // The dash makes a range, not a subtraction: a least roll of 12 reads "12 - 20". Unless
        // fleeing is certain, the hero needs a Character here.
        var fleeChance = FleeCommand.IsCertain
            ? "<color=orange>100%</color>"
            : $"<color=yellow>{GameFormulas.LeastRoll(hero.Character!.BaseAttributes.Sense)} - 20</color>";
        tooltip.Title = $"GROUND_COMBAT-{command}-TITLE";
        var variant = command == CombatCommand.FORMATION && hero.Character!.Roleplayer == RoleplayerType.Thinker ? "-THINKER" : "";
        // One chain serves all commands, as Replace leaves a text without the placeholder
        // unchanged. The damage is read when the text is composed, but fleeChance is already
        // fixed.
        tooltip.Description = UiText.Composed(() => Texts.Get($"GROUND_COMBAT-{command}-DESCRIPTION{variant}")
            .Replace("{fleeChance}", fleeChance)
            .Replace("{damageMin}", hero.Attributes.DamageMin.ToString())
            .Replace("{damageMax}", hero.Attributes.DamageMax.ToString()));
        tooltip.AdditionalDescription = isOffered ? default(UiText)
            : GroundCombatManager.Instance.ActiveCombatCommandButtons[command] ? "GROUND_COMBAT-ITEM-USED" : "GROUND_COMBAT-NOT_NOW";
    }
}
