using SkiaSharp;

namespace Engine.Ui;

/// <summary>A recording of a canvas that has just been switched off, fading out. It takes no input.</summary>
public sealed class FadingSnapshot : Node
{
    readonly SKPicture picture;
    readonly SKMatrix fromPixels;

    FadingSnapshot(SKPicture picture, SKMatrix fromPixels) => (this.picture, this.fromPixels) = (picture, fromPixels);

    /// <summary>Call it just before switching the canvas off. Without a screen that is drawn, as in tests, it does nothing.</summary>
    public static void Leave(Canvas thing, float seconds)
    {
        if (!thing.World.Get<Screen>().IsSeen || !thing.ActiveInTree) return;
        if (thing.NeedsLayout) thing.LayoutNow();       // it may have changed in this very frame
        using var recorder = new SKPictureRecorder();
        var screen = thing.World.Get<Screen>();
        var toPixels = SKMatrix.CreateScale(screen.PixelsPerUnit, screen.PixelsPerUnit);      // so that pictures keep their textures
        var recording = recorder.BeginRecording(toPixels.MapRect(screen.Visible), useRTree: true);      // it finds out the exact bounds
        recording.Concat(toPixels);
        thing.Render(recording);

        var canvas = new Canvas("Afterimage") { OwnOrder = thing.OwnOrder, Order = thing.Order, LetsInputThrough = true };
        var picture = recorder.EndRecording();
        canvas.AddChild(new FadingSnapshot(picture, toPixels.Invert()));
        canvas.MoveTo(thing.Parent, at: 0);        // below the thing, should it come back meanwhile
        canvas.FadeTo(0, seconds).Then(() =>
        {
            canvas.Destroy();
            picture.Dispose();      // or it would hold on to its textures until the next full collection
        });
    }

    protected override void Draw(SKCanvas canvas) => canvas.DrawPicture(picture, fromPixels);
}
