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

    /// <summary>A heading or a balloon appears.</summary>
    public const string Paper = "Interface Paper";

    Playback? last;

    public void Play(string name) => last = World.Get<Sounds>().Play(name);

    /// <summary>The pointer came to a key; nobody wants to hear that over the sound of a click.</summary>
    public void Hover()
    {
        if (last is not { Playing: true }) World.Get<Sounds>().Play("Interface Hover");
    }
}
