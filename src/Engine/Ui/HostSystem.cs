using Engine.Scene;

namespace Engine.Ui;

/// <summary>What only the host can know or do on the player's machine.</summary>
public sealed class HostSystem : WorldService
{
    /// <summary>The language of the machine, such as "pt-BR".</summary>
    public string Language { get; set; } = "unknown";

    /// <summary>Set by a host that has a browser. Answers whether it could be started.</summary>
    public Func<Uri, bool> Browser { private get; set; } = _ => false;

    /// <summary>The address of a web page, or null: anything but http and https could start any program.</summary>
    public static Uri? WebAddress(string? text) =>
        Uri.TryCreate(text?.Trim(), UriKind.Absolute, out var address) && address.Scheme is "http" or "https" ? address : null;

    public void OpenInBrowser(string address)
    {
        if (WebAddress(address) is not { } page || !Browser(page)) Log.Warn($"\"{address}\" could not be opened in a browser.");
    }
}
