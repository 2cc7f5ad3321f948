using Engine.Storage;
using Engine.Time;

namespace Orvane.DevTools.Autoplay;

/// <summary>
/// Plays a campaign that is never left, and beside it games that were: from every checkpoint, and from before each story or
/// fight. When the party can act again in both, their books have to agree.
/// </summary>
public sealed class LeavingCheck
{
    const int MostDifferences = 12;

    readonly Habits habits;
    readonly Chance chance;
    readonly MemoryDisk disk;
    readonly HeadlessGame game;
    readonly List<SavedMoment> saves = [];
    readonly List<string> findings = [];
    int continued, leftByMenu;

    /// <summary>What the adventurer knew before its last deed, which may have begun already when the game is saved.</summary>
    Memories known;
    int deedsKnown;

    /// <summary>The party at rest: before the story or the fight that followed, and by now.</summary>
    SavedMoment? before, latest;

    /// <param name="saved">The campaign to go on with; without it, a new one.</param>
    public LeavingCheck(Habits habits, MemoryDisk? saved = null)
    {
        (this.habits, chance, disk) = (habits with { IsFated = true }, new(habits.Seed), saved ?? new());
        game = HeadlessGame.Start(habits.Seed, disk);
        Adventurer = new(game, this.habits);
        known = new(Adventurer);
        SaveManager.Instance.OnCampaignSave = Note;
    }

    /// <summary>The credits have been seen, and the party can act on Wednesday.</summary>
    public static bool IsOver =>
        RestingPoint.IsReached && StoryPrefs.GetBool(StoryFlags.Wednesday) && !StoryPrefs.GetBool(StoryFlags.FinalQuest);

    public Adventurer Adventurer { get; }

    /// <summary>Where leaving has cost or paid something.</summary>
    public IReadOnlyList<string> Findings => findings;

    Chronicle Chronicle => Adventurer.Chronicle;
    int Deeds => Chronicle.Stories.Count + Chronicle.Fights.Count();

    /// <summary>When the party can act again, every game that was left since the last time is played as far as this.</summary>
    public void Compare()
    {
        if (!RestingPoint.IsReached) return;
        (known, deedsKnown) = (new(Adventurer), Deeds);
        if (before != null && before.Deeds != Deeds) saves.Insert(0, before);
        if (saves.Count == 0) return;
        var target = new RestingPoint(
            new(ChapterSaves.Snapshot(disk)), Chronicle.FightsWon, RestingPoint.Here, MissionSteps.Now, Chronicle.Seconds);
        foreach (var save in saves) Continue(save, save.IsOnTheWay ? save.AsItWas() : target);
        saves.Clear();
        before = latest;
        game.World.Enter();
    }

    public override string ToString() =>
        $"{continued} games were left and continued, {leftByMenu} of them once more through the pause menu; {findings.Count} differ\n"
        + string.Concat(findings.Select(finding => $"  {finding}\n"));

    /// <summary>The game has just been saved.</summary>
    void Note()
    {
        if (!StoryPrefs.GetBool(StoryFlags.PlayerCreated)) return;
        var (isAtRest, screen) = (!SaveManager.Instance.IsWaiting, GameManager.Instance.ActiveManager);
        var story = StoryManager.Instance.CurrentFlowchart is { } told && !isAtRest ? StoryManager.IdOf(told) : "";
        var isInADeed = isAtRest && deedsKnown == Deeds && (screen is ITravelManager || !RestingPoint.IsReached);
        var save = new SavedMoment(
            ChapterSaves.Snapshot(disk), isInADeed ? known : new(Adventurer), story,
            isAtRest && screen is ITravelManager, Chronicle.FightsWon, Deeds, MissionSteps.Now, Chronicle.Seconds,
            $"{(story == "" ? screen : story)} at {RestingPoint.Here}");
        if (!isAtRest)
        {
            saves.Add(save);
            return;
        }
        latest = save;
        if (before == null || before.Deeds == save.Deeds) before = save;
    }

    void Continue(SavedMoment save, RestingPoint target)
    {
        continued++;
        var (left, trouble) = (new LeftGame(habits, save), "");
        try
        {
            left.PlayTo(target, leavesAt: save.Seconds + chance.Float(0, (float)(target.Seconds - save.Seconds)));
        }
        catch (Exception stuck)
        {
            trouble = stuck.Message.Split('\n')[0] + " ";
        }
        if (left.WasLeftByMenu) leftByMenu++;
        if (left.Differences is []) return;
        var difference = left.Differences == null
            ? $"got to {RestingPoint.Here} with {GameManager.Instance.SlotData?.CampaignData.MainMission?.CurrentObjective}"
            : string.Join("; ", left.Differences.Take(MostDifferences));
        var way = left.WasLeftByMenu ? ", and by the menu" : "";
        findings.Add($"{save.Where}{way}, to {target.Place} {target.Steps}: {trouble}{difference}");
    }
}
