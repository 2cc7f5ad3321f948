/*
 * Covers the small records behind a hero, which need no running game: combat values, skill slots
 * and picture names. The tests mostly set a property and read a derived one back, to fix what is
 * computed and what is filled in.
 */
namespace Tests;

public sealed class CharacterRecordTests
{
    [Fact]
    public void Upgrades_raise_weapon_and_armour_apart()
    {
        var combat = new CharacterCombat();
        Assert.Equal((1, 1), (combat.Weapon, combat.Armor));

        combat.Inventory.WeaponsmithItemData =
        [
            new() { ItemType = WeaponsmithItemType.Weapon, AttributeValue = 0.2f },
            new() { ItemType = WeaponsmithItemType.Armor, AttributeValue = 0.5f },
            new() { ItemType = WeaponsmithItemType.Weapon, AttributeValue = 0.1f },
        ];

        // Upgrades of one type are added to a base of 1: 1 + 0.2 + 0.1. Those floats are not
        // exact, hence the tolerance; 1.5 is.
        Assert.Equal(1.3f, combat.Weapon, tolerance: 1e-6f);
        Assert.Equal(1.5f, combat.Armor);
    }

    [Fact]
    public void Changing_a_total_changes_no_hero()
    {
        var combat = new CharacterCombat { Attributes = { MaxHP = 10 }, ExtraAttributes = { MaxHP = 2 } };

        // The total is a sum of Attributes and ExtraAttributes, 10 + 2, handed out as a separate
        // object, so writing to it is lost.
        combat.TotalAttributes.MaxHP = 99;

        Assert.Equal(12, combat.TotalAttributes.MaxHP);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void The_last_hit_point_counts(int hitPoints, bool dead) =>
        Assert.Equal(dead, new CharacterCombat { StatusAttributes = { HP = hitPoints } }.IsDead);

    [Fact]
    public void A_hero_always_has_four_skill_slots()
    {
        var skills = new CharacterBase().Combat.Skills;
        Assert.Equal(["", "", "", ""], skills.Slots);

        skills.Slots = ["SKILL-SLOW"];

        // A shorter list is filled up with empty strings to four, so code may index the slots
        // without checking the length.
        Assert.Equal(["SKILL-SLOW", "", "", ""], skills.Slots);
    }

    [Fact]
    public void Picture_names_are_written_small()
    {
        var sprite = new CharacterSprite("Buddy", "Heavy", "Simian");

        // The roleplayer's path puts race before class, unlike the constructor, and the race has
        // no prefix.
        Assert.Equal(("roleplayer-buddy-simian-heavy", "class-heavy", "simian"),
            (sprite.RoleplayerPath, sprite.ClassPath, sprite.RacePath));
    }
}
