namespace Orvane.GroundCombat.EnemySystem;

/// <summary>Finds enemies for battles that no story has planned.</summary>
public sealed class EnemyManager : Singleton<EnemyManager>
{
    public const string RECIPE = BattleRecipe.Folder + "Olds/BattleRecipe-";

    /// <summary>"Random" is one to four raiders; any other id names one of the older recipes, which may be missing.</summary>
    public EnemyRecipe[]? GetRecipeEnemy(string id)
    {
        if (id != "Random") return BattleRecipe.Load(RECIPE + id)?.EnemyRecipes;
        var count = World.Dice.Int(1, 5);
        var tiles = TileRules.All.ToList();
        tiles.Shuffle();
        return [.. tiles.Take(count).Select(tile => new EnemyRecipe(EnemyIdsInCode.Raider, 2, tile))];
    }
}

/// <summary>The enemies that code knows by name.</summary>
public static class EnemyIdsInCode
{
    public const string Raider = "ENEMY-RAIDER";

    /// <summary>Steps in wherever an enemy is missing.</summary>
    public const string Fallback = "ENEMY-MOTHTOID";

    /// <summary>No enemies themselves: in a recipe they stand for whoever is hunted or lives here.</summary>
    public const string Minion = "ENEMY-MINION", Elite = "ENEMY-ELITE";
}
