using Engine.Ui;

namespace Orvane.Crew;

/// <summary>
/// What the two tabs of the sheet share: slots, a list of tiles, and an information box. Each thing has one action, which
/// its button and a double click both run.
/// </summary>
/// <typeparam name="T">What a tile stands for.</typeparam>
public abstract class SheetPage<T> : Node where T : class
{
    const int Columns = 6;

    readonly Node grid = Layouts.Grid(Columns, Gap.Small);
    readonly List<ItemButtonUI<T>> tiles = [];
    readonly SheetInformationBox<T> informationBox;

    protected SheetPage(Loadout<T> loadout, SheetInformationBox<T> informationBox)
    {
        this.informationBox = informationBox;
        Loadout = Add(loadout);
        Active = false;
        List = loadout.List(Layouts.Margin(1.5f, 1.5f, 0, 1.5f, grid));
        List.RowStep = Tile.Usual + Gap.Small;
        loadout.SelectionChanged.Add(_ => ShowSelected());
        loadout.OnHoverEnterItem.Add(ShowHovered);
        loadout.OnHoverExitItem.Add(() => ShowHovered(null));
        loadout.DoubleClicked.Add(pick => About(pick).Action?.Action());
        loadout.OnDropAction.Add(drop => OnDropCharacterSlot(drop.Dragged, drop.Slot));
        loadout.OnDropInventory.Add(pick => About(pick).Action?.Action());       // that of a slot is to take off
    }

    public Loadout<T> Loadout { get; }
    public ScrollArea List { get; }

    /// <summary>The tiles of the list that can be seen.</summary>
    public IEnumerable<ItemButtonUI<T>> Entries => tiles.Where(tile => tile.Active);

    protected static Character Hero => CharacterManager.CharacterSelected!;

    /// <summary>All tiles, also those that are switched off. They are kept from one opening to the next.</summary>
    protected IReadOnlyList<ItemButtonUI<T>> Tiles => tiles;

    public virtual void OpenWindow()
    {
        Active = true;
        Loadout.Locked = CharacterSheetManager.IsLocked;
        List.View.Offset = 0;
        informationBox.ResetBox();
    }

    public virtual void CloseWindow() => Active = false;

    protected abstract ItemSetupBox<T> About(LoadoutPick<T> pick);

    protected abstract void OnDropCharacterSlot(LoadoutPick<T> dragged, int slot);

    /// <summary>The thing that the player is looking at has changed.</summary>
    protected virtual void OnLookedAt(LoadoutPick<T>? pick) { }

    /// <summary>The tile at that place of the list, made when it is first needed.</summary>
    protected ItemButtonUI<T> TileAt(int place)
    {
        while (tiles.Count <= place) tiles.Add(grid.AddChild(Loadout.Tile(null)));
        return tiles[place];
    }

    protected void ShowSelected()
    {
        if (Loadout.SelectedItem is { } pick) informationBox.SetupBox(About(pick));
        else informationBox.ResetBox();
        OnLookedAt(Loadout.SelectedItem);
    }

    protected void PlaySound(string name) => World.Get<UiSounds>().Play(name);

    void ShowHovered(LoadoutPick<T>? pick)
    {
        if (!ActiveInTree) return;
        informationBox.OnHoverExit();
        if (pick != null) informationBox.OnHoverEnter(About(pick));
        OnLookedAt(pick ?? Loadout.SelectedItem);
    }
}
