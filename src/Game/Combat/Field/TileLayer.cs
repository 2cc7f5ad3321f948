/*
 * Paints the tiles from what the ground, its offered tiles and the fighters say at that moment,
 * and changes none of them. Draw chooses which tiles show and finds who fills each; LookOf then
 * picks colour and strength. Its first match wins: healing, then the party's team-work or offered
 * tiles, then the fighter's own state.
 */
using SkiaSharp;

namespace Orvane.GroundCombat;

/// <summary>Draws the tiles: amber under whoever acts, bright under whatever can be picked, faint under what can't.</summary>
sealed class TileLayer(FormationGround ground) : FieldNode("tiles")
{
    /// <param name="Inside">How strongly it is filled.</param>
    readonly record struct Light(float Inside, float Line);

    static readonly FormationTileSide[] sides = Enum.GetValues<FormationTileSide>();
    static readonly Light resting = new(.25f, .9f), faint = new(.1f, .5f), bright = new(.7f, 1.8f);
    readonly List<Fighter> standing = [];

    protected override void Draw(SKCanvas canvas)
    {
        if (ground.Tiles == FieldTiles.None) return;
        standing.Clear();
        // Standing is a query over the figures, so it is listed once here instead of being run
        // again for each tile.
        standing.AddRange(ground.Standing);
        foreach (var side in sides)
            foreach (var tile in TileRules.All)
            {
                var fighter = standing.Find(fighter => fighter.FormationTileSide == side && fighter.Fills(tile));
                if (side == FormationTileSide.Right && ground.Tiles != FieldTiles.BothSides) continue;
                if (fighter == null && ground.Tiles == FieldTiles.Healing) continue;
                var (place, (colour, light)) = (FieldLayout.Tile(side, tile), LookOf(side, tile, fighter));
                // Field heights grow upwards and the canvas counts downwards, hence the minus.
                canvas.Ground(place.X, -place.Y, colour, FieldLayout.TileRadius, light.Inside, light.Line);
            }
    }

    (SKColor, Light) LookOf(FormationTileSide side, FormationTile tile, Fighter? fighter)
    {
        if (ground.Tiles == FieldTiles.Healing) return (Theme.Gain, bright);
        var colour = side == FormationTileSide.Left ? Theme.Ours : Theme.Harm;
        var waiting = new Light(.5f - .08f * Pulse.Bob(World), 1.5f);
        if (side == FormationTileSide.Left)
        {
            var hex = ground.FormationHexgridPosition[tile];
            if (hex.IsTeamWork) return (Theme.Coins, bright);
            // Pointing at the figure lights the tile too, since a click on a fighter can be handed
            // to its offered tile.
            if (hex.Active) return hex.IsPointed || fighter is { IsHovered: true } ? (Theme.Choice, bright) : (colour, waiting);
        }
        var awaitsTarget = GroundCombatManager.Instance.AwaitsTarget;
        if (fighter == null) return (colour, awaitsTarget ? faint : resting);
        if (fighter.IsActing) return (Theme.Choice, bright);
        if (fighter.IsAimedAt) return (colour, bright);
        if (fighter.Sprite.Grey) return (colour, faint);
        // The dead are never greyed by SetColorSelectable, so a fallen fighter that can't be
        // picked ends here, resting rather than faint.
        if (!fighter.Selectable || !awaitsTarget) return (colour, resting);
        return (colour, fighter.IsHovered ? bright : waiting);
    }
}
