/*
 * Tries to load every .ttf listed under Fonts with Skia and reports those that fail.
 */
using Engine.Content;
using SkiaSharp;

namespace Engine.Ui;

sealed class FontCheck : ContentCheck
{
    public override void Run(ContentAudit audit)
    {
        foreach (var file in audit.Content.All("Fonts", ".ttf"))
        {
            using var stream = file.Open();
            using var typeface = SKTypeface.FromStream(stream);
            // Unreadable data gives null, not an exception, so the remaining fonts are still
            // checked.
            if (typeface == null) audit.Report(file.Name, 1, "this is no font");
        }
    }
}
