/*
 * Shows a battle between two ships and offers its buttons, while the rules and totals stay in the
 * SpaceshipBattle objects that the two status panels carry. Bind both ships first, then call
 * OpenWindow, which fills in dice, hull and logs and leaves the buttons off.
 * OnStartBattleAnimation spins both dice and shows the player's total but a question mark for the
 * enemy, until EngageAnimation uncovers it. Shields, missiles and hull rerolls have an Update
 * method each, which shows numbers that the ship or the caller already has and changes no ship
 * itself.
 */
using Engine.Audio;
using Engine.Time;
using Engine.Ui;
using Orvane.SpaceBattle.Older;
using static Engine.Ui.Layouts;

namespace Orvane.SpaceBattle;

/// <summary>The window of the ship-power battle: two dice, two totals, two logs and four buttons. It only shows.</summary>
public sealed class SpaceBattleUI : WindowUI, IExplainedByStories
{
    const int HullMarkers = 5;
    /// <summary>
    /// Punch serves as both the default scale and the default time of PunchText. The extra button
    /// height leaves room for the line under the name, such as the hull die's range or the x2 of a
    /// stock.
    /// </summary>
    const float Punch = .75f, ButtonHeight = Button.Usual + Buttons.SubTextRoom;

    readonly SpinDiceSpaceBattle spinDicePlayer = new(Theme.Ours), spinDiceEnemy = new(Theme.Harm);
    readonly ShipDie dicePower = new(Theme.Ours), dicePowerEnemy = new(Theme.Harm);
    readonly Label diceRangePower = Range(), diceRangePowerEnemy = Range();
    readonly Icon[] hullQtd = [.. Enumerable.Range(0, HullMarkers).Select(_ => new Icon("ships/effects/plaster", 11))];
    Node buttons = null!;
    /// <summary>
    /// Kept in a field because a sequence that is cut short never reaches the Stop in Spin;
    /// CloseWindow and OnDestroyed then silence the loop through it.
    /// </summary>
    Playback? rattle;

    public Button ButtonEngage { get; } = Order("SHIP_POWER-ENGAGE", 72);
    public Button ButtonHull { get; } = Order("SHIP_POWER-HULL", 58);
    public Button ButtonShield { get; } = Order("SHIP_POWER-SHIELD", 58);
    public Button ButtonMissile { get; } = Order("SHIP_POWER-MISSILE", 58);
    public SpaceBattleCombatStatusUI PlayerCombatStatus { get; } = new(Theme.Ours);
    public SpaceBattleCombatStatusUI EnemyCombatStatus { get; } = new(Theme.Harm);
    public Log LogPlayer { get; } = new();
    public Log LogEnemy { get; } = new();
    public SpaceBattleTooltip Hint { get; } = new();

    public Button[] AllButtons => [ButtonShield, ButtonMissile, ButtonHull, ButtonEngage];
    /// <summary>
    /// Counts lit markers, not the ship's hull: with 7 points ShowHull lights all five and this
    /// answers 5.
    /// </summary>
    public int HullShown => hullQtd.Count(marker => marker.Active);

    protected override bool PopsUp => false;

    /// <summary>
    /// Looked up in the status panel at each use, so the ship that was bound at OpenWindow must
    /// still be there at CloseWindow, or DisableListeners would unsubscribe from another one.
    /// </summary>
    SpaceshipBattle Player => PlayerCombatStatus.spaceshipBattle;
    SpaceshipBattle Enemy => EnemyCombatStatus.spaceshipBattle;

    /// <summary>Its two ships have to be bound first.</summary>
    public override void OpenWindow()
    {
        base.OpenWindow();
        BlockButtons();
        buttons.Active = true;
        dicePower.Dice = spinDicePlayer.ThumbDice.Dice = Player.Attributes.CombatPowerType;
        dicePowerEnemy.Dice = spinDiceEnemy.ThumbDice.Dice = Enemy.Attributes.CombatPowerType;
        // A hull point rolls the same die again, so the hull button shows the same range as the
        // player's die.
        ButtonHull.SubText = diceRangePower.Text = UiText.Plain(ShipDie.Range(dicePower.Dice));
        diceRangePowerEnemy.Text = UiText.Plain(ShipDie.Range(dicePowerEnemy.Dice));
        ResetLogs();
        ShowHull(Player.Attributes.Hull);
        // Removing before adding keeps it to one subscription when the window is opened again
        // without having been closed.
        DisableListeners();
        EnableListeners();
    }

    public override void CloseWindow()
    {
        base.CloseWindow();
        StopSequences();
        rattle?.Stop();
        // This drops handlers added from outside too, so whoever uses the buttons has to add its
        // own again after each closing.
        foreach (var button in AllButtons) button.OnClick.RemoveAll();
        DisableListeners();
    }

    /// <summary>Closes it, and forgets what the logs said.</summary>
    public void Close()
    {
        ResetLogs();
        CloseWindow();
    }

    public void BlockButtons()
    {
        foreach (var button in AllButtons) button.Interactable = false;
    }

    /// <summary>Makes room for the result.</summary>
    public void HideButtons() => buttons.Active = false;

    public void BlockEnemyStatus(bool block)
    {
        EnemyCombatStatus.BlockAllAttributes(block);
        EnemyCombatStatus.BlockAllCombatStatus(block);
    }

    /// <summary>
    /// Changes the spinning die alone; the still die and the printed ranges keep the type that
    /// OpenWindow gave them.
    /// </summary>
    public void ChangeDiceD6() => spinDicePlayer.ThumbDice.Dice = SpaceshipDice.D6;

    /// <summary>Both dice are rolled, and only the party's is shown.</summary>
    public Sequence OnStartBattleAnimation()
    {
        spinDicePlayer.ThumbDice.Active = spinDiceEnemy.ThumbDice.Active = false;
        PunchText("?", PlayerCombatStatus.Total, .5f, .5f);
        PunchText("?", EnemyCombatStatus.Total, .5f, .5f);
        // Has to come before Run, or it would stop the new sequence as well.
        StopSequences();
        return Run(OnStartBattlePos());
    }

    /// <summary>
    /// An iterator, so nothing happens until the caller runs it. The same goes for
    /// UpdateHullAnimation, whereas OnStartBattleAnimation starts its own sequence.
    /// </summary>
    public IEnumerator<Wait> EngageAnimation()
    {
        // Takes the place of the question mark that OnStartBattlePos left on the enemy's die and
        // total.
        spinDiceEnemy.Text = $"{Enemy.TotalCombatPower}";
        PunchText(spinDiceEnemy.Text, EnemyCombatStatus.Total);
        ButtonEngage.Interactable = false;
        yield return Wait.Seconds(.5f);
    }

    public IEnumerator<Wait> UpdateHullAnimation(int quatity)
    {
        // The hull markers change before the die spins, but the total is read after the half
        // second, so the ship must have been rerolled by then.
        ShowHull(quatity);
        yield return Wait.For(Spin(.5f, spinDicePlayer));
        ShowPlayerRoll();
    }

    /// <summary>
    /// A shield is shown on the total of the player's ship, a missile on that of the enemy, hence
    /// the different panel in the two calls.
    /// </summary>
    public void UpdateShiledAnimation(int quantity, string punchText) => ShowStock(ButtonShield, quantity, punchText, PlayerCombatStatus);

    public void UpdateMissileAnimation(int quantity, string punchText) => ShowStock(ButtonMissile, quantity, punchText, EnemyCombatStatus);

    protected override Node Build()
    {
        var ours = Row(Gap.Large, Hint.Explaining("PlayerDice", Column(0, dicePower, diceRangePower)), LogPlayer.Growing(),
            Hint.Explaining("PlayerHullAvailable", Grid(2, Gap.Tiny, hullQtd)));
        var theirs = Row(Gap.Large, Hint.Explaining("EnemyDice", Column(0, dicePowerEnemy, diceRangePowerEnemy)),
            Hint.Explaining("EnemyItem", LogEnemy).Growing());
        var items = Row(Gap.Small, Hint.Explaining("PlayerHull", ButtonHull), Hint.Explaining("PlayerShield", ButtonShield),
            Hint.Explaining("PlayerMissile", ButtonMissile));
        buttons = Row(Gap.Huge, items, Hint.Explaining("Engage", ButtonEngage)).At(0, -66);
        var spinning = new SceneLayer("dice");
        // The spinning dice stand at the same 26 to the left and right as the two totals below, so
        // a die and its total have to be shifted together.
        spinning.AddChild(spinDicePlayer.ThumbDice.At(-26, 2));
        spinning.AddChild(spinDiceEnemy.ThumbDice.At(26, 2));
        return Stack(
            SpaceCombatUI.TableEdge(),
            SpaceshipUI.Monitor(ours: true, Margin(Gap.Large, 0, Gap.Large, 0, ours)),
            SpaceshipUI.Monitor(ours: false, Margin(Gap.Large, 0, Gap.Large, 0, theirs)),
            SpaceshipUI.MiddleScreen(Hint),
            buttons,
            Hint.Explaining("PlayerTotalPower", PlayerCombatStatus).At(-26, 42, 50, 46),
            Hint.Explaining("EnemyTotalPower", EnemyCombatStatus).At(26, 42, 50, 46),
            spinning);
    }

    protected override void OnDestroyed() => rattle?.Stop();

    /// <summary>All are amber: the story switches on one at a time, and that one has to catch the eye.</summary>
    static Button Order(string text, float width) => new(text, kind: ButtonKind.Choice) { Height = ButtonHeight, Width = width };

    static Label Range() => new("", TextStyles.Heading(TextSize.Value).Centred, Theme.SoftText);

    static void PunchText(string value, Label text, float scale = Punch, float time = Punch)
    {
        text.Text = UiText.Plain(value);
        Tweenmere.punchScale(text, new(scale), time);
    }

    static void ShowStock(Button button, int quantity, string punchText, SpaceBattleCombatStatusUI changed)
    {
        button.SubText = UiText.Plain($"x{quantity}");
        // Switches off but not on again: going from x1 to x0 blocks the button, and a later x2
        // would not free it.
        if (quantity == 0) button.Interactable = false;
        if (punchText != "") PunchText(punchText, changed.Total);
    }

    void EnableListeners() => Player.OnChangeExtra.Add(OnChangeExtra);
    void DisableListeners() => Player.OnChangeExtra.Remove(OnChangeExtra);

    /// <summary>Told once each time the window is open.</summary>
    void OnChangeExtra(int value)
    {
        LogPlayer.NewLog(new("SHIP_POWER-LOG-EXTRA", value));
        // Unsubscribing from within the handler is what limits it to one log line; OpenWindow
        // subscribes again.
        DisableListeners();
    }

    IEnumerator<Wait> OnStartBattlePos()
    {
        // One second of question marks, then two of spinning: three in all before the player's
        // result.
        yield return Wait.Seconds(1);
        yield return Wait.For(Spin(2, spinDicePlayer, spinDiceEnemy));
        ShowPlayerRoll();
        spinDiceEnemy.Text = "?";
        PunchText(spinDiceEnemy.Text, EnemyCombatStatus.Total);
        LogEnemy.NewLog(new("SHIP_POWER-LOG-DIE", "?"));
    }

    IEnumerator<Wait> Spin(float seconds, params SpinDiceSpaceBattle[] dice)
    {
        rattle = World.Get<Sounds>().Play("Dice Loop");
        foreach (var die in dice) die.ThumbDice.Active = die.Enabled = true;
        yield return Wait.Seconds(seconds);
        // The dice stop but stay in view, because Active is left on; the caller then writes the
        // result on them.
        foreach (var die in dice) die.Enabled = false;
        rattle?.Stop();
        World.Get<Sounds>().Play("Dice Failure");
    }

    void ShowPlayerRoll()
    {
        spinDicePlayer.Text = $"{Player.TotalCombatPower}";
        PunchText(spinDicePlayer.Text, PlayerCombatStatus.Total);
        // The log gets the whole total and not the bare face: a die of 4 with a bonus of 2 and
        // nothing else is logged as 6.
        LogPlayer.NewLog(new("SHIP_POWER-LOG-DIE", Player.TotalCombatPower));
    }

    void ResetLogs()
    {
        LogPlayer.Reset();
        LogEnemy.Reset();
    }

    void ShowHull(int points)
    {
        // With 3 points, markers 0, 1 and 2 light up and 3 and 4 go out; zero puts out all of
        // them.
        foreach (var (index, marker) in hullQtd.Index()) marker.Active = index < points;
    }
}
