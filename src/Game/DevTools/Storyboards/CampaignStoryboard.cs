using Engine.Ui;
using Orvane.DevTools.Autoplay;

namespace Orvane.DevTools;

/// <summary>
/// Takes a picture of every line and question of the chapters while an <see cref="Adventurer"/> plays the campaign. Unlike a
/// <see cref="Storyboard"/> of one story, these show the place, the party and the flags that a player has by then.
/// </summary>
public static class CampaignStoryboard
{
    /// <param name="prefix">Only stories whose id begins like this are shot.</param>
    public static void Shoot(string folder, string prefix, string language)
    {
        var habits = new Habits(1) { SideMissions = SideMissions.TwoAnEpisode, ClassMissions = true, Language = language };
        var game = HeadlessGame.Start(habits.Seed);
        game.World.Get<Screen>().Resize(StorySheets.Width, StorySheets.Height);
        var adventurer = new Adventurer(game, habits);
        Dictionary<string, StorySheets> sheets = [];
        object? lastShot = null;

        adventurer.Begin();
        adventurer.PlayUntil(() =>
        {
            if (Waiting() is var (story, moment) && moment != lastShot && Chronicle.IsChapter(story) && story.StartsWith(prefix))
            {
                lastShot = moment;
                ChatManager.Instance.Writer.NextLine();
                game.Pass(StorySheets.SettlingSeconds);
                sheets.TryAdd(story, new(story, folder));
                sheets[story].TakePicture(game.World);
            }
            return Adventurer.SeesCredits;
        });
        foreach (var rest in sheets.Values) rest.FinishSheet();
    }

    /// <summary>The line or the question that waits for the player, if any does.</summary>
    static (string Story, object Moment)? Waiting()
    {
        if (ChoiceManager.Instance is { IsOpen: true, Choice: { } choice }) return (StoryManager.IdOf(choice.Flowchart), choice);
        return StoryManager.Instance.CurrentLine is { } line ? (StoryManager.IdOf(line.GetFlowchart()), line) : null;
    }
}
