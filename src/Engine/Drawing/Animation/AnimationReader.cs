using System.Collections.Frozen;
using System.Collections.Immutable;
using System.Globalization;
using System.Xml.Linq;
using Engine.Content;
using Engine.Time;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// Reads how figures move. A pose names groups with their turns, armFront="22", and with ".x", ".y", ".wide" or ".high"
/// behind the name whatever else becomes of them.
/// </summary>
/// <param name="files">The states stand in the first; of clips with the same name the last one counts.</param>
public sealed class AnimationReader(params XElement[] files)
{
    static readonly string[] ownWords = ["at", "ease", "shows", "hides", "tint"];

    readonly Dictionary<string, XElement> clips = files.Elements("Clip").GroupBy(clip => clip.Need("name")).ToDictionary(same => same.Key, same => same.Last());

    public Animation Read(string name)
    {
        var switches = files[0].Elements().Where(element => Enum.TryParse<SwitchKind>(element.Name.LocalName, out _))
            .Select(element => new AnimationSwitch(element.Need("name"), Enum.Parse<SwitchKind>(element.Name.LocalName))).ToImmutableArray();
        return new(name, switches, [.. files[0].Elements("Layer").Select(layer => ReadLayer(layer, switches))]);
    }

    AnimationLayer ReadLayer(XElement layer, ImmutableArray<AnimationSwitch> switches)
    {
        var names = layer.Elements("State").Select(state => state.Need("name")).ToHashSet();
        var states = layer.Elements("State").Select(state => new AnimationState(state.Need("name"), ReadClip(state),
            state.Float("speed", 1), state.Flag("anywhere"), [.. ReadWays(state)])).ToImmutableArray();
        var poses = states.SelectMany(state => state.Clip.Poses).ToList();
        return states.IsEmpty ? throw layer.Fault("a layer needs a <State>") : new(layer.Need("name"),
            [.. poses.SelectMany(pose => pose.Bends.Keys).Distinct()], [.. poses.SelectMany(pose => pose.Shown.Keys).Distinct()],
            states, [.. layer.Elements("Always").SelectMany(ReadWays)]);

        IEnumerable<Transition> ReadWays(XElement from) => from.Elements("Go").Select(way => new Transition(
            names.Contains(way.Need("to")) ? way.Need("to") : throw way.Fault($"there is no state \"{way.Need("to")}\""),
            [.. way.Text("when").Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(words => ReadCondition(way, words))],
            way.Float("after"), way.Float("fade", 0.1f)));

        Condition ReadCondition(XElement way, string words)
        {
            var sign = words.IndexOfAny(['<', '>']);
            var condition = sign > 0
                ? new Condition(words[..sign].Trim(), words[sign], float.TryParse(words[(sign + 1)..], CultureInfo.InvariantCulture, out var value) ? value : throw way.Fault($"\"{words}\" compares with no number"))
                : new Condition(words.TrimStart('!'), words[0] == '!' ? '!' : ' ', 0);
            return switches.Any(known => known.Name == condition.Switch) ? condition : throw way.Fault($"there is no switch \"{condition.Switch}\"");
        }
    }

    Clip ReadClip(XElement state)
    {
        var clipName = state.Text("clip", state.Need("name"));
        if (!clips.TryGetValue(clipName, out var clip)) throw state.Fault($"there is no clip \"{clipName}\"");
        var poses = clip.Elements("Pose").Select(ReadPose).ToImmutableArray();
        if (poses.IsEmpty) throw clip.Fault("a clip needs a <Pose>");
        return new(clip.Float("seconds", poses[^1].At), clip.Flag("loops"), poses,
            [.. clip.Elements("Call").Select(call => (call.Float("at"), call.Need("name")))]);
    }

    static KeyPose ReadPose(XElement pose)
    {
        var bends = new Dictionary<string, Bend>();
        foreach (var attribute in pose.Attributes().Where(attribute => !ownWords.Contains(attribute.Name.LocalName)))
        {
            var words = attribute.Name.LocalName.Split('.');
            var bend = bends.GetValueOrDefault(words[0], Bend.None);
            var value = pose.Float(attribute.Name.LocalName);
            bends[words[0]] = words[1..] switch
            {
                [] => bend with { Turn = value },
                ["x"] => bend with { X = value },
                ["y"] => bend with { Y = value },
                ["wide"] => bend with { Wide = value },
                ["high"] => bend with { High = value },
                _ => throw pose.Fault($"a group can't be bent by \"{attribute.Name}\""),
            };
        }
        var ease = pose.Text("ease", nameof(Eases.InOutSine));
        return new(pose.Float("at"),
            Eases.Find(ease) ?? throw pose.Fault($"there is no ease \"{ease}\""),
            bends.ToFrozenDictionary(),
            Names(pose, "shows").Select(group => (group, true)).Concat(Names(pose, "hides").Select(group => (group, false))).ToFrozenDictionary(switched => switched.group, switched => switched.Item2),
            SKColor.TryParse(pose.Text("tint", "#ffffff"), out var tint) ? tint : throw pose.Fault($"\"{pose.Text("tint")}\" is no colour"));
    }

    static string[] Names(XElement pose, string attribute) => pose.Text(attribute).Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
