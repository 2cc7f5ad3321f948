using Engine.Ui;
using SkiaSharp;

namespace Orvane.Scenario;

/// <summary>
/// The root of a scenery. It grows as far as a high window needs it; an overlay grows with the place that it hangs on.
/// In a battle the ground rises before what stands on the horizon, which sinks a little: so snowmen and frogs keep their heads
/// in sight, below the row of turns.
/// </summary>
sealed class ScenarioPlace : Node
{
    /// <summary>How far below the middle the ground begins, and how far whatever stands there sinks in a battle.</summary>
    const float Horizon = 15, Sinking = 17;

    /// <summary>Something stands on its ground, or the floor runs away from the eye: it can only be lifted as a whole.</summary>
    public bool IsDeep { get; init; }

    /// <summary>What hangs from a ceiling that nobody sees, or passes by, comes from far outside.</summary>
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
        var horizon = Size.Height / 2 + Horizon - lift;
        if (lift == 0 || IsOverlay) base.DrawChildren(canvas);
        else if (IsDeep) DrawPart(-Overhang, Size.Height, -lift);
        else
        {
            DrawPart(-Overhang, horizon + 1, Sinking);
            raisesGround = true;
            DrawPart(horizon, Size.Height, -lift);
            raisesGround = false;
        }

        void DrawPart(float top, float bottom, float lower)
        {
            var before = canvas.Save();
            canvas.ClipRect(new(-Overhang, top, Size.Width + Overhang, bottom));
            canvas.Translate(0, lower);
            base.DrawChildren(canvas);
            canvas.RestoreToCount(before);
        }
    }

    /// <summary>Holds what reaches over the horizon, though it stands there: no piece of it is left on the raised ground.</summary>
    public sealed class Far : Node
    {
        public override float Overhang => 200;

        protected override void DrawChildren(SKCanvas canvas)
        {
            if (Parent is not ScenarioPlace { DrawsRaisedGround: true }) base.DrawChildren(canvas);
        }
    }
}
