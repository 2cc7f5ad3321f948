using System.Text;
using Engine.Content;
using Engine.Scene;

namespace Orvane.Core;

/// <summary>
/// The key under which saves are written: a setting that comes with the game ("Starter/SaveKey"), unless the
/// environment names another one. It keeps saves from being read by accident; it does not protect them.
/// </summary>
public sealed class SaveKey(string digits) : WorldService
{
    internal const string ContentPath = "Starter/SaveKey";
    const string Variable = "DROVENAR_SAVE_KEY";

    public SaveKey() : this(Environment.GetEnvironmentVariable(Variable)
        ?? ContentFolder.Shipped.Find(ContentPath, ".txt")?.ReadText().Trim() ?? "")
    { }

    public byte[] Bytes { get; } = Encoding.UTF8.GetBytes(digits);

    /// <summary>Refuses anything but 32 digits: under a key with a slip in it every save would look damaged.</summary>
    protected override void OnJoined()
    {
        if (digits.Length != 32 || !digits.All(char.IsAsciiDigit))
            throw new BadSettingException(
                $"The save key must be 32 digits. It comes from {Variable}, or from content/Starter/SaveKey.txt.");
    }
}

/// <summary>A setting with which the game cannot start. The message tells the player what to do.</summary>
public sealed class BadSettingException(string message) : Exception(message);
