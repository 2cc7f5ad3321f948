/*
 * Lays out a recipe as one pressable row, with the product's tile and name first and a tile for
 * each ingredient stack after them.
 */
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.Crafting;

/// <summary>One recipe in a list: what it makes, its name, and what goes in.</summary>
public sealed class RecipeButton : TouchableButton
{
    public RecipeButton(Recipe recipe, Action? pressed = null) : base(pressed)
    {
        var name = new Label(recipe.ItemID, TextStyles.Bold(TextSize.Reading));
        AddChild(Margin(Gap.Small, Row(Gap.Medium,
            [Tile(recipe.ItemID, recipe.Quantity), name.Growing(),
                .. recipe.IngredientsInfo.Select(stack => Tile(stack.ItemID, stack.Quantity))])));
    }

    protected override ButtonAnimation Animation => Steady;

    protected override void Draw(SKCanvas canvas) => canvas.Row(LocalBox, State);

    /// <summary>
    /// A count shows only from two up; a quantity of 1 or less leaves the tile without a number.
    /// </summary>
    static ItemTile Tile(string itemID, int quantity) => new(itemID) { Count = quantity > 1 ? quantity : null };
}
