using Engine.Time;

namespace Orvane.CharacterStatus;

/// <summary>Makes a fighter better or worse, by plain values or by a percentage of the fighter's own.</summary>
public sealed class CombatAttributesStatus : Status
{
    CombatAttributes given = new();

    public bool Percentage { get; set; }
    public CombatAttributes CombatAttributes { get; set; } = new();

    public override void AddStatus(Fighter fighter)
    {
        var bonus = Percentage ? fighter.Attributes * CombatAttributes : CombatAttributes * 1;
        given += bonus;
        Replace(fighter, fighter.Attributes + bonus);
    }

    /// <summary>Takes back exactly what was given: the fighter may have changed meanwhile, and a percentage with it.</summary>
    public override void RemoveStatus(Fighter fighter)
    {
        Replace(fighter, fighter.Attributes - given);
        given = new();
    }

    public override void UpdateAttributes(Fighter fighter) => AddStatus(fighter);

    /// <summary>Gives it again with every turn. What is meant to be given once is passive.</summary>
    public override IEnumerator<Wait> ExecuteStatusBattle(Fighter fighter)
    {
        UpdateAttributes(fighter);
        yield return Wait.Frame;
    }

    /// <summary>A sum has neither the ranged flag nor this turn's shield recovery, so both are copied.</summary>
    static void Replace(Fighter fighter, CombatAttributes changed)
    {
        changed.Ranged = fighter.Attributes.Ranged;
        changed.RecoverShield = fighter.Attributes.RecoverShield;
        fighter.Attributes = changed;
    }
}
