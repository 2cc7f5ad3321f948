using SkiaSharp;

namespace Engine.Ui;

/// <summary>What something looked like when it was switched off, on its way out. Nobody can touch it any more.</summary>
public sealed class FadingSnapshot : Node
{
    readonly SKPicture picture;

    FadingSnapshot(SKPicture picture) => this.picture = picture;

    /// <summary>To be called just before; where nobody looks, as in tests, nothing stays behind.</summary>
    public static void Leave(Canvas thing, float seconds)
    {
        if (!thing.World.Get<Screen>().IsSeen || !thing.ActiveInTree) return;
        using var recorder = new SKPictureRecorder();
        thing.Render(recorder.BeginRecording(thing.World.Get<Screen>().Visible));

        var canvas = new Canvas("Afterimage") { OwnOrder = thing.OwnOrder, Order = thing.Order, LetsInputThrough = true };
        canvas.AddChild(new FadingSnapshot(recorder.EndRecording()));
        canvas.MoveTo(thing.Parent, at: 0);        // below the thing, should it come back meanwhile
        canvas.FadeTo(0, seconds).Then(canvas.Destroy);
    }

    protected override void Draw(SKCanvas canvas) => canvas.DrawPicture(picture);
}
