using Engine.Scene;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.MessageBox;

/// <summary>The window that asks: a heading, perhaps a picture, some words, and up to three answers.</summary>
public sealed class MessageBoxUI : WindowUI
{
    const float Wide = 312, OptionWidth = (Wide - 2 * Gap.Huge - 2 * Gap.Large) / 3;

    readonly Panel panel;
    readonly Label subtitle = new("", TextStyles.Bold(TextSize.Label), Theme.Choice);
    readonly Label description = new("", TextStyles.Reading(TextSize.Label) with { Lines = 9 }) { AtTop = true };
    readonly PictureFrame thumb = new();
    readonly Button[] options;
    OptionData[] answers = [];
    Action? onCancel;
    bool enterSaysYes;

    public MessageBoxUI()
    {
        options = [.. Enumerable.Range(0, 3)
            .Select(i => new Button("", () => MessageBoxManager.Instance.OnOptionClick(answers[i].Action)))];
        panel = new Panel("",
            WideColumn(Gap.Huge,
                Row(Gap.Huge, thumb, WideColumn(Gap.Small, subtitle, description).Growing()),
                Row(Gap.Large, [.. options.Select(option => option.Sized(OptionWidth))]).Aligned(Align.Middle, Align.End)));
    }

    protected override float Dimming => Dim.Usual;
    protected override Action OnEscape => () => MessageBoxManager.Instance.OnOptionClick(onCancel);

    /// <summary>A number would still give an order to the hero whose turn it is.</summary>
    protected override bool TakesKeyboard => true;

    /// <summary>Enter gives the only answer there is, or says yes where the question lets it. It never reaches the window behind.</summary>
    protected override Action OnConfirm => () =>
    {
        var yes = enterSaysYes ? Array.FindIndex(answers, answer => answer.ButtonColor == ButtonKind.Yes) : -1;
        if (yes >= 0) options[yes].OnPointerClick();
        else GiveOnlyAnswer();
    };

    public void SetupMessageUI(MessageData message)
    {
        (panel.Heading, onCancel, enterSaysYes) = (message.Title, message.OnCancel, message.EnterSaysYes);
        subtitle.Text = message.Subtitle;
        subtitle.Active = !message.Subtitle.IsEmpty;
        description.Text = message.Description;
        description.Active = !message.Description.IsEmpty;
        thumb.Show(message.Thumb);
        Offer(message.Options);
        OpenWindow();
    }

    protected override Node Build() => Stack(panel.At(0, 0, Wide));

    /// <summary>Whoever reads a story with Space gets past a notice in it the same way.</summary>
    protected override void OnFrame()
    {
        if (ShortcutManager.Instance.WentDown(Key.Space, Canvas.Order)) GiveOnlyAnswer();
    }

    void GiveOnlyAnswer()
    {
        if (answers.Length == 1) options[0].OnPointerClick();
    }

    void Offer(OptionData[] offered)
    {
        if (offered.Length > options.Length) Log.Warn($"The message box has room for {options.Length} answers, not for {offered.Length}.");
        answers = [.. offered.Take(options.Length)];
        for (var i = 0; i < options.Length; i++)
        {
            options[i].Active = i < answers.Length;
            if (options[i].Active) OptionSetup(options[i], answers[i]);
        }
    }

    static void OptionSetup(Button button, OptionData option) =>
        (button.Text, button.Kind, button.ClickSound) = (option.Text, option.ButtonColor, option.Sound);
}
