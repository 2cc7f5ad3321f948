/// <summary>A side, as the fighter whose turn it is sees it.</summary>
public enum TargetAlignment { Ally, Enemy, None }

/// <summary>Which fighters of a side can be picked. Self means any of them, but a melee caster must obey cover.</summary>
public enum SkillTargetRow { EveryRow, FrontRow, BackRow, Self }

/// <summary>Which fighters around the target a skill or an item reaches.</summary>
public enum SkillTargetType { None, Adjacent, Line, Row, All, Target, FrontRow, BackRow }

/// <summary>Where an action of the older model shows its effect.</summary>
public enum SkillEffectFormationType { SkillFormation, Target, Row, Line, All, Acting }

/// <summary>A pattern of tiles around one fighter: the skill's target among the enemies, or the caster among its allies.</summary>
public sealed class SkillFormation
{
    /// <summary>The fighter in the centre is affected too, and first.</summary>
    public bool Self { get; set; }
    public TargetAlignment Alignment { get; set; } = TargetAlignment.Enemy;
    public SkillTargetType FightersAffect { get; set; }
}
