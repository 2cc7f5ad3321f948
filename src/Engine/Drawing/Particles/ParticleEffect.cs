using System.Collections.Concurrent;
using System.Xml.Linq;
using Engine.Content;
using Engine.Scene;

namespace Engine.Drawing;

/// <summary>What a file below "particles/" describes: emitters that start together, once or again and again.</summary>
public sealed class ParticleEffect
{
    public const string Folder = "particles";

    static readonly ConcurrentDictionary<string, ParticleEffect> shipped = new();

    /// <summary>Seconds of one cycle: streams flow that long, and a loop repeats its bursts after it.</summary>
    public float Duration { get; init; } = 1;

    public bool Loop { get; init; }

    /// <summary>A loop begins as if it had been running for a while.</summary>
    public bool Prewarm { get; init; }

    /// <summary>Particles stay where they were born when the node moves on, as smoke does behind an engine.</summary>
    public bool Trails { get; init; }

    /// <summary>The emitters from the back to the front.</summary>
    public IReadOnlyList<Emitter> Emitters { get; private set; } = [];

    /// <summary>An effect that comes with the game, by its path below the folder.</summary>
    public static ParticleEffect Load(string id) => shipped.GetOrAdd(id, _ =>
        Read((ContentFolder.Shipped.Find($"{Folder}/{id}") ?? throw new ArgumentException($"There are no particles \"{id}\".")).ReadXml()));

    /// <summary>The effect that an attribute of another file names.</summary>
    public static ParticleEffect Load(XElement element, string attribute) =>
        element.Need(attribute) is var id && ContentFolder.Shipped.Find($"{Folder}/{id}") != null
            ? Load(id)
            : throw element.Fault($"there is no particle effect \"{id}\"");

    public static ParticleEffect Read(XElement root)
    {
        var effect = AuthoredFields.FillAll(new ParticleEffect(), root, [.. root.Elements().Select(child => child.Name.LocalName)]);
        if (!(effect.Duration > 0)) throw root.Fault("duration must be above 0");
        effect.Emitters = [.. root.Elements().Select(ReadEmitter)];
        return effect;
    }

    static Emitter ReadEmitter(XElement element)
    {
        var name = element.Name.LocalName;
        var kind = name == nameof(Emitter)
            ? typeof(Emitter)
            : Subtypes.Find<Emitter>(name) ?? throw element.Fault($"<{name}> is no emitter");
        var emitter = AuthoredFields.FillAll((Emitter)Activator.CreateInstance(kind)!, element);
        if (emitter.Burst <= 0 && emitter.Rate <= 0) throw element.Fault($"<{name}> needs a burst or a rate");
        if (emitter.Life.Min <= 0 || emitter.Colours.Count == 0) throw element.Fault($"<{name}> needs a life above 0 and a colour");
        return emitter;
    }
}

/// <summary>Paths below "particles/".</summary>
public sealed class ParticleIds : IdKind
{
    public override string Noun => "particle effect";
    public override string Home => ParticleEffect.Folder;
    public override IEnumerable<string> All(ContentFolder content) => PathsBelow(content, ParticleEffect.Folder);
}

sealed class ParticleCheck : ContentCheck
{
    public override void Run(ContentAudit audit) => audit.ReadEach(ParticleEffect.Folder, file => ParticleEffect.Read(file.ReadXml()));
}
