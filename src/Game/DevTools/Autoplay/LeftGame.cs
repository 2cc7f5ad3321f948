using Engine.Storage;

namespace Orvane.DevTools.Autoplay;

/// <summary>
/// A game of which nothing is left but its files. It is continued from there, left once more through the pause menu, and
/// played until its party rests where that of the other game did.
/// </summary>
sealed class LeftGame(Habits habits, SavedMoment saved)
{
    const string Hello = "OTHER_BANTER";

    /// <summary>A continued game may have to fight and hear everything again, and some of it slower.</summary>
    const int Longer = 3, AtLeast = 150;

    readonly MemoryDisk disk = new();
    readonly HashSet<string> heroes = new Books(saved.Files).Heroes;

    Memories known = saved.Memories;
    string story = saved.Story;
    Adventurer adventurer = null!;

    public bool WasLeftByMenu { get; private set; }

    /// <summary>What the party has too much or too little at the end; none if it never got there.</summary>
    public string[]? Differences { get; private set; }

    static string StoryNow => StoryManager.Instance.CurrentFlowchart is { } told ? StoryManager.IdOf(told) : "";

    /// <param name="leavesAt">The second from which on the player has had enough, as soon as something is under way.</param>
    public void PlayTo(RestingPoint target, double leavesAt)
    {
        foreach (var file in saved.Files) disk.Write(HeadlessGame.Folder + file.Path, file.Content);
        var game = HeadlessGame.Start(habits.Seed, disk);
        SaveManager.Instance.OnCampaignSave = () =>
        {
            if (SaveManager.Instance.IsWaiting || GameManager.Instance.ActiveManager is ITravelManager) known = new(adventurer);
        };
        var end = saved.Seconds + (target.Seconds - saved.Seconds) * Longer + AtLeast;

        SitDown(game);
        adventurer.PlayUntil(() => IsOver(target, end) || (WasLeftByMenu = IsTimeToLeave(target, leavesAt) && adventurer.LeaveByMenu()));
        if (!WasLeftByMenu) return;
        SitDown(game);
        adventurer.PlayUntil(() => IsOver(target, end));
    }

    /// <summary>Somebody who knows what was known when the game was saved. Who was in a story goes straight back to it.</summary>
    void SitDown(HeadlessGame game)
    {
        adventurer = new(game, habits);
        known.GiveTo(adventurer);
        adventurer.Begin();
        if (GroupOf(story) is { } group && MissionManager.Instance.GetMissionFromGroup(group) != null) adventurer.Agenda.Only = group;
    }

    /// <summary>Whose mission a story belongs to; none if it is only told in passing.</summary>
    static MissionGroup? GroupOf(string story) => story.Split('_')[0] switch
    {
        "CLASS" => MissionGroup.ClassQuest,
        "COLLECT" or "ESCORT" or "HUNT" or "INTERCEPT" => MissionGroup.SideQuest,
        ['E', 'P', ..] => MissionGroup.MainQuest,
        _ => null,
    };

    bool IsOver(RestingPoint target, double end)
    {
        if (RestingPoint.IsReached) (known, story) = (new(adventurer), "");
        if (StoryNow is not ("" or Hello)) story = StoryNow;
        if (RestingPoint.IsReached && (target.Place ?? RestingPoint.Here) == RestingPoint.Here && MissionSteps.Now == target.Steps)
        {
            var found = target.Books.Differences(new(ChapterSaves.Snapshot(disk)), heroes);
            var (fights, wanted) = (adventurer.Chronicle.FightsWon - saved.Fights, target.Fights - saved.Fights);
            if (fights != wanted) found = [.. found, $"{fights} fights, not {wanted}"];
            if (Differences == null || found.Length < Differences.Length) Differences = found;
        }
        else if (target.Place == null && Chronicle.IsChapter(StoryNow))
        {
            Differences = [];       // a chapter begins by itself in the continued game
        }
        return Differences is [] || adventurer.Chronicle.Seconds > end;
    }

    bool IsTimeToLeave(RestingPoint target, double leavesAt) =>
        adventurer.Chronicle.Seconds > leavesAt && (SaveManager.Instance.IsWaiting || target.Place == null);
}
