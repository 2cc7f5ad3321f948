/*
 * Runs the story skein OTHER_BANTER again and again and looks at the answers that follow one fixed
 * question: how many differ, whether a new episode brings a new one, and who asks. Play sets the
 * prefs to the middle of an episode, and Listen runs the skein to its end and returns the lines it
 * showed. Both work on the global StoryPrefs and StoryManager, so the prefs must be set before the
 * skein starts.
 */
namespace Tests;

/// <summary>What the table says each time that a game is continued.</summary>
[Trait("Speed", "slow")]
public sealed class BanterTests
{
    const string Question = "Where were we?";

    readonly StoryTable table = new();

    /// <summary>
    /// Field initializers run before the constructor body, so the StoryTable exists by the time
    /// SetTable is called.
    /// </summary>
    public BanterTests() => StoryPreview.SetTable();

    [Theory]
    [InlineData(false, 25)]         // the episode's own, and all the others
    [InlineData(true, 28)]          // six of Wednesday, and the others but for two that are only true on Tuesday
    public void Nothing_is_heard_twice_before_everything_was_heard_and_the_table_never_falls_silent(bool wednesday, int different)
    {
        Play(2);
        StoryPrefs.SetBool(StoryFlags.Wednesday, wednesday);
        StoryPrefs.SetBool("toldOfWednesday", true);
        // Two rounds more than there are answers: with 25, 27 are played, the first 25 must all
        // differ and the last two can only repeat. ToArray plays them here and once; a lazy
        // sequence would play anew at each enumeration.
        var heard = Enumerable.Range(0, different + 2).Select(_ => Listen()).ToArray();

        Assert.All(heard, lines => Assert.Equal(Question, lines[0]));
        var answers = Array.ConvertAll(heard, lines => lines[1]);
        Assert.Distinct(answers[..different]);
        Assert.Equal(different, answers.Distinct().Count());
        Assert.Empty(table.Errors);
    }

    [Fact]
    public void The_next_episode_has_news()
    {
        Play(2);
        Listen();
        Play(3);

        Assert.Equal("Don't you mean WHEN were we?", Listen()[1]);
    }

    [Theory]
    [InlineData(5, false, ChatTarget.Character1)]
    [InlineData(6, false, ChatTarget.Mother)]
    [InlineData(6, true, ChatTarget.Character1)]
    public void On_the_last_evening_somebody_else_asks(int episode, bool wednesday, ChatTarget asker)
    {
        Play(episode);
        StoryPrefs.SetBool("wednesday", wednesday);

        for (var evening = 0; evening < 2; evening++)
        {
            StoryManager.Instance.StartScriptSkein("OTHER_BANTER");
            table.ReadUntil(() => table.Line == Question, Question);
            // Must be read while the question is still on the screen. Single also fails if more
            // than one block is running.
            var asking = StoryManager.Instance.CurrentFlowchart!.ExecutingBlocks.Single().ActiveCommand;
            Assert.Equal(asker, Assert.IsType<CommandSkeinChat>(asking).chatTarget);
            table.ReadUntil(() => table.IsOver, "the end");
        }
    }

    /// <summary>The party is in the middle of an episode: its first chapter has been played.</summary>
    static void Play(int episode)
    {
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, episode);
        // Starts at episode 2, hence the index episode - 2: episode 6 takes chapters[4]. Any
        // number outside 2 to 6 throws.
        string[] chapters = ["EP2_A_TICKET_001", "EP3_A_FALLEN_001", "EP4_A_WHEREABOUTS_001", "EP5_A_PENDING_001", "EP6_A_BACKLOG_001"];
        StoryPrefs.SetBool(chapters[episode - 2] + "_done", true);
    }

    List<string> Listen()
    {
        var lines = new List<string>();
        StoryManager.Instance.StartScriptSkein("OTHER_BANTER");
        table.ReadUntil(() =>
        {
            // The condition is polled, so one line is seen many times. It is compared with the
            // last line only, and would be listed again if it came back after another.
            if (table.Line != "" && table.Line != lines.LastOrDefault()) lines.Add(table.Line);
            return table.IsOver;
        }, "the end");
        return lines;
    }
}
