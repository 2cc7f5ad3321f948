using Engine.Time;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.Inventory;

/// <summary>
/// What shop and weaponsmith share: a frame that comes and goes as a hologram, tabs over a list of offers, the selected
/// offer on show, and the question before a trade.
/// </summary>
public abstract class TradeWindow : WindowUI
{
    const float ListWidth = 276, OfferWidth = 125;
    const string HologramLight = "HUD";

    readonly RowPool<ShopItemButtonUI> itemList = new(Grid(2, Gap.Tiny + 1));
    readonly Label empty = new("", TextStyles.Reading(TextSize.Reading).Centred with { Lines = 3 }, Theme.FaintText);
    readonly ScreenCover overlay = new(Theme.Void);
    readonly ShopInfoTabUI shopInfoTab = new();
    ShopInfoItemUI shopInfoItem = null!;
    HologramManager background = null!;
    ScrollArea scroll = null!;
    Panel shopContainer = null!;
    bool closing;

    public ShopConfirmWindowUI ConfirmWindow { get; private set; } = null!;
    public IEnumerable<TradeOffer> Offers => itemList.Shown.Select(button => button.Offer);
    public TradeOffer? Selected { get; private set; }

    /// <summary>The hologram has become a window, and has not begun to go again.</summary>
    public bool IsReady => IsOpen && shopContainer.Active;

    protected abstract UiText Title { get; }

    /// <summary>Stands in the place of a list without offers.</summary>
    protected abstract UiText EmptyText { get; }

    /// <summary>The tabs on the upper edge of the list's page.</summary>
    protected abstract TabGroupUI Tabs { get; }

    /// <summary>Who keeps the place, and where.</summary>
    protected abstract Counter Counter { get; }

    /// <summary>Lies on the page above the list.</summary>
    protected virtual Node? Filters => null;

    /// <summary>Lies above the button of the selected offer.</summary>
    protected virtual Node? Effect => null;

    protected override bool PopsUp => false;

    protected override Action OnEscape => () =>
    {
        if (IsReady) CloseWindow();
    };

    public override void OpenWindow()
    {
        (closing, shopContainer.Active) = (false, false);
        base.OpenWindow();
        StopSequences();
        Run(Appear());
    }

    /// <summary>Closing takes a moment. A window that is closed or closing is left alone, so that a visit ends once.</summary>
    public override void CloseWindow()
    {
        if (!IsOpen || closing) return;
        (closing, shopContainer.Active) = (true, false);
        ConfirmWindow.CloseWindow();
        StopSequences();
        Run(Vanish());
    }

    /// <summary>News of the selected offer takes the place of its description, until something is selected again.</summary>
    public void TellOfSelected(UiText news)
    {
        if (Selected != null) shopInfoItem.SetupShop(Selected with { Description = news });
    }

    /// <summary>The window is there: open the first tabs.</summary>
    protected abstract void Setup();

    /// <summary>The window is gone.</summary>
    protected abstract void OnClosed();

    /// <summary>The button of the selected offer was pressed.</summary>
    protected abstract void OnClickItemShop(TradeOffer offer);

    protected virtual void OnSelected(TradeOffer? offer) { }

    /// <summary>A new list, from its top, with nothing selected.</summary>
    protected void LoadItens(IReadOnlyList<TradeOffer> offers, UiText description)
    {
        Selected = null;
        scroll.View.Offset = 0;
        SetLocalizationTab(description);
        Refresh(offers);
    }

    protected void SetLocalizationTab(UiText description) => shopInfoTab.Setup(description);

    /// <summary>Shows the list anew after a trade. It stays where it was scrolled to.</summary>
    protected void RefreshAfterTrade(IReadOnlyList<TradeOffer> offers, bool keepSelection = false)
    {
        Refresh(offers, keepSelection);
        shopInfoTab.Thank();
    }

    void Refresh(IReadOnlyList<TradeOffer> offers, bool keepSelection = false)
    {
        ConfirmWindow.CloseWindow();
        itemList.Fill(offers, (button, offer) => button.Sized(OfferWidth, button.Height).Show(offer),
            offer => SelectInventoryItem(offer.Key == Selected?.Key ? null : offer));
        empty.Active = offers.Count == 0;
        empty.Text = EmptyText;
        SelectInventoryItem(keepSelection ? offers.FirstOrDefault(offer => offer.Key == Selected?.Key) : null);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        ConfirmWindow = InterfaceManager.Instance.Install<ShopConfirmWindowUI>(Canvas.Order);
    }

    protected override Node Build()
    {
        scroll = new(Column(0, itemList.Container).Aligned(Align.Start));
        shopInfoItem = new(() => OnClickItemShop(Selected!), Effect);
        var list = Column(Gap.Small,
            [.. Filters is { } filters ? [filters] : Array.Empty<Node>(), Stack(scroll, empty).Filling()]);
        var page = new DrawnNode((canvas, box) => canvas.Page(box),
            Margin(Gap.Large, Gap.Medium, Gap.Medium, Gap.Medium, list.Aligned(Align.Stretch)));
        var info = DrawnNode.Well(shopInfoTab, shopInfoItem);
        var left = WideColumn(0, Tabs, page.Filling()).Sized(ListWidth);
        shopContainer = new Panel(Title, Row(Gap.Large, left, info.Sized(0).Growing()).Aligned(Align.Stretch)).ClosedBy(CloseWindow);

        var frame = new Board();
        background = frame.Add<HologramManager>();
        return Stack(overlay, Stack(frame, shopContainer).AsLargeWindow());
    }

    void SelectInventoryItem(TradeOffer? offer)
    {
        Selected = offer;
        foreach (var button in itemList.Shown) button.Selected = button.Offer.Key == offer?.Key;
        ShowItemInfo(offer);
        OnSelected(offer);
    }

    /// <summary>Without an offer, whoever keeps the place tells about the tab.</summary>
    void ShowItemInfo(TradeOffer? offer)
    {
        shopInfoItem.Active = offer != null;
        shopInfoTab.Active = offer == null;
        if (offer != null) shopInfoItem.SetupShop(offer);
    }

    IEnumerator<Wait> Appear()
    {
        background.Owner.Active = true;
        overlay.FadeTo(Dim.Usual, .4f).From(0);
        yield return Wait.For(background.ShowHologramAndDeactivate(HologramLight));

        (background.Owner.Active, shopContainer.Active) = (false, true);
        World.Get<UiSounds>().Paper();
        shopInfoTab.Stand(Counter);
        Setup();
    }

    IEnumerator<Wait> Vanish()
    {
        background.Owner.Active = true;
        overlay.FadeTo(0, .4f);
        yield return Wait.For(background.HideHologramAndActivate(HologramLight));

        base.CloseWindow();
        OnClosed();
    }
}
