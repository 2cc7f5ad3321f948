/*
 * Plays whole fights through CampaignFight and Arena with a SensiblePlayer giving the orders, and
 * checks the outcomes that come back: wins, rounds, the fallen and the hardest blow. One test does
 * without an arena: it lets Act give a single order on a SkillField and looks at the friend and
 * the bag afterwards. The seeds and the numbers of fights are fixed, and the bounds are ranges
 * where a balance change may shift the figures.
 */
using Engine.Time;

namespace Tests;

/// <summary>The figures themselves are measured by "./dev balance"; these keep its tools honest.</summary>
[Trait("Speed", "slow")]
public sealed class SensiblePlayerTests
{
    [Fact]
    public void Skills_win_a_boss_fight_that_plain_attacks_lose()
    {
        var boss = CampaignFight.All.Single(fight => fight.Name == "EP2_B_BLACKBOX_001");

        // The two ranges do not overlap, so whoever uses skills must win more of the eight fights
        // than whoever only attacks.
        Assert.InRange(boss.Play(8, new SensiblePlayer()).Count(outcome => outcome.Won), 5, 8);
        Assert.InRange(boss.Play(8, new SensiblePlayer { OnlyAttacks = true }).Count(outcome => outcome.Won), 0, 4);
    }

    [Fact]
    public void Every_fight_of_the_table_has_its_recipe() =>
        Assert.All(CampaignFight.All, fight => Assert.NotEmpty(fight.Load().EnemyRecipes));

    /// <summary>The aim is 60 % of the average party; a single one may be frailer.</summary>
    [Fact]
    public void No_blow_of_the_campaign_takes_most_of_a_fresh_hero() =>
        Assert.All(CampaignFight.All.DistinctBy(fight => fight.Recipe),
            fight => Assert.InRange(fight.Play(1, new SensiblePlayer())[0].HardestBlow, 0.05f, 0.75f));

    [Fact]
    public void A_hero_who_goes_down_at_one_blow_is_counted()
    {
        var giant = new BattleRecipe(new EnemyRecipe("ENEMY-ODD_SOCK", 40, FormationTile.FRONT_CENTER));

        var outcome = new Arena(seed: 1).Fight(HeroBuild.Party(new Chance(1), 2, level: 1), null, giant, new SensiblePlayer());

        // HardestBlow is a share of a hero's hit points, so more than 1 means that one blow
        // exceeded all of them.
        Assert.Equal(2, outcome.Felled);
        Assert.True(outcome.HardestBlow > 1);
    }

    /// <summary>
    /// With 0 hit points the friend has fallen, with 5 it still stands; either way the item must
    /// leave the bag and the hit points must rise.
    /// </summary>
    [Theory]
    [InlineData("ITM-Unexplained_Device", 0)]
    [InlineData("ITM-Rat_Burger", 5)]
    public void A_friend_in_need_gets_what_the_bag_holds(string item, int hitPoints)
    {
        using var field = new SkillField();
        InventoryManager.Instance.AddItemToInventory(item);
        field["friend.BB"].HP = hitPoints;

        new SensiblePlayer().Act();
        field.Game.RunUntil(() => field.Battle.AwaitsOrder);

        Assert.True(field["friend.BB"].HP > hitPoints);
        Assert.False(InventoryManager.Instance.HasItem(item));
    }

    [Fact]
    public void A_companion_who_cannot_fall_does_not_fight_on_alone_for_ever()
    {
        var arena = new Arena(seed: 1);
        var fallen = HeroBuild.Party(new Chance(1), 1, level: 20).Select(hero => hero with { Freshness = (0, 0) });

        var outcome = arena.Fight(fallen, "PARTY-USHERIFF", new([new("ENEMY-MEADOW", 12, FormationTile.FRONT_TOP)]), new SensiblePlayer());

        // The only hero starts with nothing left, so the fight must end as lost after one round
        // although the companion still stands.
        Assert.Equal((false, 1, false), (outcome.Won, outcome.Rounds, outcome.CompanionFell));
        Assert.False(GroundCombatManager.Instance.IsInCombat);
    }
}
