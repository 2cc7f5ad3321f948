/*
 * Shows one place for a decoration and the tooltip that belongs to it. Setup turns an item's id
 * into the Thing and the tooltip's texts, and Draw colours the ground by whether the place is
 * awaiting a decoration.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.Inventory;

/// <summary>A place on the table: a hexagon, amber while a decoration is on its way, and what stands on it.</summary>
public sealed class InventoryMetashopSlotUI : ItemButtonUI<string>
{
    readonly TooltipParams tooltip;

    public InventoryMetashopSlotUI() : base(itemID => new PictureNode(InventoryManager.Instance.GetItemIconSprite(itemID))) =>
        tooltip = Add(new TooltipParams { Above = this });

    public void Setup(string? itemID)
    {
        // Null and an empty id both become null, so the fallbacks below work for either.
        Thing = string.IsNullOrEmpty(itemID) ? null : itemID;
        // The id is itself the text key: an id X gives the title X and the description
        // X-DESCRIPTION.
        tooltip.Title = Thing ?? "META_ITEM-ADD_SLOT_1";
        tooltip.Description = (Thing ?? "META_ITEM-ADD_SLOT_1") + "-DESCRIPTION";
    }

    /// <summary>
    /// Drops the last child node from 3 units off to its place in .2 seconds; an empty place
    /// without nodes does nothing.
    /// </summary>
    public void Hop() => Nodes.LastOrDefault()?.MoveTo(Vector3.Zero, .2f).From(new Vector3(0, 3, 0)).Eased(Eases.OutBack);

    protected override void Draw(SKCanvas canvas)
    {
        var colour = IsAwaiting ? Pulse.Breath(World, Theme.Choice) : State.Ring ?? Theme.Ours;
        canvas.Ground(Size.Width / 2, Size.Height - 4, colour, Size.Width / 2 + 1, IsAwaiting ? .5f : .25f);
    }

    protected override void DrawOver(SKCanvas canvas) { }
}
