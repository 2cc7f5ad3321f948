using Orvane.Core;

/// <summary>Lets the player pick what the galaxy holds next.</summary>
public sealed class ModuleChoiceManager : UnbuiltScreen<ModuleChoiceManager>;
