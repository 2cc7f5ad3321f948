using Engine.Scene;
using Engine.Time;

namespace Orvane.Inventory;

/// <summary>Shows what a battle, an event or a story gave or took, and puts the gained items into the bag.</summary>
public sealed partial class LootManager : Singleton<LootManager>
{
    const float CatchUpSeconds = .5f;

    /// <summary>Set by the caller before it shows anything; runs once when the window closes.</summary>
    public Action? OnCloseAction { get; set; }

    public LootUI UI { get; private set; } = null!;

    /// <summary>The stacks that are shown; none while the window is closed.</summary>
    public ItemInfo[]? Items { get; private set; }
    public int XP { get; private set; }
    public int Credits { get; private set; }
    public int Reputation { get; private set; }

    static InventoryManager Inventory => InventoryManager.Instance;

    /// <summary>
    /// Gained stacks are added here. Losses (negative stacks) and the three numbers are only shown: the caller has applied
    /// them. With nothing to show the window closes at once.
    /// </summary>
    public void Show(ItemInfo[] args, int xp = 0, int credits = 0, int reputation = 0,
        bool disableBackdrop = false, bool forceKeepOpen = false)
    {
        var stacks = ItemRules.Merge(args);
        if (GroundCombatManager.Instance.HasPerk4 && stacks.Count > 0) stacks = [new(stacks[0].ItemID, 1)];     // one prize for that fight
        Items = [.. stacks];
        XP = xp;
        Credits = credits;
        Reputation = reputation;
        foreach (var stack in stacks.Where(stack => stack.Quantity > 0 && !ItemRules.IsOutcome(stack.ItemID)))
            Inventory.AddItemToInventory(stack);

        var shown = Array.FindAll(Items, stack => stack.ItemID != ItemRules.Placebo);
        if (xp != 0 || credits != 0 || reputation != 0 || shown.Length > 0 || forceKeepOpen)
            UI.OpenLootUI(shown, xp, credits, reputation, !disableBackdrop);
        else Close();
    }

    public void Close()
    {
        UI.CloseWindow();
        Items = null;
        var next = OnCloseAction;
        OnCloseAction = null;       // first, so that a window opened by the action keeps its own
        if (next == null) Log.Warn("[LootManager] No Action Set");
        next?.Invoke();
        Run(CatchUp());
    }

    /// <summary>Lets the little tune of a reward fade.</summary>
    public IEnumerator<Wait> StopMusic()
    {
        yield return Wait.Seconds(.1f);
        AudioManager.Instance.StopPlaylistOnChannel(AudioMixerChannelName.Bytes, 1.5f, stop: true);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<LootUI>(CanvasOrder.LOOT);
    }

    /// <summary>Experience bars, credits and reputation follow one after another, so that each is seen.</summary>
    static IEnumerator<Wait> CatchUp()
    {
        yield return Wait.Seconds(CatchUpSeconds);
        CharacterManager.Instance.ShowXPVisual();
        yield return Wait.Seconds(CatchUpSeconds);
        GameStatusManager.Instance.UpdateCredits();
        yield return Wait.Seconds(CatchUpSeconds);
        GameStatusManager.Instance.UpdateReputation();
    }
}
