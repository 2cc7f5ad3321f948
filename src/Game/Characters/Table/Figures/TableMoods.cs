using Engine.Scene;

namespace Orvane.CharacterSystem;

/// <summary>
/// How the people at the table take what happens: some of them catch a mood, one after the other, and somebody always
/// stays calm. Only a shout makes all of them jump.
/// </summary>
public sealed class TableMoods(TableView table) : Component
{
    const int FewestAtOnce = 2, MostAtOnce = 3;
    const float ShortestWait = .25f, LongestWait = .6f, ShortestMood = 2, LongestMood = 3.5f;
    const float AllWithin = .2f, StartledSeconds = 1.4f;

    readonly HashSet<SeatedFigure> aboutTo = [];

    IEnumerable<SeatedFigure> Present => table.Everybody.Where(person => person.CanFeel);

    /// <summary>Somebody's own luck: a test, a new level. Whoever is not at the table takes it elsewhere.</summary>
    public void Feel(ChairTable chair, Mood mood)
    {
        if (table.ActiveInTree && Chairs.All.IndexOf(chair) is >= 0 and var place) table.Seats[place].Feel(mood, LongestMood);
    }

    /// <summary>A moment later two or three of those who are still calm are in that mood, too.</summary>
    public void Echo(Mood mood)
    {
        if (!table.ActiveInTree) return;
        var calm = Present.Where(person => person.Mood == Mood.Idle && !aboutTo.Contains(person)).ToList();
        World.Sparkle.Shuffle(calm);
        var wait = 0f;
        foreach (var person in calm.Take(Math.Min(World.Sparkle.Int(FewestAtOnce, MostAtOnce + 1), calm.Count - 1)))
        {
            aboutTo.Add(person);
            wait += World.Sparkle.Float(ShortestWait, LongestWait);
            CallLater(() => Catch(person, mood), wait);
        }
    }

    public void Startle() => All(Mood.Startled, StartledSeconds);

    public void All(Mood mood, float seconds)
    {
        foreach (var person in Present) CallLater(() => person.Feel(mood, seconds), World.Sparkle.Float(0, AllWithin));
    }

    /// <summary>By now the story may have given that one a mood of their own.</summary>
    void Catch(SeatedFigure person, Mood mood)
    {
        aboutTo.Remove(person);
        if (person is { CanFeel: true, Mood: Mood.Idle }) person.Feel(mood, World.Sparkle.Float(ShortestMood, LongestMood));
    }
}
