/*
 * Turns the manager's weapon and armour upgrades into trade offers, shows them in three tabs, and
 * passes the player's choices back to WeaponsmithManager. A click on a tab reloads the list
 * through CurrentOffers, which filters by the open tab and converts the results with OfferOf.
 * Selecting an offer stores the matching upgrade in Smith.CurrentItem and updates the preview.
 * Clicking it asks the manager to confirm, ConfirmPurchase opens the question, and the answer's
 * callback calls PurchaseItem. Smith.Data must be set before the window is used, because the
 * counter and the tab descriptions read it.
 */
using Engine.Drawing;
using Engine.Ui;

namespace Orvane.Weaponsmith;

/// <summary>The weapon master's counter. Each upgrade says whom it is for, and what it would change.</summary>
public sealed class WeaponsmithUI : TradeWindow
{
    readonly TabGroupUI itensTab = new(
        new TabButtonUI("ALL", "GENERAL-ALL", "Sprites/Weaponsmith/weapon-engineer"),
        new TabButtonUI("WEAPON", "GENERAL-WEAPON", UpgradePreview.WeaponIcon),
        new TabButtonUI("ARMOR", "GENERAL-ARMOR", UpgradePreview.ArmorIcon));

    readonly UpgradePreview preview = new();

    public WeaponsmithUI() => itensTab.OnClick.Add(OnClickItensTab);

    protected override UiText Title => "WEAPONSMITH-TITLE";
    /// <summary>
    /// Tells an empty counter from an empty tab: the first text appears when there is no offer of
    /// either kind, the second when just the open tab has none.
    /// </summary>
    protected override UiText EmptyText => Smith.Offers(WeaponsmithItemType.None).Count == 0 ? "WEAPONSMITH-EMPTY" : "SHOP-EMPTY";
    protected override TabGroupUI Tabs => itensTab;
    /// <summary>
    /// The race of the first upgrade decides whose picture stands at the counter, so Upgrades must
    /// hold at least one entry.
    /// </summary>
    protected override Counter Counter => new(StoryNPC.NPCPath + MasterOf(Smith.Data.Upgrades[0].Race), "forge", "bench");
    protected override Node Effect => preview;

    static WeaponsmithManager Smith => WeaponsmithManager.Instance;

    /// <summary>The weapon master who sells the upgrades of a race: the name of her picture, and the key of her name.</summary>
    public static string? MasterOf(Races race) =>
        race switch { Races.Human => "NPC_Anvil", Races.Mechan => "NPC_Tongs", Races.Reptilian => "NPC_Mavis", _ => null };

    /// <summary>The maker's mark of a race: the face of the weapon master who sells its upgrades, or else any head of it.</summary>
    public static Cutout TypeWeaponsmith(Races race) =>
        MasterOf(race) is { } sister
            ? new(PictureLibrary.Shipped.Need(StoryNPC.NPCPath + sister), 76, 44, 150)
            : new(HeroPictures.Shipped.Head(race, RoleplayerType.Thinker), 43, 66, 255);

    /// <summary>
    /// Rebuilds the rows for the tab that is open, so prices and blocked states are read afresh. It
    /// does nothing until the window is ready.
    /// </summary>
    public void UpdateShop()
    {
        if (IsReady) RefreshAfterTrade(CurrentOffers());
    }

    public void ConfirmPurchase(WeaponsmithItemInfo upgrade) => ConfirmWindow.SetupShop(
        upgrade.Item.ItemType == WeaponsmithItemType.Weapon ? "WEAPONSMITH-BUY_WEAPON_UPGRADE" : "WEAPONSMITH-BUY_ARMOR_UPGRADE",
        OfferOf(upgrade), asksHowMany: false, _ => Smith.PurchaseItem());

    protected override void Setup()
    {
        // A tab without offers can't be opened. ALL is not in this list and so keeps its state.
        foreach (var id in (string[])["WEAPON", "ARMOR"]) itensTab.InteractableTab(id, Smith.Offers(KindOf(id)).Count > 0);
        itensTab.DefaultTab();
    }

    protected override void OnClosed() => Smith.ExitWeaponsmith();

    protected override void OnSelected(TradeOffer? offer)
    {
        // Searches the offers of both kinds, whichever tab is open. Without an offer the key is
        // null, which no upgrade matches, so CurrentItem is cleared while the preview keeps what
        // it last showed.
        Smith.CurrentItem = Smith.Offers(WeaponsmithItemType.None).Find(info => KeyOf(info.Item) == offer?.Key);
        if (Smith.CurrentItem?.Item is { } upgrade) preview.Show(WeaponsmithManager.HeroFor(upgrade)!, upgrade);
    }

    protected override void OnClickItemShop(TradeOffer offer) => Smith.ConfirmPurchase();

    void OnClickItensTab(TabButtonUI tab)
    {
        World.Get<UiSounds>().Play(UiSounds.Tab);
        LoadItens(CurrentOffers(), $"WEAPONSMITH-DESCRIPTION-{tab.Id}-{Smith.Data.ID}");
    }

    /// <summary>
    /// ALL falls through to None, the value with which Offers is asked for both kinds together.
    /// </summary>
    static WeaponsmithItemType KindOf(string tabID) =>
        tabID switch { "WEAPON" => WeaponsmithItemType.Weapon, "ARMOR" => WeaponsmithItemType.Armor, _ => WeaponsmithItemType.None };

    /// <summary>
    /// Joins item and class, since the ID alone would not tell apart two upgrades that share it.
    /// OnSelected finds the upgrade again by this key, so offers must be built with the same one.
    /// </summary>
    static string KeyOf(WeaponsmithItemData upgrade) => $"{upgrade.ItemID} {upgrade.Classe}";

    List<TradeOffer> CurrentOffers() => Smith.Offers(KindOf(itensTab.Open.Value)).ConvertAll(OfferOf);

    static TradeOffer OfferOf(WeaponsmithItemInfo info)
    {
        var (upgrade, blocked) = info;
        var price = WeaponsmithManager.Price(upgrade);
        var isWeapon = upgrade.ItemType == WeaponsmithItemType.Weapon;
        var hero = WeaponsmithManager.HeroFor(upgrade)!;
        var who = new UiText(blocked ? "WEAPONSMITH-ASLEEP" : "WEAPONSMITH-FOR", hero.Base.CharacterName!);
        var gain = new UiText("WEAPONSMITH-WHOSE", hero.Base.CharacterName!, hero.GainBetween(upgrade.ItemType, 0, upgrade.AttributeValue));
        // An upgrade is sold once, so the limit is 1 or 0. A blocked one gets 0 however many
        // credits there are.
        var most = !blocked && TradeRules.CanBuy(price, 1, InventoryManager.Instance.Credits) ? 1 : 0;
        // A blocked upgrade carries the "asleep" text as both note and remark; an open one has the
        // hero's gain as its note and whom it is for as its remark.
        return new(KeyOf(upgrade), upgrade.ItemID + "-TITLE", upgrade.ItemID + "-DESCRIPTION",
            WeaponsmithManager.GetItemSprite(upgrade.Icon), isWeapon ? Theme.SoftText : Theme.Armour, price, most)
        {
            Blocked = blocked,
            Note = blocked ? who : gain,
            Remark = who,
            Maker = TypeWeaponsmith(upgrade.Race),
        };
    }
}
