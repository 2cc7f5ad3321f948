/// <summary>Which side a skill or an item is used on.</summary>
public enum TargetAlignment { Ally, Enemy, None }

/// <summary>Which fighters of a side can be picked.</summary>
public enum SkillTargetRow { EveryRow, FrontRow, BackRow, Self }
