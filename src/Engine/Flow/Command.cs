using Engine.Scene;
using Engine.Time;
using SkiaSharp;

namespace Engine.Flow;

/// <summary>
/// One step of a story, a skill or an item. It does its work when its block reaches it, and the block waits there
/// until the command says that the next one may follow. Its public fields are what an author writes into the file.
/// </summary>
public abstract class Command : Component
{
    Sequence? work;

    /// <summary>Unique in its flowchart and never given twice: translations hang on it.</summary>
    public int ItemId { get; internal set; }
    public Block ParentBlock { get; internal set; } = null!;
    public int Index { get; internal set; }
    /// <summary>How deep it stands inside of conditions and loops.</summary>
    public int Indent { get; internal set; }
    public int Line { get; internal set; }

    public bool IsExecuting => ParentBlock.ActiveCommand == this;

    /// <summary>The kind of command that closes what an author put inside of this one; none when nothing can stand there.</summary>
    public virtual Type? ClosedBy => null;

    internal bool IsSkipped => !Enabled || this is Comment or Label;
    internal bool WasInterrupted => work is { State: SequenceState.Stopped };

    protected virtual void OnEnter() => Continue();
    protected virtual void OnExit() { }

    /// <summary>Lets the next command follow. From a command that was left long ago it does nothing.</summary>
    public void Continue() => ParentBlock.Leave(this);

    /// <summary>Sends the block to another of its commands, even after this one was left.</summary>
    public void Continue(int index) => ParentBlock.GoTo(this, index);

    public void StopParentBlock() => ParentBlock.Stop();

    public Flowchart GetFlowchart() => ParentBlock.Flowchart;

    /// <summary>Starts steps of this command. Should they be stopped from outside, the block ends instead of waiting for ever.</summary>
    protected new Sequence Run(IEnumerator<Wait> steps) => work = base.Run(steps);

    /// <summary>Goes into the commands below this one, or past them to the next branch.</summary>
    protected void Branch(bool condition)
    {
        if (condition) Continue();
        else ParentBlock.SkipBody(this);
    }

    internal void Enter()
    {
        work = null;
        OnEnter();
    }

    internal void Exit() => OnExit();

    internal void Abort()
    {
        StopSequences();
        CancelCall(Continue);
    }

    // ---------------------------------------------------------------- for authors

    /// <summary>The command in one line.</summary>
    public virtual string GetSummary() => "";

    public virtual SKColor GetButtonColor() => new(221, 184, 169);

    /// <summary>Adds each block that the story can go to from here.</summary>
    public virtual void GetConnectedBlocks(List<Block> connected) { }

    /// <summary>What is wrong with the fields, as far as only the running game can know: a name that nothing answers to.</summary>
    public virtual IEnumerable<string> FindFaults() => [];
}

/// <summary>A command with words in it that players read in their own language.</summary>
public interface ILocalizable
{
    string GetStandardText();
    void SetStandardText(string text);
    /// <summary>Tells translators what they are looking at.</summary>
    string GetDescription();
    string GetStringId();
}
