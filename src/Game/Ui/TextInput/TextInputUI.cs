using Engine.Ui;
using Orvane.Core;
using Orvane.UI;
using static Engine.Ui.Layouts;

/// <summary>A question and a line to write on. Nobody can confirm a name that can't be painted on a ship.</summary>
public sealed class TextInputUI : WindowUI
{
    readonly Panel panel;
    readonly InputField input = InputField.ForName("GENERAL-INPUT-NAME");
    readonly Label count = new("", TextStyles.Bold(TextSize.Caption).Rightmost, Theme.HintOnPaper);
    readonly Label error = new("", TextStyles.Reading(TextSize.Caption) with { Lines = 2 });
    readonly Button confirm;
    bool ignoreValidation;

    public TextInputUI()
    {
        confirm = new Button("GENERAL-INPUT-CONFIRM", Confirm, ButtonKind.Choice);
        input.Changed.Add(_ => Validate());
        panel = new Panel("",
            Margin(0, 3, 0, 0,
                Column(Gap.Large,
                    Stack(input.Sized(height: 22), Margin(0, 0, Gap.Large, 0, count)),
                    Row(Gap.Huge, error.Growing(), confirm.Sized(104)).Sized(height: Button.Main)).Aligned(Align.Stretch)))
        { HeadingInMiddle = true };
    }

    public void Ask(UiText title, string text, bool ignoreValidation)
    {
        this.ignoreValidation = ignoreValidation;
        panel.Heading = title;
        count.Active = !ignoreValidation;
        (input.Label, confirm.Text) = ignoreValidation ? (default(UiText), "GENERAL-OK") : ("GENERAL-INPUT-NAME", "GENERAL-INPUT-CONFIRM");
        OpenWindow();
        input.Text = text;
        input.TakeFocus();
        Validate();
    }

    public void Confirm()
    {
        if (confirm.Active) TextInputManager.Instance.OnClickConfirm(input.Text);
    }

    public override Window Window => Window.Input;

    protected override Node Build() => Stack(panel.At(0, -83, 260));

    void Validate()
    {
        var fault = ignoreValidation ? null : TextInputRules.Fault(input.Text);
        confirm.Active = fault == null;
        input.Refused = fault != null;
        error.Text = fault ?? (ignoreValidation ? "" : "GENERAL-INPUT-HINT");
        error.Colour = fault == null ? Theme.SoftText : Theme.Harm;
        count.Text = UiText.Plain($"{input.Text.Length} / {TextInputRules.LongestName}");
    }
}
