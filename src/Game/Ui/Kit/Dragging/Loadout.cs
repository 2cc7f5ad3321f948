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

    public LoadoutPick<T>? Selected { get; private set; }

    public LoadoutPick<T>? Dragged => World.Get<DragState>().Payload as LoadoutPick<T>;

    /// <summary>Things can be selected and read, but not moved: as in a battle.</summary>
    public bool Locked { get; set; }

    /// <summary>Whether a thing belongs into a slot; that slot lights up while the thing is dragged.</summary>
    public Func<T, int, bool> Fits { get; init; } = (_, _) => true;

    public Signal<LoadoutPick<T>?> SelectionChanged { get; } = new();

    /// <summary>A drag has begun or ended.</summary>
    public Signal DraggedChanged { get; } = new();

    /// <summary>What the pointer is on; none when it has left.</summary>
    public Signal<LoadoutPick<T>?> HoverChanged { get; } = new();

    public Signal<LoadoutPick<T>> DoubleClicked { get; } = new();

    /// <summary>From the list or from another slot. Also raised for what doesn't fit, so that the window can say why.</summary>
    public Signal<(LoadoutPick<T> Dragged, int Slot)> DroppedOnSlot { get; } = new();

    /// <summary>Something was dragged out of its slot and back to the list.</summary>
    public Signal<LoadoutPick<T>> DroppedOnList { get; } = new();

    /// <summary>Makes any button an entry of the list. Switched off, it can't be selected or dragged.</summary>
    public TWidget Entry<TWidget>(TWidget widget, T thing) where TWidget : ButtonBase => Connect(widget, () => new(thing));

    /// <summary>An entry for a list that is a grid of tiles. It can be given another thing later.</summary>
    public LoadoutCell<T> Tile(T? thing)
    {
        var cell = new LoadoutCell<T>(picture) { Thing = thing };
        return Connect(cell, () => cell.Thing == null ? null : new(cell.Thing));
    }

    /// <summary>A slot; the window sets its <see cref="LoadoutCell{T}.Thing"/>.</summary>
    public LoadoutCell<T> Slot(int slot) => Slot(new LoadoutCell<T>(picture), slot);

    /// <summary>Makes a cell with a look of its own a slot.</summary>
    public TCell Slot<TCell>(TCell cell, int slot) where TCell : LoadoutCell<T>
    {
        cell.Accepts = payload => payload is LoadoutPick<T> dragged && dragged.Slot != slot && Fits(dragged.Thing, slot);
        cell.Add(new DropTarget(payload =>
        {
            var fits = cell.Accepts(payload);
            if (payload is LoadoutPick<T> dragged && dragged.Slot != slot) DroppedOnSlot.Raise((dragged, slot));
            return fits;
        }));
        return Connect(cell, () => cell.Thing == null ? null : new(cell.Thing, slot));
    }

    /// <summary>The scrolling area round the entries, on which things from the slots can be dropped.</summary>
    public ScrollArea List(Node entries)
    {
        var area = new ScrollArea(entries);
        area.Add(new DropTarget(payload =>
        {
            if (payload is not LoadoutPick<T> { Slot: not null } dragged) return false;
            DroppedOnList.Raise(dragged);
            return true;
        }));
        return area;
    }

    public void Select(LoadoutPick<T>? pick)
    {
        CancelCall(Deselect);
        if (pick == Selected) return;
        Selected = pick;
        MarkSelected();
        SelectionChanged.Raise(pick);
    }

    public void Deselect() => Select(null);

    /// <summary>A thing that has left its slot, or whose entry is gone, is no longer selected.</summary>
    protected override void OnLateFrame()
    {
        if (Selected != null && !MarkSelected()) Deselect();
    }

    protected override void OnDeactivated() => Deselect();

    TWidget Connect<TWidget>(TWidget widget, Func<LoadoutPick<T>?> pick) where TWidget : ButtonBase
    {
        widgets.RemoveAll(known => !known.Widget.Alive);
        widgets.Add((widget, pick));
        widget.OnClick.Add(() => Click(pick()));
        widget.OnHover.Add(() => Hover(pick()));
        widget.OnHoverEnd.Add(() => Hover(null));
        var source = widget.Add(new DragSource(() => Locked ? null : pick(), () => picture(pick()!.Thing)));
        source.Began.Add(() => Select(pick()));
        source.Began.Add(DraggedChanged.Raise);
        source.Ended.Add(DraggedChanged.Raise);
        return widget;
    }

    void Hover(LoadoutPick<T>? pick) => HoverChanged.Raise(World.Get<DragState>().Payload == null ? pick : null);

    void Click(LoadoutPick<T>? pick)
    {
        if (pick == null) return;
        var isQuick = World.Clock.UnscaledTime - lastClick < DoubleClickSeconds;
        var again = pick == Selected;
        lastClick = World.Clock.UnscaledTime;
        Select(pick);
        if (!again) return;
        if (isQuick && !Locked) DoubleClicked.Raise(pick);
        else CallLater(Deselect, DeselectSeconds);
    }

    /// <summary>Answers whether a widget shows the selected thing.</summary>
    bool MarkSelected()
    {
        var found = false;
        foreach (var (widget, pick) in widgets) found |= widget.Selected = Selected != null && widget.ActiveInTree && pick() == Selected;
        return found;
    }
}
