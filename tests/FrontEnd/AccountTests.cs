/*
 * Exercises the form rules, sign-in, registration, password reset and telemetry against the server
 * that OnlineGame brings along. A test prepares the server's answer, drives the form with clicks
 * and keys or calls the account manager directly, and lets the game run with Await until the reply
 * has been handled. Then it compares the recorded request, the text on the form or the stored
 * preferences. Open and SignIn hold the steps that the form tests share.
 */
using System.Text.RegularExpressions;
using Engine.Net;
using Engine.Storage;
using Engine.Ui;
using MIVO;

namespace Tests;

[Trait("Speed", "slow")]
public sealed class AccountTests
{
    /// <summary>
    /// The user id contains a slash on purpose: the session request further down must carry it
    /// escaped, as 7%2F8, or it would split the path.
    /// </summary>
    const string Ok = """{"result":"OK"}""", Session = """{"result":"OK","session":{"userid":"7/8","token":"T0KEN"}}""";

    /// <summary>SHA-256 of "abc": the password "ab" with the salt "c".</summary>
    const string Digest = "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad";

    /// <summary>
    /// Looked up at each use, so a test holds no reference of its own to the manager.
    /// </summary>
    static TessarinAccountManager Account => TessarinAccountManager.Instance;

    /// <summary>
    /// Null means that the form is accepted. Rows with several faults fix the order of the checks:
    /// an empty field comes first ("Ann" is no address either, yet the answer is Empty), then the
    /// address, then the two passwords, then the date. 29 February passes in 2000, a leap year, and
    /// fails in 2001.
    /// </summary>
    [Theory]
    [InlineData("a@b.c", "pw", "2000", "2", "29", null)]
    [InlineData("a@b.c", "pw", "2001", "2", "29", AccountRules.BadDate)]
    [InlineData("a@b.c", "pw", "2000", "13", "1", AccountRules.BadDate)]
    [InlineData("a@b.c", "pw", "2000", "1", "0", AccountRules.BadDate)]
    [InlineData("a@b.c", "pw", "soon", "1", "1", AccountRules.BadDate)]
    [InlineData("a@b.c", "PW", "soon", "1", "1", AccountRules.PasswordsDiffer)]
    [InlineData("Ann <a@b.c>", "PW", "2000", "1", "1", AccountRules.BadEmail)]
    [InlineData("Ann", "pw", "2000", "1", "", AccountRules.Empty)]
    public void A_registration_names_its_first_fault(string email, string repeated, string year, string month, string day, string? fault) =>
        Assert.Equal(fault, AccountRules.CheckFormRegister(new(email, "pw", repeated, year, month, day, "Peru")));

    /// <summary>
    /// Null means that no address is used at all. The first row also shows that the trailing slash
    /// is dropped. Name and salt are filled in for each row, so only the address can make the
    /// difference.
    /// </summary>
    [Theory]
    [InlineData("https://example.org/", "https://example.org")]
    [InlineData("http://example.org", null)]
    [InlineData("file:///etc", null)]
    public void Passwords_go_to_secure_addresses_only(string setting, string? used) =>
        Assert.Equal(used, new ServiceSettings { account = setting, gameName = "g", salt = "s" }.AccountAddress());

    [Fact]
    public void Signing_in_and_out_speaks_the_protocol_and_writes_no_secret_down()
    {
        using var online = new OnlineGame();
        online.Server.Answers(Session);
        SignIn(online);
        online.Await(() => Account.LoggedIn);
        // The local function Done below reassigns this variable, so after each call wrapped in
        // Done the assertions see the newest request.
        var sent = online.Server.Requests.Last();
        // The body is a single space; the credentials travel in the Authorization header checked
        // next.
        Assert.Equal(("POST /accounts/sessions/drov", " ", "drov/1.0.7b1", "application/json"),
            (sent.Line, sent.Body, sent.Headers["User-Agent"], sent.Headers["Content-Type"]));
        Assert.Equal($$$"""{"hawk":{"email":"wanda+\u00e9@example.org","sha256(password+salt)":"{{{Digest}}}"}}""",
            sent.Headers["Authorization"]);

        var mivo = Account.Mivo!;
        // The reply comes with status 500 and the call must succeed all the same, because the
        // result field in the body decides.
        online.Server.Answers("""{"result":"OK","id":"7/8","email":"wanda@example.org","isEmailVerified":true}""", "500 Ignored");
        Assert.True(mivo.EndGetAccountInfo(Done(mivo.BeginGetAccountInfo("")), out var info));
        // Fields that the reply leaves out are expected as empty strings, not as null.
        Assert.Equal(new("7/8", "wanda@example.org", "", true, "", ""), info);
        Assert.Equal(("GET /accounts", """{"session":{"token":"T0KEN"}}"""), (sent.Line, sent.Headers["Authorization"]));
        // The token is handed over scrambled and must arrive in the header as "other", so the call
        // has to undo the scrambling.
        Assert.True(mivo.EndAuthSession(Done(mivo.BeginAuthSession(TokenScrambler.ObfuscateToken("other")))));
        Assert.Equal(("GET /accounts/auth", """{"session":{"token":"other"}}"""), (sent.Line, sent.Headers["Authorization"]));
        Done(mivo.BeginCreateSession(""));
        // The request goes out as POST and names the intended method, PUT, in a header.
        Assert.Equal(("POST /accounts/sessions/7%2F8/drov", "PUT", "T0KEN"),
            (sent.Line, sent.Headers["X-HTTP-Method-Override"], sent.Headers["authorization-token"]));
        // The scrambled token is escaped because a character such as + would otherwise act as an
        // operator in the pattern. The last alternative also fails the test if telemetry was
        // mentioned in anything written.
        Assert.DoesNotMatch($"wanda|T0KEN|{Digest}|{Regex.Escape(TokenScrambler.ObfuscateToken("T0KEN"))}|telemetry",
            online.EverythingWritten);

        online.Player.Click("TESSARIN_ACCOUNT-LOGGED-LOGGOUT");
        Assert.Equal("", online.TextOf("password"));
        // The empty token in the header shows that signing out has forgotten the old one. The
        // server's answer still says OK, which turns LoggedIn true and gives the test something to
        // wait for.
        Account.Run(Account.TryTokenLogin());
        online.Await(() => Account.LoggedIn);
        Assert.Equal("""{"session":{"token":""}}""", online.Server.Requests.Last().Headers["Authorization"]);
        // Text that cannot be decoded yields an empty string instead of an exception.
        Assert.Equal("", TokenScrambler.Reversetoken("not Base64!"));

        // Lets the game run until the request is finished and notes what the server received. It
        // returns the same request, so a Begin call can be nested directly inside its End call.
        PolledRequest Done(PolledRequest request)
        {
            online.Await(() => request.IsDone);
            sent = online.Server.Requests.Last();
            return request;
        }
    }

    /// <summary>
    /// The first value is either a reply to send or the name of a breakdown; Misbehave takes both.
    /// The second is what follows the general message: only the reply with an errorMessage adds
    /// something, after a space. Valid JSON of the wrong shape, such as a session that is a list,
    /// counts as a failure too.
    /// </summary>
    [Theory]
    [InlineData("""{"result":"ERROR","errorCode":12,"errorMessage":"Who is wanda@example.org?"}""", " Who is wanda@example.org?")]
    [InlineData("""{"result":"OK","session":[1]}""", "")]
    [InlineData("""{"result":{}}""", "")]
    [InlineData("[]", "")]
    [InlineData("gone", "")]
    [InlineData("silent", "")]
    [InlineData("no http", "")]
    [InlineData("cut off", "")]
    [InlineData("endless", "")]
    [InlineData("error page", "")]
    [InlineData("redirect", "")]
    public void After_a_failure_the_form_comes_back_as_it_was_typed(string how, string detail)
    {
        using var online = new OnlineGame();
        // Has to be set before SignIn sends the request, so that the wait for a mute server is
        // over quickly.
        if (how == "silent") online.Settings.timeout = .2f;
        online.Server.Misbehave(how);
        SignIn(online);
        online.Await(() => Account.UI.ConnectionResponse == "Signing in didn't work." + detail);
        online.Player.Click("TESSARIN_ACCOUNT-CONNECTION-OK");
        Assert.Equal((false, "wanda+é@example.org", "ab"), (Account.LoggedIn, online.TextOf("e-mail"), online.TextOf("password")));
        // In the first row the server's own message contains the address, so it may appear on the
        // form but not in anything that is written.
        Assert.DoesNotContain("wanda", online.EverythingWritten);
        // None is allowed, since a server that is gone records nothing. Two would mean that the
        // request was repeated or a redirect followed.
        Assert.True(online.Server.Requests.Count <= 1);
    }

    [Fact]
    public void Registering_and_resetting_a_password_send_what_was_typed()
    {
        using var online = new OnlineGame();
        (online.Settings.sandbox, online.Settings.website) = (true, "https://example.org/");
        var opened = new List<string>();
        // Stands in for the real browser: it notes the address and reports success, so the test
        // opens no window.
        online.Game.World.Get<HostSystem>().Browser = page =>
        {
            opened.Add(page.AbsoluteUri);
            return true;
        };
        Open(online, "TESSARIN_ACCOUNT-LOGIN-REGISTER");
        online.Player.Click("TESSARIN_ACCOUNT-REGISTER-TERMS_OF_USE");
        online.Player.Click("TESSARIN_ACCOUNT-REGISTER-PRIVACY_POLICY");
        Assert.Equal(["https://example.org/terms-use", "https://example.org/privacy"], opened);

        online.Player.Click("EMAIL");
        // One text for each field in tab order, beginning with the e-mail. Day 3, month 5 and year
        // 1990 are sent as "1990-5-3", without leading zeros. The quotation mark in the password
        // checks that the JSON is escaped.
        foreach (var text in (string[])["a@b.c", "p\"w", "p\"w", "3", "5", "1990", "Ann", "Lee", "Road 1", "Ulm", "89073"])
        {
            online.Player.Type(text);
            online.Player.Press(Key.Tab);
        }
        // The country is still unchosen, and that alone must keep the form from being sent.
        online.Player.Press(Key.Enter);
        Assert.True(online.Shows(AccountRules.Empty));
        var country = (DropDown)online.Player.Find("country")!;
        country.Chosen.Value = country.Options.ToList().IndexOf(UiText.Plain("Germany"));
        online.Player.Press(Key.Enter);
        // The server's answer is still held back here. Neither key may break off the connection or
        // send the form again, which the status and the single recorded request confirm.
        online.Player.Press(Key.Escape);
        online.Player.Press(Key.Enter);
        Assert.Equal("Connecting...", Account.UI.ConnectionResponse);
        online.Server.Answer.SetResult(LoopbackServer.Http(Ok));
        online.Await(() => Account.UI.ConnectionResponse.StartsWith("Your account is ready"));
        var sent = Assert.Single(online.Server.Requests);
        // The expected JSON is wrapped for reading and joined again by ReplaceLineEndings. The
        // chosen "Germany" is sent as "DE", and details the player did not give go out as empty
        // strings.
        Assert.Equal(("POST /sandbox/accounts", """
            {"email":"a@b.c","password":"p\"w","source":"","referer":"","details":{"firstName":"Ann","lastName":"Lee",
            "addressLine1":"Road 1","addressLine2":"","city":"Ulm","language":"en","state":"","zipCode":"89073",
            "country":"DE","phone":"","email":"a@b.c","dateOfBirth":"1990-5-3"}}
            """.ReplaceLineEndings("")), (sent.Line, sent.Body));

        online.Player.Press(Key.Enter);
        online.Player.Press(Key.Escape);
        online.Player.Click("TESSARIN_ACCOUNT-LOGIN-FORGOT_PASSWORD");
        online.Player.Type("a@b.c");
        online.Player.Press(Key.Enter);
        online.Await(() => Account.UI.ConnectionResponse.StartsWith("An e-mail"));
        sent = online.Server.Requests.Last();
        Assert.Equal(("POST /sandbox/accounts/password-reset", """{"email":"a@b.c","emailTemplate":"Ostrevel"}"""), (sent.Line, sent.Body));
    }

    [Fact]
    public void Telemetry_waits_until_it_is_accepted_and_loses_nothing_that_came_meanwhile()
    {
        using var online = new OnlineGame();
        var preferences = online.Game.World.Get<Preferences>();
        var done = 0;
        // Sending is not switched on yet, so the event is dropped and nothing is stored. Its
        // callback runs all the same, so a caller that waits for it goes on.
        Account.Telemetry("unwanted", [], forceUpdate: true, () => done++);
        online.Game.World.Pause(false);
        Assert.Equal((1, null), (done, preferences["telemetryData"]));

        online.Settings.sendTelemetry = true;
        // The server refuses the batch. The callback still has to run, and the event has to be
        // kept for a later attempt.
        online.Server.Answers("""{"result":"NO"}""");
        Account.Telemetry("first", [("a", "1"), ("b", "2")], forceUpdate: true, () => done++);
        online.Await(() => done == 2);
        var sent = Assert.Single(online.Server.Requests);
        // Ids and the time differ from run to run, so they are replaced before the comparison:
        // first anything of 36 hexadecimal digits and hyphens, then the timestamp with its seven
        // decimals and its offset.
        Assert.Equal(("POST /v2/drov", """
            {"meta":{"tessarin_acount_id":"","universe":"Standalone","user_id":"ID","application_session_id":"ID",
            "application_version":"[\"1.0.7b1\"]"},"data":[{"timestamp":"TIME","event":"first","key_values":[{"a":"1"},{"b":"2"}]}]}
            """.ReplaceLineEndings("")),
            (sent.Line, Regex.Replace(Regex.Replace(sent.Body, "[-0-9a-f]{36}", "ID"), @"[-\d]{10}T[:\d]{8}\.\d{7}[+-]\d\d:\d\d", "TIME")));

        // A new connection with version "2" has only the stored events to go by, so "first" can
        // reach the server again only from the preferences.
        Account.Mivo = new(online.Settings, "2", "", "", _ => { }, Account);        // the next evening
        // A fresh, unanswered reply keeps the next request open, so that "second" is recorded
        // while "first" is still on its way.
        online.Server.Answer = new();
        // A little more than a minute, after which the stored batch goes out without a further
        // Telemetry call.
        online.Game.Pass(60.1);
        online.Await(() => online.Server.Requests.Count == 2);
        Account.Telemetry("second", []);
        online.Server.Answer.SetResult(LoopbackServer.Http(Ok));
        // Once the batch is accepted, only its own events may be removed. The remaining version is
        // that of "second", the event that came while the request was open.
        online.Await(() => preferences["telemetryVersion"] == """["2"]""");
        Assert.Contains("first", online.Server.Requests.Last().Body);
        Assert.DoesNotContain("first", preferences["telemetryData"]);
    }

    /// <summary>
    /// The pause gives the account window time to appear before something in it is clicked.
    /// </summary>
    static void Open(OnlineGame online, string click)
    {
        online.Player.Click("TESSARIN_ACCOUNT-BUTTON");
        online.Game.Pass(.3);
        online.Player.Click(click);
    }

    /// <summary>
    /// Sends the form and returns without waiting. The caller prepares the server's answer
    /// beforehand and awaits the outcome afterwards.
    /// </summary>
    static void SignIn(OnlineGame online)
    {
        Open(online, "e-mail");
        online.Player.Type("wanda+é@example.org");
        online.Write("password", "ab");
        online.Player.Press(Key.Enter);
    }
}
