/// <summary>Asks the players, and remembers what they answered.</summary>
public sealed class ChoiceManager : Singleton<ChoiceManager>, IManager
{
    public ChoiceUI UI { get; private set; } = null!;

    /// <summary>The question that was asked last.</summary>
    public ChoiceData? Choice { get; private set; }
    public ChoiceInfo? OptionSelected { get; private set; }

    /// <summary>Everybody answers together: no faces beside the answers, and no experience.</summary>
    public bool YesNoOption { get; set; }

    /// <summary>Runs when an answer was taken.</summary>
    public Action? OnChoiceEnterAction { get; set; }

    public bool IsOpen => UI.IsOpen;

    public static void Open(ChoiceData choice) => GameManager.Instance.StartManager(Instance, [choice]);

    public void OnStartManager(object[] list)
    {
        Choice = (ChoiceData)list[0];
        UI.Ask(Choice, YesNoOption, OnClickOption);
    }

    public void OnEndManager() => UI.CloseWindow();

    /// <summary>Asks the open question again in the language of the moment.</summary>
    public void Reword()
    {
        Choice!.Translate?.Invoke();
        UI.Ask(Choice, YesNoOption, OnClickOption);
    }

    public void OnClickOption(ChoiceInfo option)
    {
        GameManager.Instance.EndActiveManager();
        OptionSelected = option;
        OnChoiceEnterAction?.Invoke();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<ChoiceUI>(CanvasOrder.CHOICE_DM_CHARACTER);
    }
}
