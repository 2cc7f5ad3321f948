/*
 * Sums up the upgrades of one kind of gear, weapon or armour, as fixed in the constructor.
 * SetupStatus picks that kind from the hero's inventory and derives everything from it: the total,
 * the gain, the lit marks and the tooltip. It can be called for hero after hero, since it resets
 * the marks before lighting them. The marks and the tooltip lines both follow the order of makers.
 */
using Engine.Drawing;
using Engine.Ui;
using static Engine.Ui.Layouts;

/// <summary>A hero's weapon or armour: what the masters have added, and the mark of each people whose smiths have worked on it.</summary>
public sealed class CharacterWeaponArmorUI : Node
{
    const float MarkSize = 8, UnusedMark = .1f;

    /// <summary>A mark that no master can light would send the player looking for one.</summary>
    static readonly Races[] makers =
        [.. new[] { Races.Human, Races.Mechan, Races.Reptilian, Races.Green, Races.Simian }.Intersect(WeaponsmithData.Makers)];

    readonly WeaponsmithItemType itemType;
    readonly PictureNode thumb = new();
    readonly Label bonus = new("", TextStyles.Heading(TextSize.Caption).Rightmost);
    readonly Label gain = new("", TextStyles.Reading(TextSize.Note).Rightmost, Theme.SoftText);
    /// <summary>
    /// One mark for each maker at the same index, which is how SetThumbRace finds it.
    /// </summary>
    readonly FaceFrame[] marks = [.. makers.Select(_ => new FaceFrame(default, box => Contour.Box(box, MarkSize / 2)))];
    readonly TooltipParams tooltip;

    public CharacterWeaponArmorUI(WeaponsmithItemType itemType)
    {
        this.itemType = itemType;
        Height = 21;
        var (name, points) = itemType == WeaponsmithItemType.Weapon
            ? ("GENERAL-WEAPON", "CHAR_SHEET-WEAPON_POINTS")
            : ("GENERAL-ARMOR", "CHAR_SHEET-ARMOR_POINTS");
        var lines = WideColumn(0,
            Row(Gap.Small, new Label(name, TextStyles.Bold(TextSize.Caption)).Growing(), bonus),
            Row(Gap.Tiny, [.. marks.Select(mark => mark.Sized(MarkSize, MarkSize)), gain.Growing()]));
        AddChild(SheetPieces.Well(0, Margin(Gap.Tiny, 1, Gap.Small, 2, Row(3, thumb.Sized(17, 17), lines.Growing()))));
        tooltip = this.AddTooltip(name);
        tooltip.AdditionalDescription = points;
    }

    public void SetupStatus(Character character)
    {
        // FindAll makes a new list, so the tooltip text below keeps the upgrades as they are now,
        // whatever the inventory gains later.
        var upgrades = character.Combat.Inventory.WeaponsmithItemData.FindAll(upgrade => upgrade.ItemType == itemType);
        thumb.Picture = WeaponsmithManager.GetItemSprite($"{itemType}-{character.Class}".ToLowerInvariant());
        var points = upgrades.Sum(upgrade => upgrade.AttributeValue);
        bonus.Text = UiText.Number(points, "+0.#");
        // Asks for the step from the gear without its upgrades to the gear as it is: with 3
        // points, from -3 to 0. Without points the text is emptied.
        gain.Text = points > 0 ? character.GainBetween(itemType, -points, 0) : default;
        // Otherwise the marks of the hero shown before would stay lit.
        ResetStatus();
        foreach (var upgrade in upgrades) SetThumbRace(upgrade.Race);
        tooltip.Description = upgrades.Count == 0
            ? "CHAR_SHEET-NO_UPGRADES"
            : UiText.Composed(() => string.Join('\n', makers.Select(race => WorkOf(race, upgrades))));
    }

    void ResetStatus()
    {
        foreach (var mark in marks) (mark.Face, mark.Ground) = (null, Theme.Pointed.Faded(UnusedMark));
    }

    /// <summary>Lights that people's mark, if it has one.</summary>
    void SetThumbRace(Races race)
    {
        // For a people outside makers IndexOf gives -1, ElementAtOrDefault then gives null, and no
        // mark is touched. Its points still count in the total.
        if (marks.ElementAtOrDefault(Array.IndexOf(makers, race)) is { } mark)
            (mark.Face, mark.Ground) = (WeaponsmithUI.TypeWeaponsmith(race), Theme.Choice);
    }

    /// <summary>A line for each mark: the master's name, and what she has done.</summary>
    static UiText WorkOf(Races race, List<WeaponsmithItemData> upgrades)
    {
        var work = string.Join(", ", from upgrade in upgrades where upgrade.Race == race select new UiText(upgrade.ItemID + "-TITLE"));
        // A people without a named master goes by its own name, so Green would give the key
        // CHARACTER-RACE-GREEN-NAME.
        var master = WeaponsmithUI.MasterOf(race) ?? $"CHARACTER-RACE-{race}-NAME".ToUpperInvariant();
        return new("WEAPONSMITH-WHOSE", new UiText(master), work == "" ? "CHAR_SHEET-NOTHING_YET" : UiText.Plain(work));
    }
}
