using Engine.Ui;

/// <summary>The question, and what stands in the field at first.</summary>
public sealed record TextInputTemplate(UiText Title, string PlaceHolderInput);

/// <summary>Asks the player for a name. There is no way out but to give one.</summary>
public sealed class TextInputManager : Singleton<TextInputManager>
{
    TextInputUI ui = null!;
    HeldKey? enter;

    /// <summary>Somebody waits for an answer.</summary>
    public bool IsWaiting => ActionClickConfirm != null;

    /// <summary>Any text may be confirmed, as in the developers' console.</summary>
    public bool IgnoreValidation { get; private set; }

    Action<string>? ActionClickConfirm { get; set; }

    public void NewInput(TextInputTemplate template, Action<string> confirmed, bool ignoreValidation = false)
    {
        if (ui.IsOpen) enter!.GiveBack();
        enter = new HeldKey(ShortcutManager.Instance.OnPressButtonConfirm, ui.Confirm);
        ShortcutManager.Instance.BlockInput = true;
        (ActionClickConfirm, IgnoreValidation) = (confirmed, ignoreValidation);
        ui.NewInput(template);
    }

    /// <summary>Everything is as it was before the answer is handed over: whoever gets it may have the next question.</summary>
    public void OnClickConfirm(string text)
    {
        var confirmed = ActionClickConfirm;
        ActionClickConfirm = null;
        ui.CloseWindow();
        ShortcutManager.Instance.BlockInput = false;
        enter!.GiveBack();
        confirmed?.Invoke(text);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        ui = InterfaceManager.Instance.Install<TextInputUI>(CanvasOrder.INPUT_TEXT);
    }
}
