using Engine.Ui;

namespace Orvane.Inventory;

/// <summary>Tells about an item by its id: name, kind and description.</summary>
public sealed class InformationBox() : SheetInformationBox<string>(default, default, height: 76)
{
    /// <summary>What it says while nothing is selected.</summary>
    public void Setup(UiText title, UiText description)
    {
        Defaults = (title, description);
        ResetBox();
    }

    protected override void Describe(string itemID)
    {
        var kind = InventoryManager.Instance.KindOf(itemID);
        SetTitleAndDescription(itemID, ItemTexts.Description(itemID));
        Corner.Active = true;
        Corner.Text = kind.Name();
        Corner.Colour = kind.Colour();
    }
}
