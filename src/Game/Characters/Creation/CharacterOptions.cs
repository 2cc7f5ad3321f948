namespace Orvane.CharacterSystem;

/// <summary>The choices left for a new hero. Player types and classes are unique at the table; races may repeat.</summary>
/// <param name="seated">The races of those who sit at the table already.</param>
public sealed class CharacterOptions(PlayerData player, GameData game, params IEnumerable<Races> seated)
{
    public IReadOnlyList<RoleplayerType> RoleplayersEnable { get; } =
        CreationRules.Free(player.SelectedRoleplayers | game.BlockedRoleplayers);
    public IReadOnlyList<Classes> ClassesEnable { get; } = CreationRules.Free(player.SelectedClasses | game.BlockedClasses);
    public IReadOnlyList<Races> RacesEnable { get; } = CreationRules.Free(game.BlockedRaces);

    /// <summary>Those that nobody at the table belongs to; all of them when each has somebody there.</summary>
    public IReadOnlyList<Races> RacesToSuggest => RacesEnable.Except(seated).ToArray() is { Length: > 0 } fresh ? fresh : RacesEnable;

    /// <summary>Companions take up a place, too.</summary>
    public IReadOnlyList<FormationTile> FomationTilesEnable { get; } = CreationRules.Free(
        (player.PartyMember ?? []).Aggregate(player.SelectedFormationTile, (taken, companion) => taken | companion.Formation));
}
