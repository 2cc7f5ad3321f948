using Engine.Scene;
using Engine.Ui;

namespace Orvane.MessageBox;

/// <summary>
/// The one dialog that asks, and the notices that only tell. While something is shown, Escape belongs to it alone and
/// closes it without an answer. Notices wait until the box is free.
/// </summary>
public sealed class MessageBoxManager : Singleton<MessageBoxManager>
{
    const float QueuedSeconds = 2;

    readonly Queue<UiText> poolFixMessage = new();
    MessageBoxUI question = null!;
    FixMessageUI notice = null!;

    public bool IsOpen => question.IsOpen || notice.IsOpen;

    /// <summary>Somebody has to answer first.</summary>
    public bool IsAsking => question.IsOpen;

    /// <summary>Asks at once, instead of whatever the box shows.</summary>
    public void NewMessage(MessageData message)
    {
        Close();
        question.SetupMessageUI(message);
    }

    /// <summary>
    /// Tells something for that many seconds, or without a time until it is closed.
    /// What is being told already is not told again.
    /// </summary>
    /// <param name="keepsTableFree">Somebody is looking at the table just now.</param>
    public void NewFixMessage(UiText message, float closeTime = 0, bool keepsTableFree = false)
    {
        if ((notice.IsOpen && notice.FixMessage == message) || poolFixMessage.Contains(message)) return;
        Log.Info($"Notice: {message}");
        if (IsOpen) poolFixMessage.Enqueue(message);
        else notice.SetupFixMessageUI(message, closeTime, keepsTableFree);
    }

    public void CloseFixMessage()
    {
        if (!notice.IsOpen) return;
        Close();
        ShowNextNotice();
    }

    /// <summary>The box is gone, and Escape back with its owner, before the answer does its work: that may well open another one.</summary>
    public void OnOptionClick(Action? action)
    {
        Close();
        action?.Invoke();
        ShowNextNotice();
    }

    /// <summary>Closes the box without an answer.</summary>
    public void Cancel() => OnOptionClick(null);

    protected override void OnCreate()
    {
        base.OnCreate();
        question = InterfaceManager.Instance.Install<MessageBoxUI>(CanvasOrder.MESSAGE_BOX);
        notice = InterfaceManager.Instance.Install<FixMessageUI>(CanvasOrder.MESSAGE_BOX);
    }

    void ShowNextNotice()
    {
        if (!IsOpen && poolFixMessage.TryDequeue(out var waiting)) notice.SetupFixMessageUI(waiting, QueuedSeconds, keepsTableFree: false);
    }

    void Close()
    {
        if (!IsOpen) return;
        question.CloseWindow();
        notice.CloseWindow();
    }
}
