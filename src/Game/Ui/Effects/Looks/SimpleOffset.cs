using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;

/// <summary>Scrolls a picture through its own frame: a conveyor, a line on a monitor. Lengths are sizes of the picture.</summary>
public class SimpleOffset : Component, IAuthoredComponent
{
    public float scrollSpeedX, scrollSpeedY, startOffsetX, startOffsetY;

    /// <summary>What an axis without a speed shows.</summary>
    public float offsetX, offsetY;

    float timer;

    PictureNode Picture => (PictureNode)Owner;

    protected override void OnBegin() => Picture.TextureOffset = new(startOffsetX, startOffsetY);

    protected override void OnFrame()
    {
        timer += World.Clock.FrameTime;
        if (scrollSpeedX != 0) offsetX = timer * scrollSpeedX + startOffsetX;
        if (scrollSpeedY != 0) offsetY = timer * scrollSpeedY + startOffsetY;
        Picture.TextureOffset = new(offsetX, offsetY);
    }
}

/// <summary>Scrolls a picture in a window.</summary>
public sealed class HudOffset : SimpleOffset;

/// <summary>Moves a picture through its frame from one resting place to the next: lines on a screen, a board of departures.</summary>
public sealed class SimpleOffsetStepsY : Component, IAuthoredComponent
{
    /// <summary>Sizes of the picture a frame.</summary>
    public float scrollSpeedY;

    public float waitingTime, waitingTimeVariant;

    /// <summary>
    /// The offsets that it goes through, at least two. From the last it jumps to the first, so the two should look alike.
    /// </summary>
    public List<float> stepsY = [];

    float offsetY;

    protected override void OnActivated()
    {
        if (stepsY.Count >= 2) Run(Step());
    }

    protected override void OnDeactivated() => StopSequences();

    IEnumerator<Wait> Step()
    {
        while (true)
        {
            Show(stepsY[0]);
            foreach (var step in stepsY.Skip(1))
            {
                yield return Wait.Seconds(waitingTime + World.Sparkle.Float(-waitingTimeVariant, waitingTimeVariant));
                while (offsetY < step)
                {
                    Show(Math.Min(step, offsetY + scrollSpeedY));
                    yield return Wait.Frame;
                }
                Show(step);
            }
        }
    }

    void Show(float offset)
    {
        offsetY = offset;
        ((PictureNode)Owner).TextureOffset = new(0, offset);
    }
}
