/*
 * Shows one offer in a tree of nodes that the constructor builds once and SetupShop fills anew for
 * each offer. The button runs the action given to the constructor; how many are traded is not
 * decided here. SetupMetashop takes the same path with a fixed offer.
 */
using Engine.Drawing;
using Engine.Time;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.Inventory;

/// <summary>The selected offer, as large as in a shop window, and the button that leads to the trade.</summary>
public sealed class ShopInfoItemUI : Node
{
    readonly PictureNode icon = new();
    readonly MakerMark maker = new(18);
    readonly Label title = new("", TextStyles.Heading(TextSize.Heading) with { Lines = 2, Step = 1.15f });
    readonly Label kind = new("", TextStyles.Heading(TextSize.Caption));
    readonly Label remark = new("", TextStyles.Heading(TextSize.Caption).Rightmost, Theme.Gain);
    readonly Label description =
        new("", TextStyles.Reading(TextSize.Value) with { Lines = 7, Step = 1.25f }, Theme.SoftText) { AtTop = true };
    readonly ShopBuyButtonUI buyButton;

    /// <param name="effect">Stands above the button, for offers whose effect needs more than words.</param>
    public ShopInfoItemUI(Action trade, Node? effect)
    {
        buyButton = new(trade) { Name = "trade" };
        var stage = new DrawnNode((canvas, box) => canvas.Stage(box), icon.At(0, 6, 52, 52), maker.At(46, 24)) { Height = 76 };
        var words = Column(Gap.Tiny, title, Row(Gap.Small, kind, remark.Growing()), description.Filling());
        // Added last, so it follows the description within the column.
        if (effect != null) words.AddChild(effect);
        var lower = WideColumn(Gap.Small, words.Aligned(Align.Stretch).Growing(), buyButton);
        AddChild(WideColumn(0, stage, Margin(Gap.Large, Gap.Small, Gap.Large, Gap.Medium, lower).Growing()));
    }

    public void SetupShop(TradeOffer offer)
    {
        // Must be compared before the new picture is assigned, or the two would be equal and
        // nothing would pop up. Showing the same picture again stays still.
        if (icon.Picture != offer.Picture) icon.ScaleTo(1, .18f).From(.7f).Eased(Eases.OutBack);
        icon.Picture = offer.Picture;
        maker.Show(offer.Maker);
        (title.Text, description.Text) = (offer.Name, offer.Description);
        (kind.Text, kind.Colour, remark.Text) = (offer.Kind, offer.Colour, offer.Remark);
        // Set in both cases, since the label is reused and would keep the last offer's colour.
        remark.Colour = offer.Blocked ? Theme.BlockPurchaseTextColor : Theme.Gain;
        // Shows the price of one and needs Most to be at least 1.
        buyButton.SetupShop(offer, 1);
    }

    public void SetupMetashop() => SetupShop(TradeOffer.DecorationPlace);
}
