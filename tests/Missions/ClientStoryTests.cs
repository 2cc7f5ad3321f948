/*
 * Tells the clients' stories one after another on a bare story table and checks that they bring
 * new lines and show the right figure. Prepare sets up the table and a sample mission, then Tell
 * plays a story to its end and Finish picks the story that closes a mission. Lines gather in one
 * set for the whole test, so a story is new only if it makes that set grow, and the order of
 * telling matters.
 */
using Engine.Content;

namespace Tests;

/// <summary>What the clients say from one mission to the next. The stories are told one after the other, without the journeys.</summary>
[Trait("Speed", "slow")]
public sealed class ClientStoryTests
{
    readonly StoryTable table = new();
    readonly HashSet<string> heard = [], seen = [];

    /// <summary>The type and the id of everybody whose introduction is written.</summary>
    public static IEnumerable<object[]> Clients =>
        from client in ClientRules.All
        where ContentFolder.Shipped.Find(StoryManager.PathOf(ComposerRules.Prefix(client.Type, client.Giver) + "INTRO")) != null
        select new object[] { client.Type, client.Giver };

    [Theory]
    [MemberData(nameof(Clients))]
    public void A_client_has_three_pieces_of_news_new_thanks_and_other_words_once_their_story_has_ended(string type, string giver)
    {
        var prefix = Prepare(type, giver);
        Tell(prefix + "INTRO");
        for (var mission = 1; mission <= 3; mission++)
        {
            // Finish stands first so the third ending is told too, although it may repeat itself.
            Assert.True(Finish(type, prefix) || mission > 2, $"The end of mission {mission} has been heard before.");
            Assert.True(Tell(prefix + "INTRONEXT"), $"There is no news after mission {mission}.");
        }

        // Whatever is left to say before the ending must not pass for what is said after it.
        for (var isNew = true; isNew;) isNew = Finish(type, prefix) | Tell(prefix + "INTRONEXT");
        // By now neither story adds a line. The loop above joins them with a single bar, so the
        // news is told even when the ending was new.
        StoryPrefs.SetBool(giver + "tied", true);
        Assert.True(Tell(prefix + "INTRO") && Finish(type, prefix), "The client has not heard of the ending.");
        Assert.Empty(table.Errors);
    }

    [Theory]
    [InlineData("valAway", "Things/NPC_Ticket")]
    [InlineData(StoryFlags.Insectified, "NPC_ValInsect")]
    public void Val_is_not_shown_as_herself_while_she_is_away_or_a_moth(string flag, string standIn)
    {
        var prefix = Prepare(ComposerRules.Hunt, "NPC_VAL");
        StoryPrefs.SetBool(flag, true);
        // The victory comes twice because its words may differ after the second briefing.
        foreach (var ending in (string[])["INTRO", "VICTORY", "INTRONEXT", "VICTORY"])
        {
            seen.Clear();
            Tell(prefix + ending);
            Assert.Equal([standIn], seen);
        }
    }

    static string Prepare(string type, string giver)
    {
        var prefix = ComposerRules.Prefix(type, giver);
        StoryPreview.SetTable();
        SampleMissions.PrepareFor(prefix);
        return prefix;
    }

    /// <summary>
    /// An escort ends in two stories: the one at the spaceport chooses the next, which is then read
    /// from the side mission. Every other type closes with the last story on its list.
    /// </summary>
    bool Finish(string type, string prefix)
    {
        if (type != ComposerRules.Escort) return Tell(prefix + ClientRules.Stories(type)[^1]);
        Tell(prefix + "SPACEPORT");
        return Tell(MissionManager.Instance.SideMission!.NextMission!);
    }

    /// <summary>Answers whether it held a line that is new. Nobody may speak from an empty place.</summary>
    bool Tell(string id)
    {
        var (story, known) = (StoryManager.Instance, heard.Count);
        story.StartScriptSkein(id);
        table.ReadUntil(() =>
        {
            if (ChoiceManager.Instance is { IsOpen: true, UI.TakesAnswers: true }) table.Choose(table.Answers[0]);
            if (!story.WaitingChatInput) return table.IsOver;
            // A line met again on a later check does no harm, since a set keeps it once.
            heard.Add(table.Line);
            if (story.NPCCenter.IsShown) seen.Add(story.NPCCenter.CurrentPath);
            var speaker = ChatManager.Instance.Speaker switch
            {
                ChatTarget.NPCLeft => story.NPCLeft,
                ChatTarget.NPCCenter => story.NPCCenter,
                ChatTarget.NPCRight => story.NPCRight,
                _ => null,
            };
            // A speaker without a place on the stage gives null and passes; only a place that
            // exists but is empty fails.
            Assert.True(speaker?.IsShown != false, $"Nobody is there to say \"{table.Line}\".");
            return false;
        }, "the end of " + id);
        return heard.Count > known;
    }
}
