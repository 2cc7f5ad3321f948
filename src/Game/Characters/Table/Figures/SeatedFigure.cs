using System.Numerics;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.CharacterSystem;

/// <summary>
/// Somebody at the table: comes up from behind it, breathes, blinks,
/// sways a little, turns to whoever speaks, and moves the mouth while talking.
/// </summary>
public sealed class SeatedFigure : Node
{
    const float Depth = 62, RisingSeconds = 0.4f, MostHesitation = 0.2f, ThingDrop = 16, JumpSeconds = 0.14f;

    static readonly string[] arms = ["armFront", "armBack", "armNear", "armFar", "armLeft", "armRight"];

    readonly PictureView figure = new() { MostlyStill = true };
    readonly bool mirrored;
    float sunk, jumped, untilCalm = float.PositiveInfinity;

    /// <param name="mirrored">Those on the right look to the left.</param>
    public SeatedFigure(string name = "", bool mirrored = false) : base(name)
    {
        (Width, Height) = (60, 98);
        this.mirrored = mirrored;
        // Letters, as on a cap, are turned back, so that they can be read.
        if (mirrored) figure.Pose["letters"].Transform = LimbTransform.None with { ScaleX = -1 };
        Add(new IdleMotion());
    }

    /// <summary>Whoever sits here; none leaves the place free.</summary>
    public FigurePicture? Look
    {
        get;
        set
        {
            if (field == null && value != null)
            {
                sunk = value.IsThing ? -ThingDrop : Depth;
                Tweens.Change(this, "rising", () => sunk, to => sunk = to, 0, RisingSeconds)
                    .After(World.Sparkle.Float(0, MostHesitation)).Eased(Eases.OutBack);
            }
            field = value;
            if (value == null) Mood = Mood.Idle;        // or the next one here would inherit it
            figure.Picture = value?.Picture;
            figure.Mirrored = value is { IsTurned: true } || (mirrored && value is not { IsThing: true });
            ShowMoodFace();
        }
    }

    /// <summary>The place can be pointed at and clicked while nobody sits there.</summary>
    public bool EmptyChairTakesPointer { get; set; }

    /// <summary>Where the figure slides to from its spot, and its size there.</summary>
    public (Vector3 Position, float Scale) Goal { get; set; } = (default, 1);

    public bool Talking { get; set; }

    /// <summary>Moves the mouth for that long, unless it is asked again.</summary>
    public void TalkFor(float seconds) =>
        Tweens.Change(this, "talking", () => 1, left => Talking = left > 0, 0, seconds).From(1);

    /// <summary>Its face takes the place of eyes, brows and mouth. A picture without one still makes the gesture.</summary>
    public Mood Mood
    {
        get;
        set
        {
            untilCalm = float.PositiveInfinity;
            if (field == value) return;
            field = value;
            ShowMoodFace();
            Tweens.Change(this, "jumping", () => jumped, to => jumped = to, value.Gesture().Jump, JumpSeconds)
                .From(0).Eased(Eases.OutQuad).ThereAndBack();
        }
    }

    /// <summary>A mood that passes by itself.</summary>
    public void Feel(Mood mood, float seconds) => (Mood, untilCalm) = (mood, seconds);

    /// <summary>True for all but empty chairs and monsters without faces.</summary>
    public bool CanFeel => Look?.Picture.HasGroup(Mood.Glad.Name()) == true;

    bool HasMoodFace { get; set; }

    /// <summary>The side on which something is to be heard, from -1 on the left to 1 on the right.</summary>
    public float Attention { get; set; }

    /// <summary>Ready to go home. A coat covers whatever the hands hold.</summary>
    public bool InCoat
    {
        set
        {
            figure.Pose["coat"].Shown = value;
            foreach (var arm in arms) figure.Pose[arm].Shown = value ? false : null;
        }
    }

    /// <summary>An edge round the figure, for whoever is pointed at; an invisible colour draws none.</summary>
    public SKColor OutlineColour { set => figure.OutlineColour = value; }

    /// <summary>How the named groups of its picture stand.</summary>
    public Pose Pose => figure.Pose;

    protected override void Draw(SKCanvas canvas)
    {
        if (Look == null) return;
        var waist = figure.Mirrored ? Look.Picture.Size.Width - Look.Waist.X : Look.Waist.X;
        canvas.Translate(Size.Width / 2 - waist * Look.Scale, Size.Height - Look.Waist.Y * Look.Scale + sunk - jumped);
        figure.Draw(canvas, Look.Scale);
    }

    protected override bool Covers(SKPoint point) => (Look != null || EmptyChairTakesPointer) && base.Covers(point);

    /// <summary>Monsters have no faces for moods, and keep their usual one.</summary>
    void ShowMoodFace()
    {
        HasMoodFace = Moods.WithFace.Contains(Mood) && Look?.Picture.HasGroup(Mood.Name()) == true;
        foreach (var face in Moods.WithFace) figure.Pose[face.Name()].Shown = face == Mood;
        figure.Pose["brows"].Shown = !HasMoodFace;
        figure.Pose["gesture"].Shown = !HasMoodFace || Mood == Mood.Glad;      // nobody rages with a thumb up
    }

    /// <summary>All the small movements. No two people make them in step.</summary>
    sealed class IdleMotion : Component
    {
        const float BreathSeconds = 3.6f, SwaySeconds = 7.3f, Breath = 1.5f, Sway = 1.6f, BlinkSeconds = 0.13f;

        /// <summary>How far a head turns and leans towards a voice, how quickly, and how much it nods with every syllable.</summary>
        const float Turn = 3.5f, Lean = 5, TurnsPerSecond = 7, Nod = 2.5f, NodsPerSecond = 20;

        float phase, untilBlink, untilSyllable, turned, nodded, tipped;
        bool mouthOpen;

        Engine.Drawing.Pose Pose => ((SeatedFigure)Owner).figure.Pose;

        protected override void OnCreate()
        {
            phase = World.Sparkle.Float(0, 20);
            untilBlink = World.Sparkle.Float(0.5f, 5);
        }

        protected override void OnFrame()
        {
            var person = (SeatedFigure)Owner;
            var passed = World.Clock.FrameTime;
            var time = (float)World.Clock.Time + phase;
            Follow(ref turned, person.figure.Mirrored ? -person.Attention : person.Attention, passed * TurnsPerSecond);
            Follow(ref nodded, mouthOpen ? Nod : 0, passed * NodsPerSecond);
            Follow(ref tipped, person.Mood.Gesture().Nod, passed * TurnsPerSecond);
            var lifted = LimbTransform.None with { Y = -Breath * (1 + Wave(time / BreathSeconds)) / 2 };
            foreach (var arm in arms) Pose[arm].Transform = lifted;
            Pose["head"].Transform = lifted with
            {
                Turn = Sway * Wave(time / SwaySeconds) + Turn * turned + tipped,
                X = Lean * turned,
                Y = lifted.Y - nodded,
            };

            Waft(time);
            person.untilCalm -= passed;
            untilBlink -= passed;
            untilSyllable -= passed;
            if (person.untilCalm <= 0) person.Mood = Mood.Idle;
            if (untilBlink < -BlinkSeconds) untilBlink = World.Sparkle.Float(1.5f, 6);
            if (untilSyllable < 0)
            {
                mouthOpen = person.Talking && !mouthOpen;
                untilSyllable = World.Sparkle.Float(0.08f, 0.16f);
            }
            Swap("eyes", "moodEyes", "blink", untilBlink < 0 && person.Mood != Mood.Glad);      // who laughs has them closed
            Swap("mouth", "moodMouth", "talk", mouthOpen);
        }

        /// <summary>Soup steams, and candles flicker.</summary>
        void Waft(float time)
        {
            Pose["steam"].Transform = LimbTransform.None with { X = 3 * Wave(time / 2.9f), ScaleY = 1 + 0.12f * Wave(time / 1.9f) };
            Pose["flame"].Transform = LimbTransform.None with { Turn = 4 * Wave(time / 0.7f), ScaleY = 1 + 0.12f * Wave(time / 0.43f) };
        }

        /// <summary>Of the three only one is ever seen.</summary>
        void Swap(string usual, string inMood, string other, bool swapped)
        {
            var moody = ((SeatedFigure)Owner).HasMoodFace;
            Pose[usual].Shown = !swapped && !moody;
            Pose[other].Shown = swapped;
            if (moody) Pose[inMood].Shown = !swapped;
        }

        static void Follow(ref float value, float aim, float part) => value += (aim - value) * Math.Min(1, part);

        static float Wave(float turns) => MathF.Sin(turns * MathF.Tau);
    }
}
