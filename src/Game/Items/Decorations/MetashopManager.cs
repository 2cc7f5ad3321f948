namespace Orvane.CharacterSystem;

/// <summary>Lets the party choose which two of its decorations stand on the table. Their bonuses count once the window closes.</summary>
public sealed class MetashopManager : Singleton<MetashopManager>, IManager, ILocksChairs
{
    public MetashopUI UI { get; private set; } = null!;

    static InventoryManager Inventory => InventoryManager.Instance;

    public static void Open() => GameManager.Instance.StartManager(Instance, []);

    public void OnStartManager(object[] list)
    {
        DungeonMasterManager.Instance.UI.HideMetashopItems();       // the window's own places show them meanwhile
        UI.OpenWindow();
        AudioManager.Instance.PlayMusicOnChannel(AudioMixerChannelName.Idle, "Shop", forceStart: true);
        AudioManager.Instance.TransitionToSnapshot(AudioMixerSnapshotName.Idle, 0, 0);
    }

    public void OnEndManager()
    {
        UI.CloseWindow();
        GameManager.Instance.CalculateGlobalPlayerStats(newGame: false);
        DungeonMasterManager.Instance.UI.LoadMetashopItems();
        AudioManager.Instance.TransitionToSnapshot(AudioMixerSnapshotName.IdleTravel);
    }

    public void CloseWindow() => HUBManager.Open(HUB.None);

    /// <summary>From the list a decoration replaces what stood there; from the other place the two are swapped.</summary>
    public void Place(string itemID, int? from, int slot)
    {
        if (from is { } other) Inventory.SwampMetashopSlots(other, slot);
        else if (!Inventory.EquippedMetashopItems.Contains(itemID)) Inventory.EquipMetashopItem(itemID, slot);
        UI.Refresh();
    }

    public void TakeOff(int slot)
    {
        Inventory.UnequipMetashopItem(slot);
        UI.Refresh();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<MetashopUI>(CanvasOrder.METASHOP);
    }
}
