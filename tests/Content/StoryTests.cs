/*
 * Tests stories from the writer's side: a flawed story must have its faults reported on the right
 * lines, a preview must show a story as text, and shipped stories are played to their end with
 * random answers. For the last, StoryPreview.Play starts the story and Answer serves the
 * StoryTable until it is over.
 */
using Engine.Content;
using Engine.Flow;
using Engine.Time;

namespace Tests;

/// <summary>Nobody who writes a story can break the game with it.</summary>
[Trait("Speed", "slow")]
public sealed class StoryTests
{
    const int Walks = 12;

    /// <summary>A master who talks business needs the workshop around: MasterTests visits them all.</summary>
    public static TheoryData<string> Stories =>
        [.. ContentFolder.Shipped.All("Story").Where(story => !story.ReadText().Contains("weaponUpgradeID"))
            .Select(story => story.Path)];

    [Fact]
    public void Every_slip_of_a_writer_is_found_where_it_was_made()
    {
        using var folder = new TemporaryFolder();
        folder.Write("Story/A.xml", $"""
            <Flowchart>
            <Block name="Start">
            <CommandSkeinChat id="1" chatTarget="TV">Hello, {"{$nobody}"}!</CommandSkeinChat>
            <CommandSkeinChat id="2" chatTarget="NPCLeft">{string.Concat(Enumerable.Repeat("A very long word. ", 20))}</CommandSkeinChat>
            <CommandSkeinChat chatTarget="TV">Without an id.</CommandSkeinChat>
            <CommandPlaySound groupName="Silence"/>
            <CommandSkeinShowNPC name="NPC_Nobody"/>
            <CommandSkeinShowNPC name="NPC_Val" animation="happy"/>
            <CommandSkeinChangeNPCAnimation animation="Glad"/>
            <CommandFadeMusic busName="Ambient Room"/>
            <CommandSkeinChangeScenario scenarioId="Nowhere"/>
            <CommandSkeinGoToBlock nextBlock="StartAgain"/>
            <CommandSkeinGoToStory nextStoryName="B"/>
            </Block>
            <Block name="StartAgain"/>
            <Block name="Forgotten"/>
            </Flowchart>
            """);

        // A fault starts like Story/A.xml(3), so the part between the brackets is its line.
        // Several faults in one line count once.
        var lines = ContentAudit.Run(folder.Content, new StoryCheck())
            .Where(fault => fault.StartsWith("Story/"))     // the game's own modules are read, too, and miss the places they lead to
            .Select(fault => int.Parse(fault.Split('(', ')')[1])).Distinct().Order().ToArray();

        Assert.Equal([3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 15, 16], lines);
    }

    [Fact]
    public void A_story_can_be_read_on_one_page()
    {
        var page = StoryPreview.Read("SPACESHIP_SEALED_DOOR");
        Assert.Contains("CommandSkeinChat  DungeonMaster: \"", page);
        // The dot matches no line break, so the question and its four targets must share a line.
        Assert.Matches(@"CommandSkeinPlayerChoice  Player Choice: .+  -> \w+, \w+, \w+, \w+", page);
    }

    /// <summary>Somebody who answers at random always comes to the end, whatever they choose.</summary>
    [Theory]
    [MemberData(nameof(Stories))]
    public void A_story_never_stands_still(string path)
    {
        for (var seed = 1u; seed <= Walks; seed++)
        {
            var table = new StoryTable(seed);
            // Seeded like the table, so that a failing walk can be repeated.
            var chance = new Chance(seed);
            var blocks = table.World.Get<Flowcharts>().Read(path)!.Blocks;
            // A story without a block name containing Start is entered at a random block, so its
            // walks may begin in different places.
            var start = blocks.Any(block => block.Name.Contains("Start")) ? "" : chance.Pick(blocks).Name;

            StoryPreview.Play(Path.GetFileName(path), start);
            while (!table.IsOver) Answer(table, chance);

            Assert.Empty(table.Errors);
        }
    }

    static void Answer(StoryTable table, Chance chance)
    {
        // The story may end while reading on; then nothing is wanted and the caller's loop stops.
        table.ReadUntil(() => table.IsOver || table.WantsAnything, "something to do");
        if (table.Answers is { Length: > 0 } answers) table.Choose(chance.Pick(answers));
        else if (table.WantsName) table.Type("Bo");
        else if (table.WantsMaster) table.MakeMaster("Dara");
        else if (table.WantsPlayers) table.FillChairs();
    }
}
