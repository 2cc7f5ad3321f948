using Engine.Content;
using Engine.Scene;

namespace Orvane.TravelSystem;

/// <summary>
/// Everything below "Modules/": one file for each system, planet, dungeon and biome, with its generator and its own map
/// objects, and the objects that all of them share. Each campaign gets generators of its own, since they change in play.
/// </summary>
public sealed class ModuleLibrary(ContentFolder content) : WorldService
{
    public const string Folder = "Modules/", Shared = "ModulesSharedAssets";
    const string ObjectElement = "Object", XML_PATH = "XML";

    readonly Dictionary<string, ContentFile> files = Files(content).ToDictionary(IdOf);
    readonly Dictionary<string, SystemModuleGenerator> generators = [];
    readonly Dictionary<string, Dictionary<string, MapTemplate>> templates = [];
    SlotData? campaign;

    public ModuleLibrary() : this(ContentFolder.Shipped) { }

    public IEnumerable<string> Ids => files.Keys;

    /// <summary>The files of generators lie two folders deep: "Modules/Planets/TANTON".</summary>
    public static IEnumerable<ContentFile> Files(ContentFolder content) =>
        content.All(Folder).Where(file => file.Path.Split('/') is [_, not Shared, _]);

    public static string IdOf(ContentFile file) => Path.GetFileName(file.Path);

    public static SystemModuleGenerator Read(ContentFile file)
    {
        var root = file.ReadXml();
        var type = Subtypes.Find<SystemModuleGenerator>(root.Name.LocalName) ?? throw root.Fault($"<{root.Name}> is no kind of module");
        var generator = AuthoredFields.FillAll((SystemModuleGenerator)Activator.CreateInstance(type)!, root, ObjectElement);
        generator.ID = IdOf(file);
        return generator;
    }

    public SystemModuleGenerator? Generator(string id)
    {
        if (campaign != GameManager.Instance.SlotData) generators.Clear();
        campaign = GameManager.Instance.SlotData;
        if (generators.TryGetValue(id, out var known)) return known;
        if (!files.TryGetValue(id, out var file)) return null;
        return generators[id] = Read(file);
    }

    /// <summary>One of a module's own objects, or else a shared one.</summary>
    public MapTemplate? Template(string moduleId, string name) =>
        TemplatesOf(moduleId).GetValueOrDefault(name) ?? TemplatesOf(Shared).GetValueOrDefault(name);

    /// <summary>Finds a template by its whole path: "ALPHA_SYSTEM/TANTON", "ModulesSharedAssets/PlanetFire".</summary>
    public MapTemplate? Template(string path) =>
        path.Split('/') is [var owner, var name] ? TemplatesOf(owner).GetValueOrDefault(name) : null;

    public ContentFile[] Layouts(string moduleId) => Below(moduleId, XML_PATH);

    /// <summary>The folder for the layouts of a module, whether it has any or not; empty for an unknown module.</summary>
    public string LayoutPath(string moduleId) => files.TryGetValue(moduleId, out var file) ? $"{file.Path}/{XML_PATH}" : "";

    public ContentFile[] Recipes(string moduleId, Biome? biome = null) => Below(moduleId, biome == null ? "Recipes" : $"Recipes/{biome}");

    /// <summary>The files that lie directly in a folder of the module's own.</summary>
    ContentFile[] Below(string moduleId, string folder)
    {
        if (!files.TryGetValue(moduleId, out var file)) return [];
        var path = $"{file.Path}/{folder}/";
        return [.. content.All(path).Where(found => !found.Path[path.Length..].Contains('/'))];
    }

    /// <summary>The module in whose file a place stands that is nowhere else.</summary>
    public string HomeOf(string place) => Ids.Single(module => TemplatesOf(module).ContainsKey(place));

    /// <summary>The objects of one module, or the shared ones, by name.</summary>
    public IReadOnlyDictionary<string, MapTemplate> TemplatesOf(string owner)
    {
        if (templates.TryGetValue(owner, out var known)) return known;
        var sources = owner == Shared ? content.All(Folder + Shared) : files.TryGetValue(owner, out var file) ? [file] : [];
        var found = new Dictionary<string, MapTemplate>();
        foreach (var element in sources.SelectMany(source => source.ReadXml().Elements(ObjectElement)))
        {
            var template = new MapTemplate(element);
            if (!found.TryAdd(template.Name, template)) throw element.Fault($"there is another object \"{template.Name}\"");
        }
        return templates[owner] = found;
    }
}
