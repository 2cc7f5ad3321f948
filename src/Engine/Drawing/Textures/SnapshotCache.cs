using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// A whole figure as it stands just now. Without a graphics card a copy of it takes a tenth of the time that bending its
/// limbs takes, and most of the time people hardly move.
/// </summary>
sealed class SnapshotCache
{
    SKImage? image;
    int cachedState, last;
    bool moved;

    /// <param name="state">Another number when the figure looks different.</param>
    /// <param name="room">The pixels that it may cover, counted from the corner of its picture.</param>
    /// <param name="place">Where the corner of its picture lies.</param>
    /// <param name="paint">Draws the figure, limb by limb.</param>
    public void Draw(SKCanvas canvas, int state, SKRectI room, SKMatrix place, Action<SKCanvas, SKMatrix> paint)
    {
        var keepsMoving = moved && state != last;
        moved = state != last;
        last = state;
        if (keepsMoving)        // a snapshot would be out of date with the next frame
        {
            paint(canvas, place);
            return;
        }
        if (image == null || cachedState != state)
        {
            image?.Dispose();
            using var surface = SKSurface.Create(new SKImageInfo(room.Width, room.Height));
            paint(surface.Canvas, SKMatrix.CreateScaleTranslation(place.ScaleX, place.ScaleY, -room.Left, -room.Top));
            image = surface.Snapshot();
            cachedState = state;
        }
        canvas.SetMatrix(SKMatrix.CreateTranslation(place.TransX, place.TransY));
        canvas.DrawImage(image, room.Left, room.Top, SKSamplingOptions.Default);
    }
}
