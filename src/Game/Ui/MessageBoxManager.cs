using Orvane.Core;

namespace Orvane.MessageBox;

/// <summary>The one dialog that asks, warns and confirms.</summary>
public sealed class MessageBoxManager : Unbuilt<MessageBoxManager>;
