/*
 * Builds the result panel of a scan, with slots for finds, a label for an empty result and a
 * button that runs the given callback. ScanningUI calls Setup before a scan and then fills the
 * slots through ShowItem, which also makes them visible.
 */
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.SpaceTravel;

/// <summary>What a scan has found, by name, and the button that ends it.</summary>
public sealed class ScanningResultUI : Node
{
    public ScanningResultUI(Action closed)
    {
        var buttonOK = new Button("GENERAL-OK", closed, ButtonKind.Choice) { Width = 80 };
        var found = Stack(Grid(2, Gap.Small, [.. Items]), ItemNothing);
        AddChild(new Panel("HUB-SCANNING-TITLE", Gap.Medium, Column(Gap.Medium, found, buttonOK)) { HeadingInMiddle = true });
    }

    /// <summary>
    /// Initialised before the constructor body, which puts these slots into the grid. ScanningUI
    /// uses the same index for its pictures and these slots, so there must be at least as many
    /// here.
    /// </summary>
    public IReadOnlyList<ScanningItemUI> Items { get; } = [new(), new(), new(), new()];

    public Label ItemNothing { get; } = new("SCANNING-NOTHING", TextStyles.Bold(TextSize.Reading).Centred);

    /// <summary>Empties it for the next scan.</summary>
    public void Setup()
    {
        foreach (var item in Items) item.Active = false;
        ItemNothing.Active = false;
    }
}

/// <summary>One find: its picture and its name.</summary>
public sealed class ScanningItemUI : Node
{
    readonly PictureNode itemSprite = new();
    readonly Label itemName = new("", TextStyles.Bold(TextSize.Caption) with { Lines = 2 });

    public ScanningItemUI() => AddChild(Row(Gap.Small, itemSprite.Sized(19, 19), itemName.Sized(66)));

    public void ShowItem(string itemID)
    {
        InventoryManager.Instance.GetItemIconSprite(itemID, itemSprite);
        itemName.Text = UiText.Composed(() => InventoryManager.Instance.GetItemName(itemID));
        Log.Info("Item name: " + itemName.Text);
        Active = true;
    }
}
