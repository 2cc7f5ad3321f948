using Engine.Drawing;
using Engine.Scene;

namespace Orvane.Scenario;

/// <summary>Sets the painted clocks of a picture: every group "minuteHand", drawn at 23:54, turns to the time of the story.</summary>
public sealed class GalaxyClock : Component
{
    /// <summary>The story flag with the number of the last tick. It comes some lines before the next episode begins.</summary>
    public const string LastTick = "lastTick";

    /// <summary>The story flag with the minutes that the party has spent in the past, where the clocks still run.</summary>
    const string MinutesInPast = "minutesInPast";

    const string Hand = "minuteHand";
    const int DegreesAMinute = 6, Earlier = -14;

    public static bool IsIn(Picture picture) => picture.HasGroup(Hand);

    /// <summary>Minutes since 23:54: none in the first episode, six after the last tick, from 23:40 on in the past.</summary>
    public static int MinutesPassed(int episode, int lastTick, bool travelsInTime, int minutesInPast = 0) =>
        travelsInTime ? Earlier + minutesInPast : Math.Max(episode - 1, lastTick);

    public static void Set(Pose pose) => pose[Hand].Turn = DegreesAMinute * MinutesPassed(
        StoryPrefs.GetInt(StoryFlags.CurrentEpisode), StoryPrefs.GetInt(LastTick), StoryPrefs.GetBool(StoryFlags.TimeTravel),
        StoryPrefs.GetInt(MinutesInPast));

    protected override void OnActivated()
    {
        StoryPrefs.Changed.Add(Show);
        Show();
    }

    protected override void OnDeactivated() => StoryPrefs.Changed.Remove(Show);

    void Show() => Set(((PictureNode)Owner).View.Pose);
}
