/*
 * Shows whoever is in the middle pod, offers what can be done with that hero and with the chairs,
 * and passes clicks and arrow keys to the manager, which makes the changes. The window holds no
 * game state: it reads the pod, the row and the roster afresh on every update. The manager has to
 * set up the row before it opens the window. It then calls UpdateArrows when a slide starts, and
 * UpdateTable when a pod arrives or somebody changes places. During a slide the arrows therefore
 * already stand for the coming pod, while the panels still show the leaving one.
 */
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.CryoChambers;

/// <summary>Two panels about whoever is in the open pod, a button over each chair, and the arrows that move the row.</summary>
public sealed class CryoChambersUI : WindowUI
{
    const float PanelWidth = 116, PanelHeight = 162, PanelX = 175, PanelY = 17, ButtonsY = -82;

    /// <summary>Leaves two pods beside the open one free.</summary>
    const float NoteWidth = 106, NoteX = PanelX + (PanelWidth - NoteWidth) / 2;

    readonly CharacterSheet characterSheet = new();
    readonly CryoChambersAddRemoveButton[] addRemoveButtons = [.. Chairs.All.Select(chair => new CryoChambersAddRemoveButton(chair))];
    readonly ArrowButtonUI arrowLeft = new(left: true, () => Manager.MoveLeft()) { Name = "previous pod" };
    readonly ArrowButtonUI arrowRight = new(left: false, () => Manager.MoveRight()) { Name = "next pod" };
    /// <summary>
    /// The keys go through Press, which can hold them back; the arrows on the screen call the
    /// manager directly.
    /// </summary>
    readonly ArrowKeys arrowKeys = new(() => Press(Manager.MoveLeft), () => Press(Manager.MoveRight));
    readonly Button backToBridgeButton = new("", () => Manager.OnClickBackToBridge(), ButtonKind.Choice) { Name = "leave" };
    readonly PagePointUI pods = new(1);
    readonly Panel windowCharacter, windowValues, windowEmpty;
    readonly Label hint = new("", TextStyles.Reading(TextSize.Value) with { Lines = 9 }, Theme.SoftText);
    /// <summary>
    /// Holds the note about an empty pod. UpdateArrows moves this node from side to side, while
    /// UpdateCharacterInfo shows and hides the window inside it.
    /// </summary>
    readonly Node aboutEmpty;

    public CryoChambersUI()
    {
        var skillButton = new Button("GENERAL-SKILLS", () => Manager.OnClickSkill(), icon: Signs.Skills);
        var deleteButton = new Button("CRYO_CHAMBER-DELETE", () => Manager.OnClickDelete(), icon: Signs.Delete);
        deleteButton.ClickSound = UiSounds.Cancel;
        windowCharacter = new("", Gap.Medium, WideColumn(0, characterSheet.Person, Space(), skillButton));
        windowValues = new("", Gap.Medium, WideColumn(0, characterSheet.Values, Space(), deleteButton));
        windowEmpty = new("CRYO_CHAMBER-EMPTY_POD", Gap.Medium, hint) { Width = NoteWidth };
        aboutEmpty = Column(0, windowEmpty);
    }

    protected override bool PopsUp => false;
    /// <summary>
    /// Escape takes the same way as the button, so a party of fewer than two gets the notice
    /// instead of leaving.
    /// </summary>
    protected override Action OnEscape => Manager.OnClickBackToBridge;

    static CryoChambersManager Manager => CryoChambersManager.Instance;

    public override void OpenWindow()
    {
        base.OpenWindow();
        arrowKeys.Take();
        backToBridgeButton.Text = CryoChambersManager.LeadsToBridge ? "CRYO_CHAMBER-TO_BRIDGE" : "GENERAL-BACK";
        UpdateArrows();
        UpdateTable();
    }

    /// <summary>Closes the window, and hides the monitors of the free chairs, which only invite to sit down while it is open.</summary>
    public override void CloseWindow()
    {
        // The manager has emptied the row by now, so closing may read only the chairs and the
        // roster, not the pods.
        arrowKeys.GiveBack();
        foreach (var chair in Chairs.All) CharacterUI.Instance.HideMonitor(chair, CharacterManager.Instance.HasCharacterInChair(chair));
        base.CloseWindow();
    }

    public void UpdateArrows()
    {
        (arrowLeft.Interactable, arrowRight.Interactable) = (Manager.CanMoveLeft, Manager.CanMoveRight);
        pods.Count = Manager.Room.CryoDoors.Count;
        pods.Current = Manager.CurrentCryoDoorIndex;
        // Current counts the pods to the left, Count - 1 - Current those to the right. With five
        // pods and index 3 that is 3 against 1, so the note goes right; at index 2 it is a tie,
        // and the note goes left.
        var isEmptierAtRight = pods.Current > pods.Count - 1 - pods.Current;
        aboutEmpty.At(isEmptierAtRight ? NoteX : -NoteX, PanelY, NoteWidth, PanelHeight);
    }

    /// <summary>A chair that the story has not brought yet is offered only as long as somebody sits on it.</summary>
    public void UpdateTable()
    {
        var sleeper = Manager.CurrentCryoDoor.Sleeper;
        var hasFreeChair = false;
        foreach (var button in addRemoveButtons)
        {
            var taken = CharacterManager.Instance.HasCharacterInChair(button.Chair);
            button.Active = taken || CryoFlags.IsEnabled(button.Chair);
            // A chair that is neither taken nor enabled has no button, and does not count as free.
            hasFreeChair |= button.Active && !taken;
            if (taken) button.SetRemoveButton(podIsEmpty: sleeper == null);
            else button.SetAddButton(podIsEmpty: sleeper == null);
            // True keeps the monitor, so a free chair on offer has one too until the window
            // closes.
            CharacterUI.Instance.HideMonitor(button.Chair, button.Active);
        }
        hint.Text = hasFreeChair ? "CRYO_CHAMBER-FREE_CHAIR" : "CRYO_CHAMBER-EMPTY_POD-DESCRIPTION";
        // Beside an empty pod, the free chair asks to be clicked before the way out does.
        backToBridgeButton.Kind = sleeper == null && hasFreeChair ? ButtonKind.Plain : ButtonKind.Choice;
        UpdateCharacterInfo(sleeper);
    }

    protected override Node Build() => Stack(
    [
        windowCharacter.At(-PanelX, PanelY, PanelWidth, PanelHeight),
        windowValues.At(PanelX, PanelY, PanelWidth, PanelHeight),
        aboutEmpty,
        arrowLeft.At(-28, ButtonsY), pods.At(0, ButtonsY + 1, 36), arrowRight.At(28, ButtonsY),
        backToBridgeButton.At(0, -112, 72),
        .. addRemoveButtons.Zip(TableView.Places, (button, x) => button.At(x, ButtonsY)),
    ]);

    /// <summary>The other windows that open here take the keyboard for themselves.</summary>
    static void Press(Action move)
    {
        if (!CharacterCreationManager.Instance.UI.IsOpen) move();
    }

    void UpdateCharacterInfo(Character? sleeper)
    {
        windowCharacter.Active = windowValues.Active = sleeper != null;
        windowEmpty.Active = sleeper == null;
        // The hidden panels keep the last hero's values until the next sleeper replaces them.
        if (sleeper == null) return;
        windowCharacter.Heading = UiText.Plain(sleeper.HeroName);
        characterSheet.Setup(sleeper);
    }
}
