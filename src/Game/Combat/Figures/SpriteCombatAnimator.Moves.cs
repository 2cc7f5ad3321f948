using System.Numerics;
using Engine.Audio;
using Engine.Time;
using Engine.Ui;

namespace Orvane.GroundCombat;

/// <summary>How a figure leaves its tile: it drops in, leaps at somebody and back, or sends a shot.</summary>
public sealed partial class SpriteCombatAnimator
{
    const float DropHeight = 190, DropSeconds = .3f, LeapSeconds = .3f, StaySeconds = .3f, BackSeconds = .28f;

    const float RunWay = 260, RunSeconds = .9f, HopHeight = 9;
    const int Hops = 4;

    const float HeroHeight = 50, DeepestPitch = .7f, HighestPitch = 1.5f;

    int restingOrder;

    /// <summary>Where its feet are on the field when it stands on its tile.</summary>
    public Vector2 Place => Middle(Root) + Middle((Node)Owner);

    /// <summary>Where shots and blows are aimed at.</summary>
    Vector2 Chest => Place + figure.Heart;

    /// <summary>What it does is heard so much higher or lower. A dust bunny and a brute sound different with the same recording.</summary>
    public float Pitch => Math.Clamp(HeroHeight / figure.Top, DeepestPitch, HighestPitch);

    public void DropIn() =>
        Tweens.Change(figure, "lift", () => figure.Lift, value => figure.Lift = value, 0, DropSeconds).From(DropHeight).Eased(Eases.InQuad)
            .Then(() =>
            {
                World.Get<Sounds>().Play("Interface Combat Formation Move End", pitch: Pitch);
                React("Land");
            });

    /// <summary>Plays a basic attack with its sound, and ends when the blow or the shot arrives.</summary>
    public IEnumerator<Wait> Strike(StrikeDef strike, SpriteCombatAnimator target)
    {
        var leaps = Leaps(strike, target);
        BaseAttack();
        if (leaps)
        {
            var side = Math.Sign(Place.X - target.Place.X);
            var gap = figure.Size.Width / 2 + target.FigureWidth / 2 + strike.reach;
            Root.SortingOrder = target.restingOrder + 1;
            Leap(target.Place + new Vector2(side * gap, -1) - Place, strike.leap, LeapSeconds);
            yield return Wait.Seconds(LeapSeconds);
        }
        if (strike.AttackDelay > 0) yield return Wait.Seconds(strike.AttackDelay);
        if (strike.AttackSoundFX != "") World.Get<Sounds>().Play(strike.AttackSoundFX, pitch: Pitch);
        if (strike.shot is { } shot) Shoot(shot, strike.SoundHitDelay, target);
        yield return Wait.Seconds(strike.SoundHitDelay);
        if (leaps) CallLater(LeapBack, StaySeconds);
    }

    /// <summary>Turns round, hops off the field and does not come back.</summary>
    public IEnumerator<Wait> RunOff()
    {
        figure.View.Mirrored = !figure.View.Mirrored;
        var away = Math.Sign(Place.X);
        Owner.MoveTo(new Vector3(away * RunWay, 0, 0), RunSeconds).Eased(Eases.InQuad);
        for (var hop = 0; hop < Hops; hop++)
        {
            Tweens.Change(figure, "lift", () => figure.Lift, value => figure.Lift = value, HopHeight, RunSeconds / Hops / 2)
                .From(0f).Eased(Eases.OutQuad).ThereAndBack();
            yield return Wait.Seconds(RunSeconds / Hops);
        }
        Owner.Active = false;
    }

    public float SecondsToHit(StrikeDef strike, SpriteCombatAnimator target) =>
        (Leaps(strike, target) ? LeapSeconds : 0) + strike.AttackDelay + strike.SoundHitDelay;

    /// <summary>The same beside somebody else's attack; nobody waits for it.</summary>
    public void StrikeAlong(StrikeDef strike, SpriteCombatAnimator target) => Run(Strike(strike, target));

    /// <summary>Does not linger beside whom it has struck.</summary>
    public void GoBack()
    {
        if (Owner.Position != default) LeapBack();
    }

    float FigureWidth => figure.Size.Width;

    bool Leaps(StrikeDef strike, SpriteCombatAnimator target) => strike.shot == null && target != this;

    void LeapBack() => Leap(default, 6, BackSeconds).Then(() => Root.SortingOrder = restingOrder);

    Tween Leap(Vector2 to, float height, float seconds)
    {
        CancelCall(LeapBack);
        Tweens.Change(figure, "lift", () => figure.Lift, value => figure.Lift = value, height, seconds / 2)
            .From(0f).Eased(Eases.OutQuad).ThereAndBack();
        return Owner.MoveTo(new(to, 0), seconds).Eased(Eases.InOutSine);
    }

    void Shoot(ShotDef shot, float seconds, SpriteCombatAnimator target)
    {
        if (Owner.GetAbove<FormationGround>() is not { } ground || figure.Look is not { } look) return;
        for (var i = 0; i < shot.count; i++)
        {
            var scatter = i == 0 ? default : new Vector2(World.Sparkle.Float(-3, 3), World.Sparkle.Float(-6, 6));
            ground.Effects.AddChild(new ShotNode(shot, Place + look.Muzzle, target.Chest + scatter)).Fly(seconds, i * shot.interval);
        }
    }

    static Vector2 Middle(Node node) => node.Spot is { } spot ? new(spot.X, spot.Y) : default;
}
