using Engine.Drawing;
using Engine.Scene;

namespace Orvane.Weaponsmith;

/// <summary>A weapon master's workshop: upgrades that make one hero's weapon or armour better for good.</summary>
public sealed class WeaponsmithManager : Singleton<WeaponsmithManager>, IManager
{
    const int AllUpgrades = 10;

    bool purchaseMade;

    /// <summary>The window has closed; tells whether anything was bought.</summary>
    public Signal<bool> OnEndPurchase { get; } = new();

    public WeaponsmithUI UI { get; private set; } = null!;
    public WeaponsmithData Data { get; private set; } = null!;

    /// <summary>The selected upgrade; the window sets it.</summary>
    public WeaponsmithItemInfo? CurrentItem { get; set; }

    /// <summary>The classes of all heroes, also of those in the cryo chambers.</summary>
    public List<Classes> AllClassesEnable { get; private set; } = [];

    /// <summary>The classes of the seated heroes.</summary>
    public List<Classes> ClassesChairs { get; private set; } = [];

    static CharacterManager Party => CharacterManager.Instance;

    public static void Open(string siteID) => GameManager.Instance.StartManager(Instance, [siteID]);

    public static Picture? GetItemSprite(string? icon) => PictureLibrary.Shipped.Find(ResourcesPath.UI_WEAPONSMITH_THUMBS + icon);

    /// <summary>The path of the picture of whatever a class fights with.</summary>
    public static string WeaponOf(Classes @class) => ResourcesPath.UI_WEAPONSMITH_THUMBS + $"weapon-{@class}".ToLowerInvariant();

    public static int Price(WeaponsmithItemData upgrade) =>
        TradeRules.UpgradePrice(upgrade.Cost, Party.CharacterFromRoleplayer(RoleplayerType.Socializer, ChairTable.NONE) != null);

    /// <summary>Who would get it, seated or asleep.</summary>
    public static Character? HeroFor(WeaponsmithItemData upgrade) => Party.Characters.Find(hero => hero.Class == upgrade.Classe);

    public void OnStartManager(object[] list)
    {
        purchaseMade = false;
        if (list is [string id, ..] && WeaponsmithData.Load(id) is { } data)
        {
            Data = data;
            AllClassesEnable = Party.Characters.ConvertAll(hero => hero.Class);
            ClassesChairs = Party.MainCharacters.ConvertAll(hero => hero.Class);
            UI.OpenWindow();
            return;
        }
        Log.Error("Weaponsmith not found!");
        HUBManager.Open(HUB.None);
    }

    public void OnEndManager() => CloseWindow();

    public void CloseWindow() => UI.CloseWindow();

    /// <summary>Asks before the selected upgrade is bought.</summary>
    public void ConfirmPurchase()
    {
        if (CurrentItem != null) UI.ConfirmPurchase(CurrentItem);
    }

    public void ExitWeaponsmith() => OnEndPurchase.Raise(purchaseMade);

    /// <summary>The upgrades of a kind, or with None all, that somebody of the party does not have yet.</summary>
    public List<WeaponsmithItemInfo> Offers(WeaponsmithItemType type) =>
    [
        .. from upgrade in Data.WeaponsmithItens
           where type == WeaponsmithItemType.None || type == upgrade.ItemType
           where AllClassesEnable.Contains(upgrade.Classe) && !Owns(HeroFor(upgrade)!, upgrade)
           select new WeaponsmithItemInfo(upgrade, Block: !ClassesChairs.Contains(upgrade.Classe)),
    ];

    /// <summary>Buys the selected upgrade, if its hero is seated and the party can pay.</summary>
    public void PurchaseItem()
    {
        if (CurrentItem?.Item is not { } upgrade || !Party.MainCharactersByClass.TryGetValue(upgrade.Classe, out var hero)) return;
        var inventory = InventoryManager.Instance;
        if (Owns(hero, upgrade) || !TradeRules.CanBuy(Price(upgrade), 1, inventory.Credits)) return;

        inventory.UpdateCredits(-Price(upgrade));
        var bought = hero.Combat.Inventory.WeaponsmithItemData;
        bought.Add(upgrade);
        hero.UpdateAttributes();
        hero.ApplyMaxima();
        purchaseMade = true;
        if (bought.Count == AllUpgrades) AchievementsManager.Instance.UpdateAchievementValue("50credits", -1);
        SendAnalytics(hero, upgrade);
        SaveManager.Instance.SaveEverything();
        UI.UpdateShop();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<WeaponsmithUI>(CanvasOrder.WEAPONSMITH);
    }

    public static bool Owns(Character hero, WeaponsmithItemData upgrade) =>
        hero.Combat.Inventory.WeaponsmithItemData.Exists(bought => bought.ItemID == upgrade.ItemID);

    static void SendAnalytics(Character hero, WeaponsmithItemData upgrade)
    {
        if (upgrade.ItemType == WeaponsmithItemType.None) return;
        var kind = upgrade.ItemType.ToString().ToLowerInvariant();
        AnalyticsManager.SendAnalytics(kind + "Upgraded", new()
        {
            ["playerLevel"] = hero.Base.Level.CurrentLevel,
            [kind + "Class"] = upgrade.Classe.ToString(),
            ["upgradeLevel"] = hero.Combat.Inventory.WeaponsmithItemData.Count(bought => bought.ItemType == upgrade.ItemType),
        }, sendPlaytime: true);
    }
}
