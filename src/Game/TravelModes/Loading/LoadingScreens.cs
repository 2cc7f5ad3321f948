/*
 * Holds the animations for flying, jumping, landing, taking off and entering a dungeon, and the
 * rushing stars behind some of them. The base class calls OnInitializeLoading, which adds the
 * pictures and starts their tweens. Jump, landing and take-off call OnEndAnimation from the last
 * link of their tween chain, and without that call the waiting map would not be told that they are
 * over. Flight and descent set NoAnimation instead, so the base class reports the end as soon as
 * they are set up.
 */
using Engine.Audio;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.SpaceTravel;

/// <summary>The ship on its way to somewhere, for loads that a story or the menu has asked for.</summary>
public sealed class LoadingFlight() : LoadModuleAnimation("TRAVEL-LOADING-FLIGHT")
{
    public const int Index = 2;

    protected override bool NoAnimation => true;

    protected override void OnInitializeLoading(LoadingParameters parameters)
    {
        AddChild(new StarStreaks());
        // The drift lasts 4 seconds, but the load does not wait for it and may cut it off.
        AddShip(10, 36).MoveBy(new(50, 0, 0), 4).Eased(Eases.OutSine);
    }
}

/// <summary>The ship slips through a buttonhole; to the hem and back it follows a loose thread.</summary>
public sealed class LoadingJump(bool alongThread) : LoadModuleAnimation(alongThread ? "TRAVEL-LOADING-HEM" : "TRAVEL-LOADING-JUMP")
{
    public const int Index = 3, HemIndex = 4;

    const float RunUp = 1.4f, Leap = .7f;

    protected override void OnInitializeLoading(LoadingParameters parameters)
    {
        AddChild(new StarStreaks());
        if (alongThread) AddPicture(PictureLibrary.Shipped.Need("star/loose-thread"), -95, 44, 470);
        var gate = AddPicture(PictureLibrary.Shipped.Need("star/gate"), 112, 26, 170);
        var ship = AddShip(-100, alongThread ? 75 : 45);
        // Counted from the start of the run-up, so it sounds after 1.1 seconds, .3 before the
        // leap. It follows RunUp if that is changed.
        World.Get<Sounds>().Play("Travel Jump", delay: RunUp - .3f);
        ship.MoveBy(new(-24, 0, 0), RunUp).Eased(Eases.InOutSine).Then(() =>
        {
            ship.MoveTo(new(212, alongThread ? -49 : -19, 0), Leap).Eased(Eases.InCubic);
            // The ship aims at x 212, well beyond the gate at 112, and shrinks on the way; level
            // with the gate it has a little over a third of its size left. The end comes after the
            // gate's jolt, 1.4 + .7 + .3 = 2.4 seconds in all.
            ship.ScaleTo(0, Leap).Eased(Eases.InQuart).Then(() => gate.ScaleTo(1.15f, .3f).Eased(Eases.Punch).Then(OnEndAnimation));
        });
    }
}

/// <summary>The planet on which the party is landing. After two seconds it drops onto the screen.</summary>
public sealed class LoadingPlanetaryLand() : LoadModuleAnimation("TRAVEL-LOADING-LAND")
{
    public const int Index = 0;

    const float Approach = 2, Drop = .6f;

    protected override void OnInitializeLoading(LoadingParameters parameters)
    {
        var planet = AddPicture(PlanetOf(parameters), 92, 30, 200);
        var ship = AddShip(-90, 45);
        ship.MoveBy(new(16, -2, 0), Approach).Then(() => PlayAnimation(ship, planet));
    }

    void PlayAnimation(Node ship, Node planet)
    {
        ship.MoveTo(new(182, -15, 0), Drop).Eased(Eases.InQuad);
        ship.ScaleTo(0, Drop).Eased(Eases.InQuad);
        // All three tweens last .6 seconds, so the end can hang on any one of them; it comes after
        // 2.6 seconds.
        planet.ScaleTo(1.18f, Drop).Eased(Eases.InCubic).Then(OnEndAnimation);
    }
}

/// <summary>The ship comes up from a planet.</summary>
public sealed class LoadingTakeOff() : LoadModuleAnimation("TRAVEL-LOADING-TAKE_OFF")
{
    public const int Index = 6;

    const float Climb = 1.6f;

    protected override void OnInitializeLoading(LoadingParameters parameters)
    {
        AddPicture(PlanetOf(parameters), 64, 32, 200).MoveBy(new(-24, -6, 0), Climb).Eased(Eases.OutSine);
        var ship = AddShip(64, 32);
        // This turns the carrier, on top of the -6 that the ship inside already has, which makes
        // 14 together.
        ship.Angle = 20;
        // It starts at the planet's own position with no size, so it seems to rise out of the
        // planet.
        ship.ScaleTo(1, Climb).From(0).Eased(Eases.OutSine);
        ship.MoveBy(new(110, 44, 0), Climb).Eased(Eases.OutSine).Then(OnEndAnimation);
    }
}

/// <summary>The heroes hop into a dungeon like game pieces, one after the other.</summary>
public sealed class LoadingDescent() : LoadModuleAnimation("TRAVEL-LOADING-DUNGEON")
{
    /// <summary>
    /// LoadingPlanetaryLand has the number 0 too, so the number alone does not tell the two apart.
    /// </summary>
    public const int Index = 0;

    const float FirstX = 150, Apart = 46, Way = 36, WalkSeconds = 3, HopHeight = 5, HopSeconds = .2f;

    protected override bool NoAnimation => true;

    protected override void OnInitializeLoading(LoadingParameters parameters)
    {
        ScenarioManager.Instance.BuildCopy(parameters.Scenery, this);
        // Added after the scenery and before the heroes, so that it dims the place but not the
        // figures.
        AddChild(new ScreenCover(Theme.Void) { Strength = .45f });
        foreach (var (i, hero) in CharacterManager.Instance.GetCharactersOrderedByChair().Index())
        {
            var figure = new HeroFigure(.22f);
            figure.Show(hero.Base);
            figure.MoveBy(new(0, HopHeight, 0), HopSeconds).After(i * HopSeconds / 2).Eased(Eases.OutSine).ThereAndBack().Repeat();
            // The carrier walks while the figure in it hops, so the two moves do not fight over
            // one position. Heroes start at x 150, 104, 58 and so on, and each begins to hop .1
            // seconds after the one before.
            AddChild(new Carrier(figure)).At(FirstX - i * Apart, -14).MoveBy(new(Way, 0, 0), WalkSeconds);
        }
    }
}

/// <summary>Stars that rush by.</summary>
sealed class StarStreaks : Node
{
    const int Count = 26;

    /// <summary>The streaks go upwards, as they do for somebody who falls; usually they go to the left.</summary>
    public bool Upwards { get; init; }

    protected override void Draw(SKCanvas canvas)
    {
        var seen = World.Get<Screen>().Visible;
        // The same seed in every frame gives each star the same depth, start and lane again, so
        // nothing has to be stored and time alone moves them.
        var chance = new Chance(7);
        for (var i = 0; i < Count; i++)
        {
            var (near, start, lane) = (chance.Float(.3f, 1), chance.Float(0, 1), chance.Float(0, 1));
            var length = 46 * near;
            // The part of its way that a streak has covered, from 0 up to 1. With start .2, near
            // .5 and time 2 going left it is .2 + 2 * .5 * .9 = 1.1, which wraps to .1. The way is
            // longer than the screen by the streak's length, so the jump back happens out of
            // sight. Near stars are faster, longer, thicker and brighter.
            var gone = (float)((start + World.Clock.Time * near * (Upwards ? 2.4f : .9f)) % 1);
            var streak = Upwards
                ? new Box(seen.X + lane * seen.Width, seen.Bottom - gone * (seen.Height + length), near, length)
                : new Box(seen.Right - gone * (seen.Width + length), seen.Y + lane * seen.Height, length, near);
            canvas.Fill(streak, Theme.Text, .55f * near, near / 2);
        }
    }
}
