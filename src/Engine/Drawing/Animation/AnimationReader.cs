/*
 * Turns the XML of one animation, and of those it is "like", into an Animation. The field
 * initialisers first pool the clips of every file and the switches of the first one; Read then
 * walks the layers, and each state pulls in its clip by name. Conditions are checked against the
 * switches and transitions against the states, so a misspelt name is thrown as a fault with file
 * and line instead of surfacing while a figure moves.
 */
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
    /// <summary>
    /// Attributes of a pose with a meaning of their own; any other is taken for a group, so no
    /// group can be turned under one of these names.
    /// </summary>
    static readonly string[] ownWords = ["at", "ease", "shows", "hides", "tint"];

    /// <summary>
    /// AnimationLibrary puts the file that others are like in front, so Last() lets the clip of the
    /// more specific file win.
    /// </summary>
    readonly Dictionary<string, XElement> clips = files.Elements("Clip").GroupBy(clip => clip.Need("name"))
        .ToDictionary(same => same.Key, same => same.Last());

    /// <summary>
    /// The names of SwitchKind double as element names. Reading goes kind by kind, and sorting by
    /// line brings back the author's order.
    /// </summary>
    readonly ImmutableArray<AnimationSwitch> switches =
    [
        .. from kind in Enum.GetValues<SwitchKind>()
           from element in files[0].Elements(kind.ToString())
           orderby element.Line()
           select new AnimationSwitch(element.Need("name"), kind),
    ];

    public Animation Read(string name) => new(name, switches, [.. files[0].Elements("Layer").Select(ReadLayer)]);

    AnimationLayer ReadLayer(XElement layer)
    {
        var states = layer.Elements("State").Select(ReadState).ToImmutableArray();
        if (states.IsEmpty) throw layer.Fault("a layer needs a <State>");
        // Descendants covers the ways out of states as well as those under <Always>.
        // LayerPlayer.Enter looks its target up with First, which would throw in the running game.
        var lost = layer.Descendants("Go").FirstOrDefault(way => !states.Any(state => state.Name == way.Need("to")));
        if (lost != null) throw lost.Fault($"there is no state \"{lost.Need("to")}\"");

        // Gathered over every pose of every state, because LayerPlayer keeps a transform for each
        // of these groups even while the current clip leaves some unnamed.
        var poses = states.SelectMany(state => state.Clip.Poses).ToList();
        return new(layer.Need("name"), states, [.. layer.Elements("Always").Elements("Go").Select(ReadTransition)],
            [.. poses.SelectMany(pose => pose.Transforms.Keys).Distinct()], [.. poses.SelectMany(pose => pose.Shown.Keys).Distinct()]);
    }

    AnimationState ReadState(XElement state)
    {
        // A state without a clip attribute plays the clip that bears its own name.
        var name = state.Text("clip", state.Need("name"));
        var clip = clips.TryGetValue(name, out var found) ? found : throw state.Fault($"there is no clip \"{name}\"");
        return new(state.Need("name"), ReadClip(clip), state.Float("speed", 1),
            state.Flag("anywhere"), [.. state.Elements("Go").Select(ReadTransition)]);
    }

    Transition ReadTransition(XElement way)
    {
        var conditions = way.Text("when").Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        return new(way.Need("to"), [.. conditions.Select(words => ReadCondition(way, words))], way.Float("after"), way.Float("fade", 0.1f));
    }

    /// <summary>"Death", "!Death" or "Haste > 2".</summary>
    Condition ReadCondition(XElement way, string words)
    {
        // Without a sign this is '\0', which leaves the words whole in parts[0] and makes
        // Condition.Holds test for "not 0". "!Death" splits into "" and "Death", hence parts[1];
        // "Haste > 2" into "Haste" and "2".
        var sign = words.FirstOrDefault(letter => letter is '!' or '<' or '>');
        var parts = words.Split(sign, StringSplitOptions.TrimEntries);
        var name = sign == '!' ? parts[1] : parts[0];
        if (!switches.Any(known => known.Name == name)) throw way.Fault($"there is no switch \"{name}\"");

        var value = 0f;
        if (sign is '<' or '>' && !float.TryParse(parts[1], CultureInfo.InvariantCulture, out value))
            throw way.Fault($"\"{parts[1]}\" is no number");
        return new(name, sign, value);
    }

    static Clip ReadClip(XElement clip)
    {
        var poses = clip.Elements("Pose").Select(ReadPose).ToImmutableArray();
        // Poses must stand in order of time, as Clip.At searches them from the front. Without
        // seconds the clip ends at its last pose: one at 0.8 makes it 0.8 seconds long.
        return poses.IsEmpty
            ? throw clip.Fault("a clip needs a <Pose>")
            : new(clip.Float("seconds", poses[^1].At), clip.Flag("loops"), poses,
            [.. clip.Elements("Call").Select(call => (call.Float("at"), call.Need("name")))]);
    }

    static KeyPose ReadPose(XElement pose)
    {
        // A group under both shows and hides ends up hidden, since the later pair wins in the
        // frozen dictionary.
        var shown = Words("shows").Select(group => KeyValuePair.Create(group, true))
            .Concat(Words("hides").Select(group => KeyValuePair.Create(group, false)));
        return new(pose.Float("at"),
            pose.Read("ease", Eases.InOutSine),
            ReadTransforms(pose),
            shown.ToFrozenDictionary(),
            pose.Read("tint", SKColors.White));

        string[] Words(string attribute) => pose.Text(attribute).Split(' ', StringSplitOptions.RemoveEmptyEntries);
    }

    static FrozenDictionary<string, LimbTransform> ReadTransforms(XElement pose)
    {
        var transforms = new Dictionary<string, LimbTransform>();
        foreach (var name in pose.AttributeNames().Except(ownWords))
        {
            var words = name.Split('.');
            var transform = transforms.GetValueOrDefault(words[0], LimbTransform.None);
            // Starts from what earlier attributes gave the same group, so armFront="22" and
            // armFront.x="3" end in one transform with Turn 22 and X 3.
            transforms[words[0]] = words[1..] switch
            {
                [] => transform with { Turn = pose.Float(name) },
                ["x"] => transform with { X = pose.Float(name) },
                ["y"] => transform with { Y = pose.Float(name) },
                ["wide"] => transform with { ScaleX = pose.Float(name) },
                ["high"] => transform with { ScaleY = pose.Float(name) },
                _ => throw pose.Fault($"a group can't be bent by \"{name}\""),
            };
        }
        return transforms.ToFrozenDictionary();
    }
}
