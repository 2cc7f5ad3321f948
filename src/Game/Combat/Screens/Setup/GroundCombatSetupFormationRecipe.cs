using Engine.Content;
using Engine.Scene;
using Orvane.GroundCombat.EnemySystem;

namespace Orvane.GroundCombat;

/// <summary>The ways in which a line-up of so many normal and large enemies may stand.</summary>
public sealed class GroundCombatSetupFormationRecipe
{
    public const string Path = "Ground Combat/Setup/FormationSetupRecipe";

    public List<Formation> formations = [];

    public static GroundCombatSetupFormationRecipe Read(ContentFolder content) =>
        content.Find(Path) is { } file ? AuthoredFields.Read<GroundCombatSetupFormationRecipe>(file.ReadXml()) : new();

    /// <summary>Gives the enemies the tiles of one variation, drawn by chance. Without one they stay where they are.</summary>
    public void SetFormation(BattleRecipe battleRecipe)
    {
        var enemies = battleRecipe.EnemyRecipes.ToLookup(enemy => enemy.Size == FighterEnemy.EnemySize.Large);
        var entry = formations.Find(formation => formation.normal == enemies[false].Count() && formation.large == enemies[true].Count());
        if (entry is not { variations.Count: > 0 }) return;
        var variation = World.Current.Dice.Pick(entry.variations);
        if (!variation.Fits(entry))
        {
            Log.Error("Something is wrong! Fix it!");
            return;
        }
        foreach (var (enemy, tile) in enemies[false].Zip(variation.normal).Concat(enemies[true].Zip(variation.large)))
            enemy.Formation = tile;
    }

    public sealed class Formation
    {
        public int normal, large;
        public List<Variation> variations = [];
    }

    /// <summary>Tiles in the order of the line-up. A large enemy stands in front, and fills the tile behind it, too.</summary>
    public sealed class Variation
    {
        public List<FormationTile> normal = [], large = [];

        public bool Fits(Formation entry) => normal.Count == entry.normal && large.Count == entry.large
            && normal.Concat(large).Concat(large.Select(tile => tile.OtherRow())).Distinct().Count() == entry.normal + 2 * entry.large;
    }
}

sealed class FormationRecipeCheck : ContentCheck
{
    public override void Run(ContentAudit audit)
    {
        foreach (var entry in GroundCombatSetupFormationRecipe.Read(audit.Content).formations)
        {
            if (!entry.variations.TrueForAll(variation => variation.Fits(entry)))
                audit.Report(GroundCombatSetupFormationRecipe.Path + ".xml", 1,
                    $"{entry.normal} normal and {entry.large} large enemies don't fit on their tiles");
        }
    }
}
