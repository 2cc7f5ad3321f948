using Engine.Ui;
using SkiaSharp;

namespace Orvane.Inventory;

/// <summary>"Buy for 240" or "Sell for 6". It is switched off while the trade can't be made.</summary>
public sealed class ShopBuyButtonUI : TouchableButton
{
    public ShopBuyButtonUI(Action pressed) : base(pressed) => (Height, ClickSound) = (Button.Main, UiSounds.Confirm);

    public UiText Text { get; private set; }

    public void SetupShop(TradeOffer offer, int quantity)
    {
        Text = new(offer.IsSale ? "SHOP-SELL_FOR" : "SHOP-BUY_FOR", (long)offer.Price * quantity);
        Interactable = quantity <= offer.Most;
    }

    protected override void Draw(SKCanvas canvas) => canvas.Button(LocalBox, Text.ToString(), ButtonKind.Choice, State, Signs.Credits);
}
