using Engine.Audio;
using Engine.Scene;

namespace Orvane.TravelSystem;

/// <summary>Lets the agent on its object be heard when it sets off and at every node that it passes.</summary>
public sealed class HexAgentAudio(string startAudio, bool fadeOutOnPause = true) : Component
{
    const float FadeSeconds = 0.5f;

    SoundGroup? Sound => World.Get<Sounds>().Group(startAudio);

    protected override void OnCreate()
    {
        var agent = Owner.Get<HexAgent>()!;
        agent.onTravelUpdate.Add(OnTravelUpdate);
        if (fadeOutOnPause) agent.onPause.Add(() => Sound?.FadeTo(0, FadeSeconds));
    }

    void OnTravelUpdate(int current, int destination, HexAgent.Status status)
    {
        if (status is not (HexAgent.Status.Start or HexAgent.Status.Move)) return;
        Sound?.FadeTo(1, 0);
        Sound?.Play();
    }
}
