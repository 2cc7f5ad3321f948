/*
 * Shows one question with a text field and judges the text on every change. TextInputManager sets
 * its validation flag, then calls NewInput; Confirm hands the text back to the manager, which
 * closes the window. The confirm button's Active state is the one record of whether the text may
 * pass.
 */
using Engine.Ui;
using static Engine.Ui.Layouts;

/// <summary>A question and a line to write on. Nobody can confirm a name that can't be painted on a ship.</summary>
public sealed class TextInputUI : WindowUI
{
    readonly Panel panel;
    readonly InputField input = InputField.ForName("GENERAL-INPUT-NAME");
    readonly Label count = new("", TextStyles.Bold(TextSize.Caption).Rightmost, Theme.HintOnPaper);
    readonly Label error = new("", TextStyles.Reading(TextSize.Caption) with { Lines = 2 });
    readonly Button confirm;
    string proposal = "";

    public TextInputUI()
    {
        confirm = new Button("GENERAL-INPUT-CONFIRM", Confirm, ButtonKind.Choice);
        input.Changed.Add(OnTyped);
        panel = new Panel("",
            Margin(0, 3, 0, 0,
                WideColumn(Gap.Large,
                    Stack(input.Sized(height: 22), Margin(0, 0, Gap.Large, 0, count)),
                    Row(Gap.Huge, error.Growing(), confirm.Sized(104)).Sized(height: Button.Main))))
        { HeadingInMiddle = true };
    }

    static bool IgnoreValidation => TextInputManager.Instance.IgnoreValidation;

    public void NewInput(TextInputTemplate template)
    {
        panel.Heading = template.Title.Filled();
        count.Active = !IgnoreValidation;
        (input.Label, confirm.Text) = IgnoreValidation ? (default(UiText), "GENERAL-OK") : ("GENERAL-INPUT-NAME", "GENERAL-INPUT-CONFIRM");
        OpenWindow();
        // The proposal is assigned before the field's text, so OnTyped never compares against the
        // previous question's proposal.
        input.Text = proposal = template.PlaceHolderInput;
        input.TakeFocus();
        input.SelectAll();      // it may have kept the focus from the question before
        // Judges the proposal itself, so an empty one is refused before anything is typed.
        OnTypeValidate();
    }

    public void Confirm()
    {
        // Enter calls this directly without going through the button, so a refused text has to be
        // stopped here.
        if (confirm.Active) TextInputManager.Instance.OnClickConfirm(input.Text);
    }

    public override Window Window => Window.Input;

    protected override Node Build() => Stack(panel.At(0, -83, 260));

    /// <summary>Whoever was still reading on with Space when the question came gets the proposal back.</summary>
    void OnTyped(string text)
    {
        // The proposal starts out selected, so a single Space replaces all of it: "Old Reliable"
        // becomes " " and is put back. With an empty proposal the space stays and is refused as
        // blank.
        if (text == " " && proposal != "")
        {
            input.Text = proposal;
            input.SelectAll();
        }
        OnTypeValidate();
    }

    void OnTypeValidate()
    {
        // "Old Reliable" passes with 12 / 13; a text of 22 characters shows 22 / 13, and the
        // button is switched off.
        var fault = IgnoreValidation ? null : TextInputRules.Fault(input.Text);
        confirm.Active = fault == null;
        input.Refused = fault != null;
        error.Text = fault ?? (IgnoreValidation ? "" : "GENERAL-INPUT-HINT");
        error.Colour = fault == null ? Theme.SoftText : Theme.Harm;
        count.Text = UiText.Plain($"{input.Text.Length} / {TextInputRules.LongestName}");
    }
}
