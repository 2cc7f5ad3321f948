using Engine.Ui;
using Orvane.Core;
using Orvane.UI;

/// <summary>Asks the player for a name. There is no way out but to give one.</summary>
public sealed class TextInputManager : Singleton<TextInputManager>
{
    TextInputUI ui = null!;
    HeldKey? enter;
    Action<string>? actionClickConfirm;

    /// <summary>Somebody waits for an answer.</summary>
    public bool IsWaiting => actionClickConfirm != null;

    /// <summary>The question, what stands in the field at first, and who gets the answer. The developers' console takes any text.</summary>
    public void NewInput(UiText title, string placeHolderInput, Action<string> confirmed, bool ignoreValidation = false)
    {
        if (ui.IsOpen) enter!.GiveBack();
        enter = new HeldKey(ShortcutManager.Instance.OnPressButtonConfirm, ui.Confirm);
        ShortcutManager.Instance.BlockInput = true;
        actionClickConfirm = confirmed;
        ui.Ask(title.Filled(), placeHolderInput, ignoreValidation);
    }

    /// <summary>Everything is as it was before the answer is handed over: whoever gets it may have the next question.</summary>
    public void OnClickConfirm(string text)
    {
        var confirmed = actionClickConfirm;
        actionClickConfirm = null;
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
