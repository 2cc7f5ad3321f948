/*
 * Lets speakers talk at a story table and measures the balloon that appears. Say is the common
 * path: it hands the words to the chat manager, passes 0.6 seconds and returns the only balloon in
 * the world. The tests compare its box, tail, text or thunder with the people and things around
 * it. Boxes follow the layout, so after a guest comes, a guest goes or the window changes, time
 * must pass before they are read.
 */
using Engine.Ui;

namespace Tests;

/// <summary>Everybody at a full table can be seen while somebody speaks.</summary>
[Trait("Speed", "slow")]
public sealed class BalloonTests
{
    const string Long = "I put a note up in the stairwell, beside the one about the bicycle. It says: Tuesday, space, dice and snacks.";

    readonly StoryTable table = new();

    public BalloonTests() => StoryPreview.SetTable();

    static ChatUI Chat => ChatManager.Instance.UI;

    /// <summary>
    /// Single throws when there is no balloon or more than one, so a second line in the same test
    /// also proves that the first balloon has gone.
    /// </summary>
    Balloon Say(ChatTarget speaker, string words, string called = "")
    {
        ChatManager.Instance.ChatText(speaker, words, called: called);
        table.World.Pass(0.6);
        return table.World.FindAll<Balloon>().Single();
    }

    [Fact]
    public void A_single_letter_gets_a_small_balloon() => Assert.InRange(Say(ChatTarget.BoxCenter, "?").ScreenBox.Width, 1, 200);

    [Theory]
    [InlineData(ChatTarget.DungeonMaster)]
    [InlineData(ChatTarget.Character1)]
    [InlineData(ChatTarget.Character2)]
    [InlineData(ChatTarget.Character3)]
    [InlineData(ChatTarget.Character4)]
    [InlineData(ChatTarget.NPCLeft)]
    [InlineData(ChatTarget.NPCRight)]
    [InlineData(ChatTarget.NPCCenter)]
    [InlineData(ChatTarget.BoxCenter)]
    public void No_balloon_hides_a_face(ChatTarget speaker)
    {
        // All three guests are seated at once, without their entrance, so the table is at its
        // fullest before the balloon is placed.
        var story = StoryManager.Instance;
        foreach (var place in (StoryNPC[])[story.NPCLeft, story.NPCRight, story.NPCCenter])
            place.ShowNPC("NPC_Val", "", 0, 0, isHologram: false, instant: true);

        var paper = Say(speaker, Long).ScreenBox;

        var table = CharacterUI.Instance.Table;
        SeatedFigure[] everybody = [table.Master, .. table.Seats, story.NPCLeft.Container,
            story.NPCRight.Container, story.NPCCenter.Container];
        // Two boxes overlap only when each begins before the other ends, both across and down.
        // Edges that just touch pass: paper that ends at 100 does not cover a face that begins at
        // 100.
        foreach (var face in everybody.Select(FaceOf))
            Assert.False(paper.X < face.Right && face.X < paper.Right && paper.Y < face.Bottom && face.Y < paper.Bottom,
                $"{paper} over {face}");
    }

    [Fact]
    public void A_word_gets_a_small_balloon_and_a_long_line_breaks_where_one_breathes()
    {
        // The full stop inside the second line becomes a line break and its space disappears; the
        // words stay as they are.
        Assert.True(Say(ChatTarget.DungeonMaster, "No.").Size.Width < 80);
        Assert.Equal("It's quiet for a while.\nThen, from under the counter:",
            Say(ChatTarget.DungeonMaster, "It's quiet for a while. Then, from under the counter:").Text.ToString());
    }

    /// <summary>
    /// The tail is a share of the balloon's width, so .5 is the middle however narrow the balloon
    /// is.
    /// </summary>
    [Fact]
    public void A_balloon_that_is_narrower_than_the_margins_of_its_tail_has_it_in_the_middle() =>
        Assert.Equal(.5f, Say(ChatTarget.NPCCenter, "I").Tail);

    [Fact]
    public void A_guest_is_introduced_and_everybody_moves_up()
    {
        var story = StoryManager.Instance;
        var seats = CharacterUI.Instance.Table.Seats;
        // The seats come to rest first; otherwise their own movement would be taken for the
        // guest's doing.
        table.World.Pass(1);
        var before = seats[2].ScreenBox.X;
        story.NPCCenter.ShowNPC("NPC_Val", "", 0, 0, isHologram: false, instant: true);
        Say(ChatTarget.NPCCenter, "Next.");
        Assert.Equal("Val", Chat.Speaker);
        Assert.True(seats[2].ScreenBox.X > before + 5);

        // Once the guest has gone the seat must be back within 0.1 of its first place, so nothing
        // adds up from guest to guest.
        story.NPCCenter.Disable(instant: true);
        table.World.Pass(1);
        Assert.Equal(before, seats[2].ScreenBox.X, 0.1f);
    }

    [Fact]
    public void Mum_and_a_crowd_thunder_only_in_capitals()
    {
        // Capitals count only for the whole line and the right voice: one word in capitals is not
        // enough for Mother, the game master never gets there with his, and the same box thunders
        // for VOICE-EVERYBODY but not for VOICE-PARROT.
        Assert.False(Say(ChatTarget.Mother, "Are your friends staying for SOUP?").Thunders);
        Assert.True(Say(ChatTarget.Mother, "DID ANYBODY WATER THE DAHLIAS?") is { Thunders: true, Size.Width: > 200 });
        Assert.False(Say(ChatTarget.DungeonMaster, "ARTUR, WE KNOW.").Thunders);
        Assert.False(Say(ChatTarget.BoxCenter, "BAY ONE!", "VOICE-PARROT").Thunders);
        Assert.True(Say(ChatTarget.BoxCenter, "NO!", "VOICE-EVERYBODY").Thunders);
    }

    [Theory, InlineData(960, 720), InlineData(1280, 1024), InlineData(2520, 1080)]
    public void The_television_keeps_its_balloon_in_every_shape_of_window(int wide, int high)
    {
        ScenarioManager.Instance.ChangeScenario("Room", doAnimatedTransition: false);
        var balloon = Say(ChatTarget.TV, "...calm and cloudless. And now the weather for tomor—");
        // The window changes after the balloon has been placed, so the balloon has to follow the
        // television to its new spot.
        table.World.Get<Screen>().Resize(wide, high);
        table.World.Pass(0.2);

        var television = table.World.FindAll<Node>().Single(node => node is { Name: "Television", ActiveInTree: true }).ScreenBox;
        var paper = balloon.ScreenBox;
        // This is where the tail points: for paper from 100 to 300 with a tail of .25 it is 150.
        // That point must lie on the television, at least 5 inside either edge.
        Assert.InRange(paper.X + paper.Width * balloon.Tail!.Value, television.X + 5, television.Right - 5);
        Assert.InRange(paper.Bottom, television.Y - Balloon.TailLength, television.Y + 5);      // above it: below are faces
    }

    /// <summary>The eyes and the mouth, as large as on the smallest head.</summary>
    static Box FaceOf(SeatedFigure person)
    {
        // The box is measured from the figure's top middle: with the middle at 100 and the top at
        // 50 it spans 86 to 114 across and 66 to 90 down.
        var whole = person.ScreenBox;
        return new(whole.Middle.X - 14, whole.Y + 16, 28, 24);
    }
}
