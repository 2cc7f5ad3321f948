using Engine.Ui;
using Orvane.CharacterSystem;
using Orvane.Crew;
using Orvane.Inventory;
using Orvane.UI;

/// <summary>A row of slots that only shows what is in them. The sheet has one for whatever the open tab is not about.</summary>
public abstract class SheetStrip : Node
{
    readonly Node slots = Layouts.Row(Gap.Medium);

    protected SheetStrip(UiText caption) => AddChild(SheetPieces.Captioned(caption, slots));

    public void SetupSheetSlots(Character character)
    {
        foreach (var slot in slots.Children.ToArray()) slot.Destroy();
        foreach (var tile in Tiles(character))
            slots.AddChild((tile ?? new DrawnNode((canvas, box) => canvas.Slot(box))).Sized(Tile.Gadget, Tile.Gadget));
    }

    /// <summary>One for each slot; none for a free one.</summary>
    protected abstract IEnumerable<Node?> Tiles(Character character);
}

/// <summary>The skills that a hero takes into battle.</summary>
public sealed class CharacterSheetSkillSlotsUI() : SheetStrip("CHAR_SHEET-EQUIPPED_SKILLS")
{
    protected override IEnumerable<Node?> Tiles(Character character) =>
        character.SkillsBySlot.Select(skill => skill == null ? null : new CharacterSheetSkillButtonUI().SetButton(skill, character));
}

/// <summary>The gadgets that a hero wears.</summary>
public sealed class CharacterSheetGadgetsUI() : SheetStrip("CHAR_SHEET-EQUIPPED_GADGETS")
{
    protected override IEnumerable<Node?> Tiles(Character character) =>
        InventoryUI.GadgetsBySlot(character).Select(itemID => itemID == null ? null : TileOf(itemID));

    static ItemTile TileOf(string itemID)
    {
        var tile = new ItemTile(itemID);
        tile.AddTooltip(itemID, UiText.Plain(InventoryManager.Instance.GetItemDescription(itemID)));
        return tile;
    }
}
