/*
 * Plays one of two accidents, chosen by ontoPlanet, which also picks the caption and the advice.
 * Both use AddWreck for the smoking ship and end in OnEndAnimation, which lets the base class
 * report back once. The plain fall takes 3 seconds; the crash takes 2 for the dive and .9 for the
 * jolt.
 */
using Engine.Audio;
using Engine.Drawing;
using Engine.Time;
using Engine.Ui;

namespace Orvane.SpaceTravel;

/// <summary>The ship has run out of fuel. It tumbles through the stars, or comes down on a planet, nose first.</summary>
public sealed class LoadingFall(bool ontoPlanet) : LoadModuleAnimation(ontoPlanet ? "TRAVEL-LOADING-CRASH" : "TRAVEL-LOADING-FALL")
{
    public const int Index = 7;

    const float Tumble = 3, Dive = 2, Jolt = .9f;

    public override UiText? Advice => ontoPlanet ? "TRAVEL-LOADING-CRASH_TIP" : "TRAVEL-LOADING-FALL_TIP";

    protected override void OnInitializeLoading(LoadingParameters parameters)
    {
        AddChild(new StarStreaks { Upwards = true });
        if (ontoPlanet) Crash(AddPicture(PlanetOf(parameters), 110, 6, 170));
        else AddWreck(30, 90, turns: 2, Tumble).MoveBy(new(80, -100, 0), Tumble).Eased(Eases.InOutSine).Then(OnEndAnimation);
    }

    void Crash(Node planet)
    {
        planet.ScaleTo(1, Dive).From(.55f).Eased(Eases.InQuad);
        var wreck = AddWreck(-70, 95, turns: 1.15f, Dive);
        wreck.ScaleTo(.3f, Dive).Eased(Eases.InQuad);
        // The wreck goes from (-70, 95) to (88, 37), the spot where the crash particles are
        // placed. Change the start or the way and the emitter must move too.
        wreck.MoveBy(new(158, -58, 0), Dive).Eased(Eases.InQuad).Then(() =>
        {
            wreck.Active = false;
            World.Get<Sounds>().Play("Enemies Slam");
            AddChild(new ParticleEmitter("travel/crash")).At(88, 37, 0, 0);
            planet.ScaleTo(.88f, Jolt).Eased(Eases.Punch).Then(OnEndAnimation);
        });
    }

    /// <summary>The ship with cold engines, turning over. Its smoke stays above it.</summary>
    Node AddWreck(float x, float y, float turns, float seconds)
    {
        var ship = new PictureNode(ShipPictures.OfParty(), ShipScale);
        ship.TurnTo(-360 * turns, seconds).Eased(Eases.Linear);
        // Smoke and ship are siblings in the carrier: moving or scaling it takes both along, while
        // the turning is done by the ship alone.
        return AddChild(new Carrier(new ParticleEmitter("travel/falling").At(0, 0, 0, 0), ship)).At(x, y);
    }
}
