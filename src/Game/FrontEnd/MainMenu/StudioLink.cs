using Engine.Content;
using Engine.Scene;
using Engine.Ui;

namespace Orvane.Core;

/// <summary>
/// The studio's web page: a setting of the build, "Starter/StudioAddress.txt". Without one the title has no button for
/// it.
/// </summary>
public sealed class StudioLink : WorldService
{
    public string Address { get; set; } = ContentFolder.Shipped.Find("Starter/StudioAddress", ".txt")?.ReadText() ?? "";

    public bool Exists => HostSystem.WebAddress(Address) != null;

    public void Open() => World.Get<HostSystem>().OpenInBrowser(Address);
}
