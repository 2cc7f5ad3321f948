using System.Text.RegularExpressions;
using Engine.Audio;
using Engine.Content;
using Engine.Flow;
using Engine.Scene;

namespace Tests;

/// <summary>The linter finds names without a file. This finds files without a name, for which it has to read the code as well.</summary>
public sealed class UnusedContentTests
{
    static readonly string[] kinds = ["pictures/", "particles/", "FX/", "animations/", "Audio/", "Ground Combat/Recipes/"];

    /// <summary>The game takes all that these hold, or puts their names together.</summary>
    static readonly string[] families =
    [
        "Audio/sounds/", "Audio/MIT-", "Ground Combat/Recipes/Olds/", "pictures/Animation/NPCs/Front/",
        "pictures/CustomModuleData/Thumbs/", "pictures/DungeonMaster/", "pictures/Sprites/Weaponsmith/", "pictures/cryo/pod-",
        "pictures/dungeon/room-", "pictures/heads/", "pictures/ships/hero-", "pictures/signs/battle/", "pictures/signs/hub/",
        "pictures/signs/skills/", "pictures/star/node-",
    ];

    [Fact]
    public void Every_picture_sound_effect_and_battle_is_named_somewhere()
    {
        var files = ContentFolder.Shipped.Files;
        var code = GameSources.Read().Select(source => source.Text);
        var content = files.Where(file => file.Extension == ".xml" && !file.Name.StartsWith("Texts/")).Select(file => file.ReadText());
        var named = code.Concat(content).SelectMany(text => Regex.Matches(text, "\"[^\"\n]*\"|>[^<>\n]+</"))
            .SelectMany(value => Words(value.Value)).ToHashSet();

        var unused = files.Where(file => kinds.Any(file.Name.StartsWith) && !families.Any(file.Name.StartsWith))
            .Where(file => !Words(Path.GetFileName(file.Path)).All(named.Contains)).ToArray();

        Assert.True(unused.Length == 0, "Nothing names these:\n" + string.Join('\n', unused));
    }

    /// <summary>The music, and every sound that isn't played along with another.</summary>
    [Fact]
    public void Every_sound_and_playlist_is_played_by_somebody()
    {
        var files = ContentFolder.Shipped.Files.Where(file => file.Extension == ".xml").ToLookup(file => file.Name.StartsWith("Audio/"));
        var quoted = GameSources.Read().Select(source => source.Text).Concat(files[false].Select(file => file.ReadText()))
            .SelectMany(text => Regex.Matches(text, "\"([^\"\n]*)\"")).Select(value => value.Groups[1].Value).ToHashSet();
        var sounds = files[true].SelectMany(file => file.ReadXml().Elements("Group")).Select(group => group.Need("name"));

        Assert.Empty(sounds.Concat(new PlaylistIds().All(ContentFolder.Shipped)).Except(quoted));
    }

    /// <summary>
    /// What the party did is written down for somebody to remember: a condition, a text that quotes it, or the code.
    /// Flags that save the game at once are only marks to go on from.
    /// </summary>
    [Fact]
    public void Every_flag_that_a_story_sets_is_asked_for_somewhere()
    {
        var stories = new World().Get<Flowcharts>();
        stories.Content = ContentFolder.Shipped;
        var written = stories.ReadAll(StoryManager.StoryPath).SelectMany(story => story.Commands).OfType<FlagCommand>()
            .ToLookup(command => command.key);
        var texts = ContentFolder.Shipped.Files.Where(file => file.Extension == ".xml").Select(file => file.ReadText());
        var mentions = texts.Concat(GameSources.Read().Select(source => source.Text))
            .SelectMany(text => Regex.Matches(text, """(?<=["@$])[\w-]+(?=["}])""")).CountBy(name => name.Value).ToDictionary();

        var unread = written.Where(flag => mentions[flag.Key] == flag.Count() && !flag.Any(command => command.instantSave))
            .Select(flag => flag.Key).Where(flag => !flag.EndsWith(HubFlags.HiddenTravel(""))).ToArray();

        Assert.True(unread.Length == 0, "Nobody asks for these story flags:\n" + string.Join('\n', unread));
    }

    static IEnumerable<string> Words(string text) => Regex.Matches(text, @"[\w-]+").Select(word => word.Value);
}
