using Engine.Ui;

namespace Orvane.GroundCombat;

/// <summary>One of the party's tiles while it is offered as a place to go to. The <see cref="TileLayer"/> draws it.</summary>
public sealed class FormationHexagrid : Node, IPointerEnter, IPointerExit, IPointerClick
{
    /// <summary>On the formation screen there is no turn order to stay below, and the tooltip would hide the heads.</summary>
    const float TooltipOffset = 10, PeaceOffset = -22;

    public FormationHexagrid(FormationTile tile) : base($"tile {tile}")
    {
        FormationTile = tile;
        var place = FieldLayout.Tile(FormationTileSide.Left, tile);
        Spot = new Spot(place.X, place.Y, 2 * FieldLayout.TileRadius, FieldLayout.TileHeight + Gap.Small);
        (Touchable, Active) = (true, false);
    }

    public FormationTile FormationTile { get; }

    /// <summary>The ally with whom a click would swap places.</summary>
    public Fighter? Fighter { get; set; }

    public bool IsPointed { get; private set; }

    /// <summary>Somebody holds a team-work pose on it, and can't be swapped away.</summary>
    public bool IsTeamWork { get; private set; }

    public void Enable(bool enable) => Active = enable && !IsTeamWork;

    public void TeamWork(bool enable) => (IsTeamWork, Active) = (enable, false);

    public void OnPointerEnter(PointerData? data)
    {
        IsPointed = true;
        var row = "GROUND_COMBAT-" + (FormationTile.IsBack() ? "BACK_ROW" : "FRONT_ROW");
        var offset = GroundCombatManager.Instance.CurrentFighter is { FormationOnly: true } ? PeaceOffset : TooltipOffset;
        TopTooltipManager.Instance.SetTooltip(new(row + "-TITLE", row + "-DESCRIPTION") { Color = Theme.Choice }, offset);
    }

    public void OnPointerExit(PointerData? data)
    {
        IsPointed = false;
        TopTooltipManager.Instance.ResetTooltip();
    }

    public void OnPointerClick(PointerData? data = null)
    {
        var battle = GroundCombatManager.Instance;
        if (Active && (battle.AwaitsOrder || battle.CurrentFighter is { FormationOnly: true }))
            battle.Run(battle.FormationCommand.ChangeFormation(null, Fighter, FormationTile, finishCommand: true));
    }
}
