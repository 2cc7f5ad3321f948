/*
 * Checks the bag, the purse and the gadget slots in the running campaign that ItemTable sets up.
 * Most tests put items in through Inventory, then equip, use or remove them, and read the result
 * back from Stacks or from the values of Hero. A gadget leaves the bag for a slot and comes back
 * to it, so it has to be added before it is equipped. Some tests go straight to a rule, such as
 * ItemRules.Balance or Hero.ChangeExtraAttributes, to try its limits.
 */
using System.Xml.Linq;
using Engine.Content;
using Engine.Scene;
using Engine.Storage;

namespace Tests;

/// <summary>Stacks, credits and gadget slots.</summary>
[Trait("Speed", "slow")]
public sealed class InventoryTests : ItemTable
{
    const string Burger = "ITM-Rat_Burger", Vest = "ITM-Six_Pack_Vest_14", Pin = "ITM-Pin";

    /// <summary>
    /// A gain is raised by the bonus, 100 × 1.25 = 125; the balance then stops at 0 below and at
    /// int.MaxValue above instead of wrapping round.
    /// </summary>
    [Theory]
    [InlineData(0, 100, .25f, 125)]
    [InlineData(200, -50, .25f, 150)]       // the bonus spares losses
    [InlineData(200, -500, 0, 0)]
    [InlineData(int.MaxValue - 5, int.MaxValue, .25f, int.MaxValue)]
    public void The_balance_stays_within_its_limits(int balance, int change, float bonus, int after) =>
        Assert.Equal(after, ItemRules.Balance(balance, change, bonus));

    [Fact]
    public void Content_can_put_plain_stats_on_an_object()
    {
        var dummy = World.Current.Add("Dummy");
        Assert.True(AuthoredComponents.TryAdd(dummy, XElement.Parse("""<CharacterStats power="3" armor="2"/>""")));
        Assert.True(dummy.Get<CharacterStats>() is { Power: 3, Mind: 0, armor: 2 });
    }

    [Fact]
    public void There_is_one_stack_of_a_kind_and_never_an_empty_one()
    {
        Inventory.AddItemToInventory(Pin, 0);
        Inventory.AddItemToInventory(Burger, 97);
        Inventory.AddItemToInventory(Vest);
        Assert.False(Earned("igot99items"));
        // With 97 burgers and a vest the bag held 98 items and the award was not earned; now it
        // holds 101.
        Inventory.AddItemToInventory(Burger, 3);
        Assert.Equal([(Burger, 100), (Vest, 1)], Stacks);
        Assert.True(Earned("igot99items"));

        Inventory.AddItemToInventory(Vest, -1);
        // Here -1 stands for the whole stack, all 100 burgers, while the -1 for AddItemToInventory
        // above takes a single item away.
        Assert.True(Inventory.RemoveItemFromInventory(Burger, -1));
        Assert.Empty(Stacks);
        Game.Announce("Item not found on player inventory");
        Assert.False(Inventory.RemoveItemFromInventory(Burger));
    }

    [Fact]
    public void Unknown_items_get_neutral_answers_and_a_stack_without_an_id_becomes_a_placebo()
    {
        Game.Announce("Item not found: ITM-Nonsense");
        Game.Announce("ItemID is null");
        Assert.Equal((ItemType.Other, -1, TargetAlignment.None, 0), (Inventory.GetItemType("ITM-Nonsense"),
            Inventory.GetItemCost("ITM-Nonsense"), Inventory.GetItemTargetAlignment("ITM-Nonsense"),
            Inventory.GetItemAttributes("ITM-Nonsense").MaxHP));

        Inventory.PlayerInventory = [new("", 2)];
        Inventory.Initialize();
        Assert.Equal([(ItemRules.Placebo, 2)], Stacks);
    }

    [Theory]
    [InlineData("", "ITM-ItemName")]        // an empty file gets a record to fill in
    [InlineData("<ItemLocalizationData><ItemID>ITM-Soup</ItemID></ItemLocalizationData>", "ITM-Soup")]
    public void A_file_of_item_texts_has_at_least_one_record(string records, string id)
    {
        var texts = RecordXml.Read<InventoryLocalizationData>(
            $"<InventoryLocalizationData><Items>{records}</Items></InventoryLocalizationData>", "texts");
        texts.Initialize();
        Assert.Equal((id, "Item Name"), texts.Items.Select(item => (item.ItemID, item.ItemName)).Single());
    }

    [Fact]
    public void Collectors_are_rewarded()
    {
        var minerals = Inventory.Data.Items.FindAll(item => item.ItemType == ItemType.Mineral).ConvertAll(item => item.ItemID);
        // All minerals but the first, one of them twice, and a burger: neither the repetition nor
        // the wrong kind may stand in for the missing one.
        foreach (var id in minerals.Skip(1).Concat([minerals[1], Burger])) Inventory.CheckEconomicsAchievement(id);
        Assert.False(Earned("economics"));
        Inventory.CheckEconomicsAchievement(minerals[0]);
        Assert.True(Earned("economics"));

        foreach (var item in Inventory.Data.Items.Where(item => item.ItemType == ItemType.Metashop || ItemRules.IsDie(item.ItemID)))
            Inventory.AddItemToInventory(item.ItemID);
        Assert.True(Earned("thanksforall") && Earned("spaceexplorer"));
    }

    [Fact]
    public void A_gadget_takes_the_place_of_another_and_nobody_wears_two_of_a_kind()
    {
        Hero.Combat.Inventory.GadgetSlots = 1;
        Inventory.AddItemToInventory(Vest, 2);
        Inventory.AddItemToInventory(Pin);
        Assert.True(Inventory.OnClickActionInventoryItem(Vest));

        // Refused for different reasons: a second vest is of the kind already worn, and for the
        // pin no slot is free. The box is closed each time, so that the next refusal has to open
        // its own.
        foreach (var refused in (string[])[Vest, Pin])
        {
            Assert.False(Inventory.OnClickActionInventoryItem(refused));
            Assert.True(MessageBoxManager.Instance.IsOpen);
            Player.Click("GENERAL-OK");
        }
        // With the slot named, the pin may push the vest out, which goes back to its stack and
        // takes its hit points along.
        Assert.True(Inventory.EquipGadget(Pin, 0));
        Assert.Equal([(Vest, 2)], Stacks);
        Assert.Equal(0, Hero.Combat.ExtraAttributes.MaxHP);
    }

    [Fact]
    public void With_every_slot_taken_a_gadget_is_compared_with_the_one_of_its_kind()
    {
        Hero.Combat.Inventory.GadgetSlots = 2;
        // A common Flowchart makes two items one kind. While a slot is free nothing has to give
        // way, so the first answer is null; later the pin gets null because none of its kind is
        // worn.
        var betterVest = Inventory.Data.Items.Last(item => item.Flowchart == Inventory.GetItem(Vest)!.Flowchart).ItemID;
        Inventory.AddItemToInventory(Vest);
        Inventory.AddItemToInventory("ITM-Ladle");
        Assert.True(Inventory.EquipGadget(Vest));
        Assert.Null(Hero.GadgetGivingWayTo(betterVest));

        Assert.True(Inventory.EquipGadget("ITM-Ladle"));
        Assert.Equal(Vest, Hero.GadgetGivingWayTo(betterVest));
        Assert.Null(Hero.GadgetGivingWayTo(Pin));
    }

    [Fact]
    public void Taking_off_a_vest_kills_nobody_and_putting_one_on_wakes_nobody()
    {
        Inventory.AddItemToInventory(Vest);
        Inventory.EquipGadget(Vest);
        // Less than the vest gives, so taking it off would lead below 0; it stops at 1 instead.
        Hero.HP = 20;
        Inventory.UnequipGadgetItem(0);
        Assert.Equal(1, Hero.HP);

        Hero.HP = 0;
        Inventory.EquipGadget(Vest);
        Assert.Equal(0, Hero.HP);
    }

    /// <summary>
    /// Taking the vest off at 5 leaves 1, so only 4 are owed back: putting it on again gives 5, or
    /// 9 if 4 were eaten meanwhile, and not 98 more. The 999 is cut to the maximum with the vest
    /// on.
    /// </summary>
    [Theory]
    [InlineData(5, 3, 0, /* on again */ 5, 3)]
    [InlineData(5, 3, 4, 9, 3)]             // what was eaten in between counts
    [InlineData(5, 3, 999, 999, 3)]         // and whoever is well by then gets all of it
    public void A_gadget_off_and_on_again_is_no_medicine(int health, int energy, int eaten, int then, int energyThen)
    {
        var vest = new CombatAttributes { MaxHP = 98, MaxSP = 12 };
        var most = Hero.Combat.TotalAttributes.MaxHP + 98;
        Hero.ChangeExtraAttributes(vest, 1);
        (Hero.HP, Hero.SP) = (health, energy);
        Hero.ChangeExtraAttributes(vest, -1);
        Hero.HP += eaten;
        Hero.ChangeExtraAttributes(vest, 1);
        Assert.Equal((Math.Min(then, most), energyThen), (Hero.HP, Hero.SP));
    }

    [Fact]
    public void After_a_rest_a_gadget_gives_all_it_has_even_to_somebody_hurt_again()
    {
        var vest = new CombatAttributes { MaxHP = 98 };
        Hero.ChangeExtraAttributes(vest, 1);
        Hero.HP = 5;
        Hero.ChangeExtraAttributes(vest, -1);
        // The rest settles what was owed from before, so the vest gives its full 98 and only the
        // 10 lost afterwards are missing.
        Hero.Refill();
        Hero.HP -= 10;
        Hero.ChangeExtraAttributes(vest, 1);
        Assert.Equal(Hero.Combat.TotalAttributes.MaxHP - 10, Hero.HP);
    }

    [Fact]
    public void A_second_marble_of_a_kind_stays_in_the_bag()
    {
        Inventory.AddItemToInventory("ITM-OrbHeavy1", 2);
        Assert.True(Inventory.Helps("ITM-OrbHeavy1", Hero));
        Inventory.OnClickActionInventoryItem("ITM-OrbHeavy1");
        Player.Wait(.5);
        Assert.False(Inventory.Helps("ITM-OrbHeavy1", Hero));
    }

    [Fact]
    public void A_gadget_takes_back_what_it_gave_even_after_a_new_level_and_a_swap()
    {
        var before = Hero.Combat.ExtraAttributes.DamageMax;
        Inventory.AddItemToInventory("ITM-Ladle");
        Inventory.EquipGadget("ITM-Ladle");
        // Just enough for level 6, as the heroes start at 5; what is taken off later must still be
        // the bonus that was put on.
        Hero.Experience(Hero.Base.Level.NextLevelExperience);
        Inventory.SwampGadgetSlots(0, 2);
        Inventory.UnequipGadgetItem(2);

        Assert.Equal(6, Hero.Base.Level.CurrentLevel);
        Assert.Equal(before, Hero.Combat.ExtraAttributes.DamageMax);
        Assert.Equal([("ITM-Ladle", 1)], Stacks);
    }

    [Theory]
    [InlineData("ITM-C4")]
    [InlineData("ITM-CleanUp")]
    [InlineData("ITM-Unexplained_Device")]
    public void What_can_do_nothing_on_the_sheet_is_not_used_up(string itemID)
    {
        Inventory.AddItemToInventory(itemID);
        Assert.False(Inventory.OnClickActionInventoryItem(itemID));
        Assert.True(Inventory.HasItem(itemID));
    }

    [Fact]
    public void The_bag_in_a_battle_offers_no_orbs_and_Escape_goes_back_step_by_step()
    {
        foreach (var id in (string[])["ITM-OrbHeavy1", Burger, "ITM-Power", Vest, "ITM-C4"]) Inventory.AddItemToInventory(id);
        var bag = InventoryListManager.Instance;
        var closed = 0;
        bag.OnClickCloseAction.Add(() => closed++);
        bag.Open();
        Assert.Equal([Burger, "ITM-C4"], bag.Itens.Select(stack => stack.ItemID));

        Player.Wait(.3);
        Player.Click("ITM-C4");
        Assert.Equal("ITM-C4", bag.ItemID);
        Assert.False(Player.Sees(Burger));
        // The first Escape only gives up the chosen bomb and shows the list again; the two that
        // follow must leave the bag closed and run the close action once, not twice.
        Player.Press(Engine.Ui.Key.Escape);
        Assert.True(Player.CanClick(Burger));
        Player.Press(Engine.Ui.Key.Escape);
        Player.Press(Engine.Ui.Key.Escape);
        Assert.Equal((false, 1), (bag.UI.IsOpen, closed));
    }
}
