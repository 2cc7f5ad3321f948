using Engine.Content;
using Engine.Drawing;
using Engine.Scene;

namespace Orvane.TravelSystem;

/// <summary>One of the sealed envelopes: a biome, its planets, and the mission of a class.</summary>
public sealed class CustomModuleData
{
    public const string Folder = "CustomModuleData/";

    /// <summary>The name of its file, by which a campaign remembers it.</summary>
    public string Name { get; private set; } = "";

    /// <summary>Its text keys and its picture end with this.</summary>
    public required string LocalizationID { get; set; }

    public required Classes CharacterClass { get; set; }
    public required Biome Biome { get; set; }

    /// <summary>The ids of the planets that it opens.</summary>
    [Id<ModuleIds>] public List<string> Planets { get; } = [];

    public string TitleKey => "MODULE_CHOICE-OPTION_TITLE-" + LocalizationID;
    public string BiomeKey => "MODULE_CHOICE-OPTION_BIOME-" + LocalizationID;
    public string ClassKey => "MODULE_CHOICE-OPTION_CLASS-" + LocalizationID;
    public string DiceKey => ClassKey + "-DICE";
    public string ThumbPath => Folder + "Thumbs/Module_Thumb-" + LocalizationID;

    /// <summary>The pack of that name; a missing one is logged.</summary>
    public static CustomModuleData? Load(string name)
    {
        if (ContentFolder.Shipped.Find(Folder + name) is { } file) return Read(file);
        Log.Error("Couldn't load module asset: " + Folder + name);
        return null;
    }

    internal static CustomModuleData Read(ContentFile file)
    {
        var pack = AuthoredFields.Read<CustomModuleData>(file.ReadXml());
        pack.Name = Path.GetFileName(file.Path);
        return pack;
    }
}

/// <summary>A pack's id is the name of its file.</summary>
public sealed class CustomModuleIds : IdKind
{
    public override string Noun => "module pack";
    public override string Home => CustomModuleData.Folder;
    public override IEnumerable<string> All(ContentFolder content) => FileNames(content, CustomModuleData.Folder);
}

sealed class CustomModuleCheck : ContentCheck
{
    public override void Run(ContentAudit audit) => audit.ReadEach(CustomModuleData.Folder, file =>
    {
        var pack = CustomModuleData.Read(file);
        var root = file.ReadXml();
        foreach (var key in (string[])[pack.TitleKey, pack.BiomeKey, pack.ClassKey, pack.DiceKey]) root.Refers<TextKeys>(key);
        root.Refers<PictureIds>(pack.ThumbPath);
    });
}
