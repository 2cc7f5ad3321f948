namespace Orvane.GroundCombat;

/// <summary>An older note of who stands where.</summary>
public sealed record FighterInfo(FormationTile Formation, TypeFighter Type, int CombatID, bool FighterInFront);
