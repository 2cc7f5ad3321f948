/*
 * Audits the authored battle recipes. RecipeIds lists the paths below the recipe folder, and
 * RecipeCheck hands each file there to its static Check. That makes one pass over the enemies to
 * claim their tiles, and a second over the small ones to find those that a large one covers.
 */
using Engine.Content;

namespace Orvane.GroundCombat.EnemySystem;

/// <summary>Paths below "Ground Combat/Recipes/".</summary>
public sealed class RecipeIds : IdKind
{
    public override string Noun => "recipe";
    public override string Home => BattleRecipe.Folder;
    public override IEnumerable<string> All(ContentFolder content) => PathsBelow(content, BattleRecipe.Folder);
}

/// <summary>The enemies of a recipe exist, each has room to stand, and no large one hides a small one.</summary>
public sealed class RecipeCheck : ContentCheck
{
    public override void Run(ContentAudit audit) => audit.ReadEach(BattleRecipe.Folder, file => Check(audit, file));

    /// <summary>Checks a file of recipes, wherever it lies: maps have their own.</summary>
    public static void Check(ContentAudit audit, ContentFile file)
    {
        var root = file.ReadXml();
        var taken = new HashSet<FormationTile>();
        List<FormationTile> large = [], small = [];
        // Pairs each enemy with the element at the same position, so that a report points to the
        // right one.
        foreach (var (enemy, element) in AuthoredFields.Read<BattleRecipeDef>(root).enemies.Zip(root.Elements()))
        {
            if (enemy.id is not (EnemyIdsInCode.Minion or EnemyIdsInCode.Elite)) element.Refers<EnemyIds>(enemy.id);
            // An id without a template counts as small.
            var isLarge = audit.Content.Find(FighterTemplates.Enemies + enemy.id) is { } template
                && template.ReadXml().Choice<FighterEnemy.EnemySize>("size") == FighterEnemy.EnemySize.Large;
            // An enemy claims its own tile, and a large one also the tile in the other row, so
            // whoever comes later to either of them is reported.
            if (!TileRules.All.Contains(enemy.formation)) audit.Report(element, $"{enemy.id} needs one tile");
            else if (!taken.Add(enemy.formation) || (isLarge && !taken.Add(enemy.formation.OtherRow())))
                audit.Report(element, $"{enemy.id} has no room on {enemy.formation}");
            (isLarge ? large : small).Add(enemy.formation);
        }
        foreach (var tile in small.Where(tile => large.Exists(other => other.Line() == tile.Line() + 1)))
            audit.Report(root, $"the enemy on {tile} is hidden by the large one in the line below");
    }
}
