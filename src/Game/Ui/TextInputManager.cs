using Orvane.Core;

/// <summary>Asks the player for a name.</summary>
public sealed class TextInputManager : Unbuilt<TextInputManager>;
