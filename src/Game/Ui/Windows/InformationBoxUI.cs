using Engine.Ui;
using Orvane.Core;
using static Engine.Ui.Layouts;

namespace Orvane.UI;

/// <summary>The one thing that can be done with what an information box tells about: the key of its name, and what happens.</summary>
public sealed record ActionSetup(string LocalizationID, Action Action);

/// <summary>
/// Tells about what was chosen and, as long as the pointer is on something else, about that. With nothing chosen it says
/// what it is there for.
/// </summary>
public sealed class InformationBoxUI : Node
{
    readonly UiText titleDefault, descriptionDefault;
    readonly Label title = new("", TextStyles.Heading(TextSize.Heading));
    readonly Label description = new("", TextStyles.Reading(TextSize.Reading) with { Lines = 9 }, Theme.SoftText) { AtTop = true };
    readonly Button action;
    (UiText Title, UiText Description) chosen;
    ActionSetup? offered;

    public InformationBoxUI(UiText titleDefault, UiText descriptionDefault)
    {
        (this.titleDefault, this.descriptionDefault) = (titleDefault, descriptionDefault);
        action = new Button("", () => offered?.Action(), ButtonKind.Choice);
        AddChild(Column(Gap.Small, title, description.Growing(), action).Aligned(Align.Stretch));
        ResetBox();
    }

    public void ResetBox() => SetupBox(titleDefault, descriptionDefault);

    /// <summary>In a battle there is only something to read.</summary>
    public void SetupBox(UiText title, UiText description, ActionSetup? actionSetup = null)
    {
        chosen = (title, description);
        offered = GameManager.Instance.ActiveManager is IHidesInformationActions ? null : actionSetup;
        if (offered != null) action.Text = offered.LocalizationID;
        OnHoverExit();
    }

    public void OnHoverEnter(UiText title, UiText description)
    {
        Show(title, description);
        action.Active = false;
    }

    public void OnHoverExit()
    {
        Show(chosen.Title, chosen.Description);
        action.Active = offered != null;
    }

    void Show(UiText title, UiText description) => (this.title.Text, this.description.Text) = (title, description);
}
