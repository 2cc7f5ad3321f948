/*
 * Audits the authored modules and lists the ids of modules and gates that other content may name.
 * Run works in two passes: it first reads every generator into one dictionary, then hands each
 * module that could be read to OneModule, because a gate can only be followed once its target is
 * loaded. ModuleCheck.Places is the shared ground: GateIds takes its keys as the valid gate names,
 * and CheckGate looks up arrivals in it. Faults surface either as reports or as exceptions thrown
 * while content is read or built.
 */
using System.Xml.Linq;
using Engine.Content;
using Engine.Storage;

namespace Orvane.TravelSystem;

/// <summary>Star systems, planets, dungeons and the templates of biomes.</summary>
public sealed class ModuleIds : IdKind
{
    public override string Noun => "module";
    public override string Home => ModuleLibrary.Folder;
    public override IEnumerable<string> All(ContentFolder content) => ModuleLibrary.Files(content).Select(ModuleLibrary.IdOf);
}

/// <summary>The places on all maps.</summary>
public sealed class GateIds : IdKind
{
    public override string Noun => "gate";

    public override IEnumerable<string> All(ContentFolder content)
    {
        // Generators are read straight from their files, since ModuleLibrary.Generator would
        // consult the campaign in play.
        var library = new ModuleLibrary(content);
        return ModuleLibrary.Files(content).SelectMany(file => ModuleCheck.Places(library, ModuleLibrary.Read(file)).Keys);
    }
}

/// <summary>Reads every module with its objects and layouts, and follows every gate to where it arrives.</summary>
sealed class ModuleCheck : ContentCheck
{
    /// <summary>The gates of a module by the names that they have on its map, where a spaceport takes on that of its planet.</summary>
    public static Dictionary<string, (ModuleGate Gate, XElement Element)> Places(ModuleLibrary library, SystemModuleGenerator module)
    {
        // Fixed places come first, then random ones, and a later gate of the same name replaces an
        // earlier one.
        var places = new Dictionary<string, (ModuleGate, XElement)>();
        foreach (var name in module.FixedNodeDecorators.Concat(module.RandomNodeDecorators.Select(entry => entry.Prefab)))
        {
            // A decorator without a template, or whose template carries no gate, is passed over
            // here without a report.
            if (library.Template(module.ID, name) is not { } template || template.Sample.Get<ModuleGate>() is not { } gate) continue;
            places[gate.GateName == LandingRules.Spaceport
                ? LandingRules.SpaceportOf(module.ID)
                : gate.GateName] = (gate, template.Element);
        }
        return places;
    }

    public override void Run(ContentAudit audit)
    {
        var library = new ModuleLibrary(audit.Content);
        var modules = new Dictionary<string, SystemModuleGenerator>();
        // The pool is read only for the faults that reading may raise; its names are not kept.
        BiomeLocalizationID.LoadPool(audit.Content);
        audit.Try(() => BuildAll(audit, library, ModuleLibrary.Shared));
        foreach (var file in ModuleLibrary.Files(audit.Content))
            audit.Try(() => modules[ModuleLibrary.IdOf(file)] = ModuleLibrary.Read(file));
        foreach (var file in ModuleLibrary.Files(audit.Content))
        {
            // A module missing from the dictionary could not be read in the first pass, so it is
            // left out here.
            if (modules.TryGetValue(ModuleLibrary.IdOf(file), out var module))
                audit.Try(() => new OneModule(audit, library, modules, module, file.ReadXml()).Check());
        }
    }

    static void BuildAll(ContentAudit audit, ModuleLibrary library, string owner)
    {
        // Building is itself the test, as it throws on an unknown element, picture, anchor or
        // animation; the built object is dropped.
        foreach (var template in library.TemplatesOf(owner).Values) audit.Try(() => template.Build());
    }

    sealed record OneModule(
        ContentAudit Audit, ModuleLibrary Library, Dictionary<string, SystemModuleGenerator> All,
        SystemModuleGenerator Module, XElement Root)
    {
        public void Check()
        {
            BuildAll(Audit, Library, Module.ID);
            // ModuleLibrary.Template looks at a module's own objects first, so one with a shared
            // name would hide the shared object there.
            foreach (var (name, own) in Library.TemplatesOf(Module.ID))
                if (Library.TemplatesOf(ModuleLibrary.Shared).ContainsKey(name))
                    Audit.Report(own.Element, $"a shared object is called \"{name}\"");
            NeedObjects(Root, Module.ObjectNames);
            if (Module.Rings is < 1 or > HexLayout.UsualRings) Audit.Report(Root, $"a map has 1 to {HexLayout.UsualRings} rings");
            // Equality fails too, because the walk needs a stop for the entry besides those for
            // the places: with 24 nodes, 23 places pass and 24 do not.
            if (Module.FixedNodeDecorators.Length + Module.NumberOfRandomDecorators >= Module.GetMaxNumberOfNodes(HexLayout.RingElements))
                Audit.Report(Root, "its rings have no room for all its places");

            foreach (var (name, (gate, element)) in Places(Library, Module)) CheckGate(name, gate, element);
            foreach (var layout in Library.Layouts(Module.ID)) Audit.Try(() => CheckLayout(layout));
            // Recipes without a biome are only those directly in the Recipes folder, so none from
            // a biome's subfolder is checked twice.
            var recipes = Enum.GetValues<Biome>().SelectMany(biome => Library.Recipes(Module.ID, biome)).Concat(Library.Recipes(Module.ID));
            foreach (var recipe in recipes) Audit.Try(() => RecipeCheck.Check(Audit, recipe));
        }

        void CheckGate(string name, ModuleGate gate, XElement element)
        {
            NeedObjects(element, [gate.activatedPrefab, gate.deactivatedPrefab]);
            var next = All.GetValueOrDefault(gate.nextModule);
            // A gate's name must be a text key unless its target draws a name from the pool or it
            // is a spaceport; a gate without a known target still needs one.
            if (next?.GetLocalizationIdFromPool != true && !name.Contains(LandingRules.Spaceport)) element.Refers<TextKeys>(name);
            if (next == null || gate.NextGateName == "") return;
            // Between two star systems the way must also lead back: if gate G of A arrives at H in
            // B, then H must name both A and G. Elsewhere it is enough that the arrival exists.
            if (!Places(Library, next).TryGetValue(gate.NextGateName, out var twin))
                Audit.Report(element, $"{name} arrives at {gate.NextGateName}, which {next.ID} does not have");
            else if (Module.Type == SystemType.Space && next.Type == SystemType.Space
                && (twin.Gate.nextModule != Module.ID || twin.Gate.NextGateName != name))
                Audit.Report(element, $"{name} arrives at {gate.NextGateName}, which does not lead back");
        }

        void CheckLayout(ContentFile file)
        {
            // The module's type decides which record the file is read as; whatever is neither
            // space nor planetary is read as a dungeon.
            SystemModuleData layout = Module.Type switch
            {
                SystemType.Space => Audit.ReadRecord<SpaceModuleData>(file),
                SystemType.Planetary => Audit.ReadRecord<PlanetaryModuleData>(file),
                _ => Audit.ReadRecord<DungeonModuleData>(file),
            };
            if (Module.FindFault(layout) is { } fault) Audit.Report(file.ReadXml(), $"this is no map of {Module.ID}: {fault}");
            PrefabData[] things = [.. layout.NodeDecorators, .. layout.ConnectionDecorators,
                .. layout.HexagonDecorators, .. layout.Enemies];
            NeedObjects(file.ReadXml(),
                [layout.NodeModel, layout.BackgroundFX, .. layout.HexagonBackgroundDecorators,
                    .. things.Select(thing => thing.ResourcesPath)]);
        }

        void NeedObjects(XElement place, IEnumerable<string?> names)
        {
            // Empty names mean that nothing is placed and pass; others must be found among the
            // module's own objects or the shared ones.
            foreach (var name in names.Where(name => !string.IsNullOrEmpty(name) && Library.Template(Module.ID, name) == null))
                Audit.Report(place, $"there is no map object \"{name}\"");
        }
    }
}
