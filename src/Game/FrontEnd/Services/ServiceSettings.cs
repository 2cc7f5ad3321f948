using Engine.Content;
using Engine.Scene;
using Engine.Ui;

namespace Orvane.FrontEnd;

/// <summary>Where this copy of the game may send things. As shipped everything is empty, and nothing leaves the machine.</summary>
public sealed class ServiceSettings
{
    internal const string ContentPath = "Settings/Services";

    public string bugReport = "", account = "", telemetry = "", website = "";
    public string gameName = "", salt = "";
    public bool sandbox, sendTelemetry;

    /// <summary>Seconds after which a request is given up.</summary>
    public float timeout = 30;

    /// <summary>Plain HTTP only where the setting spells it out.</summary>
    public string? BugReportAddress() => Base(bugReport == "" || bugReport.Contains("://") ? bugReport : "https://" + bugReport);

    /// <summary>The address of the account service, or null unless the game's name and the salt are set, too.</summary>
    public string? AccountAddress() => gameName == "" || salt == "" ? null : Secure(account);

    public string? TelemetryAddress() => sendTelemetry ? Secure(telemetry) : null;

    public string? WebsiteAddress() => Base(website);

    public static ServiceSettings Read(ContentFolder content) =>
        content.Find(ContentPath) is { } file ? AuthoredFields.Read<ServiceSettings>(file.ReadXml()) : new();

    static string? Base(string address) => HostSystem.WebAddress(address)?.AbsoluteUri.TrimEnd('/');

    /// <summary>Passwords travel encrypted, unless they stay on this machine.</summary>
    static string? Secure(string address) =>
        HostSystem.WebAddress(address) is { Scheme: "https" } or { IsLoopback: true } ? Base(address) : null;
}

/// <summary>The service settings of the running game.</summary>
public sealed class Services : WorldService
{
    public ServiceSettings Settings { get; set; } = ServiceSettings.Read(ContentFolder.Shipped);
}

/// <summary>A setting that is filled in but would not be used is a finding.</summary>
sealed class ServiceCheck : ContentCheck
{
    public override void Run(ContentAudit audit)
    {
        var settings = ServiceSettings.Read(audit.Content);
        Check(settings.bugReport != "" && settings.BugReportAddress() == null, "bugReport is no web address");
        Check(settings.website != "" && settings.WebsiteAddress() == null, "website is no http or https address");
        Check(settings.account != "" && settings.AccountAddress() == null, "account needs an https address, a gameName and a salt");
        Check(settings.sendTelemetry && settings.TelemetryAddress() == null, "sendTelemetry needs an https address in telemetry");
        Check(settings.timeout <= 0, "timeout must be above 0");

        void Check(bool faulty, string finding)
        {
            if (faulty) audit.Report(ServiceSettings.ContentPath + ".xml", 1, finding);
        }
    }
}
