using Engine.Scene;
using Orvane.Core;

namespace Orvane.MessageBox;

/// <summary>The one dialog that asks, warns and confirms.</summary>
public sealed class MessageBoxManager : Unbuilt<MessageBoxManager>
{
    public void NewFixMessage(string message, float closeTime) => Log.Warn($"There is no message box yet to say \"{message}\".");
}
