/*
 * Tests the named values of the story, which StoryPrefs holds by type. They are copied into the
 * key and value lists of a CampaignData and back, and they are filled into texts wherever {$name}
 * stands. StoryPrefs is reached by static calls, so each test first sets or loads the values it
 * asks about.
 */
using Engine.Scene;
using Engine.Storage;

namespace Tests;

public sealed class StoryPrefsTests
{
    /// <summary>
    /// xUnit builds the class anew for each case, so the log read below belongs to one case alone.
    /// </summary>
    readonly World world = new();

    [Fact]
    public void Flags_survive_a_save_in_the_order_in_which_they_were_set()
    {
        StoryPrefs.SetInt("a", 1);
        StoryPrefs.SetInt("b", 2);
        // Setting "a" again changes its value but not its place, and the bool "a" lives beside the
        // int "a".
        StoryPrefs.SetInt("a", 3);
        StoryPrefs.SetBool("a", true);
        // A lone space is easily lost when XML is read, as white space between tags often is.
        StoryPrefs.SetString("name", " ");
        var campaign = new CampaignData();
        StoryPrefs.SaveStoryPrefs(campaign);
        Assert.Equal(["a", "b"], campaign.StoryPrefsIntKeys);
        campaign = RecordXml.Read<CampaignData>(RecordXml.Write(campaign), "test");

        // Loading null empties everything, which proves that the values checked later come from
        // the campaign and not from memory.
        StoryPrefs.LoadStoryPrefs(null);
        Assert.Equal((0, false, null), (StoryPrefs.GetInt("a"), StoryPrefs.HasBool("a"), StoryPrefs.GetString("name")));

        StoryPrefs.LoadStoryPrefs(campaign);
        Assert.Equal((3, 2, true, " "),
            (StoryPrefs.GetInt("a"), StoryPrefs.GetInt("b"), StoryPrefs.GetBool("a"), StoryPrefs.GetString("name")));
    }

    [Fact]
    public void Of_damaged_lists_the_pairs_that_are_whole_are_kept()
    {
        // The pairs are a-1, a-2 and b-3, and "c" has no value. The first "a" wins, "c" is
        // dropped, and both faults together give one warning.
        StoryPrefs.LoadStoryPrefs(new CampaignData { StoryPrefsIntKeys = ["a", "a", "b", "c"], StoryPrefsIntValues = [1, 2, 3] });

        Assert.Equal(["a", "b"], StoryPrefs.GetIntKeys());
        Assert.Equal((1, 3), (StoryPrefs.GetInt("a"), StoryPrefs.GetInt("b")));
        Assert.Single(world.LogBuffer.Lines, line => line.Level == LogLevel.Warning);
    }

    [Theory]
    [InlineData("Hi {$name}, {$name}!", "Hi [Ana], [Ana]!")]
    [InlineData("{$count} of {$empty}", "[3] of [0]")]
    [InlineData("{$nobody} {$flag} {name}", "{$nobody} {$flag} {name}")]
    [InlineData("{$who}", "[[Yes]]")]       // the value is the key of a text: marked twice
    [InlineData("{$shipName}", "[PLUTO]")]  // so is this one, but a player has typed it
    [InlineData("{$outer}", "[dear [Ana]]")]
    [InlineData("{$reason}", "It rained.")] // a whole sentence is not marked
    [InlineData("", "")]
    [InlineData(null, null)]
    public void Placeholders_are_filled_in(string? text, string? expected)
    {
        StoryPrefs.SetString("name", "Ana");
        StoryPrefs.SetString("empty", "");
        StoryPrefs.SetString("who", "GENERAL-YES");
        StoryPrefs.SetString("shipName", "PLUTO");
        StoryPrefs.SetString("outer", "dear {$name}");
        StoryPrefs.SetString("reason", "It rained.");
        StoryPrefs.SetInt("count", 3);
        StoryPrefs.SetBool("flag", true);

        // The square brackets of the cases stand for colour tags, written in one of two styles by
        // the last argument. For a null text the whole chain yields null, so null must come back.
        Assert.Equal(expected?.Replace("[", "<color=yellow>").Replace("]", "</color>"), StoryPrefs.SubstituteVariables(text, false));
        Assert.Equal(expected?.Replace("[", "{color=yellow}").Replace("]", "{/color}"), StoryPrefs.SubstituteVariables(text, true));
    }

    [Fact]
    public void A_name_that_is_its_own_placeholder_comes_to_an_end()
    {
        StoryPrefs.SetString(StoryFlags.MasterName, "{$dmName}");

        Assert.Contains("{$dmName}", StoryPrefs.SubstituteVariables("{$dmName}, {$dmName}, {$dmName}!", false));
    }

    [Fact]
    public void A_flag_that_quotes_itself_many_times_stays_short()
    {
        // The value has 50 times 9, so 450 characters. Filling in each placeholder once more would
        // give 22,500, far above the limit.
        StoryPrefs.SetString(StoryFlags.MasterName, string.Concat(Enumerable.Repeat("{$dmName}", 50)));

        Assert.InRange(StoryPrefs.SubstituteVariables("{$dmName}", false).Length, 1, 4000);
    }
}
