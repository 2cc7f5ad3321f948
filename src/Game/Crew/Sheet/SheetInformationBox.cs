using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.Crew;

/// <summary>
/// The box at the foot of both tabs. It tells about the selected thing and offers its action; while the pointer is on
/// another, it tells about that one and gives a hint in the place of the button.
/// </summary>
public abstract class SheetInformationBox<T> : InformationBoxBase where T : class
{
    readonly Label hint = new("", TextStyles.Bold(TextSize.Caption), Theme.Choice);
    readonly Node hintRow;

    protected SheetInformationBox(UiText title, UiText description, float height) : base(title, description, compact: true)
    {
        Height = height;
        hintRow = Row(Gap.Small, new Icon(Signs.Click, 9), hint.Growing());
        ActionButton.Name = "action";
        var lines = WideColumn(1,
            Row(Gap.Small, Title.Growing(), Corner), Subtitle, Description.Filling(),
            ActionButton.Sized(height: Button.Small), hintRow.Sized(height: Button.Small));
        AddChild(SheetPieces.Well(0, Margin(Gap.Medium, 3, Gap.Medium, Gap.Small, lines)));
        Tell(null);
    }

    /// <summary>What is selected.</summary>
    public T? Thing { get; private set; }

    /// <summary>A word at the right of the title, and a line below it. Both are hidden unless a subclass fills them.</summary>
    protected Label Corner { get; } = new("", TextStyles.Heading(TextSize.Note), Theme.Choice);
    protected Label Subtitle { get; } = new("", TextStyles.Heading(TextSize.Note), Theme.SkillPower);

    public override void SetupBox(object setup)
    {
        if (setup is not ItemSetupBox<T> information) return;
        base.SetupBox(setup);
        Thing = information.Thing;
        Tell(Thing);
        if (information.Action != null && !CharacterSheetManager.IsLocked) EnableAction(information.Action);
    }

    public override void ResetBox()
    {
        base.ResetBox();
        Thing = null;
        Tell(null);
    }

    public override void OnHoverEnter(object hoverObject)
    {
        if (hoverObject is not ItemSetupBox<T> information || information.Thing.Equals(Thing)) return;
        base.OnHoverEnter(hoverObject);
        Tell(information.Thing);
        if (!CharacterSheetManager.IsLocked) (hint.Text, hintRow.Active) = (information.Hint, !information.Hint.IsEmpty);
    }

    public override void OnHoverExit(object? hoverObject = null)
    {
        base.OnHoverExit(hoverObject);
        Tell(Thing);
    }

    protected abstract void Describe(T thing);

    void Tell(T? thing)
    {
        Corner.Active = Subtitle.Active = false;
        hint.Text = "INVENTORY-HINT-LOCKED";
        hintRow.Active = thing != null && CharacterSheetManager.IsLocked;
        if (thing != null) Describe(thing);
    }
}

/// <summary>A skill or an item, with what its button does and a line that says how to do the same by hand.</summary>
public sealed record ItemSetupBox<T>(T Thing, ActionSetup? Action = null, UiText Hint = default);
