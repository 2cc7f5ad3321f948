using Engine.Scene;

namespace Orvane.Inventory;

/// <summary>The bag from which a fighter picks a consumable. Marking targets and using the item is the battle's business.</summary>
public sealed class InventoryListManager : Singleton<InventoryListManager>
{
    /// <summary>An item was picked; it is <see cref="ItemID"/>.</summary>
    public Signal OnSelectItemAction { get; } = new();

    /// <summary>The player went back from choosing a target to the list.</summary>
    public Signal OnBackAction { get; } = new();

    /// <summary>Raised once, when the bag closes.</summary>
    public Signal OnClickCloseAction { get; } = new();

    public InventoryListUI UI { get; private set; } = null!;
    public List<ItemInfo> Itens { get; private set; } = [];

    /// <summary>The last pick; empty until there is one.</summary>
    public string ItemID { get; private set; } = "";

    /// <param name="isWanted">Whether there is anybody to use a thing on just now; without it there always is.</param>
    public void Open(Func<string, bool>? isWanted = null)
    {
        var inventory = InventoryManager.Instance;
        Itens = inventory.GetConsumablesNoArtifacts().FindAll(stack => inventory.CanUse(stack.ItemID, inBattle: true));
        ItemID = "";
        UI.SetupUI(Itens, isWanted ?? (_ => true));
    }

    public void OnSelectItem(string itemID)
    {
        ItemID = itemID;
        UI.ChooseTarget();
        OnSelectItemAction.Raise();
    }

    public void BackInventory()
    {
        UI.BackInventory();
        OnBackAction.Raise();
    }

    public void CloseWindow()
    {
        UI.CloseWindow();
        OnClickClose();
    }

    public void OnClickClose() => OnClickCloseAction.RaiseOnce();

    public void ClearActions()
    {
        OnSelectItemAction.RemoveAll();
        OnBackAction.RemoveAll();
        OnClickCloseAction.RemoveAll();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<InventoryListUI>(CanvasOrder.INVENTORY_LIST);
    }
}
