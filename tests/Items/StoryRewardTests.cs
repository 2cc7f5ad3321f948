/*
 * Runs small stories made of command tags and checks what they do to hit points, energy, items,
 * credits and the party. Tell wraps the commands in a flowchart, lets it run briefly and returns
 * it, so a test can see whether it still waits for the player.
 */
using Engine.Flow;

namespace Tests;

/// <summary>What stories give, take and forbid.</summary>
[Trait("Speed", "slow")]
public sealed class StoryRewardTests : ItemTable
{
    /// <summary>
    /// Losing half of 7 leaves 4 and half of 1 leaves 1, so the odd half point stays with the hero.
    /// A null expects the hero's own maximum, which also wins when minimum and maximum are both
    /// asked for.
    /// </summary>
    [Theory]
    [InlineData("percentageToLose='0.5'", 7, 4)]
    [InlineData("percentageToLose='0.5'", 1, 1)]
    [InlineData("setHPToMinimum='true'", 7, 1)]
    [InlineData("setHPToMinimum='true' setHPToMaximum='true'", 7, null)]
    public void Hit_points_are_set_by_the_first_field_that_counts(string fields, int before, int? after)
    {
        Hero.HP = before;
        Tell($"<CommandSetHP {fields} />");
        Assert.Equal(after ?? Hero.Combat.TotalAttributes.MaxHP, Hero.HP);
    }

    [Fact]
    public void A_good_rest_fills_the_energy_too()
    {
        Hero.SP = 1;
        Tell("<CommandSetHP setHPToMaximum='true' />");
        Assert.Equal(1, Hero.SP);
        Tell("<CommandSetHP setHPToMaximum='true' setSPToMaximum='true' />");
        Assert.Equal(Hero.Combat.TotalAttributes.MaxSP, Hero.SP);
    }

    [Fact]
    public void A_story_waits_for_its_gift_to_be_seen_and_takes_only_what_is_there()
    {
        var story = Tell("""
            <CommandGiveRandomItem itemType="Metashop" levelRange="true" maxLevel="5" />
            <CommandGiveItem item="ITM-Soup" quantity="3" />
            <CommandRemoveItem item="ITM-Soup" quantity="4" />
            <CommandRemoveItem item="ITM-Soup" quantity="1" />
            <CommandRemoveItem item="ITM-Cake" quantity="-1" />
            <CommandUpdateCredits credits="30" />
            <CommandUpdateCredits credits="-50" />
            """);
        // Still 3 because the story waits at the loot window; had it run on, a soup would be gone
        // already.
        Assert.Equal([("ITM-Soup", 3)], Stacks);

        LootManager.Instance.Close();
        Game.RunUntil(() => !story.HasExecutingBlocks);
        // Asking for 4 of 3 soups takes none, asking for 1 takes one, and the cake that was never
        // there changes nothing. Of 30 credits a loss of 50 leaves 0, not a debt.
        Assert.Equal([("ITM-Soup", 2)], Stacks);
        Assert.Equal(0, Inventory.Credits);
    }

    [Fact]
    public void A_companion_comes_by_a_flag_and_goes_in_the_middle_of_a_battle()
    {
        var party = GameManager.Instance.SlotData.PlayerData;
        var battle = GroundCombatManager.Instance;
        StoryPrefs.SetString("guest", "PARTY-LUTZ");
        // The button is hidden before the battle starts, and the last assertion shows that the
        // battle keeps it hidden.
        Tell("<CommandAddNPCToParty addFromPrefsKey='guest' /><CommandSetCombatButtonVisibility button='FLEE' visible='false' />");
        Assert.Equal("PARTY-LUTZ", Assert.Single(party.PartyMember!).PartyID);

        GroundCombatManager.Start(new(new EnemyRecipe("ENEMY-RAIDER", 1, FormationTile.FRONT_TOP)));
        Game.RunUntil(() => battle.AwaitsOrder);
        Tell("<CommandSetPlayerBuff status='Status/Status-Focus' /><CommandRemoveNPCFromParty npcID='PARTY-LUTZ' />");
        Assert.Equal(5, battle.FightersLeft.Count(fighter => fighter.FighterStatus.HasStatus("Focus")));
        Assert.Empty(party.PartyMember!);
        Assert.False(battle.ActiveCombatCommandButtons[CombatCommand.FLEE]);
    }

    /// <summary>
    /// The shipped content is swapped out only while the story is loaded and is back before its
    /// commands run, so they find the real items and fighters. A fresh Guid keeps two stories of
    /// one test from sharing a path.
    /// </summary>
    Flowchart Tell(string commands)
    {
        using var folder = new TemporaryFolder();
        var path = $"Story/{Guid.NewGuid()}";
        var flowcharts = Game.World.Get<Flowcharts>();
        folder.Write(path + ".xml", $"<Flowchart><Block name='Start' start='OnEnable'>{commands}</Block></Flowchart>");
        (var shipped, flowcharts.Content) = (flowcharts.Content, folder.Content);
        var story = flowcharts.Instantiate(path)!;
        flowcharts.Content = shipped;
        Game.Pass(.2);
        return story;
    }
}
