using Orvane.Core;

/// <summary>The party: who belongs to it and who sits on which chair.</summary>
public sealed class CharacterManager : Unbuilt<CharacterManager>;
