using Engine.Content;
using Engine.Scene;
using Engine.Ui;

/// <summary>
/// Notes what players do, so that the log of a bug report tells what led to it.
/// Nothing leaves the machine, and nobody is identified.
/// </summary>
public sealed class AnalyticsManager : Singleton<AnalyticsManager>
{
    public string Platform { get; set; } = "";

    /// <summary>Set by the first of the ways to quit, so that the end is reported once.</summary>
    public bool ExitGameSent { get; set; }

    public static void SendAnalytics(string eventName, bool sendPlaytime) =>
        Note(eventName, Playtime(sendPlaytime) is { } minutes ? new() { ["currentPlayTime"] = minutes } : []);

    public static void SendAnalytics(string eventName, Dictionary<string, object> eventData, bool sendPlaytime)
    {
        if (Playtime(sendPlaytime) is { } minutes) eventData["currentPlaytime"] = minutes;
        Note(eventName, eventData);
    }

    /// <summary>Reports the start of the game.</summary>
    public void Initialise()
    {
        ExitGameSent = false;
        SetUniverseInfo();
        NoteStart(isCold: true);
    }

    /// <summary>Notes the end of the game, unless that has been done.</summary>
    public void SendExitGame(bool sendPlaytime)
    {
        if (ExitGameSent) return;
        ExitGameSent = true;
        NoteEnd(isSuspend: false, sendPlaytime);
    }

    public void SetUniverseInfo() => Platform = OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "macOS" : "Linux";

    protected override void OnCreate()
    {
        base.OnCreate();
        DontDestroySingleton();
    }

    protected override void OnPaused(bool paused)
    {
        if (paused) NoteEnd(isSuspend: true);
        else NoteStart(isCold: false);
    }

    protected override void OnQuit()
    {
        base.OnQuit();
        SendExitGame(sendPlaytime: false);
    }

    void NoteStart(bool isCold) => SendAnalytics("applicationStarted", new()
    {
        ["platform"] = Platform,
        ["version"] = SaveManager.Version,
        ["isCold"] = isCold,
        ["gameLanguage"] = Texts.Language,
        ["systemLanguage"] = World.Get<HostSystem>().Language,
    }, sendPlaytime: false);

    void NoteEnd(bool isSuspend, bool sendPlaytime = false) => SendAnalytics("applicationQuit", new()
    {
        ["platform"] = Platform,
        ["version"] = SaveManager.Version,
        ["isSuspend"] = isSuspend,
        ["sessionLength"] = (float)(World.Clock.Steady / 60),
    }, sendPlaytime);

    static int? Playtime(bool wanted) =>
        wanted && GameManager.Instance.SlotData?.PlayerData is { } player ? player.TimePlayedHours * 60 + player.TimePlayedMinutes : null;

    static void Note(string eventName, Dictionary<string, object> eventData)
    {
        Log.Info("Sending Analytics: " + eventName);
        if (eventData.Count > 0) Log.Info(string.Join(", ", eventData.Select(entry => $"{entry.Key}: {entry.Value}")));
    }
}
