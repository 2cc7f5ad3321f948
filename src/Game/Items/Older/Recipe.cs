namespace Orvane.Crafting;

/// <summary>A list of recipes. No screen of the game offers crafting.</summary>
public sealed class CraftingRecipes
{
    public List<Recipe> Recipes { get; set; } = [];
}

/// <summary>How a number of items is made, of exactly these ingredients.</summary>
public sealed class Recipe
{
    public string RecipeID { get; set; } = "";
    public string ItemID { get; set; } = "";
    public int Quantity { get; set; }
    public List<ItemInfo> IngredientsInfo { get; set; } = [];

    /// <summary>
    /// True for the recipe's ingredients in any order, with nothing missing and nothing left over. Empty entries don't count.
    /// </summary>
    public bool ContainsIngredients(IEnumerable<string?> ingredientIDs) =>
        IngredientsInfo.SelectMany(stack => Enumerable.Repeat(stack.ItemID, Math.Max(1, stack.Quantity))).Order(StringComparer.Ordinal)
            .SequenceEqual(ingredientIDs.Where(id => !string.IsNullOrEmpty(id)).Order(StringComparer.Ordinal));
}
