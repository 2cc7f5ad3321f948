/*
 * Uses items in a fight and measures what happens against the English description. Saying collects
 * the ids whose description begins with some words, Use plays one through the battle's own item
 * list, and the test then compares hit points, shields or statuses. Tests that go through several
 * ids share one fight, so they set up the values they measure before each id. ItemPromiseTests
 * reads Words to find usable items that no phrase covers.
 */
namespace Tests;

/// <summary>What is thrown, wiped or pressed on in a battle must do what its English description says.</summary>
[Trait("Speed", "slow")]
public sealed class BattleItemPromiseTests : IDisposable
{
    /// <summary>
    /// The # stands for a number that ItemPromiseTests.Number reads; the text is a regular
    /// expression there and must stand at the start of the description.
    /// </summary>
    const string Shield = "In a fight: #% of the shield back. It charges faster for 3 turns";
    const string Cleans = "In a fight: wipes off all bad effects";
    const string Wakes = "In a fight: wakes the fallen, at half health";

    /// <summary>Who is hit when the foe in the middle of the front row is aimed at.</summary>
    static readonly (string Words, int Times, string[] Hit)[] missiles =
    [
        ("# damage to one foe", 1, ["foe.FC"]),
        ("3 × # damage to one foe", 3, ["foe.FC"]),
        ("# damage to a foe and those next to it", 1, ["foe.FC", "foe.FT", "foe.BC"]),
        ("2 × # damage to a foe and those next to it", 2, ["foe.FC", "foe.FT", "foe.BC"]),
        ("3 × # damage to a foe and those next to it", 3, ["foe.FC", "foe.FT", "foe.BC"]),
        ("2 × # damage to all foes", 2, ["foe.FC", "foe.FT", "foe.BC", "foe.BB"]),
        ("3 × # damage to all foes", 3, ["foe.FC", "foe.FT", "foe.BC", "foe.BB"]),
    ];

    readonly SkillField table = new();

    public static IEnumerable<string> Words => [Shield, Cleans, Wakes, .. missiles.Select(missile => missile.Words)];

    static InventoryManager Inventory => InventoryManager.Instance;
    Fighter Friend => table["friend.FT"];

    public void Dispose() => table.Dispose();

    [Fact]
    public void Missiles_hit_whom_they_name_for_their_number() => Assert.All(missiles, missile => Assert.All(Saying(missile.Words), id =>
    {
        // Without this the damage of earlier missiles would add up, and a foe already fallen could
        // not lose the full number.
        foreach (var fighter in table.Fighters.Values) fighter.HP = fighter.Attributes.MaxHP;
        // The loss is taken from hit points and shield together, as damage may go to either; 3 ×
        // 10 damage must cost 30, and whoever is not named must lose 0.
        var before = table.Fighters.ToDictionary(fighter => fighter.Key, fighter => fighter.Value.HP + fighter.Value.Shield);
        Use(id, table["foe.FC"]);
        Assert.All(table.Fighters, fighter => Assert.Equal(
            missile.Hit.Contains(fighter.Key) ? missile.Times * ItemPromiseTests.Number(id, missile.Words) : 0,
            before[fighter.Key] - fighter.Value.HP - fighter.Value.Shield));
    }));

    [Fact]
    public void A_bomb_goes_past_the_shields_of_all_whom_it_hits_if_all_damage_of_its_thrower_does()
    {
        table.Learn("TagSystem/Skills/SKILL-TITANIUM_SHELLS");
        Use("ITM-C4", table["foe.FC"]);
        Assert.All((string[])["foe.FC", "foe.FT", "foe.BC"], foe =>
            Assert.Equal((SkillField.Pool, true), (table[foe].Shield, table[foe].HP < SkillField.Pool)));
    }

    [Theory]
    [InlineData("ITM-Toast")]
    [InlineData("ITM-C4_21")]
    public void A_missile_that_strikes_again_lets_a_fallen_foe_lie(string id)
    {
        // Left with one hit point and no shield, so the first strike is enough and the later ones
        // meet a foe already down.
        var foe = table["foe.FC"];
        (foe.HP, foe.Shield) = (1, 0);
        Use(id, foe);
        Assert.True(foe.IsDead);
    }

    [Fact]
    public void A_shield_item_gives_its_share_and_goes_on_giving_for_three_turns() => Assert.All(Saying(Shield), id =>
    {
        Friend.Shield = 0;
        Use(id, Friend);
        var most = Friend.Character!.Combat.TotalAttributes.MaxShield;
        // The share is rounded up: 25 % of 50 would be 12.5 and gives 13. The shield started at 0,
        // so it is the whole gain.
        Assert.Equal(MathF.Ceiling(most * ItemPromiseTests.Number(id, Shield)!.Value / 100), Friend.Shield);

        // Set near its end, the effect must be renewed to 3 turns and not joined by a second one.
        Friend.FighterStatus.GetStatus("SHIELD_REGEN")!.Turns = 1;
        Use(id, Friend);
        Assert.Equal(3, Assert.Single(Friend.FighterStatus.Status, status => status.StatusID == "SHIELD_REGEN").Turns);
    });

    [Fact]
    public void A_cloth_takes_the_bad_and_leaves_the_good() => Assert.All(Saying(Cleans), id =>
    {
        foreach (var status in (string[])["Poison", "Blind", "Focus"]) table.Give("friend.FT", status);
        Use(id, Friend);
        Assert.Equal([false, false, true], ((string[])["Poison", "Blind", "Focus"]).Select(Friend.FighterStatus.HasStatus));
    });

    [Fact]
    public void The_fallen_get_up_with_half_their_health_and_take_their_turn_again() => Assert.All(Saying(Wakes), id =>
    {
        Friend.HP = 0;
        Use(id, Friend);
        // Adding 1 before the whole-number division rounds up: a maximum of 51 gives 26.
        Assert.Equal(((Friend.Attributes.MaxHP + 1) / 2, 0), (Friend.HP, Friend.Shield));
        // Use leaves the turn with the user, so it is ended here before waiting for that of the
        // woken one.
        table.Battle.FinishCommand();
        table.PassUntilTurnOf(Friend);
    });

    [Fact]
    public void A_meal_works_on_a_fighter_too()
    {
        Friend.HP = 1;
        Use("ITM-Rat_Burger", Friend);
        Assert.Equal(1 + ItemPromiseTests.Number("ITM-Rat_Burger", "Gives back # hit points"), Friend.HP);
    }

    static List<string> Saying(string words)
    {
        // StartsWith has to come first: words without a # give Number no figure to parse, so a
        // match there would throw.
        var ids = Inventory.Data.Items.ConvertAll(item => item.ItemID)
            .FindAll(id => Inventory.GetItemDescription(id).StartsWith(words) || ItemPromiseTests.Number(id, words) != null);
        // Assert.All passes on an empty list, so without this a reworded description would go
        // untested and nobody would notice.
        Assert.NotEmpty(ids);
        return ids;
    }

    /// <summary>The user keeps the turn.</summary>
    void Use(string itemID, Fighter target)
    {
        Inventory.AddItemToInventory(itemID);
        table.Battle.ItemCommand.OpenInventoryList();
        InventoryListManager.Instance.OnSelectItem(itemID);
        Assert.True(target.Selectable);
        table.Battle.ItemCommand.UseItem(target);
        table.Game.Pass(.1);
        table.Game.RunUntil(() => table.Battle.AwaitsOrder);
        Assert.Equal((table.Self, false), (table.Battle.CurrentFighter, Inventory.HasItem(itemID)));
    }
}
