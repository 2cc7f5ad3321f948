/*
 * Lists the gallery's pictures of the bug report form. Each entry shows the form and then puts it
 * into one state through the form's own methods, so neither the manager's Open nor its web request
 * runs.
 */
using Engine.Scene;
using Engine.Ui;
using Orvane.DevTools;

namespace Orvane.FrontEnd;

/// <summary>The bug report from the empty form to the server's answer. Nothing is sent.</summary>
public sealed class BugReportExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        State("no service", _ => { }, hasService: false),
        State("empty", _ => { }),
        State("written", _ => Write()),
        State("sending", form => Sent(form).ShowStatus(new("BUG_REPORT-SENDING", "50.0%"))),
        State("failed", form => Sent(form).ShowFailure(new("BUG_REPORT-FAILED", "503 Service Unavailable"))),
        State("sent", form => Sent(form).ShowStatus(new("BUG_REPORT-SENT", ServerText.Excerpt(new string('W', 500))))),
    ];

    static Shot State(string name, Action<BugReportUI> change, bool hasService = true) => GalleryTable.Under(name, () =>
    {
        var form = BugReportManager.Instance.UI;
        // Show and the change share one delayed call in this order, because Show resets the form
        // and would wipe a state set before it.
        form.CallLater(() =>
        {
            form.Show(Screenshot.Take(form.World), hasService);
            change(form);
        }, 1);
    });

    static void Write() =>
        World.Current.Get<Input>().ReportText("The vending machine on Tanton sold me my own hat. I paid twice. The hat is happier there.");

    static BugReportUI Sent(BugReportUI form)
    {
        Write();
        // ShowFailure turns the buttons on again, so of the three shots that start here only
        // "failed" ends with them usable.
        form.SetButtonVisibility(false);
        return form;
    }
}
