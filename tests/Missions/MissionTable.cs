namespace Tests;

/// <summary>A party on the bridge above Tanton that knows a client of every kind, and takes missions by clicking.</summary>
sealed class MissionTable : IDisposable
{
    public MissionTable(ulong seed = 1)
    {
        Journey = new(seed, level: 8);
        SampleMissions.UnlockComposer();
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, 2);
        Journey.OpenSystem(
            flags: [TravelFlags.EnemyShips, HubFlags.AfterFirstQuest, MissionFlags.MissionCreateTutorial, TravelFlags.ScanTutorial]);
        HUBManager.Open(HUB.Bridge);
    }

    public Journey Journey { get; }
    public HeadlessGame Game => Journey.Game;
    public Player Player => Journey.Player;

    public static MissionManager Missions => MissionManager.Instance;
    public static MissionCreateManager Composer => MissionCreateManager.Instance;
    public static bool IsFree => HUBManager.Instance.UI.IsOpen && !StoryManager.Instance.HasStoryPlaying;

    /// <summary>Opens the composer, leafs to each of these cards and takes it, and starts the mission.</summary>
    public void Compose(params string[] choices)
    {
        Journey.ClickWhenReady("createmission");
        foreach (var id in choices) Take(id);
        Journey.ClickWhenReady("MISSION_CREATE-RESUME-START_MISSION");
    }

    public void Take(string id)
    {
        while (Composer.UI.Options.Current!.ID != id) Journey.ClickWhenReady("next option");
        Journey.ClickWhenReady("GENERAL-OK");
    }

    /// <summary>Clicks through lines, popups, results and the medbay, and takes any answer, until the party can act.</summary>
    public void ReadOn(Func<bool>? until = null) => Game.RunUntil(() =>
    {
        if (until?.Invoke() ?? IsFree) return true;
        if (ChoiceManager.Instance is { IsOpen: true, UI.TakesAnswers: true } choice) Player.Click(choice.UI.Buttons.First());
        else if (!ChoiceManager.Instance.IsOpen) Player.ClickBeside();
        return false;
    }, atMost: 200);

    public void GoTo(string planet, string gate)
    {
        Journey.Land(planet);
        Walking.GoDownAt(gate);
        Game.RunUntil(() => IsFree && HUBManager.Instance.CurrentHUB == HUB.Land);
    }

    public void Dispose() => Journey.Dispose();
}
