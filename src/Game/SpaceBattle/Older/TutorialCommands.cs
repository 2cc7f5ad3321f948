using Engine.Flow;

namespace Orvane.SpaceBattle.Tutorial;

/// <summary>A command of a story that teaches the ship-power battle. All of them must stand in one block: a jump ends the battle.</summary>
public abstract class TutorialCommand : Command
{
    protected SpaceBattleTutorialManager Manager => SpaceBattleTutorialManager.On(Owner);
}

/// <summary>Starts the battle. Its dice take three seconds, after which all buttons are off.</summary>
public sealed class CommandSkeinSBStart : TutorialCommand
{
    protected override void OnEnter()
    {
        GameManager.Instance.StartManager(Manager, []);
        Continue();
    }
}

/// <summary>Switches one button on or off.</summary>
public sealed class CommandSkeinSBSetUIButton : TutorialCommand
{
    public UIButton TargetButton;
    public bool Interactable;

    public override string GetSummary() => $"{TargetButton} {(Interactable ? "on" : "off")}";

    protected override void OnEnter()
    {
        Manager.ButtonFor(TargetButton)?.Interactable = Interactable;
        Continue();
    }
}

/// <summary>Waits for a click on a button, which has done its own work by then.</summary>
public sealed class CommandSkeinSBWaitButton : TutorialCommand
{
    public UIButton TargetButton;

    Button? button;

    public override string GetSummary() => $"{TargetButton}";

    protected override void OnEnter()
    {
        Manager.AwaitedButton = button = Manager.ButtonFor(TargetButton) ?? button;
        button?.OnClick.Add(OnClick);
    }

    void OnClick()
    {
        button?.OnClick.Remove(OnClick);
        Manager.AwaitedButton = null;
        Continue();
    }
}

/// <summary>Decides what the next reroll will show.</summary>
public sealed class CommandSkeinSBSetNexHull : TutorialCommand
{
    public int NextHullValue;

    public override string GetSummary() => $"{NextHullValue}";

    protected override void OnEnter()
    {
        StoryManager.Instance.Clean();
        Manager.NextHullValue = NextHullValue;
        Continue();
    }
}

/// <summary>Waits until the battle's result screen has closed.</summary>
public sealed class CommandSkeinSBWaitEnd : TutorialCommand
{
    protected override void OnEnter() => Manager.OnEndBattle.Add(OnEnd);

    void OnEnd()
    {
        Manager.OnEndBattle.Remove(OnEnd);
        Continue();
    }
}
