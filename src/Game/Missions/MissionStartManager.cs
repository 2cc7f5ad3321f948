using Orvane.Core;

/// <summary>Announces missions, and pays for them.</summary>
public sealed class MissionStartManager : Unbuilt<MissionStartManager>;
