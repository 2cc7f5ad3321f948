using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Engine.Net;
using Engine.Scene;
using Engine.Storage;

namespace MIVO;

/// <summary>The account behind a session.</summary>
public sealed record BasicAccountInfo(string Id, string Email, string CreationDate, bool IsEmailVerified, string Source, string Referer);

/// <summary>The service has answered, and said no. The message is its own, and may quote what was typed: show it, never log it.</summary>
public sealed class ServiceRefusedException(string message) : Exception(message);

/// <summary>
/// The client of the publisher's account service. Each Begin starts a request; when that is done, the End of the same name reads
/// its reply. Only the reply's JSON decides, never its HTTP status. Token and e-mail address stay in memory.
/// </summary>
public sealed partial class MivoAPI
{
    const string IdKey = "tessarinID", Json = "application/json", Blank = " ", TokenRefused = "Token auth failed.";

    readonly ServiceSettings settings;
    readonly string version, userAgent, universe, universeID, sessionGUID = Guid.NewGuid().ToString();
    readonly Action<string> logCallback;
    readonly Component updateObject;

    /// <summary>Kept in scrambled form.</summary>
    string sessionToken = "";

    /// <param name="updateObject">Runs the sequences that send telemetry.</param>
    public MivoAPI(ServiceSettings settings, string version, string universe, string universeID,
        Action<string> logCallback, Component updateObject)
    {
        if (settings.AccountAddress() == null) throw new ArgumentException("No secure account service is set.", nameof(settings));
        (this.settings, this.version, this.universe, this.universeID) = (settings, version, universe, universeID);
        (this.logCallback, this.updateObject) = (logCallback, updateObject);
        userAgent = $"{settings.gameName}/{version}";
        TessarinID = Preferences[IdKey] ?? "";
        LoadTelemetry();
        logCallback($"Initialized on {(settings.sandbox ? "SandboxMode." : "ReleaseMode.")}\nUserAgent: {userAgent}"
            + $"\nAppSessionID: {sessionGUID}\nUniverse: {universe}");
    }

    public string TessarinID { get; private set; }

    /// <summary>The address of the last attempt to sign in.</summary>
    public string AuthEmail { get; private set; } = "";

    Preferences Preferences => updateObject.World.Get<Preferences>();
    string Sandbox => settings.sandbox ? "/sandbox" : "";
    string Accounts => $"{settings.AccountAddress()}{Sandbox}/accounts";
    string GamePath => Uri.EscapeDataString(settings.gameName);

    public PolledRequest BeginAccountCreate(string email, string password, string country, string birth,
        string firstName, string lastName, string address, string city, string zipcode) => Send(Accounts, Json, MivoJson.Write(new
        {
            email,
            password,
            source = "",
            referer = "",
            details = new
            {
                firstName,
                lastName,
                addressLine1 = address,
                addressLine2 = "",
                city,
                language = "en",
                state = "",
                zipCode = zipcode,
                country,
                phone = "",
                email,
                dateOfBirth = birth,
            },
        }));

    public bool EndAccountCreate(PolledRequest request) =>
        End(request, "Account Created.", "Account Create Failure.", logsSilence: false, TakeId);

    public PolledRequest BeginPasswordReset(string email) =>
        Send(Accounts + "/password-reset", Json, MivoJson.Write(new { email, emailTemplate = "Ostrevel" }));

    public bool EndPasswordReset(PolledRequest request) =>
        End(request, "Password reset successful.", "Password reset failure.", logsSilence: false, _ => { });

    /// <param name="token">Scrambled; with an empty one the client's own is sent.</param>
    public PolledRequest BeginGetAccountInfo(string token) => Send(Accounts, Json, null, SessionHeader(token));

    public bool EndGetAccountInfo(PolledRequest request, out BasicAccountInfo? accountInfo)
    {
        BasicAccountInfo? read = accountInfo = null;
        var accepted = End(request, "Token authenticated.", TokenRefused, logsSilence: true, reply => read = new(
            reply.Text("id"), reply.Text("email"), reply.Text("creationDate"),
            reply.TryGetProperty("isEmailVerified", out var verified) && verified.GetBoolean(),
            reply.Text("source"), reply.Text("referer")));
        accountInfo = read;
        return accepted;
    }

    public PolledRequest BeginAuthSession(string token) => Send(Accounts + "/auth", Json, null, SessionHeader(token));

    public bool EndAuthSession(PolledRequest request) => End(request, "Token authenticated.", TokenRefused, logsSilence: true, TakeId);

    public PolledRequest BeginCreateSession(string email, string password)
    {
        AuthEmail = email;
        var hawk = new JsonObject { ["email"] = email, ["sha256(password+salt)"] = HashString(password) };
        return Send($"{Accounts}/sessions/{GamePath}", Json, Blank, ("Authorization", MivoJson.Header(new { hawk })));
    }

    public PolledRequest BeginCreateSession(string token) => Send($"{Accounts}/sessions/{Uri.EscapeDataString(TessarinID)}/{GamePath}",
        null, Blank, ("X-HTTP-Method-Override", "PUT"), ("authorization-token", PlainToken(token).ReplaceLineEndings("")));

    public bool EndCreateSession(PolledRequest request) => End(request, "Login Success.", "Login failed.", logsSilence: true, reply =>
    {
        if (!reply.TryGetProperty("session", out var session)) return;
        TessarinID = session.Text("userid");
        sessionToken = TokenScrambler.ObfuscateToken(session.Text("token"));
        Preferences[IdKey] = TessarinID;
    });

    public void Logout() => Preferences[IdKey] = TessarinID = sessionToken = AuthEmail = "";

    public string HashString(string password) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(password + settings.salt)));

    /// <summary>The reply's JSON object, or none when it is anything else.</summary>
    public static JsonElement? ResolveWWWCall(PolledRequest request) => MivoJson.Read(request.Text, JsonValueKind.Object);

    void TakeId(JsonElement reply)
    {
        if (reply.TryGetProperty("id", out _)) TessarinID = reply.Text("id");
    }

    string PlainToken(string token) => TokenScrambler.Reversetoken(token == "" ? sessionToken : token);

    (string, string) SessionHeader(string token) => ("Authorization", MivoJson.Header(new { session = new { token = PlainToken(token) } }));

    /// <summary>
    /// Sends a POST if there is a body, or else a GET. That gets an empty body, without which it could name no content type.
    /// </summary>
    PolledRequest Send(string address, string? contentType, string? body, params (string Name, string Value)[] headers)
    {
        var request = new HttpRequestMessage(body == null ? HttpMethod.Get : HttpMethod.Post, address)
        {
            Content = new ByteArrayContent(Encoding.UTF8.GetBytes(body ?? "")),
        };
        if (contentType != null) request.Content.Headers.ContentType = new(contentType);
        request.Headers.TryAddWithoutValidation("User-Agent", userAgent);
        foreach (var (name, value) in headers) request.Headers.TryAddWithoutValidation(name, value);     // JSON is no usual header value
        return updateObject.World.Get<Web>().Send(request, settings.timeout);
    }

    /// <summary>False when there is no usable reply; a refusal is thrown.</summary>
    bool End(PolledRequest request, string successLine, string failureLine, bool logsSilence, Action<JsonElement> accept)
    {
        try
        {
            if (ResolveWWWCall(request) is not { } reply || !reply.TryGetProperty("result", out var result))
            {
                if (logsSilence) logCallback("WWW error: " + request.Error);
                return false;
            }
            if (result.GetString() != "OK")
            {
                logCallback($"{failureLine} Error {ServerText.Excerpt(reply.Text("errorCode"))}");
                throw new ServiceRefusedException(reply.Text("errorMessage"));
            }
            accept(reply);
            logCallback(successLine);
            return true;
        }
        catch (InvalidOperationException)       // a key holds a value of another kind
        {
            return false;
        }
    }
}
