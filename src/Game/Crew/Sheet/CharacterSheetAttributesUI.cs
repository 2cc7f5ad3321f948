/*
 * Shows a hero's derived values in rows that are built once and found by their SheetRow number.
 * Show writes all of them from the values it is handed, and both UpdateAttributes overloads lead
 * to it. Between such calls the three bars move by themselves: SetupDelegates subscribes to the
 * selected hero's StatusAttributes, and ResetDelegates must end that before the view is put away.
 * CompareAttributes lays a preview over the rows until ResetCompareAttributes clears it.
 */
using Engine.Ui;
using SkiaSharp;

/// <summary>A hero's nine derived values. Beside each it can show what a gadget would make of it.</summary>
public sealed class CharacterSheetAttributesUI : Node
{
    /// <summary>
    /// Indexed by the number of the SheetRow, so the order here must be that of the enum. Shield,
    /// HP and SP need a colour, because Bar casts their rows to the bar type.
    /// </summary>
    static readonly (string Key, string Icon, SKColor? Bar)[] looks =
    [
        ("ATTRIBUTE-SHD", Signs.Shield, Theme.Shield),
        ("ATTRIBUTE-HP", Signs.HitPoints, Theme.HitPoints),
        ("ATTRIBUTE-SP", Signs.Energy, Theme.SkillPower),
        ("ATTRIBUTE-DAMAGE", Signs.Damage, null),
        ("ATTRIBUTE-SHIELD_REGEN", Signs.ShieldGain, null),
        ("ATTRIBUTE-INITIATIVE", Signs.Time, null),
        ("ATTRIBUTE-THREAT", Signs.Threat, null),
        ("ATTRIBUTE-CRITICAL", Signs.Critical, null),
        ("ATTRIBUTE-DODGE", Signs.Dodge, null),
    ];

    /// <summary>
    /// GetValues yields ascending numbers, so a row's place equals its number only while SheetRow
    /// counts from 0 without gaps.
    /// </summary>
    readonly AttributeControlUI[] rows = [.. Enum.GetValues<SheetRow>().Select(row => NewRow(row, withBar: true))];
    StatusAttributes? followed;

    public CharacterSheetAttributesUI(float gap = 3) => AddChild(Layouts.WideColumn(gap, rows));

    public AttributeControlUI this[SheetRow row] => rows[(int)row];

    static int PartyThreat => CharacterManager.Instance.TotalThreat;

    /// <summary>One line with its icon, name and tooltip, and without a value yet.</summary>
    public static AttributeControlUI NewRow(SheetRow row, bool withBar)
    {
        var (key, icon, colour) = looks[(int)row];
        var line = withBar && colour is { } bar ? new AttributeBarControlUI(icon, bar) : new AttributeControlUI(icon);
        line.SetLocalization(key);
        line.AddTooltip(key, key + "-DESCRIPTION").AtSide = true;
        return line;
    }

    public void UpdateAttributes(CharacterCombat combat) => Show(combat.StatusAttributes, combat.TotalAttributes, PartyThreat);

    public void UpdateAttributes(FighterCharacter fighter) => Show(fighter.StatusAttributes, fighter.Attributes, PartyThreat);

    public void Show(StatusAttributes current, CombatAttributes values, int partyThreat)
    {
        Bar(SheetRow.Shield).SetAttributeBar(current.Shield, values.MaxShield);
        Bar(SheetRow.HP).SetAttributeBar(current.HP, values.MaxHP);
        Bar(SheetRow.SP).SetAttributeBar(current.SP, values.MaxSP);
        // The bar rows were set above from current and maximum; the others get plain text.
        foreach (var row in Enum.GetValues<SheetRow>().Where(row => this[row] is not AttributeBarControlUI))
            this[row].SetAttribute(SheetRules.Text(row, values, partyThreat));
    }

    /// <summary>From now on the three bars follow the hero whose sheet is open.</summary>
    public void SetupDelegates()
    {
        // Without this the hero shown before would go on moving the bars, as the sheet calls
        // SetupDelegates again for each hero it turns to.
        ResetDelegates();
        followed = CharacterManager.CharacterSelected?.StatusAttributes;
        followed?.OnChangeValue.Add(OnChangeValueHandle);
    }

    public void ResetDelegates()
    {
        followed?.OnChangeValue.Remove(OnChangeValueHandle);
        followed = null;
    }

    /// <param name="item">What the gadget would give this hero, or has given.</param>
    /// <param name="comesOff">What the gadget has given that makes room for it.</param>
    public void CompareAttributes(
        CombatAttributes item, Character character, string itemID, bool removeGadget, CombatAttributes? comesOff = null)
    {
        // No preview in a battle, nor for a gadget that is worn already, unless the question is
        // what taking it off would cost.
        if (CharacterSheetManager.IsLocked || (!removeGadget && character.Combat.Inventory.EquippedGadgets.Contains(itemID))) return;
        var total = character.Combat.TotalAttributes;
        // With a total of 10, an item of 3 and 2 coming off, the new value is 10 + 3 - 2 = 11. For
        // a removal it is 10 - 3 = 7, and comesOff plays no part.
        foreach (var change in SheetRules.Compare(total, removeGadget ? total - item : total + item - (comesOff ?? new()), PartyThreat))
            this[change.Row].Compare(change.Text, change.Better);
    }

    public void ResetCompareAttributes() => Array.ForEach(rows, row => row.CompareReset());

    void OnChangeValueHandle(StatusAttributes.Change change)
    {
        var row = change.Type switch
        {
            StatusAttributes.ValueType.HP => SheetRow.HP,
            StatusAttributes.ValueType.SP => SheetRow.SP,
            _ => SheetRow.Shield,
        };
        // Keeps the bar between empty and full: -4 of 30 is drawn as 0, and 35 of 30 as 30.
        Bar(row).SetAttributeBarWithTween(Math.Max(0, Math.Min(change.Value, change.ValueMax)), change.ValueMax);
    }

    AttributeBarControlUI Bar(SheetRow row) => (AttributeBarControlUI)this[row];
}
