using Engine.Content;

namespace Orvane.GroundCombat.EnemySystem;

/// <summary>Who stands on the other side in a ground battle, and what the battle is worth beyond the usual.</summary>
public sealed class BattleRecipe(params EnemyRecipe[] enemyRecipes)
{
    public const string Folder = "Ground Combat/Recipes/";

    bool perk1, perk2, perk3, perk4;

    public EnemyRecipe[] EnemyRecipes { get; set; } = enemyRecipes;

    /// <summary>A story adds the level of the planet to that of every enemy.</summary>
    public bool LevelAdjustment { get; set; }

    /// <summary>The recipe at a path, or none. It is read anew every time, so that nobody's changes reach the next battle.</summary>
    public static BattleRecipe? Load(string path)
    {
        if (ContentFolder.Shipped.Find(path) is not { } file) return null;
        var def = AuthoredFields.Read<BattleRecipeDef>(file.ReadXml());
        return new([.. def.enemies.Select(enemy => new EnemyRecipe(enemy.id, enemy.level, enemy.formation))])
        {
            LevelAdjustment = def.levelAdjustment,
            perk1 = def.perk1,
            perk2 = def.perk2,
            perk3 = def.perk3,
            perk4 = def.perk4,
        };
    }

    /// <summary>A quarter more credits.</summary>
    public bool HasPerk1() => perk1;

    /// <summary>A tenth more experience.</summary>
    public bool HasPerk2() => perk2;

    /// <summary>Better rolls on drop lists.</summary>
    public bool HasPerk3() => perk3;

    /// <summary>A chance of an artifact.</summary>
    public bool HasPerk4() => perk4;

    public void SetPerk1(bool active) => perk1 = active;
    public void SetPerk2(bool active) => perk2 = active;
    public void SetPerk3(bool active) => perk3 = active;
    public void SetPerk4(bool active) => perk4 = active;
}

/// <summary>One enemy of a recipe.</summary>
public sealed class EnemyRecipe(
    string id = "", int level = 0, FormationTile formation = FormationTile.NONE, FighterEnemy.EnemySize size = default)
{
    public string ID { get; set; } = id;

    /// <summary>Read with the base level, written without it.</summary>
    public int Level { get => field + BaseLevel; set; } = level;

    public FormationTile Formation { get; set; } = formation;

    /// <summary>The level of the map or of the party, for battles that can happen anywhere.</summary>
    public int BaseLevel { get; set; }

    public FighterEnemy.EnemySize Size { get; set; } = size;
}

/// <summary>A recipe as its file has it.</summary>
public sealed class BattleRecipeDef
{
    public bool levelAdjustment, perk1, perk2, perk3, perk4;
    public List<Enemy> enemies = [];

    public sealed class Enemy
    {
        public string id = "";
        public int level;
        public FormationTile formation;
    }
}
