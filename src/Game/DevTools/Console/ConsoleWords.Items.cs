/*
 * Builds the table of console words that change the inventory, the credits and a few story flags.
 * ConsoleWords merges this table into its campaign words, so an action here runs only after Run
 * has found a campaign. Item words end in Add or Remove, which complete the id and call the
 * inventory; credit words call the inventory directly.
 */
using Engine.Scene;

namespace Orvane.GameDebug;

// The words that give and take items and credits. Ids stand here without their "ITM-".
public static partial class ConsoleWords
{
    /// <summary>
    /// Add and Remove put this in front of the id they get, so "C4" reaches the inventory as
    /// "ITM-C4". An id that already had it would get it twice.
    /// </summary>
    const string Item = "ITM-", DiceTowerFlag = "MetaShopDiceTower";

    static InventoryManager Inventory => InventoryManager.Instance;

    static Dictionary<string, Action<CommandLine>> Items() => new()
    {
        ["dice"] = _ => TowerPrice(Add),
        ["xdice"] = _ =>
        {
            // Takes back the same 1, 15 and 30 that "dice" gives, then the tower itself and its
            // flag.
            TowerPrice(Remove);
            Remove("METASHOP_DICETOWER", 1);
            StoryPrefs.SetInt(DiceTowerFlag, 0);
        },
        ["scanner"] = OneEach("Scanning"),
        ["xscanner"] = _ =>
        {
            Remove("Scanning", 1);
            StoryPrefs.SetInt(DiceTowerFlag, 0);
        },
        ["c4"] = OneEach("C4"),
        ["artifact"] = OneEach("Body", "Power", "Sense", "Mind", "OrbSavage1", "OrbMedtech1", "OrbNegotiator1", "OrbHeavy1", "OrbTrooper1",
            "OrbBountyHunter1", "OrbEngineer1", "OrbGadgeteer1"),
        ["xartifact"] = _ => SetFlags(false, [.. SkillRules.ArtifactFlags]),
        ["xmaps"] = _ => Remove("METASHOP_MAPS", 1),
        ["resetaliena"] = _ => StoryPrefs.SetInt("MetaShopMapMaker", 0),
        ["ress"] = OneEach("Unexplained_Device"),
        ["seeplusplus"] = OneEach("Magnifier_Glass", "See_PlusPlus"),
        ["clean"] = OneEach("CleanUp"),
        ["123sewer"] = _ => ResetTraders(),
        ["heal"] = OneEach("PLACEBO", "TuttiFruttiEssence"),
        ["shield"] = OneEach("Thunder_Charge"),
        ["sp"] = OneEach("Distilled_Water"),
        ["sparkling"] = OneEach("Sparkling_Shirt"),
        ["oceanium"] = _ => Add("Oceanium", 100),
        ["10"] = line => Add(char.ToUpperInvariant(line.Id[0]) + line.Id[1..], 10),
        ["item"] = line =>
        {
            // The id is put in capitals before the prefix is added, so an id of "c4" becomes
            // "ITM-C4".
            Add(line.Id.ToUpperInvariant(), line.Number(2, 1));
            // Comes after the item is added, or the save would lack it.
            SaveManager.Instance.SaveEverything();
        },
        ["ritem"] = line => Remove(line.Id.ToUpperInvariant(), line.Number(2, 1)),
        ["fullmetashop"] = OneEach(
        [
            .. ((string[])["GINORMUSFIGURE", "FROGGERFIGURE", "PILEOFCHOCOLATE", "PLAYERSBOOK",
                "PLUSHCHICKEN", "MAPS", "DICETOWER", "HOURGLASS",
                "RATBURGER", "FEWPIZZASLICES", "CHICKENWINGS", "BAGOFCHIPS", "SODACAN", "JUICEJAR", "CHOCOLATE", "CUPBOTTLE"])
                .Select(decoration => "METASHOP_" + decoration),
        ]),
        ["allminerals"] = OneEach("Forestium", "Garbagite", "Glacius", "Oceanium", "Sandium",
            "Savanite", "Sewerenium", "Stormite", "Swampene",
            "Volcanite"),
        ["gold"] = _ => Inventory.UpdateCredits(Purse),
        ["addgold"] = line => Inventory.UpdateCredits(line.Number(1, 100)),
        ["removegold"] = line => Inventory.UpdateCredits(-line.Number(1, 100)),
    };

    static void Add(string id, int quantity) => Inventory.AddItemToInventory(Item + id, quantity);

    static void Remove(string id, int quantity) => Inventory.RemoveItemFromInventory(Item + id, quantity);

    /// <summary>
    /// Only builds the action; nothing is added until the word is run. An id listed twice would be
    /// given twice.
    /// </summary>
    static Action<CommandLine> OneEach(params string[] ids) => _ => Array.ForEach(ids, id => Add(id, 1));

    /// <summary>What the dice tower is traded for.</summary>
    static void TowerPrice(Action<string, int> change)
    {
        // The change decides the direction: Add gives these amounts and Remove takes the same
        // ones, so "dice" and "xdice" cannot drift apart.
        change("PhDoom", 1);
        change("Glacius", 15);
        change("Sewerenium", 30);
    }

    static void ResetTraders()
    {
        foreach (var flag in (string[])["NPCMineralSewerenium", "MagicStore"])
        {
            StoryPrefs.SetInt(flag, -1);
            // Logs the value read back from the store, not the one just written.
            Log.Info($">> {flag}: {StoryPrefs.GetInt(flag)}");
        }
        // This is one of the decorations that "fullmetashop" gives.
        Remove("METASHOP_BAGOFCHIPS", 1);
        Remove("MagicianTopHat", 1);
    }
}
