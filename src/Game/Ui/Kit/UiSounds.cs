using Engine.Audio;
using Engine.Scene;

namespace Orvane.UI;

/// <summary>What the interface sounds like. One sound an action.</summary>
public sealed class UiSounds : WorldService
{
    /// <summary>A key, a tab, a line of a list, an arrow.</summary>
    public const string Click = "Interface Click";

    /// <summary>The main button, "yes", learn, buy.</summary>
    public const string Confirm = "Interface Confirm";

    /// <summary>Close, back, "no".</summary>
    public const string Cancel = "Interface Cancel";

    /// <summary>Not enough points, a field that can't be accepted.</summary>
    public const string Refused = "Interface Refused";

    Playback? last;
    long frame = -1;

    /// <summary>
    /// Of several in one frame the last is heard: what the rules name for an action takes the place of its key's own
    /// click.
    /// </summary>
    public void Play(string name)
    {
        if (frame == World.Clock.Frame) last?.Stop();
        (frame, last) = (World.Clock.Frame, World.Get<Sounds>().Play(name));
    }

    /// <summary>The pointer came to a key.</summary>
    public void Hover() => PlaySoftly("Interface Hover");

    /// <summary>A heading or a balloon appears.</summary>
    public void Paper() => PlaySoftly("Interface Paper");

    /// <summary>Nobody wants to hear this over the sound of a click.</summary>
    void PlaySoftly(string name)
    {
        if (last is not { Playing: true }) World.Get<Sounds>().Play(name);
    }
}
