/*
 * Composes labelled thumbnails into one picture. Add shrinks and keeps the pictures of a row, Draw
 * lays out all rows added so far, and Dispose frees the thumbnails, so Draw has to come before it.
 */
using SkiaSharp;

namespace Orvane.DevTools;

/// <summary>Small pictures of one exhibit: a row for each shot, a column for each language.</summary>
public sealed class ContactSheet(IReadOnlyList<string> columns) : IDisposable
{
    const int Width = 640, Height = 360, Gap = 16, Head = 36;

    readonly List<(string Name, SKImage[] Pictures)> rows = [];

    /// <summary>
    /// The thumbnails are made at once, not lazily, so the caller may dispose its pictures as soon
    /// as this returns.
    /// </summary>
    public void Add(string name, IEnumerable<SKImage> pictures) => rows.Add((name, [.. pictures.Select(Shrink)]));

    public SKImage Draw()
    {
        // Two columns and three rows give 2 * 656 + 16 = 1328 by 3 * 396 + 16 = 1204 pixels.
        using var surface = SKSurface.Create(new SKImageInfo(columns.Count * (Width + Gap) + Gap, rows.Count * (Height + Head) + Gap));
        var canvas = surface.Canvas;
        canvas.Clear(Theme.Board);
        for (var row = 0; row < rows.Count; row++)
            for (var column = 0; column < columns.Count; column++)
            {
                var (x, y) = (Gap + column * (Width + Gap), Head + row * (Height + Head));
                canvas.Text($"{rows[row].Name}, {columns[column]}", x, y - 10, TextStyles.Bold(20), Theme.Text);
                // Each row needs a picture for every column, in column order; a shorter row throws
                // here.
                canvas.DrawImage(rows[row].Pictures[column], x, y, SKSamplingOptions.Default);
            }
        return surface.Snapshot();
    }

    public void Dispose()
    {
        foreach (var picture in rows.SelectMany(row => row.Pictures)) picture.Dispose();
    }

    static SKImage Shrink(SKImage picture)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        surface.Canvas.DrawImage(picture, new SKRect(0, 0, Width, Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return surface.Snapshot();
    }
}
