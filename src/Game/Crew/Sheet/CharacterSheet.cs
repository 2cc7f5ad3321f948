using Engine.Ui;

/// <summary>The short form of the sheet, for a hero who is not at the table. Its window places the two halves.</summary>
public sealed class CharacterSheet
{
    readonly Label kind = new("", TextStyles.Reading(TextSize.Value).Centred, Theme.SoftText);
    readonly CharacterSheetLevelUI level = new();
    readonly CharacterSheetBaseAttributesUI baseAttributes = new();
    readonly CharacterWeaponArmorUI weapon = new(WeaponsmithItemType.Weapon), armor = new(WeaponsmithItemType.Armor);
    readonly CharacterSheetGadgetsUI gadgets = new(compact: true);

    public CharacterSheet() => Person = Layouts.WideColumn(Gap.Tiny, kind, level, baseAttributes, weapon, armor, gadgets);

    /// <summary>Race, class, level, dice and gear.</summary>
    public Node Person { get; }

    public CharacterSheetAttributesUI Values { get; } = new(gap: 2.5f);

    /// <summary>The threat is the share that the hero would have after joining the party.</summary>
    public void Setup(Character character)
    {
        var total = character.Combat.TotalAttributes;
        kind.Text = new("CHARACTER_SHEET-KIND", character.RaceName, character.ClassName);
        level.UpdateInfo(character.Base.Level);
        Values.Show(character.StatusAttributes, total, CharacterManager.Instance.TotalThreat + total.Threat);
        weapon.SetupStatus(character);
        armor.SetupStatus(character);
        gadgets.SetupSheetSlots(character);
        baseAttributes.SetTooltip(character.Class);
        baseAttributes.RollDice(total);
    }
}
