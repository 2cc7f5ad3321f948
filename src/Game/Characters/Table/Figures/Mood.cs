namespace Orvane.CharacterSystem;

/// <summary>How a figure feels. Pictures hold a hidden group for each face, under the mood's name; Up only lifts the head.</summary>
public enum Mood { Idle, Glad, Cross, Sad, Startled, Up }

/// <summary>What a mood does to a figure.</summary>
public static class Moods
{
    public static readonly IReadOnlyList<Mood> WithFace = [Mood.Glad, Mood.Cross, Mood.Sad, Mood.Startled];

    /// <summary>The mood's name as stories and pictures write it.</summary>
    public static string Name(this Mood mood) => mood.ToString().ToLowerInvariant();

    public static Mood? Find(string name) => Enum.GetValues<Mood>().Cast<Mood?>().FirstOrDefault(mood => mood!.Value.Name() == name);

    /// <summary>Degrees by which the head tips forward, and units by which the figure jumps up when the mood comes.</summary>
    public static (float Nod, float Jump) Gesture(this Mood mood) => mood switch
    {
        Mood.Glad => (-5, 6),
        Mood.Cross => (6, 2),
        Mood.Sad => (10, -3),
        Mood.Startled => (-9, 11),
        Mood.Up => (-20, 0),
        _ => (0, 0),
    };
}
