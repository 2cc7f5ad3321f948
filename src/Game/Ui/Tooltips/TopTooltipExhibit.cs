/*
 * Hands the gallery two shots of the top tooltip, each filling the one TopTooltipManager; the
 * second gives no third text, which switches that line off, and stands 30 units lower.
 */
using Orvane.DevTools;

namespace Orvane.UI;

/// <summary>The top tooltip with everything and without its last line.</summary>
public sealed class TopTooltipExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        GalleryTable.Under("full", () =>
            TopTooltipManager.Instance.SetTooltip(new("GALLERY-DOOR", "GALLERY-DOOR-TEXT", "GALLERY-DOOR-WHY") { Color = Theme.Choice })),
        GalleryTable.Under("lower", () => TopTooltipManager.Instance.SetTooltip(new("GALLERY-DOOR", "GALLERY-DOOR-TEXT"), offset: 30)),
    ];
}
