using Engine.Content;
using Engine.Scene;

namespace Orvane.GroundCombat;

/// <summary>The ways in which a line-up may stand, by its numbers of normal and large enemies.</summary>
public sealed class GroundCombatSetupFormationRecipe
{
    public const string Path = "Ground Combat/Setup/FormationSetupRecipe";

    public List<GroundCombatSetupFormationData> formations = [];

    public static GroundCombatSetupFormationRecipe Read(ContentFolder content) =>
        content.Find(Path) is { } file ? AuthoredFields.Read<GroundCombatSetupFormationRecipe>(file.ReadXml()) : new();

    /// <summary>Gives the enemies the tiles of one variation, drawn by chance. Without one they stay where they are.</summary>
    public void SetFormation(BattleRecipe battleRecipe)
    {
        var enemies = battleRecipe.EnemyRecipes.ToLookup(enemy => enemy.Size == FighterEnemy.EnemySize.Large);
        var entry = formations.Find(formation =>
            formation.TotalNormalEnemies == enemies[false].Count() && formation.TotalLargeEnemies == enemies[true].Count());
        if (entry is not { Variations.Count: > 0 }) return;
        var variation = World.Current.Dice.Pick(entry.Variations);
        if (!variation.Fits(entry))
        {
            Log.Error("Something is wrong! Fix it!");
            return;
        }
        foreach (var (enemy, tile) in enemies[false].Zip(variation.NormalEnemies).Concat(enemies[true].Zip(variation.LargeEnemies)))
            enemy.Formation = tile;
    }
}

/// <summary>All placements for one number of normal and of large enemies.</summary>
public sealed class GroundCombatSetupFormationData
{
    public int TotalNormalEnemies { get; set; }
    public int TotalLargeEnemies { get; set; }
    public List<GroundCombatSetupVariationFormationData> Variations { get; } = [];
}

/// <summary>Tiles in the order of the line-up. A large enemy stands in front, and fills the tile behind it, too.</summary>
public sealed class GroundCombatSetupVariationFormationData
{
    public List<FormationTile> NormalEnemies { get; } = [];
    public List<FormationTile> LargeEnemies { get; } = [];

    public bool Fits(GroundCombatSetupFormationData entry)
    {
        FormationTile[] filled = [.. NormalEnemies, .. LargeEnemies, .. LargeEnemies.Select(tile => tile.OtherRow())];
        return NormalEnemies.Count == entry.TotalNormalEnemies && LargeEnemies.Count == entry.TotalLargeEnemies
            && filled.Distinct().Count() == filled.Length;
    }
}

sealed class FormationRecipeCheck : ContentCheck
{
    public override void Run(ContentAudit audit)
    {
        foreach (var entry in GroundCombatSetupFormationRecipe.Read(audit.Content).formations)
        {
            if (!entry.Variations.TrueForAll(variation => variation.Fits(entry)))
                audit.Report(GroundCombatSetupFormationRecipe.Path + ".xml", 1,
                    $"{entry.TotalNormalEnemies} normal and {entry.TotalLargeEnemies} large enemies don't fit on their tiles");
        }
    }
}
