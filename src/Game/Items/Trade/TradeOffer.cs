using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.Inventory;

/// <summary>Something that can be bought or sold, as the trade windows show it.</summary>
/// <param name="Key">Tells it from the other offers of its list.</param>
/// <param name="Price">For one.</param>
/// <param name="Most">How many can be traded now; none when it is too dear or blocked.</param>
public sealed record TradeOffer(string Key, UiText Name, UiText Description, Picture? Picture, SKColor Colour, int Price, int Most)
{
    /// <summary>A place for a decoration, which can be read about but not bought.</summary>
    public static TradeOffer DecorationPlace =>
        new("", "META_ITEM-ADD_SLOT_1", "META_ITEM-ADD_SLOT_1-DESCRIPTION", Picture: null, Theme.Decoration, Price: 0, Most: 0);

    /// <summary>The party sells it.</summary>
    public bool IsSale { get; init; }

    /// <summary>Nobody at the table can take it, whatever the price.</summary>
    public bool Blocked { get; init; }

    public UiText Kind { get; init; }

    /// <summary>The line below its name in the list.</summary>
    public UiText Note { get; init; }

    /// <summary>Beside its kind: how many the party owns, or whom it is for.</summary>
    public UiText Remark { get; init; }

    /// <summary>A head on the corner of its picture.</summary>
    public Cutout? Maker { get; init; }
}
