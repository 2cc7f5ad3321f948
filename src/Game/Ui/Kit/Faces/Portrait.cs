using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A fighter in the row of turns: ours on cyan, enemies on red.</summary>
public sealed class Portrait : Control
{
    const float Foot = 2;

    readonly SKColor side;
    readonly FaceFrame frame;

    public Portrait(bool ours, Cutout? face = null, Action? pressed = null) : base(pressed)
    {
        side = ours ? Theme.Ours : Theme.Harm;
        frame = AddChild(new FaceFrame(side.Mixed(Theme.Void, .68f), Contour.Button) { Face = face });
        Width = Height = 22;
    }

    public Cutout? Face
    {
        get => frame.Face;
        set => frame.Face = value;
    }

    public bool Dead { get; set; }

    protected override bool GrowsOnHover => false;
    protected override float Visibility => Dead ? .4f * Opacity : Opacity;

    protected override void DrawOver(SKCanvas canvas)
    {
        using (canvas.Within(Contour.Button(LocalBox))) canvas.Fill(new Box(0, Size.Height - Foot, Size.Width, Foot), side);
        canvas.Stroke(Contour.Button(LocalBox), Theme.Ink);
        canvas.Ring(LocalBox, State.Ring);
    }
}
