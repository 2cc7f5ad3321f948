/*
 * Draws one pod of a sliding row and animates it. Setup places the pod and fills it; after that
 * each Move changes Place, slides the pod there and ends in ResetRotate, which opens a pod that
 * has come to place 0. OpenDoor and CloseDoor set IsOpen first and then share MoveDoor, which
 * moves glass, light and figure together and calls ShowSleeper. IsOpen and Sleeper together decide
 * what ShowSleeper shows, so whatever changes either of them has to call it.
 */
using Engine.Drawing;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.CryoChambers;

/// <summary>One pod. In the middle of the row its glass slides up, and whoever is in it wakes and leans out.</summary>
public sealed class CryoDoor : Node, IPointerClick
{
    const float Wide = 50, Tall = 130, Spacing = 51, Tilt = 5, SlideSeconds = .25f, TiltSeconds = .15f, DoorSeconds = .3f;
    const float GlassWidth = 37, GlassHeight = 107, GlassCorner = 14.5f, FigureScale = .2f, Asleep = .8f, EmptySign = 54;

    /// <summary>
    /// Called from ResetRotate but not from Setup: a pod that starts in the middle opens without
    /// telling anyone.
    /// </summary>
    readonly Action<CryoDoor> arrived;
    readonly PictureNode shell = Piece("shell"), light = Piece("light"), glass = Piece("glass");
    readonly HeroFigure figure = new(FigureScale) { Pivot = new(.5f, .95f) };
    readonly Icon nobody = new("signs/values/nobody", EmptySign);
    readonly Opening inside = new();

    /// <param name="arrived">Told when a slide has brought this pod to the middle.</param>
    public CryoDoor(Action<CryoDoor> arrived)
    {
        this.arrived = arrived;
        Spot = new(0, 0, Wide, Tall);
        Pivot = new(.5f, 1);
        Touchable = true;
        AddChild(shell);
        AddChild(light);
        AddChild(inside).At(0, 4.5f, GlassWidth, GlassHeight).AddChild(nobody.At(0, -18));
        inside.AddChild(figure.At(2, -15));
        AddChild(new Opening()).At(0, 4.5f, GlassWidth, GlassHeight).AddChild(glass.At(0, 0));
    }

    /// <summary>How many places it stands to the right of the middle; negative to the left.</summary>
    public int Place { get; private set; }

    public bool IsOpen { get; private set; }

    public Character? Sleeper
    {
        get;
        set
        {
            field = value;
            ShowSleeper();
            // Comes after ShowSleeper, which has made the figure active. A shut pod skips it,
            // because OpenDoor will grow the figure later.
            if (IsOpen && value != null) figure.ScaleTo(1, DoorSeconds).From(Asleep).Eased(Eases.OutBack);
        }
    }

    public void Setup(int place, Character? sleeper)
    {
        Place = place;
        Position = new(place * Spacing, 0, 0);
        light.Opacity = 0;
        figure.Scale = new(Asleep);
        Sleeper = sleeper;
        if (place == 0) OpenDoor();
    }

    /// <summary>Slides by that many pods to the right, and leans that way meanwhile.</summary>
    public void Move(int steps)
    {
        if (IsOpen) CloseDoor();
        Place += steps;
        // Only the sign of the steps counts: 1 and 3 both lean by -5 degrees, -1 leans by 5.
        this.TurnTo(-Math.Sign(steps) * Tilt, TiltSeconds);
        this.MoveTo(new(Place * Spacing, 0, 0), SlideSeconds).Eased(Eases.OutSine).Then(ResetRotate);
    }

    public void OnPointerClick(PointerData? data) => CryoChambersManager.Instance.MoveTo(this);

    static PictureNode Piece(string name) => new(PictureLibrary.Shipped.Need("cryo/pod-" + name));

    void ResetRotate()
    {
        this.TurnTo(0, TiltSeconds).Eased(Eases.OutBack);
        if (Place != 0) return;
        OpenDoor();
        arrived(this);
    }

    void OpenDoor()
    {
        (IsOpen, SortingOrder) = (true, 1);
        MoveDoor(lift: GlassHeight, brightness: 1, figureScale: 1);
    }

    void CloseDoor()
    {
        (IsOpen, SortingOrder) = (false, 0);
        MoveDoor(lift: 0, brightness: 0, figureScale: Asleep);
    }

    void MoveDoor(float lift, float brightness, float figureScale)
    {
        // The glass rises by its own height inside an Opening that goes on cutting, so it vanishes
        // at the edge of the oval.
        glass.MoveTo(new(0, lift, 0), DoorSeconds).Eased(Eases.OutSine);
        light.FadeTo(brightness, DoorSeconds);
        figure.ScaleTo(figureScale, DoorSeconds).Eased(Eases.OutBack);
        ShowSleeper();
    }

    void ShowSleeper()
    {
        figure.Active = Sleeper != null;
        nobody.Active = Sleeper == null;
        // A figure in an open pod may reach beyond the oval. The sign of an empty pod stays cut,
        // even while the pod is open.
        inside.CutsOff = !IsOpen || Sleeper == null;
        shell.View.Pose["occupied"].Shown = Sleeper != null;
        if (Sleeper == null) return;
        figure.Show(Sleeper.Base, "weapon", "cape");
        if (!IsOpen) figure.FallAsleep();
    }

    /// <summary>The oval of the glass.</summary>
    sealed class Opening : Node
    {
        public Opening() => Clips = true;

        public bool CutsOff { get; set; } = true;

        protected override void Clip(SKCanvas canvas)
        {
            if (CutsOff) canvas.ClipPath(Contour.Box(LocalBox, GlassCorner).Path, antialias: true);
        }
    }
}
