/*
 * Sets up gallery pictures of the trade windows and of single pieces of them. The window shots
 * mostly start a campaign through Begin, then fill the inventory or the party, open the manager,
 * and leave a list of clicks for later. That order matters, since opening reads the state prepared
 * before it. The Shot.Of entries build their nodes directly and open no window. State lives in the
 * game's singletons, not in this class.
 */
using Engine.Scene;
using Engine.Ui;
using Orvane.DevTools;

namespace Orvane.Inventory;

/// <summary>Shop, weaponsmith and table decorations: rich, poor, empty, and with the longest names.</summary>
public sealed class TradeExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        Shop("shop", credits: 1250),
        Shop("shop when poor", credits: 40, "ITM-Scanning"),
        Shop("shop how many", credits: 1250, "ITM-Thunder_Charge", "trade", "more", "more"),
        Shop("shop selling", credits: 1250, "SELL", "ITM-OrbGadgeteer1"),
        Shop("shop selling the longest name", credits: 1250, "SELL", "ITM-Bottle_25", "trade"),
        Shop("shop consumables", credits: 90, "CONSUMABLES"),
        new("shop with a present", () =>
        {
            // The inner shot is run only for its preparation: campaign, inventory, open shop and a
            // queued click on the charge.
            Shop("", credits: 1250, "ITM-Thunder_Charge").Show();
            GameManager.Instance.PerkStats["doubleConsumableChance"] = 1f;
            // The delay of 1.4 is longer than the 1.2 in Click, so the charge is already selected
            // when two are bought.
            ShopManager.Instance.UI.CallLater(() => ShopManager.Instance.PurchaseItem("ITM-Thunder_Charge", 2), 1.4f);
        }),
        new("shop nothing to sell", () =>
        {
            // Goes to Begin directly, because Shop would put seven kinds of item in the inventory
            // and the list would not be empty.
            Begin("street", 0);
            ShopManager.Open();
            Click(ShopManager.Instance.UI, "SELL");
        }),
        Smith("weaponsmith", "SMITH_ANVIL", 90),
        Smith("weaponsmith weapon", "SMITH_MAVIS", 350, "WEAPON_5 Trooper"),
        Smith("weaponsmith asleep", "SMITH_TONGS", 1250, "ARMOR", "ARMOR_2 Savage"),
        Smith("weaponsmith question", "SMITH_ANVIL", 1250, "ARMOR_1 Psion", "trade"),
        Decorations("decorations", 16, "ITM-METASHOP_PLAYERSBOOK", "ITM-METASHOP_DICETOWER"),
        Decorations("first decoration", 1),
        Shot.Of("keepers", () => Layouts.Row(Gap.Medium,
            Keeper("NPC_Shopkeeper", "store", "counter", "SHOP-TAB-CONSUMABLES-DESCRIPTION"),
            Keeper("NPC_Oran", "store", "counter", "SHOP-TAB-BUY-DESCRIPTION"),
            Keeper("NPC_Tongs", "forge", "bench", "WEAPONSMITH-DESCRIPTION-ALL-SMITH_TONGS"),
            Keeper("NPC_Mavis", "forge", "bench", "WEAPONSMITH-DESCRIPTION-WEAPON-SMITH_MAVIS")).At(0, 0)),
        Shot.Of("decoration place", () =>
        {
            // The button gets an action that does nothing, as no trade window is there to take the
            // press.
            var info = new ShopInfoItemUI(() => { }, effect: null);
            info.SetupMetashop();
            return DrawnNode.Well(info).At(0, 0, 120, 202);
        }),
        new("decoration place question", () => ShopManager.Instance.UI.ConfirmWindow.SetupMateshop()),
        Shot.Of("weapons and armour", () => Layouts.Grid(7, Gap.Medium,
            [.. from kind in (string[])["weapon", "armor"]
                from @class in Enum.GetValues<Classes>().Skip(1)
                select Tile($"{kind}-{@class}".ToLowerInvariant())]).At(0, 0)),
        Shot.Of("recipe", () => new RecipeButton(new()
        {
            ItemID = "ITM-Seconds",
            Quantity = 1,
            IngredientsInfo = [new("ITM-Soup", 2), new("ITM-Stormite", 1)],
        }).At(0, 0, 200)),
    ];

    static Shot Shop(string name, int credits, params string[] clicks) => new(name, () =>
    {
        Begin("street", credits);
        string[] owned = ["ITM-Scanning", "ITM-Bottle_25", "ITM-Thunder_Charge", "ITM-Toast",
            "ITM-OrbGadgeteer1", "ITM-Sandium", "ITM-Swampene"];
        // Quantities grow with the position, to show small and large stacks: 1, 2, 5, 10, 17, 26
        // and 37.
        InventoryManager.Instance.PlayerInventory = [.. owned.Select((id, i) => new ItemInfo(id, 1 + i * i))];
        GameManager.Instance.PerkStats["creditBonus"] = .15f;
        ShopManager.Open();
        Click(ShopManager.Instance.UI, clicks);
    });

    static Shot Smith(string name, string site, int credits, params string[] clicks) => new(name, () =>
    {
        Begin("spaceport", credits);
        // Must come before Open, which copies the classes of the party and of the seated heroes
        // once. A Savage who joined later would bring no offers, and the asleep shot clicks this
        // hero's armour.
        GalleryCampaign.Seat("Quizzical Jim", ChairTable.NONE, RoleplayerType.Romantic, Classes.Savage, Races.Human);
        WeaponsmithManager.Open(site);
        Click(WeaponsmithManager.Instance.UI, clicks);
    });

    static Shot Decorations(string name, int owned, params string[] onTable) => new(name, () =>
    {
        Begin("bridge", 1250);
        var inventory = InventoryManager.Instance;
        // Takes the first decorations in the order of the data, one of each; if there are fewer
        // than asked for, it takes them all.
        inventory.PlayerInventory =
            [.. inventory.Data.Items.Where(item => item.ItemType == ItemType.Metashop)
                .Take(owned).Select(item => new ItemInfo(item.ItemID, 1))];
        inventory.EquippedMetashopItems = [.. onTable];
        MetashopManager.Open();
    });

    static Node Keeper(string who, string place, string top, string line)
    {
        var tab = new ShopInfoTabUI().Sized(112, 202);
        // Stand goes before Setup, the same order in which TradeWindow brings in its keeper.
        tab.Stand(new(StoryNPC.NPCPath + who, place, top));
        tab.Setup(line);
        return tab;
    }

    static ItemTile Tile(string icon)
    {
        // The icon is a name such as "weapon-savage", built like the default icons in
        // WeaponsmithData. GetItemSprite puts the folder before it and may find no picture.
        var tile = new ItemTile(50);
        tile.Show(WeaponsmithManager.GetItemSprite(icon), Theme.Armour);
        return tile;
    }

    static void Begin(string place, int credits)
    {
        GalleryCampaign.Begin(place);
        GalleryCampaign.Party();
        CharacterUI.Instance.RoleplayerToCharacter();
        // UpdateCredits adds to the balance, as purchases pass it a negative price. The shot
        // therefore has exactly this many credits only if the campaign starts with none.
        InventoryManager.Instance.UpdateCredits(credits, showVisualUpdate: false);
        GameStatusManager.Instance.UpdateAll();
    }

    /// <summary>Buttons by their name and tabs by their id, once the hologram is in.</summary>
    static void Click(TradeWindow window, params string[] clicks) => window.CallLater(() =>
    {
        // Each name is looked up only when its turn comes, because an earlier click may create the
        // button: "SELL" loads the list that holds "ITM-OrbGadgeteer1". The whole world is
        // searched, so the confirm window's buttons are found too. A name that matches nothing
        // throws and ends the run of clicks.
        foreach (var name in clicks)
            World.Current.FindAll<ButtonBase>().First(button => button.Name == name || (button as TabButtonUI)?.Id == name)
                .OnPointerClick();
    }, 1.2f);
}
