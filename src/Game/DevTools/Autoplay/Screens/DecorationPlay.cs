/*
 * Drags one decoration per call onto the next free place, and closes the window once no place or
 * no unused decoration is left.
 */
namespace Orvane.DevTools.Autoplay;

/// <summary>Puts decorations on the table while there is room.</summary>
sealed class DecorationPlay(Hands hands) : IScreenPlay
{
    public bool IsShown => MetashopManager.Instance.UI.IsOpen;

    /// <summary>
    /// A negative FreePlace means that the table is full. Places count from 0 here, but their
    /// labels from 1.
    /// </summary>
    public static bool HasWork => FreePlace >= 0 && Bag.GetItemIDsOfType(ItemType.Metashop).Except(Bag.EquippedMetashopItems).Any();

    static InventoryManager Bag => InventoryManager.Instance;
    static int FreePlace => ItemRules.FreeSlot(Bag.EquippedMetashopItems, ItemRules.DecorationSlots);

    public void Act()
    {
        var window = MetashopManager.Instance.UI;
        var decoration = window.Canvas.GetAllBelow<ItemRow>().FirstOrDefault(row => row.Interactable);
        if (HasWork) hands.Drag(decoration, $"place {FreePlace + 1}");
        else hands.Close(window);
    }
}
