using Orvane.Core;
using Orvane.DevTools;
using Orvane.Mission;

namespace Tests;

/// <summary>What the table says each time that a game is continued.</summary>
public sealed class BanterTests
{
    const string Question = "Where were we?";

    readonly StoryTable table = new();

    public BanterTests() => StoryPreview.SetTable();

    [Fact]
    public void Nothing_is_heard_twice_within_an_episode_and_the_next_one_has_news()
    {
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, 2);
        var heard = Enumerable.Range(0, 18).Select(_ => Listen()).TakeWhile(lines => lines.Count > 0).ToArray();
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, 3);
        var (first, second) = (Listen(), Listen());

        Assert.Equal(16, heard.Length);
        Assert.All(heard, lines => Assert.Equal(Question, lines[0]));
        Assert.Distinct(heard.Append(first).Select(lines => lines[1]));
        Assert.NotEmpty(second);
        Assert.Empty(table.Errors);
    }

    [Theory]
    [InlineData(5, false, ChatTarget.Character1)]
    [InlineData(6, false, ChatTarget.Mother)]
    [InlineData(6, true, ChatTarget.Character1)]
    public void On_the_last_evening_somebody_else_asks(int episode, bool wednesday, ChatTarget asker)
    {
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, episode);
        StoryPrefs.SetBool("wednesday", wednesday);

        for (var evening = 0; evening < 2; evening++)
        {
            StoryManager.Instance.StartScriptSkein("OTHER_BANTER");
            table.ReadUntil(() => table.Line == Question, Question);
            var asking = StoryManager.Instance.CurrentFlowchart!.ExecutingBlocks.Single().ActiveCommand;
            Assert.Equal(asker, Assert.IsType<CommandSkeinChat>(asking).chatTarget);
            table.ReadUntil(() => table.IsOver, "the end");
        }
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
