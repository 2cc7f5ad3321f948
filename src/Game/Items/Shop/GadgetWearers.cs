using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.Inventory;

/// <summary>Who wears a gadget already, and who has a slot for it. The number in the bag tells neither.</summary>
public sealed class GadgetWearers : Node
{
    readonly Label wearers = Line(Theme.SoftText), room = Line(Theme.Choice);

    public GadgetWearers() => AddChild(WideColumn(1, wearers, room));

    /// <summary>It hides for anything but a gadget.</summary>
    public void Show(string? itemID)
    {
        Active = itemID != null && InventoryManager.Instance.GetItemType(itemID) == ItemType.Gadget;
        var wears = CharacterManager.Instance.MainCharacters.ToLookup(hero => hero.GadgetsBySlot.Contains(itemID!));
        var free = wears[false].Where(hero => hero.HasFreeGadgetSlot).ToArray();
        wearers.Active = wears[true].Any();
        wearers.Text = new("SHOP-WORN_BY", Names(wears[true]));
        room.Active = wears[false].Any();
        room.Text = free.Length > 0 ? new UiText("SHOP-FREE_SLOT", Names(free)) : "SHOP-NO_FREE_SLOT";
    }

    static string Names(IEnumerable<Character> heroes) => string.Join(", ", heroes.Select(hero => hero.Base.CharacterName));

    static Label Line(SkiaSharp.SKColor colour) => new("", TextStyles.Reading(TextSize.Note) with { Lines = 3, Step = 1.15f }, colour);
}
