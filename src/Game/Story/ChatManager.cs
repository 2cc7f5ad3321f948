using Orvane.Core;

/// <summary>The speech balloons over the table.</summary>
public sealed class ChatManager : Unbuilt<ChatManager>;
