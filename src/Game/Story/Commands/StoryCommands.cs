using Engine.Content;
using Engine.Flow;
using Engine.Scene;
using SkiaSharp;

namespace Orvane.Story;

/// <summary>What several commands of stories do alike.</summary>
static class StoryCommands
{
    /// <summary>Restarts the command's story at another block. The command must still let its own block go on.</summary>
    public static void Jump(this Command command, Block? target)
    {
        if (target != null) StoryManager.Instance.JumpTo(command.GetFlowchart(), target.Name);
        else Log.Error($"{command.GetFlowchart().File}({command.Line}): {command.GetType().Name} leads nowhere.");
    }

    public static void AddKnown(this List<Block> connected, Block? block)
    {
        if (block != null) connected.Add(block);
    }

    /// <summary>The text of a command in the player's language, or none. Its key does not change from copy to copy of the story.</summary>
    public static string? Translated<T>(this T command) where T : Command, ILocalizable =>
        Texts.Find(TextKey(command));

    /// <summary>"CHAT.EP1_A_01(Clone).12" is looked up as "CHAT.EP1_A_01.12".</summary>
    public static string TextKey(ILocalizable command)
    {
        var id = command.GetStringId();
        var (open, close) = (id.IndexOf('('), id.IndexOf(')'));
        return open < 0 || close < open ? id : id[..open] + id[(close + 1)..];
    }
}

/// <summary>How authors tell the kinds of commands apart.</summary>
static class StoryColours
{
    public static readonly SKColor Speech = new(184, 210, 235), Question = new(235, 191, 217);
}
