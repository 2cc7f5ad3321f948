using Engine.Flow;

/// <summary>Shows what is said: one balloon, which jumps to whoever speaks, and the speaker's face talks along.</summary>
public sealed class ChatManager : Singleton<ChatManager>
{
    ChatTarget lastTalk = ChatTarget.TV;
    ChairTable lastChair;

    /// <summary>Whose words are just being typed.</summary>
    public ChatTarget? Speaker => Writer.IsTyping ? lastTalk : null;

    public ChatUI UI { get; private set; } = null!;
    public Typewriter Writer { get; private set; } = null!;

    /// <summary>Shows a line in the player's language. Placeholders are filled in here.</summary>
    public void ChatText(ChatTarget target, string? text, bool hideArrow = false, string called = "")
    {
        if (target == ChatTarget.BoXCenterTutorial) UI.RaycastLayer.Active = true;
        if (target is ChatTarget.DungeonMaster or ChatTarget.DungeonMasterWindow or ChatTarget.DungeonMasterDown)
            DungeonMasterManager.Instance.Chat(true);
        SetFaceTalking(true);

        if (string.IsNullOrEmpty(text))
        {
            Writer.Clear();
            UI.Hide();
            return;
        }
        Writer.Write(StoryPrefs.SubstituteVariables(text, isSkeinDialog: true), () =>
        {
            RestFaces();
            StoryManager.Instance.OnChatTextCompletes();
        });
        UI.Show(target, hideArrow, popUp: target != lastTalk || !UI.IsShown, called);
        lastTalk = target;
    }

    public void ChatText(ChairTable chair, string text)
    {
        var target = GerChatTargetFromChair(chair);
        if (Chairs.All.Contains(chair)) ChatText(target, text);
    }

    /// <summary>Where somebody on a chair speaks. From now on that one's face talks.</summary>
    public ChatTarget GerChatTargetFromChair(ChairTable chair)
    {
        lastChair = chair;
        return ChatTarget.Character1 + Math.Max(0, Chairs.All.IndexOf(chair));
    }

    /// <summary>The line was read: everybody closes their mouth.</summary>
    public void StopCharTalk()
    {
        RestFaces();
        lastChair = ChairTable.NONE;
    }

    public void CleanChat() => ChatText(ChatTarget.BoxCenter, "");

    protected override void OnCreate()
    {
        base.OnCreate();
        Writer = Owner.Add<Typewriter>();
        UI = InterfaceManager.Instance.Install<ChatUI>(CanvasOrder.CHAT);
        UI.Writer = Writer;
        UI.OpenWindow();
    }

    void RestFaces()
    {
        SetFaceTalking(false);
        DungeonMasterManager.Instance.Chat(false);
    }

    void SetFaceTalking(bool talking)
    {
        if (lastChair != ChairTable.NONE) CharacterUI.Instance.GetMonitor(lastChair)?.Face.Chat(talking);
    }
}
