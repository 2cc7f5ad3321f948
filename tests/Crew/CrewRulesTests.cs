/*
 * Pins down the rules behind the character sheet and the skill map with plain values, without
 * starting a game.
 */
using System.Numerics;

namespace Tests;

public sealed class CrewRulesTests
{
    /// <summary>
    /// The shares are 12.5 and 13.5 before rounding, and a party total of 0 gives 0 instead of a
    /// division by zero.
    /// </summary>
    [Theory]
    [InlineData(25, 200, 12)]       // halves go to the even neighbour
    [InlineData(27, 200, 14)]
    [InlineData(5, 0, 0)]           // nobody at the table
    public void Threat_is_a_share_of_the_party(int threat, int party, int percent) =>
        Assert.Equal(percent, SheetRules.ThreatShare(threat, party));

    [Fact]
    public void Only_the_rows_that_change_are_compared()
    {
        var before = new CombatAttributes { MaxHP = 100, DamageMin = 4, DamageMax = 6, Threat = 20, DodgeBase = 3 };
        // Threat rises from 20 to 40, which lifts the party's total from 80 to 100, hence 40%.
        // Dodge stays the same and gets no row.
        var after = before + new CombatAttributes { MaxHP = -20, DamageMin = 1, Threat = 20, RecoverHP = 5 };

        Assert.Equal(
            [new(SheetRow.HP, "80", false), new(SheetRow.Damage, "5 - 6", true), new RowChange(SheetRow.Threat, "40%", true)],
            SheetRules.Compare(before, after, partyThreat: 80));
    }

    [Fact]
    public void The_list_begins_with_what_is_bought_and_loses_nothing_to_skills_from_the_map()
    {
        var costs = new Dictionary<string, int> { ["a"] = 1, ["b"] = 3, ["c"] = 3, ["d"] = 0, ["e"] = 2, ["map"] = 4, ["worn"] = 2 };

        // Bought skills not yet equipped lead: e and map. The rest falls in cost from 3 to 0, with
        // b before c although c was handed in first.
        Assert.Equal(["e", "map", "b", "c", "worn", "a", "d"],
            SkillListRules.Order(["a", "c", "b", "d", "e"], bought: ["map", "d", "worn", "e"], equipped: ["d", "worn"], id => costs[id]));
    }

    /// <summary>
    /// Each point is 52 units: POWER 3 gives y 156, and SENSE 4 gives x -208. The disabled second
    /// need carries a 9 to show that it is ignored.
    /// </summary>
    [Theory]
    [InlineData(BaseAttribute.POWER, 3, null, 0, 0, 156)]
    [InlineData(BaseAttribute.MIND, 2, BaseAttribute.BODY, 1, 52, -104)]
    [InlineData(BaseAttribute.BODY, 1, BaseAttribute.SENSE, 4, -208, 0)]        // on one axis the second counts
    public void Skills_stand_where_their_needs_put_them(BaseAttribute first, int points, BaseAttribute? second, int more, int x, int y) =>
        Assert.Equal(new Vector2(x, y), SkillMapRules.Position(
        [
            new() { Attribute = first, MinimumValue = points },
            new() { Enabled = second != null, Attribute = second ?? BaseAttribute.MIND, MinimumValue = second == null ? 9 : more },
        ]));
}
