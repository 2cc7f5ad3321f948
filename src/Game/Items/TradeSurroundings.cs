namespace Orvane.Inventory;

/// <summary>Tells the hub whether there is something to put on the table, and whether a master lives here.</summary>
sealed class TradeSurroundings : IHubSurroundings
{
    public HubSituation Describe(HubSituation here) => here with
    {
        HasDecorations = InventoryManager.Instance.GetItemsOfType(ItemType.Metashop).Count > 0,
        HasWeaponMaster = CraftWeaponUpgrade.AtShip()?.UpgradeType == UpgradeType.Weapon,
        HasScanMaster = CraftWeaponUpgrade.AtShip()?.UpgradeType == UpgradeType.Craft,
    };
}
