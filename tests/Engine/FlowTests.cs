/*
 * Checks how flowcharts are read from XML and how their blocks run commands. Start writes a
 * flowchart into a temporary folder, instantiates it and executes its block "Start"; the test then
 * steps the world to let time pass or held commands move on. The small commands at the end are the
 * elements named in the XML: FlowTell notes its text in a list, and the others wait, loop, fail,
 * sleep or carry data. What was told, and in which order, shows the path taken.
 */
using Engine.Content;
using Engine.Flow;
using Engine.Scene;
using Engine.Time;

namespace Tests;

public sealed class FlowTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly World world = new();

    /// <summary>
    /// The list is static and would carry words over from an earlier test, so each test begins with
    /// a new one.
    /// </summary>
    public FlowTests() => FlowTell.Told.Value = [];

    public void Dispose() => folder.Dispose();

    static List<string> Told => FlowTell.Told.Value!;

    /// <summary>
    /// With size 3 the first two conditions fail and the third opens its branch. The inner If tells
    /// "three" and skips its Else, "tail" follows, and the outer Else is passed over. The comment
    /// and the disabled command tell nothing in any case.
    /// </summary>
    [Theory]
    [InlineData("1", "small after")]
    [InlineData("2", "two after")]
    [InlineData("3", "three tail after")]       // an ElseIf reached from the end of a branch is passed over
    [InlineData("4", "other after")]
    public void Only_the_branch_that_holds_runs(string size, string told)
    {
        var flowchart = Start($"""
            <Variable key="size" type="Integer" value="{size}"/>
            <Block name="Start">
              <If variable="size" comparison="Lesser" value="2"><FlowTell>small</FlowTell>
                <ElseIf variable="size" value="2"/><FlowTell>two</FlowTell>
                <ElseIf variable="size" value="3"/>
                  <If variable="size" value="3"><FlowTell>three</FlowTell><Else/><FlowTell>never</FlowTell></If>
                  <FlowTell>tail</FlowTell>
                <Else/><FlowTell>other</FlowTell>
              </If>
              <Comment>passed over</Comment>
              <FlowTell enabled="false">off</FlowTell>
              <FlowTell>after</FlowTell>
            </Block>
            """);

        Assert.Equal(told, string.Join(' ', Told));
        Assert.False(flowchart.HasExecutingBlocks);     // immediate commands are done when the call returns
        Assert.Empty(flowchart.Faults);
    }

    /// <summary>
    /// Continue from outside only marks the command as done; the follower is entered in the next
    /// step. This spares a caller from having the next command run in the middle of its own work.
    /// </summary>
    [Fact]
    public void A_command_continued_from_outside_never_enters_its_follower_inside_the_call()
    {
        var flowchart = Start("<Block name=\"Start\"><FlowHold/><FlowTell>next</FlowTell><FlowHold/></Block>");
        var first = flowchart.FindBlock("Start")!.ActiveCommand!;

        first.Continue();
        Assert.Empty(Told);
        world.Step(0.1);
        Assert.Equal(["next"], Told);

        // The block now waits in the second FlowHold, and a late call on the first must not
        // release that one.
        first.Continue();       // long left: nothing happens
        world.Step(0.1);
        Assert.True(flowchart.HasExecutingBlocks);
    }

    /// <summary>
    /// The commands have the indexes 0 to 3. The first has already been left when it asks for a
    /// jump to 3, and the second then asks for the plain next, index 2. The jump is kept until the
    /// step and wins, so "skipped" is never entered.
    /// </summary>
    [Fact]
    public void A_late_jump_wins_over_the_plain_continue_of_the_present_command()
    {
        var flowchart = Start("<Block name=\"Start\"><FlowHold/><FlowHold/><FlowTell>skipped</FlowTell><FlowTell>aim</FlowTell></Block>");
        var commands = flowchart.FindBlock("Start")!.Commands;
        commands[0].Continue();
        world.Step(0.1);

        commands[0].Continue(3);
        Assert.True(commands[1].IsExecuting);
        commands[1].Continue();
        world.Step(0.1);

        Assert.Equal(["aim"], Told);
    }

    [Fact]
    public void A_circle_without_a_pause_is_told_and_the_game_goes_on()
    {
        var flowchart = Start("<Block name=\"Start\"><FlowAgain/></Block>");

        Assert.True(flowchart.HasExecutingBlocks);
        Assert.Contains(world.Errors(), line => line.StartsWith("Story/A.xml(2): FlowAgain 0 in block \"Start\""));
        flowchart.StopAllBlocks();
        world.Step(0.1);
        Assert.False(flowchart.HasExecutingBlocks);
    }

    [Fact]
    public void An_error_in_a_command_names_its_place_and_the_block_goes_on()
    {
        Start("<Block name=\"Start\">\n<FlowFail id=\"7\"/><FlowTell>after</FlowTell></Block>");

        Assert.Equal(["after"], Told);
        Assert.Contains(world.Errors(), line => line.StartsWith("Story/A.xml(3): FlowFail 7 in block \"Start\""));
    }

    [Fact]
    public void Nothing_hangs_on_a_destroyed_flowchart_or_on_work_that_was_stopped()
    {
        var flowchart = Start("<Block name=\"Start\"><FlowHold/><FlowTell>never</FlowTell></Block>");
        var waiting = flowchart.FindBlock("Start")!.ActiveCommand!;
        flowchart.Owner.Destroy();
        Assert.False(flowchart.HasExecutingBlocks);
        waiting.Continue();
        world.Step(0.1);
        Assert.Empty(Told);

        // The block ends without entering the follower. The sleep would last 5 seconds, so after
        // 0.1 it is the missing executing block that proves the stop.
        flowchart = Start("<Block name=\"Start\"><FlowSleep/><FlowTell>never</FlowTell></Block>", "Story/B");
        flowchart.FindBlock("Start")!.ActiveCommand!.StopSequences();
        world.Step(0.1);
        Assert.False(flowchart.HasExecutingBlocks);
        Assert.Empty(Told);
    }

    [Fact]
    public void Blocks_that_start_by_themselves_wait_for_the_flowchart_to_be_switched_on()
    {
        // FlowHold keeps the block executing, or there would be nothing left to observe after
        // switching off.
        Write("Story/A",
            "<Flowchart enabled=\"false\"><Block name=\"Use\" start=\"OnEnable\"><FlowTell>used</FlowTell><FlowHold/></Block></Flowchart>");
        var flowchart = world.Get<Flowcharts>().Instantiate("Story/A")!;
        Assert.Empty(Told);

        flowchart.Enabled = true;
        Assert.Equal(["used"], Told);
        flowchart.Enabled = false;
        Assert.True(flowchart.HasExecutingBlocks);      // switched off, it still finishes what it has begun
    }

    [Fact]
    public void Every_slip_of_the_author_is_told_with_its_line()
    {
        Write("Story/A", """
            <Flowchart>
            <Block name="Start">
            <FlowTell volume="3">Hello</FlowTell>
            <Shout/>
            <FlowHold>words</FlowHold>
            <FlowLead block="Cellar"/>
            <Else/>
            <FlowTell id="1"/>
            <FlowTell id="1"/>
            </Block>
            <Block name="Start"/>
            </Flowchart>
            """);

        var faults = world.Get<Flowcharts>().Read("Story/A")!.Faults;

        Assert.Equal([11, 3, 4, 5, 6, 7, 9], faults.Select(fault => int.Parse(fault.Split('(', ')')[1])));
        Assert.Contains("Story/A.xml(6): block=\"Cellar\" is not a block of this flowchart", faults);
    }

    [Fact]
    public void Each_copy_has_lists_and_records_of_its_own()
    {
        Write("Story/A",
            "<Flowchart><Block name=\"Start\"><FlowLead><Stop name=\"Tanton\" days=\"2\">"
            + "<Guest>Val</Guest><Guest>Buck</Guest></Stop></FlowLead></Block></Flowchart>");
        // Every call instantiates the flowchart anew, so clearing the guests of one copy would
        // show in the next if they shared a list.
        FlowLead Lead() => Assert.IsType<FlowLead>(Assert.Single(world.Get<Flowcharts>().Instantiate("Story/A")!.Commands));

        Lead().stops[0].guests.Clear();

        var stop = Assert.Single(Lead().stops);
        Assert.Equal(("Tanton", 2), (stop.name, stop.days));
        Assert.Equal(["Val", "Buck"], stop.guests);
    }

    Flowchart Start(string blocks, string path = "Story/A")
    {
        Write(path, $"<Flowchart>\n{blocks}</Flowchart>");
        var flowchart = world.Get<Flowcharts>().Instantiate(path)!;
        flowchart.ExecuteBlock("Start");
        return flowchart;
    }

    /// <summary>
    /// Has to run before Instantiate or Read, since it also points the flowcharts at the temporary
    /// folder.
    /// </summary>
    void Write(string path, string text)
    {
        folder.Write(path + ".xml", text);
        world.Get<Flowcharts>().Content = folder.Content;
    }
}

/// <summary>
/// Calls Continue while it is being entered, so a row of these runs through within one call.
/// </summary>
public sealed class FlowTell : Command
{
    /// <summary>
    /// One list per thread keeps tests that run side by side apart. There is no initial value: a
    /// thread that hasn't set one finds null, and OnEnter would fail there.
    /// </summary>
    public static readonly ThreadLocal<List<string>> Told = new();
    [Words] public string text = "";

    protected override void OnEnter()
    {
        Told.Value!.Add(text);
        Continue();
    }
}

/// <summary>
/// Never continues by itself; the block stays here until a test calls Continue or stops it.
/// </summary>
public sealed class FlowHold : Command
{
    protected override void OnEnter() { }
}

/// <summary>
/// Jumps to its own index, which makes a circle that no wait interrupts.
/// </summary>
public sealed class FlowAgain : Command
{
    protected override void OnEnter() => Continue(Index);
}

public sealed class FlowFail : Command
{
    protected override void OnEnter() => throw new InvalidOperationException("oops");
}

public sealed class FlowSleep : Command
{
    protected override void OnEnter() => Run(Sleep());

    IEnumerator<Wait> Sleep()
    {
        yield return Wait.Seconds(5);
        Continue();
    }
}

/// <summary>
/// Only read, never waited for: the elements Stop and Guest fill the lists stops and guests,
/// attributes fill the plain fields, and the type name Halt doesn't occur in the XML.
/// </summary>
public sealed class FlowLead : Command
{
    public Block? block;
    public List<Halt> stops = [];

    public sealed class Halt
    {
        public string name = "";
        public int days;
        public List<string> guests = [];
    }
}
