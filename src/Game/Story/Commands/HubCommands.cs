using Engine.Flow;
using Orvane.Core;

namespace Orvane.Mission;

/// <summary>Ends the scene: the party can act again where it is.</summary>
public sealed class CommandSkeinOpenHUB : Command
{
    public bool DisableButtons;
    public HUB HUBType;

    protected override void OnEnter()
    {
        StoryManager.Instance.Reset();
        if (HUBType == HUB.None) HUBType = HUBManager.Instance.CurrentHUB;
        if (HUBType == HUB.Travel) GameManager.Instance.StartSubManager(HUBManager.Instance, [HUBType]);
        else GameManager.Instance.StartManager(HUBManager.Instance, [HUBType]);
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
        GameManager.Instance.StartManager(HUBManager.Instance, [HUB.Bridge, false]);      // there is no shop on the bridge
        if (DisableButtons) HUBManager.Instance.CloseCurrentHUB();
        Continue();
    }
}
