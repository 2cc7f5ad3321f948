using Engine.Scene;
using Engine.Ui;

namespace Orvane.UI;

/// <summary>A thing where the player sees it: in a slot, or without one in the list.</summary>
public sealed record LoadoutPick<T>(T Thing, int? Slot = null);

/// <summary>
/// A list of things and the slots that they go into: gadgets, skills, decorations, ship parts. It handles selection, double
/// clicks and dragging, and says what the player wants. The window lays out its pieces, asks its manager, and shows the result.
/// </summary>
/// <param name="picture">A thing as a tile that doesn't take the pointer.</param>
public sealed class Loadout<T>(Func<T, Node> picture) : Component where T : class
{
    /// <summary>A slower second click on the selected thing lets go of it, unless a third one follows in time.</summary>
    const float DoubleClickSeconds = .19f, DeselectSeconds = .2f;

    readonly List<(ButtonBase Widget, Func<LoadoutPick<T>?> Pick)> widgets = [];
    double lastClick;
    Func<LoadoutPick<T>?>? pointed;
    LoadoutPick<T>? hovered;

    public LoadoutPick<T>? SelectedItem { get; private set; }

    public LoadoutPick<T>? ItemBeingDragged => World.Get<DragState>().Payload as LoadoutPick<T>;

    /// <summary>Things can be selected and read, but not moved: as in a battle.</summary>
    public bool Locked { get; set; }

    /// <summary>Whether a thing belongs into a slot; that slot lights up while the thing is dragged.</summary>
    public Func<T, int, bool> Fits { get; init; } = (_, _) => true;

    public Signal<LoadoutPick<T>?> SelectionChanged { get; } = new();

    /// <summary>A drag has begun or ended.</summary>
    public Signal DraggedChanged { get; } = new();

    /// <summary>Raised when the pointer comes to an item, but not for an empty slot, nor while something is dragged.</summary>
    public Signal<LoadoutPick<T>> OnHoverEnterItem { get; } = new();
    public Signal OnHoverExitItem { get; } = new();

    public Signal<LoadoutPick<T>> DoubleClicked { get; } = new();

    /// <summary>
    /// Raised when something is dropped on a slot, from the list or another slot, and also if it doesn't fit: the window can say why.
    /// </summary>
    public Signal<(LoadoutPick<T> Dragged, int Slot)> OnDropAction { get; } = new();

    /// <summary>Something was dragged out of its slot and back to the list.</summary>
    public Signal<LoadoutPick<T>> OnDropInventory { get; } = new();

    /// <summary>Makes any button an entry of the list. Switched off, it can't be selected or dragged.</summary>
    public TWidget Entry<TWidget>(TWidget widget, T thing) where TWidget : ButtonBase => AddOnClickListener(widget, () => new(thing));

    /// <summary>An entry for a list that is a grid of tiles. It can be given another thing later.</summary>
    public ItemButtonUI<T> Tile(T? thing)
    {
        var cell = new ItemButtonUI<T>(picture) { Thing = thing };
        return AddOnClickListener(cell, () => cell.Thing == null ? null : new(cell.Thing));
    }

    /// <summary>A slot; the window sets its <see cref="ItemButtonUI{T}.Thing"/>.</summary>
    public ItemButtonUI<T> Slot(int slot) => Slot(new ItemButtonUI<T>(picture), slot);

    /// <summary>Makes a cell with a look of its own a slot.</summary>
    public TCell Slot<TCell>(TCell cell, int slot) where TCell : ItemButtonUI<T>
    {
        cell.Accepts = payload => payload is LoadoutPick<T> dragged && dragged.Slot != slot && Fits(dragged.Thing, slot);
        cell.Add(new DropTarget(payload =>
        {
            var fits = cell.Accepts(payload);
            if (payload is LoadoutPick<T> dragged && dragged.Slot != slot) OnDropAction.Raise((dragged, slot));
            return fits;
        }));
        return AddOnClickListener(cell, () => cell.Thing == null ? null : new(cell.Thing, slot));
    }

    public InventoryGridUI<T> List(Node entries) => new(entries, OnDropInventory.Raise);

    public void SelectItem(LoadoutPick<T>? pick)
    {
        CancelCall(DeselectItem);
        if (pick == SelectedItem) return;
        SelectedItem = pick;
        MarkSelected();
        SelectionChanged.Raise(pick);
    }

    public void DeselectItem() => SelectItem(null);

    /// <summary>
    /// A thing that has left its slot, or whose entry is gone, is no longer selected. Another may have moved up to where the
    /// pointer rests.
    /// </summary>
    protected override void OnLateFrame()
    {
        if (SelectedItem != null && !MarkSelected()) DeselectItem();
        if (pointed == null || pointed() == hovered) return;
        OnHoverExitItem.Raise();
        Hover(pointed);
    }

    protected override void OnDeactivated() => DeselectItem();

    TWidget AddOnClickListener<TWidget>(TWidget widget, Func<LoadoutPick<T>?> pick) where TWidget : ButtonBase
    {
        widgets.RemoveAll(known => !known.Widget.Alive);
        widgets.Add((widget, pick));
        widget.OnClick.Add(() => Click(pick()));
        widget.OnHover.Add(() => Hover(pick));
        widget.OnHoverEnd.Add(() => pointed = null);
        widget.OnHoverEnd.Add(OnHoverExitItem.Raise);
        var source = widget.Add(new DragSource(() => Locked ? null : pick(), () => picture(pick()!.Thing)));
        source.OnBeginDragAction.Add(() => SelectItem(pick()));
        source.OnBeginDragAction.Add(DraggedChanged.Raise);
        source.OnEndDragAction.Add(DraggedChanged.Raise);
        return widget;
    }

    void Hover(Func<LoadoutPick<T>?> pick)
    {
        pointed = pick;
        hovered = pick();
        if (hovered != null && World.Get<DragState>().Payload == null) OnHoverEnterItem.Raise(hovered);
    }

    void Click(LoadoutPick<T>? pick)
    {
        if (pick == null) return;
        var isQuick = World.Clock.UnscaledTime - lastClick < DoubleClickSeconds;
        var again = pick == SelectedItem;
        lastClick = World.Clock.UnscaledTime;
        SelectItem(pick);
        if (!again) return;
        if (isQuick && !Locked) DoubleClicked.Raise(pick);
        else CallLater(DeselectItem, DeselectSeconds);
    }

    /// <summary>Answers whether a widget shows the selected thing.</summary>
    bool MarkSelected()
    {
        var found = false;
        foreach (var (widget, pick) in widgets)
            found |= widget.Selected = SelectedItem != null && widget.ActiveInTree && pick() == SelectedItem;
        return found;
    }
}
