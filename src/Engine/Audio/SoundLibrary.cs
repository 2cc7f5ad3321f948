/*
 * Reads the mix and the sound lists into definitions, all within the constructor, and throws at
 * the first element that contradicts the rest. The order matters: snapshots need the players, and
 * the start snapshot then decides which channel names the other snapshots and the groups may use.
 * Names of groups are checked across all lists before any group is read.
 */
using System.Xml.Linq;
using Engine.Content;

namespace Engine.Audio;

/// <summary>What the game can play, by the names it uses: the sound lists of each area, the playlists and the mix.</summary>
public sealed class SoundLibrary
{
    readonly ContentFolder content;

    public SoundLibrary(ContentFolder content)
    {
        this.content = content;
        // Without a mix the sound lists aren't read either, and every property keeps its initial
        // value.
        if (content.Find("Audio/mix")?.ReadXml() is not { } sounds) return;

        var playlists = sounds.Element("Playlists")!;
        CrossFade = playlists.Float("fade");
        Playlists = playlists.Elements().ToDictionary(
            player => player.Need("name"), player => player.Elements().Select(ReadPlaylist).ToArray());

        var snapshots = sounds.Element("Snapshots")!;
        Snapshots = [.. snapshots.Elements().Select(snapshot => ReadSnapshot(snapshot, playlists))];
        Start = Snapshots.FirstOrDefault(snapshot => snapshot.Name == snapshots.Need("start"))
            ?? throw snapshots.Fault("start=\"...\" names no snapshot");
        // A Mixer makes its faders from one snapshot and looks up the channels of later ones by
        // name, so a channel that the start lacks would throw in the middle of a blend. A snapshot
        // may leave channels out; they keep their volume then.
        foreach (var (element, snapshot) in snapshots.Elements().Zip(Snapshots))
            foreach (var channel in snapshot.Levels.Keys) NeedChannel(element, channel);

        // Nested groups are taken too, so each child is also a sound of its own, and its name must
        // be unique across all lists.
        var groups = content.All("Audio/sounds").SelectMany(file => file.ReadXml().Descendants("Group")).ToArray();
        CheckNames(groups);
        Groups = [.. groups.Select(ReadGroup)];
    }

    public IReadOnlyList<SoundGroupDef> Groups { get; } = [];

    /// <summary>The playlists of each player, by the player's name.</summary>
    public IReadOnlyDictionary<string, PlaylistDef[]> Playlists { get; } = new Dictionary<string, PlaylistDef[]>();

    /// <summary>Seconds from one track to the next.</summary>
    public float CrossFade { get; }

    public IReadOnlyList<Snapshot> Snapshots { get; } = [];

    /// <summary>How the mix stands before anybody changes it.</summary>
    public Snapshot Start { get; } = new("Silence", new Dictionary<string, float>());

    static void CheckNames(XElement[] groups)
    {
        // All names are gathered first, because a group may end a loop that is listed after it.
        var names = new HashSet<string>();
        foreach (var group in groups)
            if (!names.Add(group.Need("name"))) throw group.Fault($"there is a sound \"{group.Need("name")}\" already");
        foreach (var group in groups)
            if (group.Text("ends") is { Length: > 0 } loop && !names.Contains(loop))
                throw group.Fault($"there is no sound \"{loop}\" to end");
    }

    /// <summary>
    /// Relies on Start being set. Without "voices" the limit is int.MaxValue, so no older sound is
    /// cut off for a new one. Children holds only the groups directly inside; deeper ones belong to
    /// their own parent.
    /// </summary>
    SoundGroupDef ReadGroup(XElement group) => new(
        group.Need("name"), NeedChannel(group, group.Need("channel")), Files(group, "files", "Audio/sfx/"),
        group.Float("volume", 1), group.Float("pitch"), group.Int("voices", int.MaxValue), group.Flag("loop"))
    {
        Ends = group.Text("ends"),
        Children = [.. group.Elements("Group").Select(child => child.Need("name"))],
    };

    string NeedChannel(XElement user, string name) =>
        Start.Levels.ContainsKey(name) ? name : throw user.Fault($"the mix has no channel \"{name}\"");

    PlaylistDef ReadPlaylist(XElement list) => new(
        list.Need("name"), Files(list, "tracks", "Audio/music/"), list.Float("volume", 1), list.Flag("loop", true),
        list.Flag("continues"));

    /// <summary>Channels have their volume as an attribute of their own; of the players only one is heard, besides jingles.</summary>
    static Snapshot ReadSnapshot(XElement snapshot, XElement playlists)
    {
        var levels = snapshot.Attributes().Where(attribute => attribute.Name.LocalName is not ("name" or "plays" or "music"))
            .ToDictionary(attribute => attribute.Name.LocalName, attribute => snapshot.Float(attribute.Name.LocalName));
        var (plays, music) = (snapshot.Text("plays"), snapshot.Float("music"));
        foreach (var player in playlists.Elements())
        {
            // With plays="calm" and music="0.5", players on channel "calm" get 0.5 and others 0,
            // while one marked as jingles gets 1 in every snapshot.
            var level = player.Need("channel") == plays ? music : 0;
            levels[player.Need("name")] = player.Flag("jingles") ? 1 : level;
        }
        return new(snapshot.Need("name"), levels);
    }

    /// <summary>
    /// Keeps the order of the names, which for a playlist is the order of play.
    /// </summary>
    ContentFile[] Files(XElement element, string attribute, string folder) =>
        [.. element.Need(attribute).Split(' ').Select(name => content.Find(folder + name, ".ogg")
            ?? throw element.Fault($"there is no {folder}{name}.ogg"))];
}
