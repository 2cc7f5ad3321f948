using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.Tessarin;

/// <summary>The account window: one of four pages, and over it a notice while a request runs and when it has ended.</summary>
public sealed class TessarinAccountUI : WindowUI
{
    readonly LoginPage windowLogin;
    readonly RegisterPage windowRegister;
    readonly ForgotPasswordPage windowForgotPassword;
    readonly LoggedPage windowLogged = new();
    readonly Label connectionResponse = new("", TextStyles.Reading(TextSize.Label).Centred with { Lines = 9, Plain = true });
    readonly Button buttonConnectionConfirm;
    readonly Canvas windowConnection = new("connection") { OwnOrder = true, Order = CanvasOrder.TESSARIN_ACCOUNT };
    AccountPage page;

    public TessarinAccountUI()
    {
        page = windowLogin = new(SetupRegisterScreen, SetupForgotPasswordScreen);
        (windowRegister, windowForgotPassword) = (new(SetupLoginScreen), new(SetupLoginScreen));
        buttonConnectionConfirm = new("TESSARIN_ACCOUNT-CONNECTION-OK", CloseLoadingScreen, ButtonKind.Choice);
        windowConnection.AddChild(new ScreenCover(Theme.Void) { Strength = .7f });
        windowConnection.AddChild(
            new Panel("", Column(Gap.Huge, connectionResponse, buttonConnectionConfirm.Sized(80, Button.Main))).At(0, 0, 230));
    }

    /// <summary>What the notice says; empty while there is none.</summary>
    public string ConnectionResponse => connectionResponse.Text.ToString();

    /// <summary>Leaves the window out of what is drawn, without closing it.</summary>
    public bool Hidden { set => Canvas.Opacity = windowConnection.Opacity = value ? 0 : 1; }

    protected override float Dimming => Dim.Usual;
    protected override bool TakesKeyboard => true;
    protected override Action OnEscape => () => Press(page.Cancel);
    protected override Action OnConfirm => () => Press(page.Confirm);

    AccountPage[] Pages => [windowLogin, windowRegister, windowForgotPassword, windowLogged];

    public override void OpenWindow()
    {
        base.OpenWindow();
        Show(TessarinAccountManager.Instance.LoggedIn ? windowLogged : windowLogin);
    }

    public override void CloseWindow()
    {
        base.CloseWindow();
        page.Clear();
    }

    public void SetupLoginScreen() => Show(windowLogin);
    public void SetupRegisterScreen() => Show(windowRegister);
    public void SetupForgotPasswordScreen() => Show(windowForgotPassword);
    public void SetupLoggedScreen() => Show(windowLogged);

    /// <summary>The page below keeps what was typed.</summary>
    public void LoadingScreen(bool active, UiText message, bool showButton)
    {
        (windowConnection.Active, buttonConnectionConfirm.Active) = (active, showButton);
        connectionResponse.Text = message;
        if (active) World.Get<Input>().Focus = null;
    }

    public void CloseLoadingScreen()
    {
        LoadingScreen(false, default, showButton: false);
        page.GetBelow<InputField>()?.GoOnTyping();
    }

    protected override Node Build()
    {
        Canvas.Add<TabOrder>();
        return Stack([.. Pages, windowConnection]);
    }

    void Show(AccountPage next)
    {
        page.Clear();       // no password stays behind on a page that was left
        page = next;
        foreach (var other in Pages) other.Active = other == next;
        next.Begin();
        CloseLoadingScreen();
    }

    /// <summary>While a request runs no key counts, and its outcome takes either.</summary>
    void Press(Action onPage)
    {
        if (!windowConnection.Active) onPage();
        else if (buttonConnectionConfirm.Active) CloseLoadingScreen();
    }
}
