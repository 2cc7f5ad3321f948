using Engine.Ui;

/// <summary>A panel that tells about what was chosen and, as long as the pointer is on something else, about that.</summary>
public interface IInformationBox
{
    void SetupBox(object setup);
    void ResetBox();
    void OnHoverEnter(object hoverObject);
    void OnHoverExit(object? hoverObject = null);
}

/// <summary>The one thing that can be done with what an information box tells about: the key of its name, and what happens.</summary>
public sealed record ActionSetup(string LocalizationID, Action Action);

/// <summary>
/// What all information boxes share: a title, a description, and a button for one action. A subclass lays these three out
/// with whatever else it shows, and fills them from its own kind of setup.
/// </summary>
public abstract class InformationBoxBase : Node, IInformationBox
{
    ActionSetup? actionSetup;
    (UiText Title, UiText Description)? beforeHover;

    /// <summary>The two texts say what the box is for while nothing is chosen.</summary>
    /// <param name="compact">Smaller letters, for a box with little room.</param>
    protected InformationBoxBase(UiText titleDefault, UiText descriptionDefault, bool compact = false)
    {
        Title = new("", TextStyles.Heading(compact ? TextSize.Label : TextSize.Heading));
        Description = new("", TextStyles.Reading(compact ? TextSize.Caption : TextSize.Reading) with { Lines = 9 }, Theme.SoftText);
        Description.AtTop = true;
        Defaults = (titleDefault, descriptionDefault);
        ActionButton = new Button("", () => actionSetup?.Action(), ButtonKind.Choice) { Active = false };
        SetTitleAndDescription(titleDefault, descriptionDefault);
    }

    protected Label Title { get; }

    protected Label Description { get; }

    protected Button ActionButton { get; }

    protected (UiText Title, UiText Description) Defaults { get; set; }

    /// <summary>A subclass calls this first, then shows its setup and enables its action if there is one.</summary>
    public virtual void SetupBox(object setup)
    {
        beforeHover = null;     // what is chosen now stays when the pointer leaves
        DisableActionButton();
    }

    public virtual void ResetBox()
    {
        beforeHover = null;
        DisableActionButton();
        SetTitleAndDescription(Defaults.Title, Defaults.Description);
    }

    /// <summary>A subclass calls this first, then shows the texts of what is pointed at.</summary>
    public virtual void OnHoverEnter(object hoverObject)
    {
        beforeHover ??= (Title.Text, Description.Text);
        ActionButton.Active = false;
    }

    public virtual void OnHoverExit(object? hoverObject = null)
    {
        if (beforeHover is { } chosen) SetTitleAndDescription(chosen.Title, chosen.Description);
        beforeHover = null;
        ActionButton.Active = actionSetup != null;
    }

    public void SetTitleAndDescription(UiText title, UiText description) => (Title.Text, Description.Text) = (title, description);

    public void EnableAction(ActionSetup setup)
    {
        if (GameManager.Instance.ActiveManager is IHidesInformationActions) return;
        actionSetup = setup;
        ActionButton.Text = setup.LocalizationID;
        ActionButton.Active = true;
    }

    public void DisableActionButton() => (actionSetup, ActionButton.Active) = (null, false);

    /// <summary>The three below each other.</summary>
    protected Node PlainLayout(float gap = Gap.Small) =>
        Layouts.WideColumn(gap, Title, Description.Growing(), ActionButton);
}
