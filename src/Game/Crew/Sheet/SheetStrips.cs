using Engine.Ui;
using SkiaSharp;

/// <summary>A row of slots that only shows what is in them. The sheet has one for whatever the open tab is not about.</summary>
public abstract class SheetStrip : Node
{
    const float CompactSide = 13;

    readonly Node slots;
    readonly float side;

    /// <param name="compact">Small slots beside the caption, in the place of large ones below it.</param>
    protected SheetStrip(UiText caption, bool compact = false)
    {
        (slots, side) = compact ? (Layouts.Row(1), CompactSide) : (Layouts.Row(Gap.Medium), Tile.Gadget);
        AddChild(compact ? Layouts.Row(Gap.Tiny, SheetPieces.Caption(caption).Growing(), slots) : SheetPieces.Captioned(caption, slots));
    }

    /// <summary>Leads to where a free slot can be filled.</summary>
    public Action? OnClickFree { get; set; }

    public void SetupSheetSlots(Character character)
    {
        ResetSheetSlots();
        foreach (var tile in Tiles(character)) slots.AddChild((tile ?? FreeSlot()).Sized(side, side));
    }

    /// <summary>One for each slot; none for a free one.</summary>
    protected abstract IEnumerable<Node?> Tiles(Character character);

    Node FreeSlot() => OnClickFree == null
        ? new DrawnNode((canvas, box) => canvas.Slot(box))
        : new FreeSlotButton(OnClickFree) { Name = "free slot" };

    void ResetSheetSlots()
    {
        slots.DestroyChildren();
    }

    sealed class FreeSlotButton(Action pressed) : TouchableButton(pressed)
    {
        protected override void Draw(SKCanvas canvas)
        {
            canvas.Slot(LocalBox);
            canvas.Ring(LocalBox, State.Ring);
        }
    }
}

/// <summary>The skills that a hero takes into battle.</summary>
public sealed class CharacterSheetSkillSlotsUI() : SheetStrip("CHAR_SHEET-EQUIPPED_SKILLS")
{
    protected override IEnumerable<Node?> Tiles(Character character) =>
        character.SkillsBySlot.Select(skill => skill == null ? null : new CharacterSheetSkillButtonUI().SetButton(skill, character));
}

/// <summary>The gadgets that a hero wears.</summary>
public sealed class CharacterSheetGadgetsUI(bool compact = false)
    : SheetStrip(compact ? "GENERAL-GADGETS" : "CHAR_SHEET-EQUIPPED_GADGETS", compact)
{
    protected override IEnumerable<Node?> Tiles(Character character) =>
        character.GadgetsBySlot.Select(itemID => itemID == null ? null : new CharacterSheetGadgetSlotUI(itemID));
}

/// <summary>A worn gadget that can only be read about, in its tooltip.</summary>
public sealed class CharacterSheetGadgetSlotUI : Node
{
    public CharacterSheetGadgetSlotUI(string gadgetID)
    {
        AddChild(new ItemTile(gadgetID, size: float.NaN));
        this.AddTooltip(gadgetID, ItemTexts.Description(gadgetID));
    }
}
