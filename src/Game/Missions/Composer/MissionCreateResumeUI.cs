using Engine.Ui;
using Orvane.UI;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.MissionCreate;

/// <summary>The mission that was put together: its choices side by side, what is to be done, and the button that starts it.</summary>
public sealed class MissionCreateResumeUI : Node
{
    const float PictureWidth = 70, PictureHeight = 76;

    readonly LinearLayout pictures = Row(Gap.Small).Aligned(Align.Middle, Align.Middle);
    readonly Label missionTitle = new("", TextStyles.Heading(TextSize.Subtitle).Centred, Theme.Choice);
    readonly Label missionDescription = new("", TextStyles.Reading(TextSize.Reading).Centred with { Lines = 2 }, Theme.SoftText);

    public MissionCreateResumeUI(Action create) => AddChild(Column(Gap.Small,
        new Label("MISSION_CREATE-RESUME-TITLE", TextStyles.Heading(TextSize.Heading).Centred), Space(), pictures, missionTitle,
        missionDescription, Space(), new Button("MISSION_CREATE-RESUME-START_MISSION", create, ButtonKind.Choice) { Width = 136 })
        .Aligned(Align.Middle));

    public void Show(IReadOnlyList<ChosenMissionNode> chosen)
    {
        foreach (var old in pictures.Nodes.ToArray()) old.Destroy();
        foreach (var choice in chosen) pictures.AddChild(new OptionPicture().Sized(PictureWidth, PictureHeight)).Show(choice);
        (missionTitle.Text, missionDescription.Text) = ($"QUEST_{chosen[0].ID}_TITLE", $"QUEST_{chosen[0].ID}_DESCRIPTION");
    }
}

/// <summary>A step of the composer. One that is done shows its choice and leads back to it; the present one only has its name.</summary>
public sealed class MissionCreateStepButton : TouchableButton
{
    readonly Label stepName = new("", TextStyles.Reading(TextSize.Note), Theme.SoftText);
    readonly Label choice = new("", TextStyles.Heading(TextSize.Value));
    readonly Label gain = new("", TextStyles.Strong(TextSize.Value).Rightmost, Theme.Gain);

    public MissionCreateStepButton(int step, Action pressed) : base(pressed)
    {
        (Name, Height) = ($"step {step}", 25);
        AddChild(Margin(Gap.Medium, 0, Gap.Medium, Gap.Tiny,
            Column(0, Row(Gap.Tiny, stepName.Growing(), gain), choice).Aligned(Align.Stretch, Align.Middle)));
    }

    protected override ButtonAnimation Animation => Steady;

    public void Setup(UiText name, ChosenMissionNode? chosen)
    {
        Interactable = stepName.Active = gain.Active = chosen != null;
        (stepName.Text, gain.Text) = (name, UiText.Number(chosen?.Reputation ?? 0, "+0"));
        (choice.Text, choice.Colour) = chosen == null ? (name, Theme.Choice) : (chosen.NameKey, Theme.Text);
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (Interactable)
        {
            canvas.ButtonBody(LocalBox, ButtonKind.Plain, State);
            return;
        }
        canvas.Well(LocalBox);
        canvas.Stroke(Contour.Button(LocalBox), Theme.Choice);
        var (x, y) = (Size.Width - Gap.Medium, LocalBox.Middle.Y);
        canvas.Fill(Contour.Poly(new(x - 5, y - 4), new(x, y), new(x - 5, y + 4)), Theme.Choice);
    }
}

/// <summary>The medal, and how much reputation something is worth.</summary>
public sealed class ReputationGain : Node
{
    readonly Label number = new("", TextStyles.Strong(TextSize.Label), Theme.Gain);

    public ReputationGain() => AddChild(Row(Gap.Tiny, new Icon("star-medal", 11), number).Aligned(Align.Middle, Align.Middle));

    public void Show(int value) => number.Text = UiText.Number(value, "+0;-0;0");
}
