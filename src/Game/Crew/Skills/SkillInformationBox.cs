using Engine.Ui;

namespace Orvane.Inventory;

/// <summary>Tells about a skill with the numbers of the hero whose sheet is open, and what it costs to learn.</summary>
public sealed class SkillInformationBox() : SheetInformationBox<Skill>("GENERAL-SKILLS", "INVENTORY-SKILLS-DESCRIPTION", height: 72)
{
    protected override void Describe(Skill skill)
    {
        if (CharacterManager.CharacterSelected is not { } hero) return;
        SetTitleAndDescription(skill.Title, UiText.Composed(() => skill.GetDescription(hero)));
        UiText whose = Skill.ArtifactSkill(skill.SkillID) ? "SKILL-IMPROVED" : skill.Everyone ? "SKILL-ALL-CLASSES" : "SKILL-CLASS";
        Subtitle.Active = true;
        Subtitle.Text = new("CHARACTER_SHEET-KIND", whose, skill.Kind);
        CheckBoughtSkill(skill, hero);
    }

    /// <summary>Until the skill is bought the corner tells its price, and whether the hero can pay it.</summary>
    void CheckBoughtSkill(Skill skill, Character hero)
    {
        Corner.Active = !hero.HasBought(skill);
        Corner.Text = new("SKILL-PRICE", skill.PurchaseCost);
        Corner.Colour = hero.CanAfford(skill) ? Theme.ValidPurchaseTextColor : Theme.InvalidPurchaseTextColor;
        ActionButton.Kind = hero.HasBought(skill) || hero.CanAfford(skill) ? ButtonKind.Choice : ButtonKind.Plain;
    }
}
