using Orvane.Core;
using Orvane.DevTools;
using Orvane.Mission;

namespace Tests;

/// <summary>What the table says each time that a game is continued.</summary>
public sealed class BanterTests
{
    readonly StoryTable table = new();

    public BanterTests() => StoryPreview.SetTable();

    [Theory]
    [InlineData(false, 25)]         // the episode's own, and all the others
    [InlineData(true, 28)]          // six of Wednesday, and the others but for two that are only true on Tuesday
    public void Nothing_is_heard_twice_before_everything_was_heard_and_the_table_never_falls_silent(bool wednesday, int different)
    {
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, 2);
        StoryPrefs.SetBool(StoryFlags.Wednesday, wednesday);
        StoryPrefs.SetBool("toldOfWednesday", true);
        var heard = Enumerable.Range(0, different + 2).Select(_ => Listen()).ToArray();

        Assert.All(heard, lines => Assert.InRange(lines.Count, 1, 2));      // whoever comes back wants to play
        var jokes = Array.ConvertAll(heard, lines => lines[^1]);
        Assert.Distinct(jokes[..different]);
        Assert.Equal(different, jokes.Distinct().Count());
        Assert.Empty(table.Errors);
    }

    [Fact]
    public void The_next_episode_has_news()
    {
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, 2);
        Listen();
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, 3);

        Assert.Equal("Everybody gets to say that once.", Listen()[1]);
    }

    List<string> Listen()
    {
        var lines = new List<string>();
        StoryManager.Instance.StartScriptSkein("OTHER_BANTER");
        table.ReadUntil(() =>
        {
            if (table.Line != "" && table.Line != lines.LastOrDefault()) lines.Add(table.Line);
            return table.IsOver;
        }, "the end");
        return lines;
    }
}
