/*
 * Drives the account window into its various states, one per picture. Each entry gives State a
 * name and a step; State starts the main menu, sets or removes the account service, opens the
 * window and then runs the step on it. Fill types into the fields, and Refuse also confirms, with
 * input that AccountRules turns down before a request begins.
 */
using Engine.Content;
using Engine.Scene;
using Engine.Ui;
using Orvane.DevTools;

namespace Orvane.Tessarin;

/// <summary>Every page of the account window, and its notices. Nothing is sent.</summary>
public sealed class AccountExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        State("no service", _ => { }, hasService: false),
        State("sign in", window => Fill(window, "wanda@example.org", "not the cat")),
        State("sign in refused", window => Refuse(window, "wanda", "not the cat")),
        State("register", window => window.SetupRegisterScreen()),
        State("register refused", window =>
        {
            window.SetupRegisterScreen();
            // A choice other than 0 counts as a country. At 0 the form would be refused for an
            // empty field, not for its two different passwords.
            window.Canvas.GetBelow<DropDown>()!.Chosen.Value = 127;
            Refuse(window, "wanda@example.org", "one", "other", "30", "2", "1990", "Wanda");
        }),
        State("forgot password", window => window.SetupForgotPasswordScreen()),
        State("signed in", window => window.SetupLoggedScreen()),
        State("connecting", window => window.LoadingScreen(true, "TESSARIN_ACCOUNT-LOGIN-CONNECTING", showButton: false)),
        State("reset sent", window => window.LoadingScreen(true, "TESSARIN_ACCOUNT-FORGOT_PASSWORD-", showButton: true)),
        State("failed", window => window.LoadingScreen(true,
            UiText.Composed(() => $"{Texts.Get("TESSARIN_ACCOUNT-LOGIN-LOGIN_FAILED")} {ServerText.Excerpt(new string('W', 500))}"),
            showButton: true)),
    ];

    static Shot State(string name, Action<TessarinAccountUI> change, bool hasService = true) => new(name, () =>
    {
        GameManager.Instance.StartManager(MainMenuManager.Instance, []);
        var manager = TessarinAccountManager.Instance;
        var settings = new ServiceSettings { account = "https://accounts.invalid", gameName = "gallery", salt = "gallery" };
        manager.Mivo = hasService ? new(settings, "", "", "", Log.Info, manager) : null;
        manager.StartManager();
        change(manager.UI);
    });

    static void Fill(TessarinAccountUI window, params string[] texts)
    {
        // Zip stops at the shorter list, so fields beyond the given texts keep what they hold.
        foreach (var (field, text) in window.Canvas.GetAllBelow<InputField>().Zip(texts)) field.Text = text;
    }

    static void Refuse(TessarinAccountUI window, params string[] texts)
    {
        Fill(window, texts);
        // This is the page's real Confirm, so the texts must fail its check: "wanda" is no e-mail
        // address, and "one" differs from "other".
        window.Canvas.GetBelow<AccountPage>()!.Confirm();
    }
}
