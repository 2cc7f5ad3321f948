using System.Numerics;

namespace Orvane.GroundCombat;

/// <summary>Where the tiles lie, from the middle of the canvas with y upwards. The two grids lean away from each other.</summary>
public static class FieldLayout
{
    /// <summary>Notices rise this far above the middle of a tile.</summary>
    public const float PopupHeight = 44;

    /// <summary>The scenery stands this much higher than it does behind the table, to give the fighters ground.</summary>
    public const float BackdropLift = 44;

    public const float TileRadius = 20, TileHeight = 14.4f;

    /// <summary>Monsters are broader than heroes, and have room at the right edge: their grid is stretched from its front corner.</summary>
    static readonly Vector2 stretch = new(1.3f, 1.1f);

    static readonly Dictionary<FormationTile, (Vector2 Left, Vector2 Right, int Order)> popups = new()
    {
        [FormationTile.FRONT_TOP] = (new(-44, 58), new(45, 55), 10),
        [FormationTile.FRONT_CENTER] = (new(-69, 25), new(71, 23), 30),
        [FormationTile.FRONT_BOTTOM] = (new(-98, -11), new(101, -15), 50),
        [FormationTile.BACK_TOP] = (new(-90, 67), new(90, 64), 0),
        [FormationTile.BACK_CENTER] = (new(-122, 37), new(122, 34), 20),
        [FormationTile.BACK_BOTTOM] = (new(-158, 4), new(158, 1), 40),
    };

    public static Vector2 Tile(FormationTileSide side, FormationTile tile)
    {
        var corner = popups[FormationTile.FRONT_TOP].Right;
        var popup = side == FormationTileSide.Left ? popups[tile].Left : corner + stretch * (popups[tile].Right - corner);
        return popup - new Vector2(0, PopupHeight);
    }

    /// <summary>A large enemy stands between the two tiles of its line; this leads there from its own.</summary>
    public static Vector2 ToMiddleOfLine(FormationTileSide side, FormationTile tile) =>
        (Tile(side, tile.OtherRow()) - Tile(side, tile)) / 2;

    /// <summary>Where the bars lie, from the middle of a tile: a little away from the other row, whose heads are near.</summary>
    public static Vector2 ToFrontEdge(FormationTileSide side, FormationTile tile) =>
        new((tile.IsBack() ? 7 : -4) * (side == FormationTileSide.Right ? 1 : -1), -TileHeight / 2 - 2.5f);

    public static int SortingOrder(FormationTile tile) => popups.GetValueOrDefault(tile).Order;
}
