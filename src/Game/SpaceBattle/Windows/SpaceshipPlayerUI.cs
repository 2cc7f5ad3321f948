using System.Numerics;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.SpaceBattle;

/// <summary>
/// The party's monitor, and all that can be clicked in a duel.
/// It shows and passes on; what is allowed, the ship decides.
/// </summary>
public sealed partial class SpaceshipPlayerUI : SpaceshipUI, IExplainedByStories
{
    const float DieHeight = 23, CommandHeight = -66;

    readonly SpaceBattleCommandSkillButtonUI[] commands =
    [
        new(SkillCommand.Repair, "ships/effects/plaster", "SPACE_BATTLE-REPAIR_HULL"),
        new(SkillCommand.BaseAttack, Signs.Critical, "SPACE_BATTLE-BASE_ATTACK"),
        new(SkillCommand.BuffAttack, "ships/effects/missile", "SPACE_BATTLE-ACTIVATE_MISSILES"),
        new(SkillCommand.BuffDodge, Signs.Shield, "SPACE_BATTLE-SHIELD_BOOST"),
        new(SkillCommand.SpecialAttack, "ships/alarm-clock", "SPACE_BATTLE-DOOMSDAY_DEVICE"),
    ];

    readonly SpaceBattleItemButtonUI[] items =
        [new(ItemRules.Reroll), new(ItemRules.Discharge), new(ItemRules.BatteryPack)];

    readonly Node itemRow = Row(Gap.Small);
    readonly SpaceBattleDiceUI dice = new();
    readonly Button endTurn = new("SPACE_BATTLE-END_TURN") { Width = 72 };
    readonly InformationBoxUI informationBox = new(default, default, compact: true);
    readonly SceneLayer controls = new("controls");
    readonly Label flyingNumber = new("", TextStyles.Strong(TextSize.Title).Centred, Theme.SkillPower) { Halo = Theme.Ink, Active = false };
    HeldKey[] keys = [];

    public Signal<SkillCommand> OnCommandSkill { get; } = new();
    public Signal<SpaceBattleItemButtonUI> OnClickItem { get; } = new();
    public Signal OnClickEndTurn { get; } = new();
    public Signal OnClickDice { get; } = new();

    /// <summary>The die has shown its result.</summary>
    public Signal OnShowNumber { get; } = new();

    /// <summary>The numbers that its texts quote.</summary>
    public SpaceshipAttributes Ship { get; set; } = new();

    public SpaceBattleItemButtonUI ItemReroll => items[0];
    public SpaceBattleItemButtonUI ItemBattery => items[^1];
    public ButtonBase Die => dice.Button;

    /// <summary>Whether batteries may be used in the duel that begins.</summary>
    public bool OffersBatteries { get; set; } = true;

    /// <summary>It is the party's turn, but no command can be paid.</summary>
    public bool IsOutOfCharge => endTurn is { Interactable: true, Kind: ButtonKind.Choice };

    protected override bool IsOurs => true;

    /// <summary>Offers the items that the party owns now, and switches everything off.</summary>
    public void StartBattle()
    {
        foreach (var item in items) SetupItem(item);
        itemRow.Active = items.Any(item => item.Active);
        keys = [.. commands.Select(button =>
            new HeldKey(ShortcutManager.Instance.OnPressButtonNum((int)button.Command), () => PressByKey(button)))];
        (dice.Owner.Active, flyingNumber.Active) = (false, false);
        controls.FadeTo(1, .3f).From(0).After(.6f);
        Tooltip();
        EndTurn();
    }

    public void EndBattle()
    {
        BlockInterface();
        Teach(null);
        foreach (var key in keys) key.GiveBack();
    }

    public SpaceBattleCommandSkillButtonUI? ButtonOf(SkillCommand command) => Array.Find(commands, button => button.Command == command);

    /// <summary>Points at what a lesson is about. The die and "End turn" draw the eye by themselves.</summary>
    public void Teach(DuelStep? step)
    {
        ButtonOf(SkillCommand.BaseAttack)!.IsTaught = step == DuelStep.Fire;
        ButtonOf(SkillCommand.Repair)!.IsTaught = step == DuelStep.Repair;
        ItemBattery.IsTaught = step == DuelStep.Battery;
    }

    public void SetupDice(SpaceshipDice size) => dice.Setup(size);

    public void StartTurn()
    {
        BlockInterface();
        dice.StartTurn(GameManager.Instance.PerkStats.SpaceBattleEnergyBonus);
        ShowHint("SPACE_BATTLE-HINT-ROLL");
    }

    public void EndTurn()
    {
        BlockInterface();
        ShowHint("SPACE_BATTLE-HINT-ENEMY");
    }

    public void RollDice(int diceRoll)
    {
        flyingNumber.Text = UiText.Plain($"+{diceRoll}");
        dice.RollDice(diceRoll);
    }

    public void BlockInterface()
    {
        foreach (var button in (ButtonBase[])[dice.Button, endTurn, .. commands, .. items]) button.Interactable = false;
    }

    /// <summary>"End turn" turns amber when no command is left.</summary>
    public void BlockCommandSkill(SkillCommand skillCommand, bool block)
    {
        ButtonOf(skillCommand)?.Interactable = !block;
        endTurn.Kind = commands.Any(button => button is { Active: true, Interactable: true }) ? ButtonKind.Plain : ButtonKind.Choice;
    }

    public void SetVisibleCommandSkill(SkillCommand skillCommand, bool visible) => ButtonOf(skillCommand)?.Active = visible;

    public void OnChagerCostUpdate(SkillCommand skillCommand, int value) => ButtonOf(skillCommand)?.ActionPoints = value;

    protected override Node Build()
    {
        dice.Button.OnClick.Add(OnClickDiceDispatch);
        dice.OnShowNumberAction.Add(OnShowNumberDispatch);
        endTurn.OnClick.Add(OnClickEndTurnDispatch);
        endTurn.Add(new LocalisationParams { TitleID = "SPACE_BATTLE-END_TURN" });
        foreach (var button in commands) button.OnClick.Add(() => OnClickCommandDispatch(button.Command));
        foreach (var item in items) item.OnClick.Add(() => OnClickItemDispatch(item));
        GlobalPointerEvent.Instance.OnPointerStay.Add(OnPointerStay);
        GlobalPointerEvent.Instance.OnPointerExit.Add(informationBox.ResetBox);

        // An item that is used up leaves its place empty, or "End turn" would slide under the pointer.
        foreach (var item in items) itemRow.AddChild(Stack(item).Sized(Tile.Usual, Tile.Usual));
        controls.AddChild(Row(Gap.Huge, Row(Gap.Small, commands), itemRow, endTurn).At(0, CommandHeight));
        controls.AddChild(MiddleScreen(informationBox));
        controls.AddChild(dice.Build()).Position = new(0, DieHeight, 0);
        return Stack(base.Build(), controls, flyingNumber.At(0, 0, 50, 20));
    }

    protected override void OnFrame() =>
        APStatus.Preview = Array.Find(commands, button => button is { IsPointed: true, Interactable: true })?.ActionPoints ?? 0;

    /// <summary>An item that the party does not own has no place for the whole duel.</summary>
    void SetupItem(SpaceBattleItemButtonUI item)
    {
        item.UpdateInfo();
        if (item == ItemBattery && !OffersBatteries) item.Active = false;
        item.Parent!.Active = item.Active;
    }

    static void PressByKey(ButtonBase button)
    {
        if (button.Active) button.OnPointerClick();
    }

    void OnClickDiceDispatch()
    {
        dice.Button.Interactable = false;
        OnClickDice.Raise();
    }

    void OnShowNumberDispatch()
    {
        foreach (var button in (ButtonBase[])[endTurn, .. items]) button.Interactable = true;
        ShowHint("SPACE_BATTLE-HINT-SPEND");
        flyingNumber.Active = true;
        flyingNumber.MoveTo(new Vector3(-MonitorX - 40, MonitorY, 0), .35f).From(new Vector3(0, DieHeight, 0)).Eased(Eases.InOutSine)
            .Then(() => flyingNumber.Active = false);
        OnShowNumber.Raise();
    }

    void OnClickEndTurnDispatch()
    {
        EndTurn();
        OnClickEndTurn.Raise();
    }

    /// <summary>The roll stands once anything else was done.</summary>
    void OnClickCommandDispatch(SkillCommand command)
    {
        ItemReroll.Interactable = false;
        OnCommandSkill.Raise(command);
    }

    /// <summary>Each item can be used once in a turn.</summary>
    void OnClickItemDispatch(SpaceBattleItemButtonUI item)
    {
        item.Interactable = ItemReroll.Interactable = false;
        OnClickItem.Raise(item);
    }
}
