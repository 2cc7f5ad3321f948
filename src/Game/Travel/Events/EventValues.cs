using System.Globalization;
using Engine.Scene;

namespace Orvane.TravelSystem;

/// <summary>Reads the numbers that events keep as text. An unreadable one is logged and gives none; the event goes on.</summary>
public static class EventValues
{
    public static int? Whole(string? text) => TryWhole(text, out var number) ? number : Unreadable<int>(text, "a whole number");

    /// <summary>A percentage as a share: "50" gives 0.5.</summary>
    public static float? Share(string text) => TryPercent(text, out var percent) ? percent / 100 : Unreadable<float>(text, "a percentage");

    public static bool TryWhole(string? text, out int number) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);

    public static bool TryPercent(string text, out float percent) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out percent) && float.IsFinite(percent);

    static T? Unreadable<T>(string? text, string expected) where T : struct
    {
        Log.Error($"The value \"{text}\" of an event is not {expected}.");
        return null;
    }
}
