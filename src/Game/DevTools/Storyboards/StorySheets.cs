using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.DevTools;

/// <summary>The pictures of one story: each by itself in the folder "lines", and twelve to a sheet.</summary>
sealed class StorySheets(string story, string folder)
{
    public const int Width = 1280, Height = 720;

    /// <summary>By then whoever came in with a line has faded in.</summary>
    public const double SettlingSeconds = 1.2;

    const int Columns = 3, Rows = 4, Wide = Width / 2, High = Height / 2, Gap = 4;

    readonly List<SKImage> unbound = [];
    int pictures, sheets;

    public void TakePicture(World world)
    {
        var picture = Screenshot.Take(world);
        pictures++;
        Screenshot.Save(picture, Path.Combine(folder, "lines", $"{story} {pictures:000}.png"));
        unbound.Add(picture);
        if (unbound.Count == Columns * Rows) FinishSheet();
    }

    /// <summary>Writes the pictures that are not on a sheet yet.</summary>
    public void FinishSheet()
    {
        if (unbound.Count == 0) return;
        using var surface = SKSurface.Create(new SKImageInfo(Columns * (Wide + Gap), Rows * (High + Gap)));
        foreach (var (i, picture) in unbound.Index())
        {
            surface.Canvas.DrawImage(picture, SKRect.Create(i % Columns * (Wide + Gap), i / Columns * (High + Gap), Wide, High),
                new SKSamplingOptions(SKFilterMode.Linear));
            picture.Dispose();
        }
        unbound.Clear();
        sheets++;
        using var sheet = surface.Snapshot();
        Screenshot.Save(sheet, Path.Combine(folder, $"{story} {sheets:00}.png"));
    }
}
