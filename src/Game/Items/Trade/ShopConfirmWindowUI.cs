using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.Inventory;

/// <summary>The last question before a trade: really, and how many? Escape closes only this.</summary>
public sealed class ShopConfirmWindowUI : WindowUI
{
    const float Wide = 204;

    /// <summary>A button that is held counts on after the first pause, and then after each of the second.</summary>
    const float HeldSeconds = .4f, CountSeconds = .06f;

    readonly ItemTile icon = new(26);
    readonly Label itemName = new("", TextStyles.Heading(TextSize.Heading) with { Lines = 2, Step = 1.1f });
    readonly Label remark = new("", TextStyles.Heading(TextSize.Caption), Theme.Gain);
    readonly CreditBonusUI bonus = new();
    readonly Label quantityText = new("", TextStyles.Strong(TextSize.Heading).Centred, Theme.InkOnPaper);
    readonly Button removeQtd, addQtd;
    readonly ShopBuyButtonUI confirm;
    readonly Node amount;
    readonly Panel panel;
    TradeOffer offer = null!;
    Action<int> trade = null!;
    float untilCount;
    bool countsOn;

    public ShopConfirmWindowUI()
    {
        removeQtd = new Button(UiText.Plain("−"), () => Click(RemoveQuantity)).Sized(20, 16).Named("fewer");
        addQtd = new Button(UiText.Plain("+"), () => Click(AddQuantity)).Sized(20, 16).Named("more");
        var paper = new DrawnNode((canvas, box) => canvas.Solid(Contour.Strip(box), Theme.Paper), quantityText).Sized(40, 16);
        amount = Row(Gap.Small, removeQtd, paper, addQtd).Aligned(Align.Middle, Align.Middle);
        confirm = new ShopBuyButtonUI(() => trade(Quantity)).Named("confirm");
        var cancel = new Button("GENERAL-CANCEL", CloseWindow) { ClickSound = UiSounds.Cancel, Height = Button.Main };
        panel = new Panel("", WideColumn(Gap.Large,
            Row(Gap.Large, icon, WideColumn(Gap.Tiny, itemName, Row(Gap.Small, remark.Growing(), bonus)).Growing()),
            amount,
            Row(Gap.Small, cancel.Sized(0, Button.Main).Growing(2), confirm.Growing(3))));
    }

    /// <summary>How many are traded: at least one. A sale stops at what the party owns; a purchase may become too dear.</summary>
    public int Quantity
    {
        get;
        private set
        {
            field = value;
            quantityText.Text = UiText.Number(value);
            removeQtd.Interactable = value > 1;
            addQtd.Interactable = CanAdd;
            confirm.SetupShop(offer, value);
            bonus.Show(offer.IsSale ? offer.Price * value : 0);
        }
    }

    bool CanAdd => !offer.IsSale || Quantity < offer.Most;

    protected override float Dimming => Dim.Usual;
    protected override Action OnEscape => CloseWindow;
    protected override Action OnConfirm => () => confirm.OnPointerClick();

    public void SetupShop(UiText question, TradeOffer asked, bool asksHowMany, Action<int> confirmed)
    {
        panel.Heading = question;
        offer = asked;
        amount.Active = asksHowMany;
        trade = confirmed;
        icon.Show(offer.Picture, offer.Colour);
        (itemName.Text, remark.Text) = (offer.Name, offer.Remark);
        Quantity = 1;
        OpenWindow();
    }

    /// <summary>Names a free place for decorations. There is nothing to confirm.</summary>
    public void SetupMateshop() => SetupShop("METASHOP-TITLE", TradeOffer.DecorationPlace, asksHowMany: false, _ => { });

    public void AddQuantity()
    {
        if (CanAdd) Quantity++;
    }

    public void RemoveQuantity() => Quantity = Math.Max(1, Quantity - 1);

    protected override Node Build() => Stack(panel.At(0, -4, Wide));

    protected override void OnFrame()
    {
        var isHeld = addQtd.IsHeld || removeQtd.IsHeld;
        untilCount = isHeld ? untilCount - World.Clock.FrameTime : HeldSeconds;
        countsOn &= isHeld;
        if (untilCount > 0) return;
        untilCount = CountSeconds;
        countsOn = true;
        if (removeQtd.IsHeld) RemoveQuantity();
        else if (Quantity < offer.Most) AddQuantity();      // not on and on into what is too dear
    }

    /// <summary>Letting go of a button that has counted on is no click of its own.</summary>
    void Click(Action change)
    {
        if (!countsOn) change();
    }
}
