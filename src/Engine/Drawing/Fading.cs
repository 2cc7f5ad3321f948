using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Lets many strokes fade as one, so that none shows through another.</summary>
static class Fading
{
    /// <summary>
    /// A layer costs as much as it is large, and nobody knows beforehand how far a node draws. So the strokes are recorded
    /// first, and the layer gets exactly their bounds.
    /// </summary>
    public static void Draw(SKCanvas canvas, float opacity, Action<SKCanvas> draw)
    {
        if (opacity >= 1)
        {
            draw(canvas);
            return;
        }
        using var recorder = new SKPictureRecorder();
        var recording = recorder.BeginRecording(canvas.DeviceClipBounds, useRTree: true);
        recording.SetMatrix(canvas.TotalMatrix);
        draw(recording);
        using var strokes = recorder.EndRecording();
        if (strokes.CullRect.IsEmpty) return;

        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)MathF.Round(255 * Math.Max(0, opacity))) };
        using var restore = new SKAutoCanvasRestore(canvas);
        canvas.ResetMatrix();
        canvas.SaveLayer(SKRect.Inflate(strokes.CullRect, 1, 1), paint);
        strokes.Playback(canvas);
    }
}
