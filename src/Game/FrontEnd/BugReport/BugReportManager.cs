/*
 * Runs one bug report from the wish to open it until the form closes. Open blocks the shortcuts
 * and starts a coroutine that takes the picture and shows the form. OnClickConfirm starts a second
 * one, which keeps a copy of the picture, posts the report and passes progress and outcome to the
 * form. Close gives back the focus and the shortcut state that Open stored.
 */
using System.Globalization;
using Engine.Net;
using Engine.Scene;
using Engine.Storage;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.Core.Settings;

/// <summary>Takes a picture of the game, asks what went wrong, and sends both with the log.</summary>
public sealed class BugReportManager : Singleton<BugReportManager>
{
    const string Endpoint = "/vantor/bugreport-dvnr.php", CopyFile = "/Last-BugReport-Sent.png";
    const float ReadingSeconds = 3;

    SKImage? screenshot;
    IKeyboardFocus? formerFocus;
    Sequence? sending;
    /// <summary>
    /// The flag capturing covers the wait between Open and the form's appearance, while
    /// SettingsOpened is still false. CaptureAndOpen swaps the two in one step, which leaves no gap
    /// for a second report.
    /// </summary>
    bool capturing, wasBlocked;

    public BugReportUI UI { get; private set; } = null!;

    public bool SettingsOpened { get; private set; }

    ServiceSettings Settings => World.Get<Services>().Settings;

    public void Open()
    {
        // A second run would store the block set below as wasBlocked, and Close would then leave
        // the shortcuts blocked.
        if (capturing || SettingsOpened) return;
        AnalyticsManager.SendAnalytics("bugReportClicked", sendPlaytime: true);
        capturing = true;
        wasBlocked = ShortcutManager.Instance.BlockInput;
        formerFocus = World.Get<Input>().Focus;
        ShortcutManager.Instance.BlockInput = true;
        Run(CaptureAndOpen());
    }

    public void OnClickConfirm(string text, string email)
    {
        if (Settings.BugReportAddress() is not { } address) return;
        UI.SetButtonVisibility(false);
        sending = Run(Send(address + Endpoint, text, email));
    }

    public void OnClickCancel() => Close();

    /// <summary>A report that is under way still goes out, but its outcome must not reach the next form.</summary>
    public void Close()
    {
        if (!SettingsOpened) return;
        // Stopping the coroutine also cancels its delayed Close, which could otherwise shut a form
        // opened in the meantime.
        sending?.Stop();
        UI.CloseWindow();
        SettingsOpened = false;
        ShortcutManager.Instance.BlockInput = wasBlocked;
        World.Get<Input>().Focus = formerFocus;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<BugReportUI>(CanvasOrder.BUG_REPORT);
    }

    IEnumerator<Wait> CaptureAndOpen()
    {
        yield return Wait.EndOfFrame;

        // What somebody has typed into the account window stays out of the picture.
        var account = TessarinAccountManager.SingletonInScene ? TessarinAccountManager.Instance.UI : null;
        account?.Hidden = true;
        screenshot = Screenshot.Take(World);
        // Shown again before the coroutine yields, so the hiding does not last into a later frame.
        account?.Hidden = false;

        UI.Show(screenshot, hasService: Settings.BugReportAddress() != null);
        (capturing, SettingsOpened) = (false, true);
    }

    IEnumerator<Wait> Send(string address, string text, string email)
    {
        var picture = EncodeScreenshot();
        var form = Form(text, email, picture);
        var folder = World.Get<DataFolder>();
        // The copy is written before the request starts, so it does not depend on the server. A
        // failed save is only logged, and the sending goes on.
        foreach (var unsaved in folder.Save(new NewFile(folder.Root + CopyFile, picture)))
            Log.Warn($"The picture of the bug report could not be kept: {unsaved.Reason.Message}");

        var request = World.Get<Web>().Send(new(HttpMethod.Post, address) { Content = form }, Settings.timeout);
        while (!request.IsDone)
        {
            // Polled once a frame. The format multiplies by 100, so .256 reads "25.6%", and the
            // invariant culture keeps the decimal point in any language.
            UI.ShowStatus(new("BUG_REPORT-SENDING", request.UploadProgress.ToString("0.0%", CultureInfo.InvariantCulture)));
            yield return Wait.Frame;
        }
        if (request.Error is { } error)
        {
            // The form stays open after a failure with its text untouched, so the player can press
            // send again.
            UI.ShowFailure(new("BUG_REPORT-FAILED", ServerText.Excerpt(error)));
            yield break;
        }
        UI.ShowStatus(new("BUG_REPORT-SENT", ServerText.Excerpt(request.Text)));
        yield return Wait.Seconds(ReadingSeconds);
        Close();
    }

    byte[] EncodeScreenshot()
    {
        using var data = screenshot!.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    static MultipartFormDataContent Form(string text, string email, byte[] picture)
    {
        AnalyticsManager.Instance.SetUniverseInfo();
        // The names bring their own quotation marks, because .NET writes simple names such as
        // email without them.
        return new()
        {
            { new StringContent(email), "\"email\"" },
            { new StringContent(text), "\"message\"" },
            new ByteArrayContent(picture)
            {
                Headers =
                {
                    ContentDisposition = new("form-data") { Name = "\"screenshot\"", FileName = "\"screenShot.png\"" },
                    ContentType = new("image/png"),
                },
            },
            { new StringContent(LogManager.Instance.Output), "\"playerlog\"" },
            { new StringContent(AnalyticsManager.Instance.Platform), "\"platform\"" },
            { new StringContent(SaveManager.Version), "\"version\"" },
        };
    }
}
