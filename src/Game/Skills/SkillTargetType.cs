/// <summary>Which fighters around the target a skill or an item reaches.</summary>
public enum SkillTargetType { None, Adjacent, Line, Row, All, Target, FrontRow, BackRow }
