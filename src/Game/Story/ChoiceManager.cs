using Orvane.Core;

/// <summary>Asks the party what it does.</summary>
public sealed class ChoiceManager : UnbuiltScreen<ChoiceManager>;
