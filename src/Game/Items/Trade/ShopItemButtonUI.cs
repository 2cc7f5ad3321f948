/*
 * Fills one row of a trade list from a TradeOffer and puts the maker's head over the corner of its
 * picture. TradeWindow fills its pooled rows through Show, then reads Offer back to mark the
 * selected row and to list what is on show.
 */
using Engine.Ui;

namespace Orvane.Inventory;

/// <summary>An offer in the list. One that is too dear or blocked can still be selected and read.</summary>
public sealed class ShopItemButtonUI : ItemRow
{
    const float TwoNotes = 26;

    readonly MakerMark maker = new(9);

    public ShopItemButtonUI()
    {
        AddChild(maker);
        (ClickSound, Height, NoteLines, Tooltip.AtSide) = ("Shop Item", TwoNotes, 2, true);
    }

    public TradeOffer Offer { get; private set; } = null!;

    public void Show(TradeOffer offer)
    {
        Offer = offer;
        Name = offer.Key;
        Thumb.Show(offer.Picture, offer.Colour);
        maker.Show(offer.Maker);
        Text = offer.Name;
        Note = offer.Note;
        Value = UiText.Number(offer.Price);
        (Tooltip.Title, Tooltip.Description) = (offer.Name, offer.Description);
        ValueColour = offer.IsSale ? Theme.Gain : Theme.ValidPurchaseTextColor;
        // Blocked is tested first, because a blocked offer also has a Most of 0 and would
        // otherwise look merely too dear.
        Look = offer.Blocked ? ItemRowLook.Blocked : offer.Most < 1 ? ItemRowLook.TooDear : ItemRowLook.Usual;
    }

    protected override void ArrangeContent(Size size)
    {
        base.ArrangeContent(size);
        // Thumb.Box is read after the base has arranged the row. The head starts 6 left of and 8
        // above the picture's lower right corner.
        maker.Arrange(new Box(Thumb.Box.Right - 6, Thumb.Box.Bottom - 8, maker.Width, maker.Height));
    }
}

/// <summary>The round head by which a workshop signs its work.</summary>
public sealed class MakerMark : Node
{
    readonly FaceFrame frame = new(Theme.Key, Contour.Round);

    public MakerMark(float size)
    {
        Width = Height = size;
        AddChild(frame);
    }

    public void Show(Cutout? head)
    {
        frame.Face = head;
        Active = head != null;
    }

    protected override void DrawOver(SkiaSharp.SKCanvas canvas) => canvas.Stroke(Contour.Round(LocalBox), Theme.Ink, .9f);
}
