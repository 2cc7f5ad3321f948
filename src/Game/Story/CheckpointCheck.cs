using Engine.Flow;

namespace Orvane.Story;

/// <summary>A command that gives or takes something, so it must happen once.</summary>
public interface IPays;

/// <summary>
/// Finds flags that save in the wrong place. Whoever leaves after such a flag comes in again at the story's start, or
/// at the next story if the mission has moved on: nothing may be paid twice by that, and nothing be lost.
/// </summary>
static class CheckpointCheck
{
    public static IEnumerable<(Command Checkpoint, string Fault)> FindFaults(Flowchart story)
    {
        var checkpoints = story.Commands.OfType<FlagCommand>().Where(flag => flag.instantSave).ToArray();
        foreach (var checkpoint in checkpoints)
        {
            var earlier = story.Commands.Where(command => Precedes(command, checkpoint)).ToArray();
            if (earlier.Any(command => LeadsAway(command, StoryManager.IdOf(story))))
            {
                var lost = story.Commands.FirstOrDefault(command => command is IPays && Precedes(checkpoint, command));
                if (lost != null)
                    yield return (checkpoint, $"whoever leaves after \"{checkpoint.key}\" never gets what line {lost.Line} pays");
                continue;
            }
            var known = checkpoints.Where(earlier.Contains).Append(checkpoint).Select(flag => flag.key).ToHashSet();
            var toldAgain = BlocksAfterBreak(story, known);
            var again = earlier.FirstOrDefault(command => command is IPays && toldAgain.Contains(command.ParentBlock));
            if (again != null)
                yield return (checkpoint, $"whoever leaves after \"{checkpoint.key}\" gets again what line {again.Line} pays: "
                    + "the story's start has to ask for the flag");
        }
    }

    /// <summary>The blocks that a story runs through from its entry on, with these flags set.</summary>
    static HashSet<Block> BlocksAfterBreak(Flowchart story, HashSet<string> known) =>
        Reach(story.Blocks.Where(StoryCheck.IsEntry), command =>
            command is CommandIfElse fork && known.Contains(fork.key) ? [fork.ifBlock!] : Next(command));

    static bool Precedes(Command first, Command second) =>
        first.ParentBlock == second.ParentBlock ? first.Index < second.Index
        : Reach([first.ParentBlock], Next).Contains(second.ParentBlock) && !Reach([second.ParentBlock], Next).Contains(first.ParentBlock);

    static HashSet<Block> Reach(IEnumerable<Block> from, Func<Command, IEnumerable<Block>> next)
    {
        HashSet<Block> reached = [.. from];
        for (var open = new Queue<Block>(reached); open.TryDequeue(out var block);)
            foreach (var other in block.Commands.SelectMany(next))
                if (reached.Add(other)) open.Enqueue(other);
        return reached;
    }

    static List<Block> Next(Command command)
    {
        var blocks = new List<Block>();
        command.GetConnectedBlocks(blocks);
        return blocks;
    }

    /// <summary>After such a command a mission goes on elsewhere, or is over.</summary>
    static bool LeadsAway(Command command, string story) => command switch
    {
        CommandSkeinMissionVariables mission => mission.NextMission != story,
        CommandSetNextMainMission mission => mission.nextMission != story,
        CommandEndQuest quest => quest.missionGroup != MissionGroup.MainQuest,
        _ => false,
    };
}
