using System.Xml.Linq;
using Engine.Audio;
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;

namespace Orvane.GroundCombat.Skills;

/// <summary>
/// Where a layer plays. Origin is where the effect was put. A shot flies there from the acting fighter, a lob does so
/// in an arc, and a return goes back.
/// </summary>
public enum EffectPlace { Origin, Feet, Chest, Head, Shot, Lob, Return }

public sealed record EffectLayer(EffectPlace Place, ParticleEffect Particles);

/// <summary>What a file below "FX/" describes. Each child element is a layer of particles, named after its place.</summary>
public sealed class BattleEffectDef
{
    [Id<SoundIds>] public string Sound { get; init; } = "";
    public float SoundDelay { get; init; }
    /// <summary>It is drawn as coming from the left, and is flipped when it hits the party.</summary>
    public bool Mirrors { get; init; }

    public IReadOnlyList<EffectLayer> Layers { get; private set; } = [];

    public static BattleEffectDef Read(XElement root)
    {
        var def = AuthoredFields.FillAll(new BattleEffectDef(), root, [.. root.Elements().Select(layer => layer.Name.LocalName)]);
        def.Layers = [.. root.Elements().Select(layer => new EffectLayer(PlaceOf(layer), ParticleEffect.Read(layer)))];
        return def;
    }

    static EffectPlace PlaceOf(XElement layer) => Enum.TryParse<EffectPlace>(layer.Name.LocalName, out var place)
        ? place
        : throw layer.Fault($"<{layer.Name.LocalName}> is not one of {string.Join(", ", Enum.GetNames<EffectPlace>())}");
}

/// <summary>Makes each effect known by its path. Those that the battle itself shows go by their bare name, "FX_Hit_Normal".</summary>
public static class BattleEffectTemplates
{
    public const string Folder = "FX";

    public static void Register(Templates templates, ContentFolder content)
    {
        foreach (var file in content.All(Folder))
        {
            var def = new Lazy<BattleEffectDef>(() => BattleEffectDef.Read(file.ReadXml()));
            templates.Register(PathOf(file), () =>
            {
                var node = new FieldNode { Tag = "SkillFX", SortingOrder = 1 };
                node.Add(new BattleEffect(def.Value));
                return node;
            });
        }
    }

    internal static string PathOf(ContentFile file) => file.Path.StartsWith("FX/FX_") ? Path.GetFileName(file.Path) : file.Path;
}

public sealed class BattleEffectPaths : IdKind
{
    public override string Noun => "battle effect";
    public override IEnumerable<string> All(ContentFolder content) =>
        content.All(BattleEffectTemplates.Folder).Select(BattleEffectTemplates.PathOf);
}

sealed class BattleEffectCheck : ContentCheck
{
    public override void Run(ContentAudit audit) =>
        audit.ReadEach(BattleEffectTemplates.Folder, file => BattleEffectDef.Read(file.ReadXml()));
}
