using Orvane.Core;

/// <summary>How a battle ended.</summary>
public enum ResultType { Victory, Defeat }

/// <summary>Shows what a battle brought.</summary>
public sealed class ResultManager : UnbuiltScreen<ResultManager>
{
    /// <summary>How the last battle ended.</summary>
    public ResultType Result { get; set; }
}
