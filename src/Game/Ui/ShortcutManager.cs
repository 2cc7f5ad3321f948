using Orvane.Core;

/// <summary>Hands the keyboard to whichever screen is in front.</summary>
public sealed class ShortcutManager : Unbuilt<ShortcutManager>;
