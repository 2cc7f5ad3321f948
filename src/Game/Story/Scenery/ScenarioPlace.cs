using Engine.Ui;
using SkiaSharp;

namespace Orvane.Scenario;

/// <summary>
/// The root of a scenery. It grows as far as a high window needs it; an overlay grows with the place that it hangs on.
/// In a battle the ground is drawn higher, to give fighters room, and what stands on the horizon a little lower, so that it is
/// neither covered by the ground nor by the row of turns. In a room the eye steps back instead, and sees more of the wall.
/// </summary>
sealed class ScenarioPlace : Node
{
    /// <summary>How far below the middle the ground begins, and how far whatever stands there sinks in a battle at most.</summary>
    const float Horizon = 15, Sinking = 17;

    /// <summary>How large a room is in a battle: as small as possible, while its floor still reaches down to the table.</summary>
    const float FromFurtherBack = .84f;

    /// <summary>Its ground can't be told from what stands on it, as with a floor in perspective: all of it is raised together.</summary>
    public bool IsDeep { get; init; }

    /// <summary>Things that hang from above or pass by come from far outside.</summary>
    public override float Overhang => 200;

    bool IsOverlay => Parent is ScenarioPlace;

    bool raisesGround;

    /// <summary>Just now only the raised ground is drawn.</summary>
    bool DrawsRaisedGround => Parent is ScenarioPlace place ? place.DrawsRaisedGround : raisesGround;

    protected override void ArrangeContent(Size size)
    {
        base.ArrangeContent(size);
        if (!IsOverlay) Scale = new(Backdrop.Filling(World));
    }

    protected override void DrawChildren(SKCanvas canvas)
    {
        var lift = ScenarioManager.Instance.BackdropLift / Scale.Y;
        var horizon = Size.Height / 2 + Horizon;
        if (lift == 0 || IsOverlay) base.DrawChildren(canvas);
        else if (IsDeep)
        {
            using var restore = new SKAutoCanvasRestore(canvas);
            canvas.Translate(0, -lift);
            canvas.Scale(FromFurtherBack, FromFurtherBack, Size.Width / 2, horizon);
            base.DrawChildren(canvas);
        }
        else
        {
            var edge = Screen.Height / 2 - (Screen.Height / 2 + Backdrop.Margin) * Scale.Y + Backdrop.Reserve;
            DrawPart(-Overhang, horizon - lift + 1, Math.Clamp((World.Get<Screen>().Visible.Y - edge) / Scale.Y, 0, Sinking));
            raisesGround = true;
            // Half a unit lower: in an enlarged place its uppermost pixels would still show the colours of what stands behind it.
            DrawPart(horizon - lift + .5f, Size.Height, -lift);
            raisesGround = false;
        }

        void DrawPart(float top, float bottom, float lower)
        {
            using var restore = new SKAutoCanvasRestore(canvas);
            canvas.ClipRect(new(-Overhang, top, Size.Width + Overhang, bottom));
            canvas.Translate(0, lower);
            base.DrawChildren(canvas);
        }
    }

    /// <summary>Holds what stands on the horizon and reaches below it: it is drawn once, and not again with the raised ground.</summary>
    public sealed class Far : Node
    {
        public override float Overhang => 200;

        protected override void DrawChildren(SKCanvas canvas)
        {
            if (Parent is not ScenarioPlace { DrawsRaisedGround: true }) base.DrawChildren(canvas);
        }
    }
}
