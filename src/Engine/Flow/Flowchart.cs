using Engine.Scene;

namespace Engine.Flow;

/// <summary>
/// Blocks of commands that an author wrote: a story, the effect of a skill, the use of an item. Its commands are
/// components of the same object, in the order of the file, so that whatever else stands there can work with them.
/// </summary>
public sealed class Flowchart : Component
{
    readonly List<Block> blocks = [];

    /// <summary>The file it came from, as messages name it.</summary>
    public string File { get; internal init; } = "";

    /// <summary>What could not be read, with file and line.</summary>
    public IReadOnlyList<string> Faults { get; internal set; } = [];

    public IReadOnlyList<Block> Blocks => blocks;
    public IEnumerable<Command> Commands => blocks.SelectMany(block => block.Commands);

    /// <summary>Values that belong to this copy alone and are gone with it.</summary>
    public Variables Variables { get; } = new();

    /// <summary>Part of the key of every text in here.</summary>
    public string LocalizationId => Owner.Name;

    /// <summary>The blocks that run, in the order of the file.</summary>
    public IEnumerable<Block> ExecutingBlocks => blocks.Where(block => block.IsExecuting);
    public bool HasExecutingBlocks => blocks.Exists(block => block.IsExecuting);

    public Block? FindBlock(string name) => blocks.Find(block => block.Name == name);

    /// <summary>Starts a block; its first commands run inside the call. A block that is executing already is left alone.</summary>
    public bool ExecuteBlock(string name)
    {
        if (FindBlock(name) is { } block) return ExecuteBlock(block);
        Log.Error($"{File} has no block \"{name}\".");
        return false;
    }

    public bool ExecuteBlock(Block block)
    {
        if (block.IsExecuting) return false;
        World.Get<FlowRunner>().Start(block);
        return true;
    }

    /// <summary>Ends everything that goes on here, the unfinished work of the active commands included.</summary>
    public void StopAllBlocks()
    {
        foreach (var block in ExecutingBlocks.ToArray())
        {
            var command = block.ActiveCommand;
            block.Stop();
            command?.Abort();
        }
    }

    internal void Add(Block block) => blocks.Add(block);

    protected override void OnActivated()
    {
        foreach (var block in blocks.Where(block => block.StartsByItself)) ExecuteBlock(block);
    }
}
