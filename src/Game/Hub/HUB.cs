/// <summary>Where a hub offers its actions.</summary>
public enum HUB { None, Bridge, Land, Travel }
