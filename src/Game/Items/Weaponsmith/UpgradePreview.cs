/*
 * Draws a small panel that sets a hero's present damage or shield beside the value after an
 * upgrade. Show works everything out and keeps it in fields which Draw only reads, so it must be
 * called again after a purchase.
 */
using Engine.Ui;
using SkiaSharp;

namespace Orvane.Weaponsmith;

/// <summary>
/// What an upgrade would do for its hero:
/// a dot for each one bought and a green one for this, and the damage or shield to come.
/// </summary>
public sealed class UpgradePreview : Node
{
    public const string WeaponIcon = "Sprites/Weaponsmith/weapon-smuggler", ArmorIcon = "Sprites/Weaponsmith/armor-trooper";
    /// <summary>
    /// Dots per kind, together the ten upgrades that WeaponsmithManager counts for its achievement.
    /// Upgrades beyond these numbers would get no dot.
    /// </summary>
    const int Weapons = 6, Armours = 4;

    readonly AttributeCompareUI after = new();
    bool isWeapon;
    int bought;
    string before = "";

    public UpgradePreview()
    {
        Height = 23;
        AddChild(after);
    }

    public void Show(Character hero, WeaponsmithItemData upgrade)
    {
        // Set before the calls to Value, which reads it to choose between damage and shield.
        isWeapon = upgrade.ItemType == WeaponsmithItemType.Weapon;
        bought = hero.Combat.Inventory.WeaponsmithItemData.Count(owned => owned.ItemType == upgrade.ItemType);
        before = Value(hero, 0);
        after.Compare(Value(hero, upgrade.AttributeValue), better: true);
    }

    protected override void ArrangeContent(Size size) =>
        after.Arrange(new Box(0, size.Height / 2, size.Width - Gap.Small, size.Height / 2 - 1));

    protected override void Draw(SKCanvas canvas)
    {
        const float start = 20, upper = 6.5f, step = 7;
        canvas.Well(LocalBox);
        canvas.Sign(isWeapon ? WeaponIcon : ArmorIcon, 3, 4.5f, 14);
        var name = new UiText(isWeapon ? "WEAPONSMITH-DAMAGE" : "STATUS_ATTRIBUTE-SHIELD");
        canvas.TextAround(name.ToString(), start, upper, TextStyles.Bold(TextSize.Caption), Theme.Text);
        canvas.TextAround(before, Size.Width - Gap.Small - after.Room, after.Box.Middle.Y,
            TextStyles.Heading(TextSize.Value).Rightmost, Theme.FaintText);
        var count = isWeapon ? Weapons : Armours;
        for (var i = 0; i < count; i++)
        {
            // Counted from the right edge: six weapon dots have their centres from 42 to 7 away
            // from it.
            var dot = Contour.Disc(Size.Width - (count - i) * step, upper, 2.4f);
            // With two bought, dots 0 and 1 are owned, dot 2 is the gain and the rest are open.
            canvas.Fill(dot, i < bought ? Theme.Choice : i == bought ? Theme.Gain : Theme.Dashes);
        }
    }

    string Value(Character hero, float bonus)
    {
        var values = hero.ValuesWith(isWeapon ? WeaponsmithItemType.Weapon : WeaponsmithItemType.Armor, bonus);
        return isWeapon ? $"{values.DamageMin}-{values.DamageMax}" : $"{values.MaxShield}";
    }
}
