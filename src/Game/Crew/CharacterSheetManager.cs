using Orvane.Core;

/// <summary>One hero's sheet: values, things, skills.</summary>
public sealed class CharacterSheetManager : Unbuilt<CharacterSheetManager>;
