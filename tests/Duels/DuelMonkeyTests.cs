/*
 * Plays duels with random clicks to check that a duel ends, once, and that the next one starts
 * clean. A test case takes one die for the party and meets the enemy dice in turn within a single
 * game, so leftovers show in the opening assertions of the following duel. Game and clicks are
 * both seeded from the party's die, which makes a failing case repeatable.
 */
using Engine.Time;
using static Tests.DuelTable;

namespace Tests;

/// <summary>Somebody who clicks any live button at any moment, against every enemy, one duel after the other in the same game.</summary>
[Trait("Speed", "slow")]
public sealed class DuelMonkeyTests
{
    /// <summary>
    /// Enum.GetValues sorts by value, so the slice drops the lowest entry.
    /// </summary>
    static readonly SpaceshipDice[] dice = Enum.GetValues<SpaceshipDice>()[1..];

    public static TheoryData<SpaceshipDice> Dice => [.. dice];

    [Theory]
    [MemberData(nameof(Dice))]
    public void Every_duel_ends_once_and_leaves_nothing_behind(SpaceshipDice ours)
    {
        using var table = new DuelTable(seed: (ulong)ours);
        var world = table.Game.World;
        var monkey = new Chance((ulong)ours);
        var ends = 0;
        // The count runs on through the whole game: after the third duel fought is 2 and ends must
        // be 3.
        world.LogBuffer.Written += line => ends += line.Text.EndsWith("spaceBattleEnd") ? 1 : 0;
        foreach (var (fought, theirs) in dice.Index())
        {
            Stock(2);
            Begin(ours, theirs, first: monkey.Percent(50) ? StartBattle.Player : StartBattle.Enemy);
            Assert.Equal((0, Ours.HP.Max, Theirs.HP.Max), (Ours.Charge.Current, Ours.HP.Current, Theirs.HP.Current));
            Assert.Equal((0, 0), (CameraEnemyShake.shake, world.FindAll<ShotMovement>().Count()));

            (int, int)? hulls = null;
            for (var end = world.Clock.Time + 3000; GameManager.Instance.ActiveManager == Duel; world.Step(monkey.Float(.03f, .25f)))
            {
                Assert.True(world.Clock.Time < end, $"{ours} against {theirs} doesn't end.");
                if (LiveButtons.ToArray() is [_, ..] live && monkey.Percent(60)) monkey.Pick(live).OnPointerClick();
                // The first pair of hulls seen after the fight is kept, and later steps must find
                // it unchanged, so a shot still flying cannot alter a decided duel.
                if (!Duel.IsFighting) Assert.Equal(hulls ??= (Ours.HP.Current, Theirs.HP.Current), (Ours.HP.Current, Theirs.HP.Current));
            }
            Assert.Equal((fought + 1, Theirs.HP.Current == 0), (ends, ResultManager.Instance.Result == ResultType.Victory));
            Assert.NotEqual(Ours.HP.Current == 0, Theirs.HP.Current == 0);
        }
    }
}
