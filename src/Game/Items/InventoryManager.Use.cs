using Engine.Flow;
using Engine.Scene;

namespace Orvane.Inventory;

/// <summary>Using consumables, wearing gadgets, decorating the table. Gadgets always go to the hero whose sheet is open.</summary>
public sealed partial class InventoryManager
{
    static Character Wearer => CharacterManager.CharacterSelected!;
    static List<string> Gadgets => Wearer.Combat.Inventory.EquippedGadgets;

    /// <summary>What a double click on the sheet does: a consumable is used, a gadget is put on.</summary>
    public bool OnClickActionInventoryItem(string itemID, int slot = -1) => !CheckAlreadyEquiped(itemID) && GetItemType(itemID) switch
    {
        ItemType.Consumable => UseConsumableFromInventory(Wearer.Owner, itemID),
        ItemType.Gadget => EquipGadget(itemID, slot),
        _ => false,
    };

    // ---------------------------------------------------------------- consumables

    /// <summary>Whether the item can do anything there. Nobody should be offered a grenade on the character sheet.</summary>
    public bool CanUse(string itemID, bool inBattle) =>
        GetItem(itemID) is { ItemType: ItemType.Consumable } item && GetItemTags(item)?.Any(tag => tag.CanAct(inBattle)) == true;

    /// <summary>False for grapes at full health: they would be gone for nothing.</summary>
    public bool Helps(string itemID, Character hero) =>
        GetItem(itemID) is { } item && GetItemTags(item)?.Any(tag => tag.Helps(hero)) == true;

    /// <summary>Uses one on a fighter, or outside of a battle on a hero. False when nothing was used up.</summary>
    public bool UseConsumableFromInventory(SceneObject target, string itemID, bool battleUse = false)
    {
        Log.Info("UseConsumableFromInventory: " + itemID);
        if (GetItem(itemID) is not { } item || GetItemTags(item) == null)
        {
            Log.Error("Flowchart not found on item: " + itemID);
            return false;
        }
        if (!HasItem(itemID) || !CanUse(itemID, battleUse)) return false;

        ChangeStack(itemID, -1);
        var flowchart = World.Get<Flowcharts>().Instantiate(FlowchartFolder + item.Flowchart)!;
        flowchart.Variables.Set("level", item.Level);
        flowchart.Variables.Set("target", target);
        flowchart.Variables.Set("combat", battleUse);
        flowchart.Enabled = true;       // starts its block; before the watcher looks, or that would find it idle
        flowchart.Owner.Add(new ItemFlowchartControl { Flowchart = flowchart });

        GroundCombatManager.SaveOutsideBattle();
        AnalyticsManager.SendAnalytics("consumableUsed", new() { ["item"] = itemID, ["inBattle"] = battleUse }, sendPlaytime: true);
        Changed.Raise();
        return true;
    }

    // ---------------------------------------------------------------- gadgets

    /// <summary>Tells the player if the hero wears such a gadget already: nobody wears two of a kind.</summary>
    public bool CheckAlreadyEquiped(string itemID)
    {
        if (!Gadgets.Contains(itemID)) return false;
        Refuse("INTENTORY-UNIQUE");
        return true;
    }

    /// <summary>Into that slot, whose gadget goes back into the bag, or with -1 into the first free one.</summary>
    public bool EquipGadget(string itemID, int slot = -1)
    {
        if (GetItem(itemID) is not { ItemType: ItemType.Gadget } item || !HasItem(itemID) || CheckAlreadyEquiped(itemID)) return false;
        if (slot == -1) slot = ItemRules.FreeSlot(Gadgets, Wearer.Combat.Inventory.GadgetSlots);
        if (slot == -1)
        {
            Refuse("GENERAL-NO_SLOTS");
            return false;
        }
        TakeOff(slot);
        ChangeStack(itemID, -1);
        Wearer.EquipGadget(item, slot);
        Changed.Raise();
        return true;
    }

    /// <summary>Puts the gadget of that slot back into the bag.</summary>
    public void UnequipGadgetItem(int slot)
    {
        TakeOff(slot);
        Changed.Raise();
    }

    /// <summary>Swaps the gadgets of two slots; both stay worn. Answers what the first slot holds afterwards.</summary>
    public string SwampGadgetSlots(int gadgetslot, int slot) => Swap(Gadgets, gadgetslot, slot);

    /// <summary>The stack first: taking off saves, and no save may show the gadget in neither place.</summary>
    void TakeOff(int slot)
    {
        if (Gadgets.PaddedTo(slot)[slot] is not { Length: > 0 } worn) return;
        ChangeStack(worn, 1);
        Wearer.UnequipGadget(slot);
    }

    static void Refuse(string reason) =>
        MessageBoxManager.Instance.NewMessage(new("GENERAL-GADGETS", reason, new OptionData("GENERAL-OK", ButtonColor: ButtonKind.Yes)));

    // ---------------------------------------------------------------- decorations

    /// <summary>Puts a decoration on the table. It stays in its stack, too.</summary>
    public bool EquipMetashopItem(string itemID, int slot)
    {
        if (ItemRules.IsSnack(itemID)) Report("dinnertime", -1);
        EquippedMetashopItems.PaddedTo(slot)[slot] = itemID;
        Changed.Raise();
        return true;
    }

    public void UnequipMetashopItem(int slot)
    {
        EquippedMetashopItems.PaddedTo(slot)[slot] = "";
        SaveManager.Instance.SaveEverything();
        Changed.Raise();
    }

    public string SwampMetashopSlots(int gadgetslot, int slot) => Swap(EquippedMetashopItems, gadgetslot, slot);

    string Swap(List<string> slots, int one, int other)
    {
        var moved = ItemRules.Swap(slots, one, other);
        Changed.Raise();
        return moved;
    }
}
