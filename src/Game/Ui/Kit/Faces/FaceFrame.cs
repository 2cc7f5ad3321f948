using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>The square of a picture that small frames show: a head, or the part of a creature that looks back.</summary>
public sealed record Cutout(Picture Picture, float X, float Y, float Size);

/// <summary>A face on a dark ground, cut off at its frame.</summary>
public sealed class FaceFrame : Node
{
    const float SyllablesASecond = 7;

    readonly Func<Box, Contour> frame;
    readonly PictureNode picture = new();

    Cutout? face;

    public FaceFrame(SKColor ground, Func<Box, Contour>? frame = null)
    {
        Ground = ground;
        this.frame = frame ?? (box => Contour.Box(box, 3));
        Clips = true;
        AddChild(picture);
    }

    public SKColor Ground { get; set; }

    public Cutout? Face
    {
        get => face;
        set
        {
            face = value;
            picture.Picture = value?.Picture;
            Relayout();
        }
    }

    /// <summary>The mouth moves.</summary>
    public bool Talking { get; set; }

    /// <summary>The group of the picture that takes the place of eyes, brows and mouth; with none the face is its usual one.</summary>
    public string? Expression
    {
        get;
        set
        {
            if (field != null) picture.View.Pose[field].Shown = null;
            field = value;
            if (value != null) picture.View.Pose[value].Shown = true;
            picture.View.Pose["eyes"].Shown = picture.View.Pose["brows"].Shown = value == null ? null : false;
        }
    }

    protected override void Clip(SKCanvas canvas) => canvas.ClipPath(frame(LocalBox).Path, antialias: true);

    protected override void ArrangeContent(Size size)
    {
        if (face == null) return;
        var scale = size.Width / face.Size;
        picture.Arrange(new Box(-face.X * scale, -face.Y * scale, face.Picture.Size.Width * scale, face.Picture.Size.Height * scale));
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Fill(LocalBox, Ground);
        var open = Talking && World.Clock.Time * SyllablesASecond % 2 < 1;
        picture.View.Pose["talk"].Shown = open;
        picture.View.Pose["mouth"].Shown = !open && Expression == null;
    }
}
