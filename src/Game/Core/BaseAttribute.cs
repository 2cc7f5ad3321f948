namespace Orvane;

/// <summary>The four attributes that a player rolls with.</summary>
public enum BaseAttribute { POWER, BODY, MIND, SENSE }
