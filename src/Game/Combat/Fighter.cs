using Engine.Scene;
using Orvane.CharacterSystem;

namespace Orvane.GroundCombat;

/// <summary>Somebody who takes part in a ground battle.</summary>
public class Fighter : Component
{
    /// <summary>Its number in this battle.</summary>
    public int CombatID { get; set; }
    public int Level { get; set; } = 1;
    public FormationTile Formation { get; set; }
    /// <summary>The hero it stands for, if it is one.</summary>
    public Character? Character { get; set; }
    public CombatAttributes Attributes { get; set; } = new();
    public StatusAttributes StatusAttributes { get; set; } = new();
    /// <summary>False when something keeps it from using its turn.</summary>
    public bool CanAct { get; set; } = true;
    public bool IsDead => StatusAttributes.HP < 1;
}

/// <summary>One of the others.</summary>
public sealed class FighterEnemy : Fighter
{
    public bool Boss { get; set; }
    public bool Elite { get; set; }

    /// <summary>Leaders are neither stunned nor slowed down.</summary>
    public bool IsLeader => Boss || Elite;
}
