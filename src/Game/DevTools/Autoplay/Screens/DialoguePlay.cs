using Engine.Time;

namespace Orvane.DevTools.Autoplay;

/// <summary>Reads on, and answers by chance whatever is asked: in stories, on the way, in dungeons, and about envelopes.</summary>
sealed class DialoguePlay(Hands hands, Chance chance) : IScreenPlay
{
    public bool IsShown => Confirmation != null || Question != null || ChoiceManager.Instance.UI.IsOpen
        || StoryManager.Instance.WaitingChatInput || LootManager.Instance.UI.IsOpen || LevelUpManager.Instance.UI.IsOpen;

    static WindowUI? Question => Array.Find<WindowUI>(
        [TravelEventManager.Instance.UI, SpaceEventManager.Instance.UI, ModuleChoiceManager.Instance.UI], window => window.IsOpen);

    /// <summary>A box only asks about what was just clicked, and its last button says yes.</summary>
    static Button? Confirmation => MessageBoxManager.Instance.IsOpen
        ? InterfaceManager.Instance.Owner.GetBelow<MessageBoxUI>()?.Canvas.GetAllBelow<Button>().LastOrDefault()
        : null;

    public void Act()
    {
        if (hands.Try(Confirmation, "yes")) return;
        if (ChoiceManager.Instance.UI is { IsOpen: true } choice)
        {
            if (!choice.TakesAnswers) return;
            hands.Read(choice.Canvas);
            hands.Try(chance.Pick([.. choice.Buttons]), "answer");
        }
        else if (Question?.Canvas.GetAllBelow<TouchableButton>().Where(hands.Player.CanClick).ToArray() is [_, ..] answers)
        {
            hands.Try(chance.Pick(answers));
        }
        else
        {
            if (StoryManager.Instance.WaitingChatInput)
            {
                hands.Read(ChatManager.Instance.UI.Line);
                hands.Note("read");
            }
            hands.Player.ClickBeside();
        }
    }
}
