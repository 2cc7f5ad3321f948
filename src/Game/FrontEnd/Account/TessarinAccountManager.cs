using Engine.Net;
using Engine.Scene;
using Engine.Storage;
using Engine.Time;
using Engine.Ui;
using MIVO;

namespace Orvane.Tessarin;

/// <summary>The publisher's account: signing in and out, registering, resetting a password. Nothing in the game depends on it.</summary>
public sealed class TessarinAccountManager : Singleton<TessarinAccountManager>
{
    const string Text = "TESSARIN_ACCOUNT-", DeviceKey = "universeID";

    public TessarinAccountUI UI { get; private set; } = null!;

    /// <summary>The account service, if one is set.</summary>
    public MivoAPI? Mivo { get; set; }

    public string Universe { get; set; } = "Standalone";
    public string UniverseID { get; set; } = "None";
    public bool LoggedIn { get; set; }
    public bool ExitGameSent { get; set; }

    /// <summary>The countries' codes by name, while the window is open.</summary>
    public Dictionary<string, string> CoutryNames { get; private set; } = [];

    public bool HasWebsite => Settings.WebsiteAddress() != null;

    ServiceSettings Settings => World.Get<Services>().Settings;

    public void StartManager()
    {
        LoadCountryList();
        MainMenuManager.Instance.UI.Enabled = false;        // or the title would take what is typed for "any key"
        UI.OpenWindow();
        MainMenuManager.Instance.UI.MakeWayForForms();      // switched off, it would not notice by itself
    }

    public void EndManager()
    {
        UI.CloseWindow();
        MainMenuManager.Instance.UI.Enabled = true;
        CoutryNames.Clear();
    }

    public void OnClickCloseButton() => EndManager();

    public void LoadCountryList()
    {
        if (CoutryNames.Count == 0) CoutryNames = CountryInfo.GetCountryInfo();
    }

    public void OnLoginClick(string email, string password) => Run(LoginConnectionData(email, password));

    public void OnRegisterNewUserClick(RegistrationForm form) => Run(RegisterConnectionData(form));

    public void OnClickResetPasswordButton(string email) => Run(ForgotPasswordConnectionData(email));

    public void OnLoggoutClick()
    {
        LoggedIn = false;
        Mivo?.Logout();
        UI.SetupLoginScreen();
    }

    /// <summary>Asks the service whether the session still holds, and forgets it if not. The window is not touched.</summary>
    public IEnumerator<Wait> TryTokenLogin()
    {
        if (Mivo is not { } mivo) yield break;
        var request = mivo.BeginGetAccountInfo("");
        while (!request.IsDone) yield return Wait.Frame;
        if (Failure(() => mivo.EndGetAccountInfo(request, out _)) == null) SignIn();
        else mivo.Logout();
    }

    public void OnClickTermsOfUseButton() => OpenPage("/terms-use");

    public void OnClickPrivacyPolicyButton() => OpenPage("/privacy");

    public void Telemetry(string eventName, IEnumerable<(string, string)> eventList,
        bool forceUpdate = false, Action? onTelemetrySent = null) =>
        Mivo?.Telemetry(eventName, eventList, forceUpdate, onTelemetrySent);

    public static void LogCallback(string message) => Log.Error("MIVO > " + message);

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<TessarinAccountUI>(CanvasOrder.TESSARIN_ACCOUNT);
        if (Settings.AccountAddress() != null) InitMivo();
    }

    protected override void OnFrame() => Mivo?.UpdateTelemetrySend();

    protected override void OnPaused(bool paused)
    {
        if (!paused && Mivo != null) Run(Mivo.TelemetrySend(null));
    }

    protected override void OnQuit()
    {
        base.OnQuit();
        ExitGameSent = true;
    }

    /// <summary>The device is known by a random number, which tells nothing about it.</summary>
    void InitMivo()
    {
        UniverseID = World.Get<Preferences>()[DeviceKey] ??= Guid.NewGuid().ToString();
        Mivo = new(Settings, SaveManager.Version, Universe, UniverseID, LogCallback, this);
    }

    void SignIn()
    {
        Telemetry("login", []);
        LoggedIn = true;
    }

    IEnumerator<Wait> LoginConnectionData(string email, string password) => Connect(
        mivo => mivo.BeginCreateSession(email, password), (mivo, reply) => mivo.EndCreateSession(reply),
        success: "LOGIN-LOGIN_SUCCESS",
        failure: detail => $"{Localised("LOGIN-LOGIN_FAILED")} {detail ?? Localised("LOGIN-ERROR")}", then: () =>
        {
            SignIn();
            UI.SetupLoggedScreen();
        });

    IEnumerator<Wait> RegisterConnectionData(RegistrationForm form) => Connect(
        mivo => mivo.BeginAccountCreate(form.Email, form.Password, CoutryNames[form.Country], form.Birth,
            form.FirstName, form.LastName, form.Address, form.City, form.Zipcode),
        (mivo, reply) => mivo.EndAccountCreate(reply),
        success: "REGISTER-ACCOUNT_CREATE", failure: detail => Localised("REGISTER-ACCOUNT_CREATE_FAILED") + detail,
        then: () => Telemetry("create_account", []));

    IEnumerator<Wait> ForgotPasswordConnectionData(string email) => Connect(
        mivo => mivo.BeginPasswordReset(email), (mivo, reply) => mivo.EndPasswordReset(reply),
        success: "FORGOT_PASSWORD-", failure: detail => $"{Localised("FORGOT_PASSWORD-RESET_FAILED")} {detail}");

    /// <summary>One request, from covering the form to showing how it went.</summary>
    /// <param name="failure">Makes the notice from what the service said; from none if there is no service.</param>
    IEnumerator<Wait> Connect(Func<MivoAPI, PolledRequest> begin, Func<MivoAPI, PolledRequest, bool> end,
        string success, Func<string?, string> failure, Action? then = null)
    {
        var succeeded = false;
        var detail = (string?)null;
        if (Mivo is { } mivo)
        {
            UI.LoadingScreen(true, Text + "LOGIN-CONNECTING", showButton: false);
            var request = begin(mivo);
            while (!request.IsDone) yield return Wait.Frame;
            detail = Failure(() => end(mivo, request));
            succeeded = detail == null;
        }
        UI.LoadingScreen(true, succeeded ? Text + success : UiText.Composed(() => failure(detail).TrimEnd()), showButton: true);
        if (succeeded) then?.Invoke();
    }

    /// <summary>Ends a request. Answers null after a success, or else the service's words, which may be empty.</summary>
    static string? Failure(Func<bool> end)
    {
        try
        {
            return end() ? null : "";
        }
        catch (ServiceRefusedException refusal)
        {
            return ServerText.Excerpt(refusal.Message);
        }
    }

    static string Localised(string key) => new UiText(Text + key).ToString();

    void OpenPage(string path)
    {
        if (Settings.WebsiteAddress() is { } site) World.Get<HostSystem>().OpenInBrowser(site + path);
    }
}
