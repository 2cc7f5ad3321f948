/// <summary>Which side a skill or an item is used on.</summary>
public enum TargetAlignment { Ally, Enemy, None }
