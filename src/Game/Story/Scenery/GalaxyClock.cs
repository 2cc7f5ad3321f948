using Engine.Drawing;
using Engine.Scene;

namespace Orvane.Scenario;

/// <summary>
/// Sets the painted clocks of a picture: the groups "minuteHand" and "hourHand", drawn at 23:54, turn to the time of the story.
/// </summary>
public sealed class GalaxyClock : Component
{
    /// <summary>The story flag with the number of the last tick. It comes some lines before the next episode begins.</summary>
    public const string LastTick = "lastTick";

    /// <summary>The story flag with the minutes that the party has spent in the past, where the clocks still run.</summary>
    const string MinutesInPast = "minutesInPast";

    const string MinuteHand = "minuteHand", HourHand = "hourHand";
    const int Earlier = -14, Midnight = 6;
    const float MinuteHandDegrees = 6, HourHandDegrees = .5f;

    int shown;

    public static bool IsIn(Picture picture) => picture.HasGroup(MinuteHand);

    /// <summary>Minutes since 23:54: none in the first episode, six after the last tick, from 23:40 on in the past.</summary>
    public static int MinutesPassed(int episode, int lastTick, bool travelsInTime, int minutesInPast = 0) =>
        travelsInTime ? Earlier + minutesInPast : Math.Max(episode - 1, lastTick);

    public static void Set(Pose pose) => Set(pose, Now);

    /// <summary>Time passes only while somebody is playing. So on Wednesday it is as late as the campaign is long.</summary>
    static int Now => StoryPrefs.GetBool(StoryFlags.Wednesday) && GameManager.Instance.SlotData?.PlayerData is { } player
        ? Midnight + (int)SaveManager.Instance.TimePlayed(player).TotalMinutes
        : MinutesPassed(StoryPrefs.GetInt(StoryFlags.CurrentEpisode), StoryPrefs.GetInt(LastTick),
            StoryPrefs.GetBool(StoryFlags.TimeTravel), StoryPrefs.GetInt(MinutesInPast));

    static void Set(Pose pose, int minutes)
    {
        pose[MinuteHand].Turn = MinuteHandDegrees * minutes;
        pose[HourHand].Turn = HourHandDegrees * minutes;
        pose[MinuteHand].IsRead = pose[HourHand].IsRead = true;
    }

    protected override void OnActivated() => Show(Now);

    protected override void OnFrame()
    {
        var now = Now;
        if (now != shown) Show(now);
    }

    void Show(int minutes)
    {
        shown = minutes;
        Set(((PictureNode)Owner).View.Pose, minutes);
    }
}
