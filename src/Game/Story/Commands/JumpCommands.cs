using Engine.Content;
using Engine.Flow;
using Engine.Scene;
using SkiaSharp;

namespace Orvane.Mission;

/// <summary>Goes on at another block of the same story.</summary>
public sealed class CommandSkeinGoToBlock : Command
{
    public Block? nextBlock;

    protected override void OnEnter()
    {
        this.Jump(nextBlock);
        Continue();
    }

    public override void GetConnectedBlocks(List<Block> connected) => connected.AddKnown(nextBlock);
}

/// <summary>Leaves this story for another one.</summary>
public sealed class CommandSkeinGoToStory : Command
{
    public string nextStoryName = "", nextBlockName = "";

    protected override void OnEnter()
    {
        StoryManager.Instance.StartScriptSkein(nextStoryName, nextBlockName, keepNPC: true);
        Continue();
    }

    public override IEnumerable<string> FindFaults()
    {
        if (World.Get<Flowcharts>().Read(StoryManager.PathOf(nextStoryName)) is not { } story)
            yield return $"there is no story \"{nextStoryName}\"";
        else if (nextBlockName != "" && story.FindBlock(nextBlockName) == null)
            yield return $"story {nextStoryName} has no block \"{nextBlockName}\"";
    }
}

/// <summary>Goes one way or the other, as a story flag tells.</summary>
public sealed class CommandIfElse : Command
{
    public Block? ifBlock, elseBlock;
    [Id<FlagIds>] public string key = "";

    protected override void OnEnter()
    {
        this.Jump(StoryPrefs.GetBool(key) ? ifBlock : elseBlock);
        Continue();
    }

    public override string GetSummary() => "Check " + key;
    public override SKColor GetButtonColor() => StoryColours.Question;

    public override void GetConnectedBlocks(List<Block> connected)
    {
        connected.AddKnown(ifBlock);
        connected.AddKnown(elseBlock);
    }
}

/// <summary>Lets a moment pass. Below 0 the story waits until somebody lets it go on.</summary>
public sealed class CommandSkeinWait : Command
{
    public float duration;

    protected override void OnEnter()
    {
        if (duration == 0) Continue();
        else if (duration > 0) CallLater(Continue, duration);
    }

    public override string GetSummary() => FormattableString.Invariant($"Wait for {duration} seconds.");
    public override SKColor GetButtonColor() => StoryColours.Speech;
}

/// <summary>Tells whoever has asked to be told that the story has come to this point.</summary>
public sealed class CommandSkeinSTStoryCallback : Command
{
    public static Action? Callback
    {
        get => World.Current.Get<Holder>().Callback;
        set => World.Current.Get<Holder>().Callback = value;
    }

    protected override void OnEnter()
    {
        Callback?.Invoke();
        Continue();
    }

    sealed class Holder : WorldService
    {
        public Action? Callback;
    }
}
