/*
 * Builds a fresh loadout for each shot, seven things and four slots, then puts its fourth tile
 * into the state to be shown. Loadout only reports drops, so the handlers here play the window's
 * part and fill or empty the slots.
 */
using Engine.Ui;
using Orvane.DevTools;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.UI;

/// <summary>A list with its slots: at rest, with something selected, and in the middle of a drag. In the live gallery it works.</summary>
public sealed class LoadoutExhibit : Exhibit
{
    static readonly string[] things = [Signs.Dice, "Sprites/Itens/coffee", Signs.Meal, Signs.Trophy, Signs.Bug, Signs.Trouble, Signs.Seat];

    public override IEnumerable<Shot> Shots =>
    [
        Show("at rest", _ => { }),
        Show("selected", tile => tile.OnPointerClick()),
        Show("dragging", tile => tile.Get<DragSource>()!.OnBeginDrag(new(new SKPoint(272, 116), default, tile))),
    ];

    static Shot Show(string name, Action<ButtonBase> act) => Shot.Of(name, () =>
    {
        var loadout = new Loadout<string>(icon => new Tile(icon) { Passive = true });
        // Slot numbers 0 to 3 double as indices into this array; both drop handlers rely on that.
        ItemButtonUI<string>[] slots = [.. Enumerable.Range(0, 4).Select(loadout.Slot)], tiles = [.. things.Select(loadout.Tile)];
        slots[0].Thing = things[2];
        tiles[1].Badge = "12";
        loadout.OnDropAction.Add(drop => slots[drop.Slot].Thing = drop.Dragged.Thing);
        // Slot is never null here, because the list's drop target turns away picks that have none.
        loadout.OnDropInventory.Add(dragged => slots[dragged.Slot!.Value].Thing = null);

        var list = loadout.List(Margin(Gap.Tiny, Grid(5, Gap.Small, tiles)));
        var panel = new Panel("GENERAL-ITEMS", Column(Gap.Huge, Row(Gap.Small, slots), list.Growing())).At(0, 0, 160, 120);
        // Deferred until the panel has been handed over, since beginning a drag needs the World
        // for its DragState and ghost.
        panel.Add(loadout).CallLater(() => act(tiles[3]), 0);
        return panel;
    });
}
