/*
 * Sets up a seeded journey and gives duel tests short ways to open a duel, roll the die and click
 * through what follows. The static members reach the running game through its singletons, so a
 * table has to exist before they are used. A test usually calls Stock if it needs items, then
 * Begin, then Roll, and disposes the table at the end.
 */
using Engine.Ui;

namespace Tests;

/// <summary>A party that fights duels by clicking.</summary>
sealed class DuelTable(ulong seed = 1) : IDisposable
{
    public Journey Journey { get; } = new(seed);
    public HeadlessGame Game => Journey.Game;
    public Player Player => Journey.Player;

    public static SpaceCombatManager Duel => SpaceCombatManager.Instance;
    public static SpaceshipAttributes Ours => Duel.PlayerSpaceship.Attributes;
    public static SpaceshipAttributes Theirs => Duel.EnemySpaceship.Attributes;

    /// <summary>
    /// The filter runs while the result is enumerated, so take a copy before clicking, since a
    /// click can change which buttons are live.
    /// </summary>
    public static IEnumerable<ButtonBase> LiveButtons =>
        Duel.PlayerSpaceship.Panel.Canvas.GetAllBelow<ButtonBase>().Where(button => button.Interactable);

    /// <summary>
    /// Replaces the whole inventory, so anything carried before is gone.
    /// </summary>
    public static void Stock(int each) => InventoryManager.Instance.PlayerInventory =
        [new(ItemRules.Reroll, each), new(ItemRules.Discharge, each), new(ItemRules.BatteryPack, each)];

    public static void Begin(SpaceshipDice ours, SpaceshipDice theirs, Action? afterwards = null, StartBattle first = StartBattle.Player)
    {
        // The party flies the campaign's die unless the duel overrides it, so this has to be set
        // before Open.
        Journey.Campaign.SpaceshipDice = ours;
        SpaceCombatManager.Open(new()
        {
            SpaceshiepEnemy = { PowerDice = theirs },
            OnEndBattleAction = afterwards,
            SpaceshipStartBattle = first,
        });
    }

    /// <summary>Rolls the die. With a charge, that is what the ship then has, whatever the die said.</summary>
    public void Roll(int? charge = null)
    {
        Journey.ClickWhenReady("ship die");
        Game.RunUntil(() => Player.CanClick("SPACE_BATTLE-END_TURN"), atMost: 3);
        if (charge == null) return;
        Ours.Charge.Current = charge.Value;
        // The charge was written behind the panel's back; raising the event lets the buttons
        // follow the new value.
        Duel.PlayerSpaceship.Panel.OnShowNumber.Raise();
    }

    /// <summary>Clicks through result, loot and whatever is said, until something is true.</summary>
    public void ClickOnUntil(Func<bool> reached) => Game.RunUntil(() =>
    {
        // Asked before the click, so that nothing is clicked once the goal is reached, and again
        // after it, because the click may have reached it. The condition must therefore have no
        // side effects. While the duel is the active manager, time just passes.
        if (!reached() && GameManager.Instance.ActiveManager != Duel) Player.ClickBeside();
        return reached();
    });

    public void Dispose() => Journey.Dispose();
}
