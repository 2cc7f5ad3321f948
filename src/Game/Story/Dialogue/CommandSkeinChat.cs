using Engine.Content;
using Engine.Flow;
using Engine.Scene;
using SkiaSharp;

namespace Orvane.Mission;

/// <summary>Somebody says a line. The story goes on when the player has read it and clicks.</summary>
public class CommandSkeinChat : Command, ILocalizable
{
    public ChatTarget chatTarget;
    [Words] public string text = "";
    public bool cleanText, hideArrow;

    /// <summary>The key of a name tag for a voice that has no figure: an echo, a crowd, something in the scenery.</summary>
    [Id<TextKeys>] public string called = "";

    string Spoken => this.Translated() ?? text;

    /// <summary>The line stands in the balloon now.</summary>
    public virtual bool IsSaid => StoryManager.Instance.WaitingChatInput;

    /// <summary>Puts the line into the balloon, in the language of the moment.</summary>
    public void Say() => ChatManager.Instance.ChatText(chatTarget, Spoken, hideArrow, called);

    protected override void OnEnter()
    {
        HUBManager.Instance.CloseCurrentHUB();
        chatTarget = Speakers.Resolve(chatTarget);
        if (Spoken == "")
        {
            Log.Error($"{GetFlowchart().File}({Line}): the line {StoryCommands.TextKey(this)} is empty.");
            Continue();
            return;
        }
        StoryManager.Instance.WaitingChatInput = true;
        Say();
    }

    protected override void OnExit()
    {
        if (cleanText) StoryManager.Instance.Clean();
    }

    public override string GetSummary() => $"{chatTarget}: \"{text}\"";
    public override SKColor GetButtonColor() => StoryColours.Speech;

    public string GetStandardText() => text;
    public void SetStandardText(string text) => this.text = text;
    public string GetDescription() => $"Chat-{chatTarget}";
    public string GetStringId() => $"CHAT.{GetFlowchart().LocalizationId}.{ItemId}";
}
