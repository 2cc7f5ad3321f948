/*
 * Sums up a finished choice with its pictures, title and description, above a button that runs the
 * action given to the constructor. MissionCreateUI calls Setup whenever the last step has been
 * chosen, and the same nodes are filled anew. ReputationGain is a small separate node, which the
 * option cards use as well.
 */
using Engine.Content;
using Engine.Ui;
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

    /// <summary>
    /// Expects the type of mission at index 0, so the list must not be empty; a second entry is
    /// optional.
    /// </summary>
    public void Setup(IReadOnlyList<ChosenMissionNode> chosen)
    {
        // The player can step back and choose again, so the pictures of the earlier choice have to
        // go first.
        pictures.DestroyChildren();
        foreach (var choice in chosen) pictures.AddChild(new OptionPicture().Sized(PictureWidth, PictureHeight)).Show(choice);
        var kind = chosen[0].ID;
        var type = $"QUEST_{chosen[0].ID}_TITLE";
        // The type and the second choice decide the title. If there is one, it follows the type's
        // name after a colon; if not, the type's name stands alone. CreateClassMission asks the
        // same ComposerRules.Title, which keeps the mission's name equal to the one shown here.
        missionTitle.Text = ComposerRules.Title(kind, chosen.ElementAtOrDefault(1)?.ID) is { } title
            ? UiText.Composed(() => $"{Texts.Get(type)}: {Texts.Get(title)}") : type;
        missionDescription.Text = $"QUEST_{kind}_DESCRIPTION";
    }
}

/// <summary>The medal, and how much reputation something is worth.</summary>
public sealed class ReputationGain : Node
{
    readonly Label number = new("", TextStyles.Strong(TextSize.Label), Theme.Gain);

    public ReputationGain() => AddChild(Row(Gap.Tiny, new Icon(Signs.Reputation, 11), number).Aligned(Align.Middle, Align.Middle));

    /// <summary>
    /// The three parts of the format are for positive, negative and zero: 5 becomes "+5", -3
    /// becomes "-3" and 0 stays "0".
    /// </summary>
    public void Show(int value) => number.Text = UiText.Number(value, "+0;-0;0");
}
