using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A fighter in the row of turns: ours on cyan, enemies on red.</summary>
public sealed class Portrait : TouchableButton
{
    const float Foot = 2;

    readonly FaceFrame frame;

    public Portrait(bool ours, Cutout? face = null, Action? pressed = null) : base(pressed)
    {
        frame = AddChild(new FaceFrame(Theme.Void, Contour.Button) { Face = face });
        Ours = ours;
        Width = Height = 22;
    }

    public Cutout? Face
    {
        get => frame.Face;
        set => frame.Face = value;
    }

    public bool Ours
    {
        get;
        set
        {
            field = value;
            frame.Ground = Side.Mixed(Theme.Void, .68f);
        }
    }

    public bool Dead { get; set; }

    /// <summary>It has a ring as if it were pointed at, because its fighter is.</summary>
    public bool Outlined { get; set; }

    SKColor Side => Ours ? Theme.Ours : Theme.Harm;

    protected override ButtonAnimation Animation => Steady;
    protected override float Visibility => Dead ? .4f * Opacity : Opacity;

    protected override void DrawOver(SKCanvas canvas)
    {
        using (canvas.Within(Contour.Button(LocalBox))) canvas.Fill(new Box(0, Size.Height - Foot, Size.Width, Foot), Side);
        canvas.Stroke(Contour.Button(LocalBox), Theme.Ink);
        canvas.Ring(LocalBox, Outlined ? Theme.Pointed : State.Ring);
    }
}
