using System.Collections.Immutable;
using static FormationTile;

namespace Orvane.GroundCombat;

/// <summary>The party stands on the left.</summary>
public enum FormationTileSide { Left, Right }

/// <summary>The six tiles of a side: two rows, front and back, and three lines across them.</summary>
public static class TileRules
{
    public static readonly ImmutableArray<FormationTile> All = [FRONT_TOP, FRONT_CENTER, FRONT_BOTTOM, BACK_TOP, BACK_CENTER, BACK_BOTTOM];

    public static bool IsFront(this FormationTile tile) => tile is FRONT_TOP or FRONT_CENTER or FRONT_BOTTOM;

    public static bool IsBack(this FormationTile tile) => tile is BACK_TOP or BACK_CENTER or BACK_BOTTOM;

    /// <summary>0 is the top line.</summary>
    public static int Line(this FormationTile tile) => All.IndexOf(tile) % 3;

    /// <summary>The other tile of the same line; none for what is no single tile.</summary>
    public static FormationTile OtherRow(this FormationTile tile) =>
        tile.IsFront() ? (FormationTile)((int)tile << 3) : tile.IsBack() ? (FormationTile)((int)tile >> 3) : NONE;

    public static bool IsInRow(FormationTile tile, SkillTargetRow row) => row switch
    {
        SkillTargetRow.FrontRow => tile.IsFront(),
        SkillTargetRow.BackRow => tile.IsBack(),
        _ => true,
    };
}
