using Orvane.Core;

/// <summary>Shows what a battle brought.</summary>
public sealed class ResultManager : UnbuiltScreen<ResultManager>;
