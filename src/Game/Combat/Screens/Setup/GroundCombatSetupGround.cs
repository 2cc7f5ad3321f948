using Engine.Time;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.GroundCombat;

/// <summary>The little stage on which the offered enemies appear one at a time, each as large as it has room.</summary>
public sealed class GroundCombatSetupGround : Node
{
    const float Floor = -44, TallestFigure = 86, WidestFigure = 110, Largest = 2;

    public GroundCombatSetupGround() => LetsInputThrough = true;

    public override float Overhang => Screen.Width;

    public void UpdateFighter(FighterEnemy? shown)
    {
        foreach (var figure in Nodes) figure.Active = figure == shown?.Owner;
        if (shown == null) return;
        var scale = Math.Min(Largest, Math.Min(TallestFigure / shown.Height, WidestFigure / (2 * shown.Sprite.Figure.Look!.HalfWidth)));
        ((Node)shown.Owner).At(0, Floor, 0, 0).ScaleTo(scale, .2f).From(scale * .8f).Eased(Eases.OutBack);
    }

    protected override void Draw(SKCanvas canvas) => canvas.Stage(LocalBox);
}
