using Orvane.Core;

/// <summary>Lets the party talk to whoever stands on a planet and has time.</summary>
public sealed class NPCTalkManager : UnbuiltScreen<NPCTalkManager>;
