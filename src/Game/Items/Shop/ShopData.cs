using Engine.Content;
using Engine.Drawing;

namespace Orvane.Inventory;

/// <summary>Whether a shelf holds the items that are named, or all that suit a range of levels.</summary>
public enum OfferType { Specific, LevelBased }

/// <summary>What a shop offers, shelf by shelf.</summary>
public sealed class ShopData
{
    public const string Folder = "Shops", Placeholder = "Shops/SHOP_DATA_PLACEHOLDER";

    public Shelf gadgets = new(), consumables = new(), resources = new(), spaceship = new();

    /// <summary>The picture of whoever stands behind the counter.</summary>
    [Id<PictureIds>] public required string keeper;

    /// <summary>Levels count from that of the place. Those of ship parts always do.</summary>
    public bool addModuleLevel;

    /// <summary>The name of its file.</summary>
    public string Name { get; private set; } = "";

    public List<string> GadgetsOffer => Offer(gadgets, ItemType.Gadget, addModuleLevel);
    public List<string> ConsumablesOffer => Offer(consumables, ItemType.Consumable, addModuleLevel);
    public List<string> ResourcesOffer => Offer(resources, ItemType.Mineral, addModuleLevel);
    public List<string> SpaceshipOffer => Offer(spaceship, ItemType.Spaceship, fromPlace: true);

    static int PlaceLevel =>
        GameManager.Instance.LastActiveTravel?.HexGenerator.CurrentModule?.BaseLevel
            ?? CharacterManager.Instance.GetAverageCharactersLevel();

    public static ShopData? Load(string path) => ContentFolder.Shipped.Find(path) is { } file ? Read(file) : null;

    public static ShopData Read(ContentFile file)
    {
        var shop = AuthoredFields.Read<ShopData>(file.ReadXml());
        shop.Name = Path.GetFileName(file.Path);
        return shop;
    }

    static List<string> Offer(Shelf shelf, ItemType kind, bool fromPlace)
    {
        if (shelf.offerType == OfferType.Specific) return shelf.items;
        var level = fromPlace ? PlaceLevel : 0;
        return InventoryManager.Instance.GetItensOfLevel(level + shelf.minLevel, level + shelf.maxLevel, kind)
            .ConvertAll(item => item.ItemID);
    }

    /// <summary>The offer of one kind of item.</summary>
    public sealed class Shelf
    {
        public OfferType offerType;
        public int minLevel, maxLevel;
        [Id<ItemIds>] public List<string> items = [];
    }
}

/// <summary>A shop's id is the path of its file.</summary>
public sealed class ShopIds : IdKind
{
    public override string Noun => "shop";
    public override IEnumerable<string> All(ContentFolder content) => content.All(ShopData.Folder).Select(file => file.Path);
}

sealed class ShopCheck : ContentCheck
{
    public override void Run(ContentAudit audit) => audit.ReadEach(ShopData.Folder, file => ShopData.Read(file));

    public override void FindUnused(ContentAudit audit)
    {
        foreach (var file in audit.Content.All(ShopData.Folder).Where(file => file.Path != ShopData.Placeholder))
            if (!audit.IsReferred<ShopIds>(file.Path)) audit.Report(file.Name, 1, "nobody can buy here: no place offers this shop");
    }
}
