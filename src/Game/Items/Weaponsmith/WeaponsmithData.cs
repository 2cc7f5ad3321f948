using Engine.Content;
using Engine.Drawing;

namespace Orvane.Weaponsmith;

/// <summary>What one weapon master sells.</summary>
public sealed class WeaponsmithData
{
    public const string Folder = "Weaponsmith/";

    public required string ID { get; set; }

    /// <summary>The upgrades as the file lists them. One without a class is for every class.</summary>
    public List<WeaponsmithItemData> Upgrades { get; set; } = [];

    /// <summary>One for each class that it is for; without a picture of its own it shows that class's weapon or armour.</summary>
    public IEnumerable<WeaponsmithItemData> WeaponsmithItens =>
        from upgrade in Upgrades
        from @class in Enum.GetValues<Classes>()
        where @class != Classes.None && (upgrade.Classe == Classes.None || upgrade.Classe == @class)
        select upgrade with { Classe = @class, Icon = upgrade.Icon ?? $"{upgrade.ItemType}-{@class}".ToLowerInvariant() };

    /// <summary>The sites of all weapon masters.</summary>
    public static IEnumerable<string> Ids => ContentFolder.Shipped.All(Folder).Select(file => file.Path[Folder.Length..]);

    /// <summary>The peoples whose work some master sells.</summary>
    public static IEnumerable<Races> Makers =>
        ContentFolder.Shipped.All(Folder).SelectMany(file => Read(file).Upgrades).Select(upgrade => upgrade.Race).Distinct();

    public static WeaponsmithData? Load(string id) => ContentFolder.Shipped.Find(Folder + id) is { } file ? Read(file) : null;

    public static WeaponsmithData Read(ContentFile file) => AuthoredFields.Read<WeaponsmithData>(file.ReadXml());
}

/// <summary>An upgrade on offer. It is blocked while no seated hero has its class.</summary>
public sealed record WeaponsmithItemInfo(WeaponsmithItemData Item, bool Block);

sealed class WeaponsmithCheck : ContentCheck
{
    public override void Run(ContentAudit audit) => audit.ReadEach(WeaponsmithData.Folder, file =>
    {
        var smith = WeaponsmithData.Read(file);
        var root = file.ReadXml();
        foreach (var tab in (string[])["ALL", "WEAPON", "ARMOR"]) root.Refers<TextKeys>($"WEAPONSMITH-DESCRIPTION-{tab}-{smith.ID}");
        foreach (var upgrade in smith.WeaponsmithItens)
        {
            root.Refers<TextKeys>(upgrade.ItemID + "-TITLE");
            root.Refers<TextKeys>(upgrade.ItemID + "-DESCRIPTION");
            root.Refers<PictureIds>(ResourcesPath.UI_WEAPONSMITH_THUMBS + upgrade.Icon);
        }
    });
}
