namespace Orvane.CharacterSystem;

/// <summary>The choices left for a new hero. Player types and classes are unique at the table; races may repeat.</summary>
public sealed class CharacterOptions(PlayerData player, GameData game)
{
    public IReadOnlyList<RoleplayerType> RoleplayersEnable { get; } =
        CreationRules.Free(player.SelectedRoleplayers | game.BlockedRoleplayers);
    public IReadOnlyList<Classes> ClassesEnable { get; } = CreationRules.Free(player.SelectedClasses | game.BlockedClasses);
    public IReadOnlyList<Races> RacesEnable { get; } = CreationRules.Free(game.BlockedRaces);

    /// <summary>Companions take up a place, too.</summary>
    public IReadOnlyList<FormationTile> FomationTilesEnable { get; } = CreationRules.Free(
        (player.PartyMember ?? []).Aggregate(player.SelectedFormationTile, (taken, companion) => taken | companion.Formation));
}
