/*
 * Shows a title, a description and, if its Information carries an action, a button. Choices arrive
 * through SetupBox, for which the two shorthand methods wrap their texts in an Information. The
 * base class remembers the chosen texts during a hover and puts them back afterwards.
 */
using Engine.Ui;

namespace Orvane.UI;

/// <summary>What a plain information box shows.</summary>
public sealed record Information(UiText Title, UiText Description, ActionSetup? Action = null);

/// <summary>An information box of words alone.</summary>
public sealed class InformationBoxUI : InformationBoxBase
{
    public InformationBoxUI(UiText titleDefault, UiText descriptionDefault, bool compact = false)
        : base(titleDefault, descriptionDefault, compact) => AddChild(PlainLayout(compact ? 0 : Gap.Small));

    /// <summary>Other texts for the time when nothing is chosen; story flags in the description are filled in.</summary>
    public void DefaultInformation(UiText title, UiText description)
    {
        // Set before the reset, which reads them; the reset also drops a choice and its action.
        Defaults = (title, description.Filled());
        ResetInformationBox();
    }

    public void ResetInformationBox() => ResetBox();

    public void SetupInformationWithID(string titleID, string descriptionID) => SetupBox(new Information(titleID, descriptionID));

    public void SetupInformationWithString(string title, string description) =>
        SetupBox(new Information(UiText.Plain(title), UiText.Plain(description)));

    public override void SetupBox(object setup)
    {
        // Leaves before the base call, so that a setup of another kind keeps the old texts and
        // button.
        if (setup is not Information information) return;
        base.SetupBox(setup);
        SetTitleAndDescription(information.Title, information.Description);
        // The base call has already removed the former action, so without a new one the button
        // stays hidden.
        if (information.Action != null) EnableAction(information.Action);
    }

    public override void OnHoverEnter(object hoverObject)
    {
        // Must come before the new texts, because it saves the present ones for OnHoverExit.
        base.OnHoverEnter(hoverObject);
        if (hoverObject is Information information) SetTitleAndDescription(information.Title, information.Description);
    }
}
