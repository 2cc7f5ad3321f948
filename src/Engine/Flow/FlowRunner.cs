using Engine.Scene;

namespace Engine.Flow;

/// <summary>Moves all executing blocks of a game on, once a frame, in the order in which they were started.</summary>
sealed class FlowRunner : WorldService
{
    readonly List<Block> executing = [];

    protected override void OnJoined() => World.At(Stage.Flow, Step);

    public void Start(Block block)
    {
        if (!executing.Contains(block)) executing.Add(block);
        block.Start();
    }

    void Step()
    {
        foreach (var block in executing.ToArray())
        {
            if (block.IsExecuting) block.Step();
            else block.Stop();      // its object was switched off or destroyed
        }
        executing.RemoveAll(block => !block.IsExecuting);
    }
}
