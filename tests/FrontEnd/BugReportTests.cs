/*
 * Checks the bug report form from typing to the server's answer, including failures, answers that
 * come late and a game without any service. Send fills in the form and submits it but does not
 * wait. Each test then decides when and how the server answers, and awaits the status text of the
 * report window or the recorded request. The game and its server are one field, shared by the
 * steps of a single test.
 */
using System.Text.RegularExpressions;
using Engine.Scene;
using Engine.Storage;
using Engine.Ui;

namespace Tests;

[Trait("Speed", "slow")]
public sealed class BugReportTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance for each test case, so each gets its own game and server;
    /// Dispose ends them.
    /// </summary>
    readonly OnlineGame online = new();

    static BugReportManager Report => BugReportManager.Instance;

    [Fact]
    public void A_report_arrives_with_all_its_parts_and_the_form_closes_after_the_answer()
    {
        // Logged before sending, so that the line must turn up in the playerlog part.
        Log.Info("the hat was sold");
        Send();
        // Everything is uploaded but the answer is still held back. In this state the button must
        // stay locked, or the same report could be sent twice.
        online.Await(() => !online.Server.Requests.IsEmpty && Report.UI.Status.EndsWith("Progress: 100.0%"));
        Assert.False(online.Player.CanClick("BUG_REPORT-SEND"));
        online.Server.Answer.SetResult(LoopbackServer.Http("Thanks!"));
        online.Await(() => Report.UI.Status == "Bug Report\nThanks!");

        var request = Assert.Single(online.Server.Requests);
        Assert.Equal("POST /vantor/bugreport-dvnr.php", request.Line);
        // Group 1 is the name of a part, group 2 the rest of its headers and group 3 its content
        // up to the next boundary. Singleline lets the dot match line breaks, which the log needs.
        var parts = Regex.Matches(request.Body, "; name=\"(\\w+)\"(.*?)\r\n\r\n(.*?)\r\n--", RegexOptions.Singleline);
        Assert.Equal(["email", "message", "screenshot", "playerlog", "platform", "version"], parts.Select(part => part.Groups[1].Value));
        var values = parts.Select(part => part.Groups[3].Value).ToArray();
        // A PNG file begins with one byte that is no letter, followed by "PNG"; the range 1..4
        // picks those three letters.
        Assert.Equal(("wanda@example.org", "Zażółć the hat", "PNG", "1.0.7b1"), (values[0], values[1], values[2][1..4], values[5]));
        Assert.Equal("; filename=\"screenShot.png\"\r\nContent-Type: image/png", parts[2].Groups[2].Value);
        Assert.Contains("the hat was sold\n\n\nSending Analytics: bugReportClicked", values[3]);
        Assert.NotNull(online.Game.World.Get<DataFolder>().TryRead("data/Last-BugReport-Sent.png"));
        Assert.DoesNotContain("wanda", online.EverythingWritten);

        // The answer stays readable for a while. After 3.1 seconds the window must have closed by
        // itself and given the keys back.
        online.Game.Pass(3.1);
        Assert.False(Report.SettingsOpened || ShortcutManager.Instance.BlockInput);
    }

    [Theory]
    [InlineData("gone")]
    [InlineData("silent")]
    [InlineData("no http")]
    [InlineData("cut off")]
    [InlineData("endless")]
    [InlineData("error page")]
    [InlineData("redirect")]
    public void After_a_failure_the_form_comes_back_as_it_was_typed(string how)
    {
        // Only the mute server needs a timeout to fail, so it is shortened before the report is
        // sent.
        if (how == "silent") online.Settings.timeout = .2f;
        online.Server.Misbehave(how);
        Send();
        online.Await(() => Report.UI.Status.StartsWith("Internet Error. Try Again Later.\n"));
        Assert.Equal(("Zażółć the hat", "wanda@example.org"), (online.TextOf("message"), online.TextOf("e-mail")));
        Assert.True(online.Player.CanClick("BUG_REPORT-SEND") && online.Player.CanClick("GENERAL-CANCEL"));
    }

    [Fact]
    public void A_late_answer_leaves_the_next_form_alone_and_the_screen_below_gets_its_keys_back()
    {
        Send();
        online.Player.Press(Key.Escape);
        online.Player.Click("bug report");
        // This answer belongs to the report that was closed with Escape. Five seconds later the
        // new form must still show its instructions, so the old answer may neither fill nor close
        // it.
        online.Server.Answer.SetResult(LoopbackServer.Http("Thanks!"));
        online.Await(() => !online.Server.Requests.IsEmpty);
        online.Game.Pass(5);
        Assert.True(online.Shows("BUG_REPORT-INSTRUCTIONS"));

        // The first Escape belongs to the form alone and must not also raise the question about
        // quitting; only the second reaches the title.
        online.Player.Press(Key.Escape);
        Assert.False(online.Player.CanClick("GENERAL-YES"));
        online.Player.Press(Key.Escape);
        Assert.True(online.Player.CanClick("GENERAL-YES"), "At the title, Escape asks whether to quit.");
    }

    [Fact]
    public void As_shipped_there_is_no_service_and_both_windows_say_so_at_once()
    {
        // Replaces the test server's settings with those of a newly made Services, which name no
        // service.
        online.Game.World.Get<Services>().Settings = new Services().Settings;
        online.Player.Click("TESSARIN_ACCOUNT-BUTTON");
        Assert.True(online.Shows("TESSARIN_ACCOUNT-NO_SERVICE"));
        online.Write("e-mail", "wanda@example.org");
        online.Write("password", "ab");
        online.Player.Press(Key.Enter);
        Assert.EndsWith("no account service.", Orvane.Tessarin.TessarinAccountManager.Instance.UI.ConnectionResponse);

        online.Player.Click("bug report");
        online.Game.Pass(.3);
        Assert.True(online.Shows("BUG_REPORT-NO_SERVICE"));
        Assert.False(online.Player.CanClick("BUG_REPORT-SEND"));
    }

    public void Dispose() => online.Dispose();

    /// <summary>
    /// Relies on the message field having the focus when the window opens; Tab then leads to the
    /// e-mail. The pause lets the window appear before the typing starts.
    /// </summary>
    void Send()
    {
        online.Player.Click("bug report");
        online.Game.Pass(.3);
        online.Player.Type("Zażółć the hat");
        online.Player.Press(Key.Tab);
        online.Player.Type("wanda@example.org");
        online.Player.Click("BUG_REPORT-SEND");
    }
}
