/*
 * Writes a flowchart as plain text without running it, one paragraph a block, asking each command
 * for its summary and the blocks it leads to.
 */
using System.Text;

namespace Engine.Flow;

/// <summary>A flowchart as authors read it: every block with its commands in one line each, and where it leads.</summary>
public static class FlowchartText
{
    public static string Describe(this Flowchart flowchart)
    {
        var text = new StringBuilder(flowchart.File);
        foreach (var block in flowchart.Blocks)
        {
            text.Append($"\n\n{block.Name}");
            // The indent already shows where a body ends.
            foreach (var command in block.Commands.Where(command => command is not End))
            {
                var id = command.ItemId == 0 ? "" : $"{command.ItemId}";
                var off = command.Enabled ? "" : " (off)";
                // Id 12 at indent 1 gives three blanks, 12, a space, two blanks of indent, then
                // the class name. TrimEnd removes the gap that an empty summary leaves.
                text.Append(
                    $"\n{id,5} {new string(' ', 2 * command.Indent)}{command.GetType().Name}{off}  {command.GetSummary()}".TrimEnd());
                var connected = new List<Block>();
                command.GetConnectedBlocks(connected);
                if (connected.Count > 0) text.Append($"  -> {string.Join(", ", connected)}");
            }
        }
        return text.Append('\n').ToString();
    }
}
