/*
 * Turns the XML of one flowchart into blocks and commands on a scene object. Read makes a reader
 * for a single use and runs its passes in a fixed order: variables, empty blocks, the commands of
 * each block, then the check for repeated ids. Nested elements become one flat list per block, in
 * which Indent and a generated closing command stand for the nesting. A ContentException costs
 * only the piece being read: its message joins the fault list that the finished flowchart carries.
 */
using System.Xml.Linq;
using Engine.Content;
using Engine.Scene;

namespace Engine.Flow;

/// <summary>
/// Builds a flowchart out of its file. An element inside of a block is a command of that class. What stands inside of
/// a condition or a loop is its body, which is closed here, so that none can be left open. A command that can't be
/// read is left out and reported; the others still work.
/// </summary>
public sealed class FlowchartReader
{
    readonly SceneObject owner;
    readonly Flowchart flowchart;
    readonly List<string> faults = [];
    readonly AuthoredFields fields;

    FlowchartReader(SceneObject owner, XElement root)
    {
        this.owner = owner;
        flowchart = new Flowchart { File = root.BaseUri, Enabled = root.Flag("enabled", true) };
        fields = new(Report, ReadBlockName);
    }

    /// <summary>Puts the flowchart and all its commands onto an object that is not in the scene yet.</summary>
    public static Flowchart Read(XElement root, SceneObject owner)
    {
        var reader = new FlowchartReader(owner, root);
        reader.ReadAll(root);
        return owner.Add(reader.flowchart);
    }

    void ReadAll(XElement root)
    {
        foreach (var variable in root.Elements("Variable")) Try(() => ReadVariable(variable));

        // Blocks first: a command may lead to any of them.
        var blocks = new List<(Block, XElement)>();
        foreach (var element in root.Elements("Block"))
        {
            Try(() =>
            {
                var name = element.Need("name");
                // Thrown before the block is added, so the first of the two stays and the second
                // is left out with all its commands.
                if (flowchart.FindBlock(name) != null) throw element.Fault($"there are two blocks \"{name}\"");
                var startsByItself = element.Choice("start", BlockStart.Never) == BlockStart.OnEnable;
                var block = new Block(flowchart, name, element.Line()) { StartsByItself = startsByItself };
                flowchart.Add(block);
                blocks.Add((block, element));
            });
        }
        foreach (var (block, element) in blocks) ReadCommands(block, element.Elements(), indent: 0);

        // An id of 0 counts as none, which generated closing commands have, so it may repeat.
        foreach (var twins in flowchart.Commands.Where(command => command.ItemId != 0)
            .GroupBy(command => command.ItemId).Where(twins => twins.Count() > 1))
        {
            // With ids 3, 7 and 7, the fault names the line of the last 7, the line of the first,
            // and 8 as free. Both commands stay.
            var (first, last, free) = (twins.First(), twins.Last(), flowchart.Commands.Max(command => command.ItemId) + 1);
            faults.Add($"{flowchart.File}({last.Line}): id {twins.Key} is already taken in line {first.Line}; {free} is free");
        }
        flowchart.Faults = faults;
    }

    void ReadCommands(Block block, IEnumerable<XElement> elements, int indent)
    {
        foreach (var element in elements)
        {
            if (Subtypes.Find<Command>(element.Name.LocalName) is not { } type)
            {
                Reject(element, $"there is no command {element.Name.LocalName}");
                continue;
            }
            // An Else is written inside its If but belongs on the level of the If, where
            // Block.SkipBody looks for it. An If holding A, Else, B becomes If 0, A 1, Else 0, B
            // 1, End 0.
            var isBranch = type == typeof(Else) || type == typeof(ElseIf);
            if (isBranch && indent == 0)
            {
                Reject(element, $"<{type.Name}> stands outside of a condition");
                continue;
            }
            var command = Add(block, type, element.Line(), isBranch ? indent - 1 : indent);
            // Read apart from the rest, so that a bad id is reported and the command still gets
            // its other values.
            Try(() => command.ItemId = element.Int("id"));
            Try(() => command.Enabled = element.Flag("enabled", true));
            fields.Fill(command, element, "id", "enabled");

            // FillChild writes each child that matches a field into the command; only the others
            // are body. ToArray does this before any of the body is read.
            var body = element.Elements().Where(child => !fields.FillChild(command, child)).ToArray();
            // ElseIf inherits ClosedBy from If; without the second test it would open a body and
            // add an End of its own.
            if (command.ClosedBy is { } end && !isBranch)
            {
                ReadCommands(block, body, indent + 1);
                Add(block, end, element.Line(), indent);
            }
            else
            {
                foreach (var child in body) Reject(child, $"<{type.Name}> has no <{child.Name.LocalName}>");
            }
        }
    }

    Command Add(Block block, Type type, int line, int indent)
    {
        var command = (Command)Activator.CreateInstance(type)!;
        (command.Line, command.Indent) = (line, indent);
        // The block sets ParentBlock and Index, so the command knows its place before it joins the
        // owner.
        block.Add(command);
        return owner.Add(command);
    }

    void ReadVariable(XElement variable)
    {
        var key = variable.Need("key");
        // The type decides how the value is parsed and stored. Names must match exactly: "integer"
        // is a fault, and that variable is left out.
        switch (variable.Need("type"))
        {
            case "Boolean": flowchart.Variables.Set(key, variable.Flag("value")); break;
            case "Integer": flowchart.Variables.Set(key, variable.Int("value")); break;
            case "Float": flowchart.Variables.Set(key, variable.Float("value")); break;
            case "String": flowchart.Variables.Set(key, variable.Text("value")); break;
            case var type: throw variable.Fault($"a variable can't be of type \"{type}\"");
        }
    }

    Block? ReadBlockName(Type type, string name) =>
        type != typeof(Block) ? null : flowchart.FindBlock(name) ?? throw new FormatException("a block of this flowchart");

    /// <summary>
    /// Everything inside a rejected element goes with it, since no caller reads its children
    /// afterwards.
    /// </summary>
    void Reject(XElement element, string fault)
    {
        element.MarkAllRead();
        Report(element.Fault(fault));
    }

    /// <summary>
    /// Only ContentException is caught; any other exception ends the whole reading.
    /// </summary>
    void Try(Action read)
    {
        try { read(); }
        catch (ContentException fault) { Report(fault); }
    }

    void Report(ContentException fault) => faults.Add(fault.Message);

    enum BlockStart { Never, OnEnable }
}
