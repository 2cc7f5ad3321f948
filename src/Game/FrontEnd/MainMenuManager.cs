using Orvane.Core;

/// <summary>The title, and the three evenings to choose from.</summary>
public sealed class MainMenuManager : UnbuiltScreen<MainMenuManager>;
