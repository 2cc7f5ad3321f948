using Orvane.GroundCombat.EnemySystem;
using static FormationTile;

namespace Tests;

public sealed class BattleTests
{
    [Fact]
    public void A_battle_is_won_by_clicking_on_the_enemies()
    {
        using var table = new BattleTable();
        table.Start(new(EnemyIdsInCode.Raider, 3, FRONT_TOP), new(EnemyIdsInCode.Raider, 3, BACK_TOP));

        table.FightItOut();

        Assert.True(table.Battle.Result.PlayerWin);
        Assert.Empty(table.Battle.Fighters);
    }
}
