namespace Orvane.DevTools.Autoplay;

/// <summary>Leafs to the cards that the agenda wants, and starts the mission. Without such a card it leaves.</summary>
sealed class ComposerPlay(Hands hands, Agenda agenda) : IScreenPlay
{
    public bool IsShown => Composer.UI.IsOpen;

    static MissionCreateManager Composer => MissionCreateManager.Instance;

    public void Act()
    {
        if (StoryManager.Instance.HasStoryPlaying) return;
        if (Composer.LastStep)
        {
            if (hands.Try("MISSION_CREATE-RESUME-START_MISSION")) agenda.Composed(started: true);
        }
        else if (agenda.Choose(Composer.StepIndex, Composer.GetNextParams()) is { } card)
        {
            hands.Try(Composer.UI.Options.Current?.ID == card.ID ? "GENERAL-OK" : "next option");
        }
        else
        {
            agenda.Composed(started: false);
            hands.Close(Composer.UI);
        }
    }
}
