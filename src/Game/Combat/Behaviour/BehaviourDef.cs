namespace Orvane.GroundCombat;

/// <summary>What an enemy or a companion likes to do, as its file has it.</summary>
public sealed class BehaviourDef
{
    public FighterBehaviour.FighterBehaviourType type = FighterBehaviour.FighterBehaviourType.Independent;
    public List<FighterBehaviourBase> entries = [];
}

/// <summary>One thing that a fighter may do with its turn, and how likely it is.</summary>
public sealed class FighterBehaviourBase
{
    public enum Kind { None, Attack, Skill, Formation }

    /// <summary>As the failure command it means that the turn ends.</summary>
    public const int Nothing = -1;

    /// <summary>As the weight of a band it means that the usual weight counts.</summary>
    const float Usual = -1;

    public Kind command;

    /// <summary>The index of the entry that is tried when this one can't be done.</summary>
    public int FailureCommand { get; set; } = Nothing;

    /// <summary>Wherever no band says otherwise.</summary>
    public float weight;

    /// <summary>The weights with up to 10 % of the hit points left, up to 25 % and so on; the last one is for the unhurt.</summary>
    public float lowerHP10 = Usual, lowerHP25 = Usual, lowerHP50 = Usual, lowerHP75 = Usual, lowerHP99 = Usual, hp100 = Usual;

    /// <summary>The place of the skill among those of the fighter.</summary>
    public int skillIndex;

    /// <summary>Where a fighter who changes its place wants to stand, and with what kind of ally it swaps.</summary>
    public FighterBehaviourFormationCommand.FormationTileTarget formationTileTarget;
    public FighterBehaviour.FighterBehaviourType behaviourType;

    /// <summary>What carries the entry out; none if it names no command.</summary>
    public FighterBehaviourCommand? BehaviourCommand => command switch
    {
        Kind.Attack => new FighterBehaviourAttackCommand(),
        Kind.Skill => new FighterBehaviourSkillCommand(skillIndex),
        Kind.Formation => new FighterBehaviourFormationCommand(formationTileTarget, behaviourType),
        _ => null,
    };

    public float WeightAt(float hpPercentage)
    {
        var own = hpPercentage switch
        {
            <= 10 => lowerHP10,
            <= 25 => lowerHP25,
            <= 50 => lowerHP50,
            <= 75 => lowerHP75,
            <= 99 => lowerHP99,
            _ => hp100,
        };
        return own == Usual ? weight : own;
    }
}
