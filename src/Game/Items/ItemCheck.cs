/*
 * Supplies the item ids to the content audit and checks the database against the texts, pictures,
 * perk files and flowcharts that it names. Run walks the items in step with their XML elements, so
 * that a problem is reported at its element. Consumables and gadgets go on to CheckFlowchart,
 * which fills their descriptions by the same tags as the game does.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Engine.Content;
using Engine.Drawing;
using Engine.Flow;
using Engine.Scene;
using Engine.Storage;

namespace Orvane.Inventory;

/// <summary>The ids of the item database.</summary>
public sealed class ItemIds : IdKind
{
    public override string Noun => "item";
    public override string Home => ItemCollectionData.Path + ".xml";

    /// <summary>
    /// Reads the XML directly, so a repeated id appears twice here; without a database there are
    /// simply no ids.
    /// </summary>
    public override IEnumerable<string> All(ContentFolder content) =>
        content.Find(ItemCollectionData.Path)?.ReadXml().Descendants("ItemID").Select(id => id.Value) ?? [];
}

/// <summary>Every item has its words, its picture and a flowchart that suits its kind, and no placeholder is left unfilled.</summary>
sealed partial class ItemCheck : ContentCheck
{
    public override void Run(ContentAudit audit)
    {
        var flowcharts = new World().Get<Flowcharts>();
        flowcharts.Content = audit.Content;
        // Comes before the database is looked up, so faults in flowcharts are reported even when
        // that file is missing.
        audit.Report(flowcharts.ReadAll(InventoryManager.FlowchartFolder).SelectMany(flowchart => flowchart.Faults));
        if (audit.Content.Find(ItemCollectionData.Path) is not { } file) return;

        var items = audit.ReadRecord<ItemCollectionData>(file).Items;
        // Pairs by position: the record must keep the order of the file, with one ItemData element
        // for each item.
        foreach (var (item, element) in items.Zip(file.ReadXml().Descendants("ItemData")))
        {
            element.Refers<TextKeys>(item.ItemID);
            element.Refers<TextKeys>(item.ItemID + "-DESCRIPTION");
            element.Refers<PictureIds>(InventoryManager.IconFolder + item.IconName);
            // Find answers the first item with the id and the comparison is by reference, so of
            // the ids A, B, A only the third item is reported.
            if (items.Find(other => other.ItemID == item.ItemID) != item) audit.Report(element, $"there are two items {item.ItemID}");
            if (item.ItemType == ItemType.Metashop && audit.Content.Find(ResourcesPath.METASHOP_PATH_DATA + item.ItemID) == null)
                audit.Report(element, $"the decoration {item.ItemID} has no perk file");
            if (item.ItemType is ItemType.Consumable or ItemType.Gadget)
                CheckFlowchart(audit, element, item, flowcharts.Read(InventoryManager.FlowchartFolder + item.Flowchart));
        }
    }

    static void CheckFlowchart(ContentAudit audit, XElement element, ItemData item, Flowchart? flowchart)
    {
        if (flowchart == null)
        {
            audit.Report(element, $"there is no item flowchart \"{item.Flowchart}\"");
            return;
        }
        // Using a consumable sets its variables first and enables the flowchart afterwards. One
        // that is enabled already could start without its target, and one without such a block
        // would do nothing.
        if (item.ItemType == ItemType.Consumable && (flowchart.Enabled || !flowchart.Blocks.Any(block => block.StartsByItself)))
            audit.Report(element, $"\"{item.Flowchart}\" must be disabled, and have a block that starts when it is enabled");
        foreach (var tag in flowchart.Commands.OfType<ItemTagRecoverShield>()) element.Refers<StatusPaths>(tag.RecoveringStatus);
        foreach (var language in TextTables.Languages)
        {
            var text = TextTables.Shipped.Find(language, item.ItemID + "-DESCRIPTION") ?? "";
            foreach (var tag in flowchart.Commands.OfType<ItemTagBase>()) tag.Description(item.Level, ref text);
            // Looks only after all tags have had their turn, since each may fill a different
            // placeholder; the first one left is named, once per language.
            if (Placeholder().Match(text) is { Success: true } left) audit.Report(element, $"no tag fills {left.Value} in {language}");
        }
    }

    [GeneratedRegex(@"\{\w+\}")]
    private static partial Regex Placeholder();
}
