using Engine.Scene;

namespace Orvane.Story;

/// <summary>Moods that a story gives to the people at the table. Each lasts for the line that follows, and a moment longer.</summary>
public sealed class TableCues(StoryManager story) : Component
{
    const float SecondsAfterwards = 1, EverybodyWithin = .35f;

    /// <summary>Who was given a mood by a cue, and the last line for which it lasts.</summary>
    readonly Dictionary<SeatedFigure, int> acting = [];
    CommandSkeinChat? line;
    int lines;

    static TableView Table => CharacterUI.Instance.Table;

    /// <summary>Somebody who isn't there, or has no face, is left out.</summary>
    public void Give(ScreenPosition who, Mood mood)
    {
        var people = PeopleAt(who).Where(person => person.CanFeel).ToArray();
        foreach (var person in people)
        {
            acting[person] = lines + 1;
            if (people.Length == 1) person.Mood = mood;
            else CallLater(() => { if (acting.ContainsKey(person)) person.Mood = mood; }, World.Sparkle.Float(0, EverybodyWithin));
        }
        if (mood == Mood.Sad && people.Length == 1) Table.Moods.Echo(mood);       // nobody grins beside somebody who is sad
    }

    protected override void OnFrame()
    {
        if (story.CurrentLine is { } said && said != line) (line, lines) = (said, lines + 1);
        foreach (var (person, last) in acting)
        {
            if (lines <= last && story.HasStoryPlaying) continue;
            person.Feel(person.Mood, SecondsAfterwards);
            acting.Remove(person);
        }
    }

    static IReadOnlyList<SeatedFigure> PeopleAt(ScreenPosition who) => who switch
    {
        ScreenPosition.Everybody => Table.Everybody,
        ScreenPosition.DungeonMaster => [Table.Master],
        ScreenPosition.Cousin => [Table.Cousin],
        _ => Chairs.All.IndexOf(Speakers.ChairOf(Enum.Parse<ChatTarget>(who.ToString()))) is >= 0 and var chair ? [Table.Seats[chair]] : [],
    };
}
