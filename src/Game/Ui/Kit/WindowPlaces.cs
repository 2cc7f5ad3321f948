using Engine.Ui;

namespace Orvane.UI;

/// <summary>Where windows of one kind lie on the canvas.</summary>
public static class WindowPlaces
{
    /// <summary>Takes the screen below the status bar: the sheet, a shop, the composer.</summary>
    public static T AsLargeWindow<T>(this T panel, float width = 432) where T : Node => panel.At(0, -11, width, 228);
}
