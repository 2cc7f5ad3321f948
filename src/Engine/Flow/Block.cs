using Engine.Scene;

namespace Engine.Flow;

/// <summary>A named row of commands that run one after the other.</summary>
public sealed class Block(Flowchart flowchart, string name, int line)
{
    const int MostCommandsAtOnce = 10_000, Undecided = -1;

    readonly List<Command> commands = [];
    bool running;
    int next = Undecided, afterFailure = Undecided;

    public Flowchart Flowchart => flowchart;
    public string Name => name;
    public int Line => line;
    public IReadOnlyList<Command> Commands => commands;

    /// <summary>Begins by itself whenever its flowchart is switched on.</summary>
    public bool StartsByItself { get; internal init; }

    public bool IsExecuting => running && flowchart.Owner.ActiveInTree;

    /// <summary>The command that the block has reached and not left yet.</summary>
    public Command? ActiveCommand { get; private set; }

    /// <summary>The command just entered was reached from a condition that did not hold.</summary>
    internal bool CameFromFailure { get; private set; }

    internal void Add(Command command)
    {
        command.ParentBlock = this;
        command.Index = commands.Count;
        commands.Add(command);
    }

    internal void Start()
    {
        running = true;
        ActiveCommand = null;
        next = 0;
        afterFailure = Undecided;
        Step();
    }

    /// <summary>Ends the block where it is.</summary>
    public void Stop()
    {
        running = false;
        Exit();
    }

    /// <summary>
    /// Enters command after command until one of them waits. A command that is told to continue later, by a click or
    /// a closed window, never enters its follower inside that call: the window may still be tidying up behind itself.
    /// </summary>
    internal void Step()
    {
        if (ActiveCommand is { WasInterrupted: true } interrupted)
        {
            Log.Warn($"{Place(interrupted)} was stopped in its work. The block ends.");
            Stop();
        }
        for (var entered = 0; running && ActiveCommand == null; entered++)
        {
            while (next < commands.Count && commands[next].IsSkipped) next++;
            if (next >= commands.Count)
            {
                running = false;
            }
            else if (entered == MostCommandsAtOnce)
            {
                Log.Error($"{Place(commands[next])}: {entered} commands ran without a pause. They go on in the next frame.");
                return;
            }
            else
            {
                Enter(commands[next]);
            }
        }
    }

    internal void Leave(Command command)
    {
        if (command != ActiveCommand) return;
        if (next == Undecided) next = command.Index + 1;
        Exit();
    }

    internal void GoTo(Command from, int index)
    {
        next = Math.Max(index, 0);
        if (from == ActiveCommand) Exit();
    }

    /// <summary>Past the commands inside of a condition that does not hold: behind its Else or End, or to the next ElseIf.</summary>
    internal void SkipBody(Command condition)
    {
        var branch = commands.Skip(condition.Index + 1)
            .FirstOrDefault(command => command.Enabled && command.Indent == condition.Indent && command is Else or ElseIf or End);
        if (branch is ElseIf) GoTo(condition, afterFailure = branch.Index);
        else GoBehind(condition, branch);
    }

    /// <summary>From the end of one branch past all the others.</summary>
    internal void SkipToEnd(Command branch) =>
        GoBehind(branch, commands.Skip(branch.Index + 1).FirstOrDefault(command => command.Indent == branch.Indent && command is End));

    void GoBehind(Command from, Command? last)
    {
        if (last == null || last.Index == commands.Count - 1) Stop();
        else GoTo(from, last.Index + 1);
    }

    void Enter(Command command)
    {
        CameFromFailure = afterFailure == command.Index;
        ActiveCommand = command;
        next = afterFailure = Undecided;
        using var place = flowchart.World.LogBuffer.Inside(Place(command));
        try
        {
            command.Enter();
        }
        catch (Exception error)
        {
            Log.Error($"{Place(command)} failed. The block goes on", error);
            Leave(command);
        }
    }

    void Exit()
    {
        if (ActiveCommand is not { } command) return;
        ActiveCommand = null;
        if (!command.Alive) return;
        try { command.Exit(); }
        catch (Exception error) { Log.Error($"{Place(command)} failed when it was left", error); }
    }

    string Place(Command command) =>
        $"{flowchart.File}({command.Line}): {command.GetType().Name} {command.ItemId} in block \"{name}\"";

    public override string ToString() => name;
}
