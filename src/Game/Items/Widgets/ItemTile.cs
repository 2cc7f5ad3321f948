using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.Inventory;

/// <summary>An item's picture on a tile in the colour of its kind. It only shows; whatever holds it takes the pointer.</summary>
public sealed class ItemTile : Node
{
    const float PictureShare = .86f;

    readonly PictureView view = new();

    public ItemTile(float size = Tile.Usual) => Width = Height = size;

    public ItemTile(string itemID, float size = Tile.Usual) : this(size) => Show(itemID);

    public SKColor Colour { get; private set; } = Theme.SoftText;

    /// <summary>Multiplies the colours of the picture.</summary>
    public SKColor Tint { get => view.Tint; set => view.Tint = value; }

    /// <summary>Flat, unless it is the face of something that can be pressed.</summary>
    public ButtonState State { get; set; } = ButtonState.Passive;

    /// <summary>Lost: dark, with a red line across.</summary>
    public bool StruckOut { get; set; }

    /// <summary>How many there are, as a coin on the corner.</summary>
    public int? Count { get; set; }

    public void Show(string itemID)
    {
        var inventory = InventoryManager.Instance;
        Show(inventory.GetItemIconSprite(itemID), inventory.KindOf(itemID).Colour());
    }

    public void Show(Picture? picture, SKColor colour) => (view.Picture, Colour) = (picture, colour);

    protected override void Draw(SKCanvas canvas)
    {
        var state = StruckOut ? ButtonState.Disabled : State;
        var face = canvas.TileBody(LocalBox, Colour, state);
        if (view.Picture is { } picture)
        {
            var size = face.Height * PictureShare;
            view.Grey = state.Off;
            using (canvas.Moved(face.Middle.X - size / 2, face.Middle.Y - size / 2)) view.Draw(canvas, size / picture.Size.Width);
        }
        canvas.Ring(LocalBox, state.Ring);
        if (Count is { } count) canvas.Badge(Size.Width - 3, Size.Height - 4, $"{count}", Theme.SoftText);
        if (!StruckOut) return;
        var across = face.Inset(3);
        var line = Contour.Poly(new(across.X, across.Y), new(across.Right, across.Bottom));
        canvas.Stroke(line, Theme.Ink, 4);
        canvas.Stroke(line, Theme.Harm, 2);
    }
}
