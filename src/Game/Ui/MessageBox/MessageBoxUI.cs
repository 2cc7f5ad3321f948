using Engine.Scene;
using Engine.Ui;
using Orvane.UI;
using static Engine.Ui.Layouts;

namespace Orvane.MessageBox;

/// <summary>The window that asks: a heading, perhaps a picture, some words, and up to three answers.</summary>
public sealed class MessageBoxUI : WindowUI
{
    const float Wide = 312;

    readonly Panel panel;
    readonly Label subtitle = new("", TextStyles.Bold(TextSize.Label), Theme.Choice);
    readonly Label description = new("", TextStyles.Reading(TextSize.Reading) with { Lines = 9 }) { AtTop = true };
    readonly PictureFrame thumb = new();
    readonly Button[] options;
    OptionData[] answers = [];

    public MessageBoxUI()
    {
        options = [.. Enumerable.Range(0, 3)
            .Select(i => new Button("", () => MessageBoxManager.Instance.OnOptionClick(answers[i].Action)))];
        panel = new Panel("",
            Column(Gap.Huge,
                Row(Gap.Huge, thumb, Column(Gap.Small, subtitle, description).Aligned(Align.Stretch).Growing()).Aligned(Align.Start),
                Row(Gap.Large, [.. options.Select(option => option.Sized(width: 0).Growing())]))
            .Aligned(Align.Stretch));
    }

    protected override float Dimming => .62f;
    protected override Action OnEscape => MessageBoxManager.Instance.Cancel;

    public void Show(MessageData message)
    {
        panel.Heading = message.Title;
        (subtitle.Text, subtitle.Active) = (message.Subtitle, !message.Subtitle.IsEmpty);
        (description.Text, description.Active) = (message.Description, !message.Description.IsEmpty);
        thumb.Show(message.Thumb);
        Offer(message.Options);
        OpenWindow();
    }

    protected override Node Build() => Stack(panel.At(0, 0, Wide));

    void Offer(OptionData[] offered)
    {
        if (offered.Length > options.Length) Log.Warn($"The message box has room for {options.Length} answers, not for {offered.Length}.");
        answers = [.. offered.Take(options.Length)];
        for (var i = 0; i < options.Length; i++)
        {
            options[i].Active = i < answers.Length;
            if (!options[i].Active) continue;
            options[i].Text = answers[i].Text;
            options[i].Kind = answers[i].Kind;
            options[i].ClickSound = answers[i].Sound;
        }
    }
}
