using Engine.Content;
using Engine.Scene;
using Engine.Ui;

namespace Orvane.FrontEnd;

/// <summary>
/// The studio's web page: a setting of the build, "Starter/StudioAddress.txt".
/// Without one the title has no button for it.
/// </summary>
public sealed class StudioLink : WorldService
{
    internal const string ContentPath = "Starter/StudioAddress";

    public string Address { get; set; } = ContentFolder.Shipped.Find(ContentPath, ".txt")?.ReadText() ?? "";

    public bool Exists => HostSystem.WebAddress(Address) != null;

    public void Open() => World.Get<HostSystem>().OpenInBrowser(Address);
}

/// <summary>An address that is set must be that of a web page.</summary>
sealed class StudioLinkCheck : ContentCheck
{
    public override void Run(ContentAudit audit)
    {
        if (audit.Content.Find(StudioLink.ContentPath, ".txt") is { } file && file.ReadText().Trim() is { Length: > 0 } address
            && HostSystem.WebAddress(address) == null)
            audit.Report(file.Name, 1, "this is no http or https address");
    }
}
