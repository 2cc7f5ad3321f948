using System.Numerics;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;

namespace Orvane.UI;

/// <summary>Somebody at the table: breathes, blinks, sways a little, and moves the mouth while talking.</summary>
public sealed class Person : Node
{
    readonly PictureNode body = new(), arms = new();

    /// <summary>Eyes open or closed, mouth closed or open: the four faces of one head, each painted when it is first seen.</summary>
    readonly PictureNode[] faces = [new(), new(), new(), new()];
    readonly Node head = new();
    readonly bool mirrored;

    Likeness? look;

    /// <param name="mirrored">Those on the right look to the left.</param>
    public Person(string name = "", bool mirrored = false) : base(name)
    {
        this.mirrored = mirrored;
        (Width, Height, Pivot) = (60, 98, new(0.5f, 1));
        foreach (var layer in (PictureNode[])[body, .. faces, arms]) layer.Mirrored = mirrored;
        foreach (var face in faces) head.AddChild(face);
        foreach (var layer in (Node[])[body, head, arms]) AddChild(layer);
        Add(new Life());
    }

    /// <summary>Whoever sits here; none leaves the place free.</summary>
    public Likeness? Look
    {
        get => look;
        set
        {
            look = value;
            (body.Picture, arms.Picture) = (value?.Body, value?.Arms);
            for (var i = 0; i < faces.Length; i++)
            {
                var face = value?.Head;
                if (i % 2 == 1) face = face?.Showing("blink", instead: "eyes");
                if (i >= 2) face = face?.Showing("talk", instead: "mouth");
                faces[i].Picture = face;
            }
            Show(eyesClosed: false, mouthOpen: false);
            Relayout();
        }
    }

    public bool Talking { get; set; }

    /// <summary>Elbows, antennae and the backs of chairs.</summary>
    public override float Overhang => 60;

    protected override void ArrangeContent(Size size)
    {
        if (look == null) return;
        var picture = look.Body.Size;
        var waist = mirrored ? picture.Width - look.Waist.X : look.Waist.X;
        var box = new Box(size.Width / 2 - waist * look.Scale, size.Height - look.Waist.Y * look.Scale, picture.Width * look.Scale, picture.Height * look.Scale);
        foreach (var layer in (Node[])[body, head, arms]) layer.Arrange(box);
        head.Pivot = new((mirrored ? picture.Width - look.Neck.X : look.Neck.X) / picture.Width, look.Neck.Y / picture.Height);
    }

    void Show(bool eyesClosed, bool mouthOpen)
    {
        var shown = (eyesClosed ? 1 : 0) + (mouthOpen ? 2 : 0);
        for (var i = 0; i < faces.Length; i++) faces[i].Opacity = i == shown ? 1 : 0;
    }

    /// <summary>All the small movements. No two people do them in step.</summary>
    sealed class Life : Component
    {
        const float BreathSeconds = 3.6f, SwaySeconds = 7.3f, Breath = 0.012f, Sway = 1.6f, Blink = 0.13f;

        float phase, untilBlink, untilSyllable;
        bool mouthOpen;

        Person Body => (Person)Owner;

        protected override void OnCreate()
        {
            phase = World.Sparkle.Float(0, 20);
            untilBlink = World.Sparkle.Float(0.5f, 5);
        }

        protected override void OnFrame()
        {
            var time = (float)World.Clock.Time + phase;
            Body.Scale = new Vector3(1, 1 + Breath * Wave(time / BreathSeconds), 1);
            Body.head.Angle = Sway * Wave(time / SwaySeconds);

            var passed = World.Clock.FrameTime;
            if ((untilBlink -= passed) < -Blink) untilBlink = World.Sparkle.Float(1.5f, 6);
            if ((untilSyllable -= passed) < 0)
            {
                mouthOpen = Body.Talking && !mouthOpen;
                untilSyllable = World.Sparkle.Float(0.08f, 0.16f);
            }
            Body.Show(untilBlink < 0, mouthOpen);
        }

        static float Wave(float turns) => MathF.Sin(turns * MathF.Tau);
    }
}
