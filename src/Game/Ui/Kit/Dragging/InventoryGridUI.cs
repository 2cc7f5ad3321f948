using Engine.Ui;

namespace Orvane.UI;

/// <summary>The scrolling area round the entries of a <see cref="Loadout{T}"/>. It takes back what is dragged out of a slot.</summary>
public sealed class InventoryGridUI<T> : ScrollArea
{
    public InventoryGridUI(Node entries, Action<LoadoutPick<T>> dropped) : base(entries) => Add(new DropTarget(payload =>
    {
        if (payload is not LoadoutPick<T> { Slot: not null } dragged) return false;
        dropped(dragged);
        return true;
    }));
}
