/*
 * Maps each kind of item to the colour, the icon and the name key that the interface uses for it.
 */
using Engine.Ui;
using SkiaSharp;

namespace Orvane.Inventory;

/// <summary>How the interface tells the kinds of items apart.</summary>
public static class ItemKinds
{
    /// <summary>
    /// ItemTile takes its tile colour from here. A kind without a case gets the soft text colour.
    /// </summary>
    public static SKColor Colour(this ItemType kind) => kind switch
    {
        ItemType.Consumable => Theme.Snack,
        ItemType.Gadget => Theme.Gadget,
        ItemType.Mineral => Theme.Coins,
        ItemType.Spaceship => Theme.Ours,
        ItemType.Metashop => Theme.Decoration,
        _ => Theme.SoftText,
    };

    /// <summary>
    /// Lists the same kinds as Colour, so a new kind needs a case in both or it shows as a bag.
    /// </summary>
    public static string ItemTypeIcon(this ItemType kind) => kind switch
    {
        ItemType.Consumable => Signs.Meal,
        ItemType.Gadget => "Sprites/Itens/umbrella/good",
        ItemType.Mineral => Signs.Mineral,
        ItemType.Spaceship => Signs.Ship,
        ItemType.Metashop => Signs.Trophy,
        _ => Signs.Bag,
    };

    /// <summary>What one item of the kind is called.</summary>
    public static UiText Name(this ItemType kind) => $"ITEM_TYPE-{kind.ToString().ToUpperInvariant()}";
}
