using Engine.Ui;
using Orvane.Core;
using Orvane.GroundCombat;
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
    readonly Words titleDefault, descriptionDefault;
    readonly Label title = new("", Letters.Heading(TextSize.Heading));
    readonly Label description = new("", Letters.Reading(TextSize.Reading) with { Lines = 9 }, Theme.SoftText) { AtTop = true };
    readonly Button action;
    (Words Title, Words Description) chosen;
    ActionSetup? offered;

    public InformationBoxUI(Words titleDefault, Words descriptionDefault)
    {
        (this.titleDefault, this.descriptionDefault) = (titleDefault, descriptionDefault);
        action = new Button("", () => offered?.Action(), KeyKind.Choice);
        AddChild(Column(Gap.Small, title, description.Growing(), action).Aligned(Align.Stretch));
        ResetBox();
    }

    public void ResetBox() => SetupBox(titleDefault, descriptionDefault);

    /// <summary>In a battle there is only something to read.</summary>
    public void SetupBox(Words title, Words description, ActionSetup? actionSetup = null)
    {
        chosen = (title, description);
        offered = GameManager.Instance.ActiveManager is GroundCombatManager ? null : actionSetup;
        if (offered != null) action.Says = offered.LocalizationID;
        OnHoverExit();
    }

    public void OnHoverEnter(Words title, Words description)
    {
        Tell(title, description);
        action.Active = false;
    }

    public void OnHoverExit()
    {
        Tell(chosen.Title, chosen.Description);
        action.Active = offered != null;
    }

    void Tell(Words title, Words description) => (this.title.Says, this.description.Says) = (title, description);
}
