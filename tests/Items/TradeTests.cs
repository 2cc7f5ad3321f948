/*
 * Trades in the shop, at the smith and on the decoration table, and compares credits, stock and
 * hero values with sums worked out by hand. Most tests click through the windows with Click, Drag
 * or Hold, while a few call the managers directly to reach amounts or states that are awkward to
 * click. The credits start at 0, so every balance follows from what the test itself pays in.
 */
using Engine.Storage;
using Engine.Ui;

namespace Tests;

/// <summary>Shop, weaponsmith and decorations, with the mouse.</summary>
[Trait("Speed", "slow")]
public sealed class TradeTests : ItemTable
{
    const string Burger = "ITM-Rat_Burger", Vest = "ITM-Six_Pack_Vest", Book = "ITM-METASHOP_PLAYERSBOOK", Can = "ITM-METASHOP_SODACAN";

    static ShopUI Shop => ShopManager.Instance.UI;
    static int Quantity => Shop.ConfirmWindow.Quantity;
    static WeaponsmithUI Smith => WeaponsmithManager.Instance.UI;
    static IManager? Active => GameManager.Instance.ActiveManager;

    [Fact]
    public void The_party_buys_what_it_can_pay_and_sells_what_it_has()
    {
        Inventory.UpdateCredits(50);
        OpenShop();
        Click(Vest, "trade", "more", "more");
        Assert.False(Player.CanClick("confirm"));       // three cost 72
        // One fewer makes two vests for 48, which leaves 2 of the 50 credits, too little for
        // another.
        Click("fewer", "confirm");
        Assert.Equal((2, 2), (Inventory.Credits, Inventory.GetItemQuantityFromInventory(Vest)));
        Assert.False(Player.CanClick("trade"));

        // The count starts at 1, so one click reaches the two vests in the bag and the button has
        // to stop there.
        Click("GENERAL-SELL", Vest, "trade", "more");
        Assert.False(Player.CanClick("more"));
        Click("confirm");
        // The 2 credits left over and two vests at 8 each.
        Assert.Equal(18, Inventory.Credits);
        Assert.Empty(Shop.Offers);
    }

    [Fact]
    public void A_sale_tells_the_bonus_that_it_pays()
    {
        GameManager.Instance.PerkStats["creditBonus"] = .15f;
        Inventory.AddItemToInventory(Vest, 3);
        OpenShop();
        Click("GENERAL-SELL", Vest, "trade", "more", "more");
        var bonus = Shop.ConfirmWindow.Canvas.GetBelow<CreditBonusUI>()!;
        // The sale brings 24, of which 15 percent is 3.6; the fraction is dropped, both in the
        // label and in the payment.
        Assert.Equal((true, "+3 bonus"), (bonus.Active, bonus.GetBelow<Label>()!.Text.ToString()));
        Click("confirm");
        Assert.Equal(3 * 8 + 3, Inventory.Credits);
    }

    [Fact]
    public void A_held_button_counts_on_and_letting_go_counts_nothing_more()
    {
        Inventory.UpdateCredits(100);
        OpenShop();
        Click("GENERAL-CONSUMABLES", Burger, "trade");
        Hold("more", .7);
        var reached = Quantity;
        // The exact count depends on how fast a held button repeats, so only a range is asked for,
        // and the next check compares with the count really reached.
        Assert.InRange(reached, 4, 10);
        Hold("fewer", .1);
        Assert.Equal(reached - 1, Quantity);
        Hold("more", 5);
        Assert.Equal(100 / 4, Quantity);        // all that the party can pay

        // Some time passes after the release too, so a button that went on counting would be
        // caught by the following check.
        void Hold(string button, double seconds)
        {
            Player.PointAt(Player.Find(button)!);
            Game.World.Get<Input>().ReportPress();
            Game.Pass(seconds);
            Game.World.Get<Input>().ReportRelease();
            Game.Pass(.1);
        }
    }

    [Fact]
    public void Escape_closes_first_the_question_and_then_the_shop_and_the_hub_opens_once()
    {
        var opened = 0;
        Inventory.UpdateCredits(50);
        OpenShop();
        // Added once the shop is open, so the shop's own opening isn't counted.
        GameManager.Instance.OnEnter.Add(_ => opened++);
        Click(Vest, "trade");
        Player.Press(Key.Escape);
        Assert.True(Shop.IsReady && !Shop.ConfirmWindow.IsOpen);
        Player.Press(Key.Escape);
        // A second Escape falls into the closing of the shop and must not open the hub again.
        Player.Press(Key.Escape);
        Game.Pass(4);
        Assert.Equal((HUBManager.Instance, 1), (Active, opened));
    }

    [Fact]
    public void Perks_lower_prices_and_double_snacks_and_nothing_unknown_is_traded()
    {
        (GameManager.Instance.PerkStats["buyCostReduction"], GameManager.Instance.PerkStats["doubleConsumableChance"]) = (.25f, 1f);
        Inventory.UpdateCredits(100);
        var shop = ShopManager.Instance;
        shop.PurchaseItem(Burger, 2);
        shop.PurchaseItem(Vest, 1);
        shop.PurchaseItem("ITM-Nonsense", 5);
        // The total no longer fits an int: 18 times this quantity wraps round to -18, which would
        // pass for a price that anyone can pay.
        shop.PurchaseItem(Vest, int.MaxValue);

        Assert.Equal([(Burger, 4), (Vest, 1)], Stacks);
        // A quarter off makes the burger 3 and the vest 18. The two extra burgers are free, and
        // the statistic counts the 2 that were bought, not the 4 received.
        Assert.Equal((100 - 2 * 3 - 18, 2), (Inventory.Credits, StoryPrefs.GetInt(BattleFlags.TotalConsumables)));
    }

    [Fact]
    public void An_upgrade_goes_to_the_seated_hero_of_its_class_once()
    {
        // Ugga gets no chair, so the smith lists the Savage upgrades but will not sell them.
        GalleryCampaign.Seat("Ugga", ChairTable.NONE, RoleplayerType.Socializer, Classes.Savage, Races.Human);
        Inventory.UpdateCredits(60);
        var damage = Hero.Attributes.DamageMax;
        var bought = new List<bool>();
        WeaponsmithManager.Open("SMITH_ANVIL");
        WeaponsmithManager.Instance.OnEndPurchase.Add(bought.Add);
        Game.RunUntil(() => Smith.IsReady);
        Assert.Equal(15, Smith.Offers.Count());     // three upgrades for five heroes

        Click("WEAPON_1 Savage");
        Assert.False(Player.CanClick("trade"));
        Click("WEAPON_1 Engineer", "trade", "confirm");
        Assert.Equal((30, 1.5f, 14), (Inventory.Credits, Hero.Combat.Weapon, Smith.Offers.Count()));        // no discount from a sleeper
        Assert.True(Hero.Attributes.DamageMax > damage);

        Player.Press(Key.Escape);
        Game.Pass(2);
        HUBManager.Open(HUB.Bridge);
        Game.Pass(2);
        // Leaving the smith and opening the bridge afterwards must report the purchase once, not
        // again for each change of window.
        Assert.Equal([true], bought);
    }

    [Fact]
    public void All_ten_upgrades_cost_2180_and_end_at_weapon_5_2_and_armour_11()
    {
        // Exactly the sum of all ten prices, so the 0 at the end shows that each purchase went
        // through at its full price.
        Inventory.UpdateCredits(2180);
        var smith = WeaponsmithManager.Instance;
        // Taken before the first purchase, as the character sheet must later show the difference.
        var plainShield = Hero.Combat.TotalAttributes.MaxShield;
        foreach (var sister in (string[])["SMITH_ANVIL", "SMITH_TONGS", "SMITH_MAVIS"])
        {
            WeaponsmithManager.Open(sister);
            // None leaves both weapons and armour in the list. Upgrades for the other classes are
            // skipped, because they would use up the credits.
            foreach (var offer in smith.Offers(WeaponsmithItemType.None).Where(offer => offer.Item.Classe == Hero.Class))
            {
                // PurchaseItem takes no argument and buys whatever is current, so this has to come
                // first.
                smith.CurrentItem = offer;
                smith.PurchaseItem();
            }
        }
        Assert.Equal(0, Inventory.Credits);
        Assert.Equal(5.2, Hero.Combat.Weapon, .001);
        Assert.Equal(11, Hero.Combat.Armor);
        Assert.True(Earned("50credits"));
        Assert.Contains($"{Hero.Shield}/{Hero.Combat.TotalAttributes.MaxShield}",
            Hero.MonitorStatus!.Owner.Get<TooltipParams>()!.Description.ToString());

        CharacterSheetManager.Instance.OpenCharacterSheet(Hero.Chair, levelUp: false);
        var armour = CharacterSheetManager.Instance.UI.Owner.GetAllBelow<CharacterWeaponArmorUI>().Last();
        var gained = Hero.Combat.TotalAttributes.MaxShield - plainShield;
        Assert.Contains(armour.GetAllBelow<Label>(), label => label.Text.ToString() == $"Shield + {gained}");
        Assert.StartsWith("Anvil: Elbow Patches\nTongs: ", armour.Get<TooltipParams>()!.Description.ToString());
    }

    [Fact]
    public void Decorations_are_dragged_onto_the_table_and_then_their_bonus_counts()
    {
        Inventory.AddItemToInventory(Book);
        Inventory.AddItemToInventory(Can);
        MetashopManager.Open();
        Player.Wait(.3);

        Drag(Book, "place 2");
        Drag(Can, "place 1");
        // Dropping onto a taken place swaps the two: Can and Book become Book and Can.
        Drag("place 1", "place 2");
        Assert.Equal([Book, Can], Inventory.EquippedMetashopItems);
        Assert.False(Player.CanClick(Can));
        Player.DoubleClick(Player.Find("place 1")!);
        Assert.Equal(["", Can], Inventory.EquippedMetashopItems);

        Player.Press(Key.Escape);
        Inventory.UpdateCredits(200);
        // Only the can is still on the table, and it turns 200 credits into 230. Both decorations
        // remain in the bag, whether they are placed or not.
        Assert.Equal((HUBManager.Instance, 230, 2), (Active, Inventory.Credits, Stacks.Length));
        Assert.True(Earned("dinnertime"));
    }

    [Fact]
    public void The_toy_tow_ship_goes_on_warning_of_a_boss()
    {
        Journey.Campaign.MainMission = new() { IsBoss = true };
        Inventory.AddItemToInventory("ITM-METASHOP_GINORMUSFIGURE");
        Inventory.EquipMetashopItem("ITM-METASHOP_GINORMUSFIGURE", 0);
        GameManager.Instance.SlotData.PlayerData.DungeonMaster = SampleHeroes.GameMaster;

        MainMenuManager.SetTable();         // as when a campaign goes on
        Assert.True(DungeonMasterManager.Instance.UI.IsWarning);
        MetashopManager.Open();
        // Opening and closing the decorations must not clear the warning that the table was set
        // with.
        MetashopManager.Instance.CloseWindow();
        Assert.True(DungeonMasterManager.Instance.UI.IsWarning);
    }

    /// <summary>
    /// The order is free and empty entries are skipped. One A is too few, and the quantity of 0 for
    /// B admits one B but not two.
    /// </summary>
    [Theory]
    [InlineData("B,A,A", true)]
    [InlineData("A,,B,A", true)]
    [InlineData("A,B", false)]
    [InlineData("A,A,B,B", false)]
    public void A_recipe_wants_exactly_its_ingredients(string given, bool matches) =>
        Assert.Equal(matches, RecordXml.Copy(new CraftingRecipes { Recipes = [new() { IngredientsInfo = [new("A", 2), new("B", 0)] }] })
            .Recipes.Single().ContainsIngredients(given.Split(',')));

    void OpenShop()
    {
        ShopManager.Open();
        Game.RunUntil(() => Shop.IsReady);
    }

    void Drag(string from, string to) => Player.Drag(Player.Find(from)!, Player.Find(to)!);

    /// <summary>
    /// The pause after each click gives the window time to enable or disable the button that comes
    /// next.
    /// </summary>
    void Click(params string[] buttons)
    {
        foreach (var button in buttons)
        {
            Player.Click(button);
            Player.Wait(.25);
        }
    }
}
