using Engine.Flow;

namespace Orvane.Mission;

/// <summary>Ends the scene: the party can act again where it is.</summary>
public sealed class CommandSkeinOpenHUB : Command
{
    public bool DisableButtons;
    public HUB HUBType;

    protected override void OnEnter()
    {
        StoryManager.Instance.Reset();
        if (!DisableButtons) AudioManager.Instance.EndStorySounds();        // first, so that the place gets its own music back
        HUBManager.OpenOrCurrent(HUBType);
        if (DisableButtons) HUBManager.Instance.CloseCurrentHUB();
        Continue();
    }
}

/// <summary>Brings the party to the bridge, where the story usually still has something to say.</summary>
public sealed class CommandGoToBridge : Command
{
    public bool DisableButtons = true;

    protected override void OnEnter()
    {
        StoryManager.Instance.Clean();
        HUBManager.Open(HUB.Bridge);
        if (DisableButtons) HUBManager.Instance.CloseCurrentHUB();
        Continue();
    }
}
