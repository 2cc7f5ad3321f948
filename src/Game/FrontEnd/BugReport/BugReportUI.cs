/*
 * Shows the bug report form and holds what the player types. The manager drives it: Show stores
 * the picture and whether there is a service, opens the window and resets it, and ShowStatus and
 * ShowFailure later reuse the label for progress and outcome. Both buttons and Escape only call
 * the manager, which does the sending and closing.
 */
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.Core.Settings;

/// <summary>The form of a bug report. The text below the picture tells what to write, and later how the sending goes.</summary>
public sealed class BugReportUI : WindowUI
{
    /// <summary>
    /// A 16:9 frame; DrawPicture fits pictures of other shapes into it.
    /// </summary>
    const float PictureWidth = 144, PictureHeight = 81;

    readonly Button confirmButton, cancelButton;
    readonly InputField textInput = new(hint: "BUG_REPORT-MESSAGE-HINT") { ManyLines = true, Name = "message" };
    readonly InputField emailInput = new("BUG_REPORT-EMAIL", "BUG_REPORT-EMAIL-HINT") { Name = "e-mail" };
    readonly Label label = new("", TextStyles.Reading(TextSize.Caption) with { Lines = 10, Plain = true }) { AtTop = true };
    SKImage? picture;
    bool hasService;

    public BugReportUI()
    {
        confirmButton = new("BUG_REPORT-SEND", OnClickConfirm, ButtonKind.Choice);
        cancelButton = new("GENERAL-CANCEL", OnClickCancel) { ClickSound = UiSounds.Cancel };
    }

    public string Status => label.Text.ToString();

    protected override float Dimming => Dim.Form;
    protected override bool TakesKeyboard => true;
    protected override Action OnEscape => OnClickCancel;

    public void Show(SKImage screenshot, bool hasService)
    {
        (picture, this.hasService) = (screenshot, hasService);
        OpenWindow();
        ResetWindow();
    }

    /// <summary>Without a service nobody is allowed to write in vain.</summary>
    public void ResetWindow()
    {
        label.Text = hasService ? "BUG_REPORT-INSTRUCTIONS" : "BUG_REPORT-NO_SERVICE";
        label.Colour = hasService ? Theme.SoftText : Theme.Choice;
        textInput.Text = emailInput.Text = "";
        // Must come before the next line: this turns both buttons on, and the next turns sending
        // off again when there is no service. Cancel stays usable either way.
        SetButtonVisibility(true);
        confirmButton.Interactable = textInput.Interactable = emailInput.Interactable = hasService;
        World.Get<Input>().Focus = null;
        textInput.TakeFocus();
    }

    /// <summary>
    /// Nothing is hidden here; the buttons only stop or start reacting.
    /// </summary>
    public void SetButtonVisibility(bool isVisible) => confirmButton.Interactable = cancelButton.Interactable = isVisible;

    /// <summary>
    /// Leaves the buttons alone, unlike ShowFailure, so they stay off during the sending and after
    /// a success.
    /// </summary>
    public void ShowStatus(UiText text) => (label.Text, label.Colour) = (text, Theme.Text);

    public void ShowFailure(UiText text)
    {
        label.Text = text;
        label.Colour = Theme.Harm;
        SetButtonVisibility(true);
    }

    public void OnClickConfirm() => BugReportManager.Instance.OnClickConfirm(textInput.Text, emailInput.Text);

    public void OnClickCancel() => BugReportManager.Instance.OnClickCancel();

    protected override Node Build()
    {
        Canvas.Add<TabOrder>();
        return Stack(new Panel("BUG_REPORT-TITLE", Row(Gap.Huge,
            WideColumn(Gap.Medium, new DrawnNode(DrawPicture).Sized(height: PictureHeight), label.Growing()).Sized(PictureWidth),
            WideColumn(Gap.Large, textInput.Sized(height: 106), emailInput, Space(),
                Row(0, cancelButton.Sized(78, Button.Usual), Space(), confirmButton.Sized(106, Button.Main))).Growing())
            .Aligned(Align.Stretch)).At(0, -6, 400, 198));
    }

    void DrawPicture(SKCanvas canvas, Box box)
    {
        var frame = Contour.Box(box, 3);
        canvas.Fill(frame, Theme.Void);
        if (picture != null)
        {
            using var inside = canvas.Within(frame);
            // The whole picture is kept in proportion and not cropped. In a box of 144 by 81, one
            // of 1600 by 1200 becomes 108 by 81, with 18 units of the dark ground on each side.
            canvas.DrawImage(picture, ((SKRect)box).AspectFit(picture.Info.Size),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest));
        }
        // Drawn after the clip has ended, so the rim is not cut along its own outline.
        canvas.Stroke(frame, Theme.Ink);
    }
}
