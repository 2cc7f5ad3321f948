/*
 * Tests the older ship battle: its lesson, its window, its weapons, and the values of ships and
 * equipment. Tests of the lesson put a tutorial manager on a world object, hand it to GameManager
 * and mostly let game time pass before they look at the window. Tests of plain values build ships
 * and items directly and start no manager. Results are read from labels, log lines and manager
 * singletons.
 */
using Orvane.SpaceBattle.Older;
using SpaceBattleSystem;
using Entry = Orvane.SpaceBattle.Older.SpaceBattleCombatStatusUI.Entry;

namespace Tests;

/// <summary>The battle of the first edition. Its story is played by its plan.</summary>
[Trait("Speed", "slow")]
public sealed class ShipPowerTests : IDisposable
{
    readonly Journey journey = new();

    public void Dispose() => journey.Dispose();

    [Fact]
    public void Buttons_change_the_totals_and_a_lost_lesson_costs_and_pays_nothing()
    {
        var player = journey.Player;
        var battle = SpaceBattleTutorialManager.On(journey.World.Add("Lesson"));
        var window = battle.UI;
        var ship = battle.PlayerSpaceship.spaceship;
        (ship.extra, ResultManager.Instance.TotalCredits) = (1, 40);
        battle.EnemySpaceship.spaceship.Attributes.Bonus = 2;
        GameManager.Instance.StartManager(battle, []);
        player.Wait(3.2);
        Assert.Equal(["+3 Dice Power", "+1 Extra", "", ""], window.LogPlayer.Lines);
        // All buttons are switched on by hand, so the later check that only ButtonEngage is left
        // shows that the clicks themselves switched the others off.
        foreach (var button in window.AllButtons) button.Interactable = true;

        foreach (var next in (int[])[100, 1])       // the first is too large for a die, and is dropped
        {
            battle.NextHullValue = next;
            player.Click(window.ButtonHull);
            player.Wait(.6);
            // For 100 the upper bound is 6. For 1 it is min(1, 6) = 1, so the last pass pins the
            // factor to 1 and the total checked below does not depend on chance.
            Assert.InRange(ship.CombatPowerFactor, 1, Math.Min(next, 6));
        }
        Assert.Equal("Reroll base Ship Power", window.Hint.Text);
        player.Click(window.ButtonShield);
        player.Click(window.ButtonMissile);
        // The enemy's total stays a question mark until the player engages; only then does it
        // become readable.
        Assert.Equal((0, "", "3", "?"),
            (window.HullShown, ship.Slots[0].NameKey, Total(window.PlayerCombatStatus), Total(window.EnemyCombatStatus)));
        Assert.Equal([window.ButtonEngage], window.AllButtons.Where(button => button.Interactable));

        player.Click(window.ButtonEngage);
        journey.Game.RunUntil(() => GameManager.Instance.ActiveSubManager is ResultManager, atMost: 5.3);
        // The player loses by 3 to 5. The 40 credits set at the start show that the total is
        // really put back to 0 and not just left alone.
        Assert.Equal(("5", Winner.ENEMY, 0), (Total(window.EnemyCombatStatus), battle.CombatWinner, ResultManager.Instance.TotalCredits));
    }

    [Fact]
    public void A_ship_keeps_only_values_that_it_can_have()
    {
        var ship = new SpaceshipBattle { defaultCombatPower = 4, Attributes = { MaxHull = 2, Hull = 2, Bonus = -9 } };
        ship.StartBattle();
        (ship.Attributes.Hull, ship.CombatPowerFactor) = (3, 100);
        // Hull 3 is cut to MaxHull 2, and the factor 100 is refused, so the default 4 stays. A
        // factor of 4 with a bonus of -9 would fall below zero, but the total stops at 1.
        Assert.Equal((2, 4, 1), (ship.Attributes.Hull, ship.CombatPowerFactor, ship.TotalCombatPower));
    }

    [Fact]
    public void Equipment_rolls_its_dice_and_adds_its_bonus()
    {
        var item = new SpaceshipItem { attributes = { nRolls = 2, die = 6, bonus = 1 } };
        var missile = new SpaceshipMissile { attributes = { nRolls = 2, hitDie = 6, bonus = 1 } };
        var shield = new SpaceshipShield { attributes = { nRolls = 2, defenseDie = 6, bonus = 1 } };
        // Two dice of six plus 1 give 3 to 13, which is eleven values; the second argument of
        // Range is a count. The ends, 3 and 13, come up once in 36 rolls with fair dice, so 400
        // rolls miss one of them only very rarely.
        foreach (var roll in (Func<int>[])[item.CalculateBaseValue, missile.UseMissile, shield.UseShield])
            Assert.Equal(Enumerable.Range(3, 11), Enumerable.Range(0, 400).Select(_ => roll()).Distinct().Order());
    }

    [Fact]
    public void Every_preset_fires_its_shots_and_stops()
    {
        var battle = SpaceBattleTutorialManager.On(journey.World.Add("Lesson"));
        GameManager.Instance.StartManager(battle, []);
        var (ours, theirs) = (journey.World.Find<Player_Weapons>()!, journey.World.Find<Enemy_Weapons>()!);
        foreach (var model in Enum.GetValues<Enemy_Weapons.enemyType>())
        {
            theirs.enemy_PreSet = model;
            // The remainder keeps the bullet preset within 0 to 7, however many models there are;
            // a model of value 9 would get preset 1. The loop leaves the last model in force, and
            // that is the one that fires below.
            theirs.bullet_PreSet = (Enemy_Weapons.bulletType)((int)model % 8);
            theirs.Change_Enemy();
            theirs.Change_Preset();
        }
        Assert.True(theirs.FindPlayer().X < 0 && ours.FindEnemy().X > 0);
        Assert.Equal((2.5f, 5), (theirs.OpenFire(), ours.OpenFireSpecial()));
        // Shots come and go while the enemy attacks, so they are gathered at every check. The set
        // counts a shot once, though many checks find it.
        HashSet<ShotMovement> shots = [];
        journey.Game.RunUntil(() =>
        {
            shots.UnionWith(journey.World.FindAll<ShotMovement>());
            return !theirs.Attack;
        }, atMost: 2.5);
        Assert.Equal((20, 1), (shots.OfType<Bullet_Movement>().Count(), shots.OfType<RayMovement>().Count()));
    }

    [Fact]
    public void The_window_keeps_the_enemy_secret_value_by_value_and_forgets_its_logs_on_closing()
    {
        var battle = SpaceBattleTutorialManager.On(journey.World.Add("Lesson"));
        GameManager.Instance.StartManager(battle, []);
        journey.Player.Wait(3.2);
        var window = battle.UI;
        var enemy = battle.UI.EnemyCombatStatus;
        window.BlockEnemyStatus(true);
        enemy.BlockAttributes(SpaceshipBattleAttributes.ValueType.CurrentHull, block: false);
        enemy.BlockCombatStatus(SpaceshipBattle.ValueType.TotalShield, block: false);
        // The list follows the values of Entry and not the order of the calls. Missile is shown as
        // well, though neither call names it.
        Assert.Equal([Entry.Shield, Entry.Missile, Entry.Hull], Enum.GetValues<Entry>().Where(enemy.Shows));

        window.PlayerCombatStatus.BlockTotal(true);
        window.ChangeDiceD6();
        Assert.Equal("?", Total(window.PlayerCombatStatus));
        Assert.Contains(window.Canvas.GetAllBelow<ShipDie>(), die => die is { Dice: SpaceshipDice.D6, Number: { Length: > 0 } });

        // Opening the hub takes the battle off the screen, and its window must then have four
        // empty log lines again.
        HUBManager.Open(HUB.Bridge);
        Assert.Equal(["", "", "", ""], window.LogPlayer.Lines);
    }

    [Fact]
    public void Outside_its_lesson_it_refuses_and_hands_the_game_back()
    {
        var ends = 0;
        // The handler is added before the start, so an end that came at once would be counted too.
        // Exactly one end is expected.
        SpaceBattleManager.Instance.OnEndBattle.Add(() => ends++);
        GameManager.Instance.StartManager(SpaceBattleManager.Instance, []);
        journey.Player.Wait(.5);
        Assert.Equal(1, ends);
        Assert.IsType<HUBManager>(GameManager.Instance.ActiveManager);
    }

    static string Total(SpaceBattleCombatStatusUI status) => status.Total.Text.ToString();
}
