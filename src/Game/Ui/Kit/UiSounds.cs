using Engine.Audio;
using Engine.Scene;

namespace Orvane.UI;

/// <summary>What the interface sounds like. One sound an action.</summary>
public sealed class UiSounds : WorldService
{
    /// <summary>A button, a tab, a line of a list, an arrow.</summary>
    public const string Click = "Interface Click";

    /// <summary>The main button, "yes", learn, buy.</summary>
    public const string Confirm = "Interface Confirm";

    /// <summary>Close, back, "no".</summary>
    public const string Cancel = "Interface Cancel";

    /// <summary>A tab that shows another list of things.</summary>
    public const string Tab = "Shop tab";

    /// <summary>Heard when there are not enough points, or a field can't be accepted.</summary>
    public const string Refused = "Interface Refused";

    readonly HashSet<string> playedThisFrame = [];
    Playback? last, click;
    long frame = -1;

    /// <summary>Takes the place of a button's own click in the same frame. Several of one name in a frame are heard once.</summary>
    public void Play(string name)
    {
        BeginFrame();
        click?.Stop();
        if (playedThisFrame.Add(name)) last = World.Get<Sounds>().Play(name);
    }

    /// <summary>A button's own click, which is heard unless what the button does has a sound of its own.</summary>
    public void PlayClick(string name)
    {
        BeginFrame();
        click?.Stop();
        last = click = World.Get<Sounds>().Play(name);
    }

    /// <summary>The pointer entered a button.</summary>
    public void Hover() => PlaySoftly("Interface Hover");

    /// <summary>A heading or a balloon appears.</summary>
    public void Paper() => PlaySoftly("Interface Paper");

    /// <summary>Plays it only if the last interface sound is over.</summary>
    void PlaySoftly(string name)
    {
        if (last is not { Playing: true }) World.Get<Sounds>().Play(name);
    }

    void BeginFrame()
    {
        if (frame == World.Clock.Frame) return;
        frame = World.Clock.Frame;
        click = null;
        playedThisFrame.Clear();
    }
}
