/*
 * Stages one sample for the exhibit: three pages of text in a panel, turned by an arrow button on
 * either side, with dots that follow the current page.
 */
using Engine.Ui;
using Orvane.DevTools;
using static Engine.Ui.Layouts;

namespace Orvane.UI;

/// <summary>Pages to leaf through with wheel, drag, arrows and dots.</summary>
public sealed class ScrollSnapExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots => [Shot.Of("second page", Leaflet)];

    static Node Leaflet()
    {
        var pages = new ScrollSnapUI();
        var dots = new PagePointUI(3);
        foreach (var words in new[] { "GALLERY-DOOR-TEXT", "GALLERY-DUCK-TEXT", "GALLERY-DOOR-WHY" })
            pages.AddElement(Margin(Gap.Small, new Label(words, TextStyles.Reading(TextSize.Reading) with { Lines = 9 })));
        // Bound before the page is set, so that the change from 0 to 1 reaches the dots.
        pages.CurrentPage.Changed.Add(page => dots.Current = page);
        // Only after the loop: each AddElement goes back to page 0, and without pages 1 would be
        // clamped to 0.
        pages.CurrentPage.Value = 1;
        return new Panel("GALLERY-DUCK", WideColumn(Gap.Small,
            Row(Gap.Small, new ArrowButtonUI(left: true, pages.PrevItem), pages.Sized(height: 50).Growing(),
                new ArrowButtonUI(left: false, pages.NextItem)), dots)).At(0, 0, 260);
    }
}
