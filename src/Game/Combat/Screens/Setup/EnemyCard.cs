/*
 * Lays out one enemy's name, level, description, six values and first skill. The constructor
 * builds the lines once, and Show fills them again for each enemy, so whatever Show doesn't
 * overwrite or hide would remain from the enemy before. The numbers come from the enemy's
 * attributes, partly by way of GameFormulas.
 */
using Engine.Content;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.GroundCombat;

/// <summary>What is known about an enemy before the fight: its values, and its trick.</summary>
public sealed class EnemyCard : Node
{
    readonly Label enemyName = new("", TextStyles.Heading(TextSize.Subtitle));
    readonly Label enemyLevel = new("", TextStyles.Heading(TextSize.Label).Rightmost, Theme.SoftText);
    readonly Label enemyDescription = new("", TextStyles.Reading(TextSize.Reading) with { Lines = 2 }, Theme.SoftText) { AtTop = true };

    readonly AttributeUI enemyHP = Stat(Signs.HitPoints, "HP"), enemyShield = Stat(Signs.Shield, "SHIELD");
    readonly AttributeUI enemyDamage = Stat(Signs.Damage, "DAMAGE"), enemyCrit = Stat(Signs.Critical, "CRITICAL");
    readonly AttributeUI enemyDodge = Stat(Signs.Dodge, "DODGE"), enemyPlaces = Stat(Signs.Party, "PLACES");

    readonly Tile enemySkillIcon = new(Signs.Damage) { Passive = true };
    readonly Label enemySkillText = new("", TextStyles.Bold(TextSize.Value));
    readonly Label enemySkillDescription = new("", TextStyles.Reading(TextSize.Caption) with { Lines = 2, Step = 1.2f }, Theme.SoftText);
    /// <summary>
    /// The framed box round the skill, kept in a field so that Show can hide icon and texts
    /// together.
    /// </summary>
    readonly Node enemySkill;

    public EnemyCard()
    {
        enemySkill = DrawnNode.Well(Margin(Gap.Small, Gap.Tiny, Gap.Small, Gap.Tiny,
            Row(Gap.Medium, enemySkillIcon,
                WideColumn(0, enemySkillText, enemySkillDescription).Growing()))).Sized(height: 32);
        // Two columns that both grow, so that they share the width of the card.
        var values = Row(Gap.Huge, Stats(enemyHP, enemyShield, enemyDamage), Stats(enemyCrit, enemyDodge, enemyPlaces));
        AddChild(WideColumn(Gap.Small, Row(Gap.Medium, enemyName.Growing(), enemyLevel),
            enemyDescription.Sized(height: 21), values, enemySkill));
    }

    public void Show(FighterEnemy enemy)
    {
        var values = enemy.Attributes;
        // The ID serves as the text key of the name, and with a suffix as that of the description.
        enemyName.Text = enemy.ID;
        enemyDescription.Text = enemy.ID + "-DESCRIPTION";
        // Given as a function because a translated word and a number go together here; the word is
        // looked up when the text is composed.
        enemyLevel.Text = UiText.Composed(() => $"{Texts.Get("GROUNDCOMBATSETUP-LEVEL")} {enemy.Level}");
        // Hands back the lowest and highest damage through min and max, which the damage line
        // below joins to a range such as 12-18.
        GameFormulas.DamageMinMaxTag(values.Power, values.Weapon, enemy.Level, 1, out var min, out var max, 100);
        enemyHP.Setup($"{values.MaxHP}");
        // An enemy without a shield gets a word in place of a number, so the line never stands
        // empty.
        if (enemy.HasShield) enemyShield.Setup($"{values.MaxShield}");
        else enemyShield.SetupWord("GROUNDCOMBATSETUP-NO_SHIELD");
        enemyDamage.Setup($"{min}-{max}");
        // Enemies get a fixed extra on top of what their Sense gives, and dodging below works
        // likewise: a base of 5 and an extra of 3 would read 8%. Leaving it out would show less
        // than the sum.
        enemyCrit.Setup($"{GameFormulas.CriticalBase(values.Sense) + GameFormulas.MINION_EXTRA_CRIT}%");
        enemyDodge.Setup($"{GameFormulas.DodgeBase(values.Sense, enemy.Level) + GameFormulas.MINION_EXTRA_DODGE}%");
        // How much of the line-up it takes up, by the same rule that the manager uses to count
        // free places.
        enemyPlaces.Setup($"{SetupRules.PlacesOf(enemy.Size)}");

        // Set before the return below, so that an enemy without skills hides the box and doesn't
        // show the last one's trick.
        enemySkill.Active = enemy.Skills.Length > 0;
        // Only the first skill is shown; further ones are passed over.
        if (enemy.Skills is not [var trick, ..]) return;
        enemySkillIcon.Icon = trick.Icon;
        enemySkillIcon.Colour = trick.Colour;
        enemySkillText.Text = trick.Title;
        // The description gets this enemy's values and level, so its numbers can differ between
        // enemies with the same skill.
        enemySkillDescription.Text = UiText.Composed(() => trick.GetDescription(values, enemy.Level));
    }

    static Node Stats(params AttributeUI[] lines) => WideColumn(3, lines).Growing();

    /// <summary>
    /// The name completes the text key: "HP" becomes GROUNDCOMBATSETUP-HP.
    /// </summary>
    static AttributeUI Stat(string icon, string name)
    {
        var line = new AttributeUI(icon) { Height = 9 };
        line.SetLocalization("GROUNDCOMBATSETUP-" + name);
        return line;
    }
}
