/*
 * Builds the forms for signing in, signing out, resetting a password and registering, and hands
 * what is typed to TessarinAccountManager. A page's constructor calls Lay once to build its panel;
 * Begin then refreshes whatever depends on the manager's present state, so it has to run after the
 * manager has loaded its countries and service. Confirm on the sign-in and registration pages asks
 * AccountRules first, and Passes shows the fault or lets the request go on. The pages keep no
 * account state beyond their fields.
 */
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.Tessarin;

/// <summary>One page of the account window, with what Enter and Escape do on it.</summary>
abstract class AccountPage : Node
{
    const string Prefix = "TESSARIN_ACCOUNT-";

    readonly Label introduction = new("", TextStyles.Reading(TextSize.Reading) with { Lines = 2 }) { AtTop = true };
    /// <summary>
    /// Set by Lay and read by Begin, which may replace it on screen with the NO_SERVICE text;
    /// keeping it here lets a later Begin bring it back.
    /// </summary>
    UiText welcome;

    protected Label Error { get; } = new("", TextStyles.Bold(TextSize.Reading), Theme.Harm);

    protected static TessarinAccountManager Manager => TessarinAccountManager.Instance;

    /// <summary>
    /// Empty here and in Cancel, so a page without a form, such as LoggedPage, need not override
    /// them.
    /// </summary>
    public virtual void Confirm() { }

    public virtual void Cancel() { }

    /// <summary>A copy without a service says so in the place of the friendly words.</summary>
    public virtual void Begin() => (introduction.Text, introduction.Colour) =
        Manager.Mivo == null ? (Text("NO_SERVICE"), Theme.Choice) : (welcome, Theme.SoftText);

    public void Clear()
    {
        // Includes inactive fields, so that a password typed on a page that is now hidden is
        // emptied too.
        foreach (var field in GetAllBelow<InputField>(inactiveToo: true)) field.Text = "";
        Error.Text = "";
    }

    /// <summary>
    /// Takes the key without its prefix: "LOGIN-EMAIL" becomes "TESSARIN_ACCOUNT-LOGIN-EMAIL".
    /// </summary>
    protected static UiText Text(string key) => Prefix + key;

    protected static InputField Field(string name, UiText label, UiText hint = default, bool masked = false) =>
        new(label, hint) { Name = name, Masked = masked, LabelWidth = 50 };

    protected void Lay(string title, string welcome, float width, Action close, params Node[] rows)
    {
        this.welcome = Text(welcome);
        // The introduction is put above the page's own rows, so pages must not lay it out
        // themselves. Error is different: a page that wants it has to place it among its rows.
        var content = WideColumn(Gap.Medium, [Margin(0, Gap.Small, 0, 0, introduction), .. rows]);
        AddChild(new Panel(Text(title), content).ClosedBy(close)).At(0, 0, width);
    }

    /// <summary>Shows a form's fault, or takes the last one away.</summary>
    protected bool Passes(string? fault)
    {
        // Faults from AccountRules are whole keys already, so they must not go through Text, which
        // would add the prefix a second time.
        Error.Text = fault ?? "";
        return fault == null;
    }
}

sealed class LoginPage : AccountPage
{
    readonly InputField inputEmail = Field("e-mail", Text("LOGIN-EMAIL"));
    readonly InputField inputPassowrd = Field("password", Text("LOGIN-PASSWORD"), masked: true);

    /// <summary>
    /// The panel's close action is Cancel itself, so closing the panel and cancelling the page both
    /// end in the manager's OnClickCloseButton.
    /// </summary>
    public LoginPage(Action register, Action forgotPassword) => Lay("LOGIN-TITLE", "WELCOME", 240, Cancel, inputEmail, inputPassowrd,
        Row(Gap.Small, Error.Growing(), new Button(Text("LOGIN-FORGOT_PASSWORD"), forgotPassword).Sized(84, Button.Small)),
        Margin(0, Gap.Large, 0, 0, Row(0, new Button(Text("LOGIN-REGISTER"), register).Sized(94, Button.Usual), Space(),
            new Button(Text("LOGIN-LOGIN"), Confirm, ButtonKind.Choice).Sized(110, Button.Main))));

    public override void Confirm()
    {
        // An empty field is reported before a malformed address, and a request starts only if
        // neither is found. The password is checked only for being empty.
        if (Passes(AccountRules.CheckForm(inputEmail.Text, inputPassowrd.Text))) Manager.OnLoginClick(inputEmail.Text, inputPassowrd.Text);
    }

    public override void Cancel() => Manager.OnClickCloseButton();
}

sealed class LoggedPage : AccountPage
{
    public LoggedPage() => Lay("LOGGED-TITLE", "LOGGED-WELCOME", 240, () => Manager.OnClickCloseButton(),
        Row(0, Space(), new Button(Text("LOGGED-LOGGOUT"), () => Manager.OnLoggoutClick()).Sized(94, Button.Usual)));
}

sealed class ForgotPasswordPage : AccountPage
{
    readonly InputField forgotFieldEmail = Field("e-mail", Text("LOGIN-EMAIL"), Text("FORGOT_PASSWORD-EMAIL-PLACEHOLDER"));
    readonly Action back;

    /// <summary>
    /// The same action serves the panel's close and Cancel, so both lead back the same way.
    /// </summary>
    public ForgotPasswordPage(Action back)
    {
        this.back = back;
        Lay("FORGOT_PASSWORD-TITLE", "FORGOT_PASSWORD-ENTER_EMAIL", 240, back, forgotFieldEmail, Margin(0, Gap.Small, 0, 0,
            Row(0, Space(), new Button(Text("FORGOT_PASSWORD-RESET_PASSWORD"), Confirm, ButtonKind.Choice).Sized(110, Button.Main))));
    }

    public override void Confirm()
    {
        // Without an address nothing is sent and no notice appears; Error is not among this page's
        // rows.
        if (forgotFieldEmail.Text != "") Manager.OnClickResetPasswordButton(forgotFieldEmail.Text);
    }

    public override void Cancel() => back();
}

sealed class RegisterPage : AccountPage
{
    /// <summary>
    /// Equals the LabelWidth that Field gives its inputs. Captioned makes its label narrower by
    /// Gap.Small because the row adds that gap behind it: label and gap together take 50 again.
    /// Change both widths together.
    /// </summary>
    const float CaptionWidth = 50;

    readonly InputField email = Required("EMAIL"), password = Required("PASSWORD", masked: true),
        repeated = Required("REPEAT_PASSWORD", masked: true);
    readonly InputField day = DatePart("DAY"), month = DatePart("MONTH"), year = DatePart("YEAR");
    readonly InputField firstName = Optional("FIRST_NAME"), lastName = Optional("LAST_NAME"), address = Optional("ADDRESS"),
        city = Optional("CITY"), zipcode = Optional("ZIPCODE");
    readonly DropDown country = new() { FirstIsPrompt = true, Name = "country" };
    readonly Button terms = new(Text("REGISTER-TERMS_OF_USE"), () => Manager.OnClickTermsOfUseButton(), icon: Signs.Web);
    readonly Button privacy = new(Text("REGISTER-PRIVACY_POLICY"), () => Manager.OnClickPrivacyPolicyButton(), icon: Signs.Web);
    readonly Action back;

    public RegisterPage(Action back)
    {
        this.back = back;
        Lay("REGISTER-TITLE", "REGISTER-REQUIRED", 430, back,
            Row(Gap.Huge,
                WideColumn(Gap.Medium, email, password, repeated, Captioned("BIRTH", day, month, year),
                    Captioned("COUNTRY", country)).Sized(210),
                WideColumn(Gap.Medium, firstName, lastName, address, city, zipcode).Growing()).Aligned(Align.Start),
            Error.Sized(height: 11),
            Row(Gap.Medium, terms, privacy, Space(),
                new Button(Text("REGISTER-REGISTER"), Confirm, ButtonKind.Choice).Sized(120, Button.Main)));
    }

    public override void Begin()
    {
        base.Begin();
        // Filled here and not in the constructor, because the manager loads the names when the
        // window opens and clears them when it closes. The prompt takes index 0 and the names are
        // sorted anew, so an index in this list is not an index in CountryInfo.Names.
        country.Options = ["GENERAL-SELECT",
            .. Manager.CoutryNames.Keys.Order(StringComparer.InvariantCultureIgnoreCase).Select(UiText.Plain)];
        terms.Interactable = privacy.Interactable = Manager.HasWebsite;
    }

    public override void Confirm()
    {
        // The record takes year, month, day, while the page shows day, month, year; all are
        // strings, so a swap would still compile. The prompt at index 0 becomes "", which
        // CheckFormRegister refuses as an empty field. Any other choice must be a key of
        // CoutryNames, since the manager looks up the code by it and a missing key throws.
        var form = new RegistrationForm(email.Text, password.Text, repeated.Text, year.Text, month.Text, day.Text,
            country.Chosen.Value == 0 ? "" : country.Text.ToString(), firstName.Text, lastName.Text, address.Text, city.Text, zipcode.Text);
        if (Passes(AccountRules.CheckFormRegister(form))) Manager.OnRegisterNewUserClick(form);
    }

    public override void Cancel() => back();

    /// <summary>
    /// Used for just those inputs that CheckFormRegister demands: e-mail, both passwords, the date
    /// of birth and the country. Keep the two in step.
    /// </summary>
    static UiText Starred(string name) => new("TESSARIN_ACCOUNT-REGISTER-STARRED", Text("REGISTER-" + name));

    static UiText Hint(string name) => Text($"REGISTER-{name}-PLACEHOLDER");

    static InputField Required(string name, bool masked = false) => Field(name, Starred(name), Hint(name), masked);

    static InputField Optional(string name) => Field(name, Text("REGISTER-" + name), Hint(name));

    /// <summary>
    /// Has no label of its own, since Captioned puts one before all three parts. "DAY" takes its
    /// hint from "TESSARIN_ACCOUNT-REGISTER-BIRTH-DAY-PLACEHOLDER".
    /// </summary>
    static InputField DatePart(string name) => Field(name, default, Hint("BIRTH-" + name));

    static Node Captioned(string name, params Node[] inputs) => Row(Gap.Small,
    [
        Margin(Gap.Large, 0, 0, 0,
            new Label(Starred(name), TextStyles.Bold(TextSize.Value), Theme.SoftText).Sized(CaptionWidth - Gap.Small)),
        .. inputs.Select(input => input.Growing()),
    ]);
}
