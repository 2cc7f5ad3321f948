namespace Orvane.GroundCombat;

/// <summary>What a fighter can do with a turn.</summary>
public enum CombatCommand { NONE, ATTACK, SKILL, ITEM, STRATEGY, FORMATION, WAIT, FLEE, TEAM_WORK }
