using Engine.Content;
using Engine.Flow;

namespace Orvane.Mission;

/// <summary>Plays a cutscene, and goes on when it is over. The table stays hidden until the story opens a screen.</summary>
public sealed class CommandStartCutscene : Command
{
    [Id<CutsceneIds>] public string CutsceneTemplate = "";
    public bool continueMusic;

    protected override void OnEnter()
    {
        // The mix first: a cutscene that is over at once has to find it, to undo it.
        AudioManager.Instance.TransitionToSnapshot(AudioMixerSnapshotName.Cutscene, 0, 0);
        CutsceneManager.Instance.OnCutsceneEnded.Add(OnCutsceneEnded);
        CutsceneManager.Open(CutsceneTemplate);
    }

    void OnCutsceneEnded()
    {
        CutsceneManager.Instance.OnCutsceneEnded.Remove(OnCutsceneEnded);
        if (!continueMusic)
        {
            AudioManager.Instance.StopPlaylistOnChannel(AudioMixerChannelName.Cutscene, 1, stop: true);
            AudioManager.Instance.TransitionToLastSnapshot(1);
        }
        Continue();
    }

    public override string GetSummary() => "Play " + CutsceneTemplate;
}

/// <summary>The end of the game. The story does not go on: the credits lead to the main menu.</summary>
public sealed class CommandStartCredits : Command
{
    protected override void OnEnter()
    {
        if (CharacterManager.Instance.MainCharacters.Any(hero => hero.Roleplayer == RoleplayerType.Achiever))
            AchievementsManager.Instance.UpdateAchievementValue("whatsupwiththis", -1);
        AchievementsManager.Instance.UpdateAchievementValue("anewera", -1);
        AnalyticsManager.SendAnalytics("gameFinished", sendPlaytime: true);
        StoryManager.Instance.Reset();      // or the last line would stand over the credits
        SaveManager.Instance.Checkpoint();      // they lead to the title, and this story is over
        // Whoever has seen the end need not be greeted by the title.
        CreditsManager.Instance.OnCloseAction ??= () => MainMenuManager.Instance.PassTitle();
        CreditsManager.Instance.Show();
    }
}
