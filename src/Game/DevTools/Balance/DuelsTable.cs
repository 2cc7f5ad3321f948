using Engine.Time;
using static Orvane.SpaceBattle.SpaceshipDice;

namespace Orvane.DevTools;

/// <summary>
/// Each ship with the crew that has it in the campaign, against the next smaller die, its own and the next, and against its
/// own when the enemy begins; all without items. The last column has two batteries aboard, against its own die.
/// </summary>
sealed class DuelsTable : BalanceTable
{
    /// <summary>Short enough for a volley to arrive before the turn comes back.</summary>
    const double FrameSeconds = .25;

    const int LongestDuel = 20_000;     // frames

    static readonly (SpaceshipDice Die, int Level)[] ships = [(D4, 6), (D6, 9), (D8, 13),
        (D10, 16), (D12, 20), (D20, 23), (D30, 24), (D100, 24)];

    protected override string Header =>
        $"{"won, in turns",-30}{"smaller",14}{"equal",14}{"larger",14}{"equal, second",16}{"with batteries",16}";

    protected override IEnumerable<(string Name, Func<string> Play)> Rows(int runs) =>
        ships.Select((ship, index) => ($"{ship.Die}, level {ship.Level}", (Func<string>)(() => Row(index, runs))));

    static string Row(int index, int runs)
    {
        var (arena, chance) = (new Arena((ulong)index + 1), new Chance((ulong)index + 1));
        arena.World.Clock.TimeScale = 1;
        return Cell(index - 1) + Cell(index) + Cell(index + 1) + "  " + Cell(index, StartBattle.Enemy) + "  " + Cell(index, batteries: 2);

        string Cell(int other, StartBattle first = StartBattle.Player, int batteries = 0)
        {
            if (other < 0 || other >= ships.Length) return $"{"",14}";
            SpaceBattleParams enemy = new() { SpaceshiepEnemy = { PowerDice = ships[other].Die }, SpaceshipStartBattle = first };
            var duels = Enumerable.Range(0, runs).Select(_ => Fight(arena, chance, ships[index], enemy, batteries)).ToArray();
            return $"{100 * duels.Count(duel => duel.Won) / runs,7} % {duels.Average(duel => duel.Turns),4:f1}";
        }
    }

    static (bool Won, int Turns) Fight(
        Arena arena, Chance chance, (SpaceshipDice Die, int Level) ours, SpaceBattleParams enemy, int batteries)
    {
        CharacterManager.Instance.Clear();
        foreach (var hero in HeroBuild.Party(chance, 4, ours.Level)) hero.Seat();
        GameManager.Instance.SlotData.CampaignData.SpaceshipDice = ours.Die;
        InventoryManager.Instance.PlayerInventory = batteries == 0 ? [] : [new(ItemRules.BatteryPack, batteries)];
        SpaceCombatManager.Open(enemy);

        var (duel, turns) = (SpaceCombatManager.Instance, 0);
        for (var frame = 0; duel.IsFighting; frame++)
        {
            if (frame > LongestDuel) throw new InvalidOperationException($"A duel of the party's {ours.Die} hangs in turn {turns}.");
            var next = DuelTactics.NextButton(duel.PlayerSpaceship);
            if (next?.GetAbove<SpaceBattleDiceUI>() != null) turns++;
            next?.OnPointerClick();
            arena.World.Step(FrameSeconds);
        }
        return (duel.EnemySpaceship.IsDead, turns);
    }
}
