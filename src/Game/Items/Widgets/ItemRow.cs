/*
 * Draws one line of an item list, with the picture as a child node and the background and texts
 * painted by hand. Show fills in picture, name and tooltip, while the caller sets Note, Value and
 * Look. Look drives both halves: its setter recolours the thumbnail at once, and Draw reads it for
 * background and ink. Draw measures the value first, because name and note share the width it
 * leaves.
 */
using Engine.Ui;
using SkiaSharp;

namespace Orvane.Inventory;

/// <summary>Why a line of a list looks different from its neighbours.</summary>
public enum ItemRowLook { Usual, TooDear, Blocked, Equipped }

/// <summary>An item in a list: picture, name, one line about it, and a price or an amount at the right.</summary>
public class ItemRow : TouchableButton
{
    public const float Tall = 23.4f;

    const float Edge = 2.5f;

    public ItemRow()
    {
        Height = Tall;
        AddChild(Thumb);
        Tooltip = Add(new TooltipParams());
    }

    public ItemTile Thumb { get; } = new(Tall - 4);
    public TooltipParams Tooltip { get; }
    public UiText Text { get; set; }
    public UiText Note { get; set; }
    public UiText Value { get; set; }
    public int NoteLines { get; set; } = 1;
    public SKColor ValueColour { get; set; } = Theme.Text;

    public ItemRowLook Look
    {
        get;
        set
        {
            // The thumbnail holds its own state and tint, so they are passed on here. Usual and
            // Equipped both give it the plain look.
            field = value;
            (Thumb.State, Thumb.Tint) = value switch
            {
                ItemRowLook.TooDear => (ButtonState.Disabled, Theme.InvalidPurchaseItemColor),
                ItemRowLook.Blocked => (ButtonState.Disabled, Theme.BlockPurchaseItemColor),
                _ => (ButtonState.Passive, SKColors.White),
            };
        }
    }

    protected override ButtonAnimation Animation => Steady;

    /// <summary>Picture and name of an item, with its description in the tooltip.</summary>
    public void Show(string itemID)
    {
        // Note, Value and Look are left alone, so a row that is used again keeps them until the
        // caller sets them.
        Thumb.Show(itemID);
        Tooltip.Title = Text = itemID;
        Tooltip.Description = ItemTexts.Description(itemID);
    }

    /// <summary>
    /// Keeps the picture centred in a taller row: at the usual height it starts 2.5 from the top,
    /// and in a row 10 taller at 7.5.
    /// </summary>
    protected override void ArrangeContent(Size size) =>
        Thumb.Arrange(new Box(Edge, (size.Height - Tall) / 2 + Edge, Thumb.Width, Thumb.Height));

    protected override void Draw(SKCanvas canvas)
    {
        var (blocked, tooDear) = (Look == ItemRowLook.Blocked, Look == ItemRowLook.TooDear);
        // The order matters: Equipped wins over pointer states, and a blocked row is a flat strip
        // until it has a ring. With a ring it takes the last branch, so that the ring can be
        // drawn.
        if (Look == ItemRowLook.Equipped) canvas.Fill(Contour.Strip(LocalBox), Theme.RowEquipped);
        else if (blocked && State.Ring == null) canvas.Fill(Contour.Strip(LocalBox), Theme.BlockPurchaseButtonColor);
        else canvas.Row(LocalBox, State, tooDear ? Theme.InvalidPurchaseButtonColor : Theme.ValidPurchaseButtonColor);

        var start = Tall + Gap.Small;
        var middle = Size.Height / 2;
        var value = canvas.TextAround(Value.ToString(), Size.Width - Gap.Medium, middle, TextStyles.Heading(TextSize.Reading).Rightmost,
            blocked ? Theme.BlockPurchaseTextColor : tooDear ? Theme.InvalidPurchaseTextColor : ValueColour);
        // The value's width and a gap of 3 are taken off when there is a value; without one the
        // name may run up to the right margin.
        var room = Size.Width - start - Gap.Medium - (value.Width > 0 ? value.Width + 3 : 0);
        var name = TextStyles.Bold(TextSize.Value) with { Width = room, Step = 1.2f };
        var note = Note.ToString();
        var ink = blocked ? Theme.BlockPurchaseTextColor : Theme.Text;

        // A name that needs two lines takes the place of the note.
        if (note == "" || TextLayout.Of(Text.ToString(), name with { Lines = 2 }).Height > 1.5f * name.Size)
        {
            canvas.TextAround(Text.ToString(), start, middle, name with { Lines = 2 }, ink);
            return;
        }
        var small = TextStyles.Reading(TextSize.Note) with
        {
            Width = room,
            Lines = NoteLines,
            Step = 1.15f,
            WrapsFirst = Size.Height > Tall,
        };
        // Half the note's height lifts the name, so a note of more lines pushes it further up.
        // With a note 8 high the name sits 4.4 above the middle.
        var half = TextLayout.Of(note, small).Height / 2;
        canvas.TextAround(Text.ToString(), start, middle - half - .4f, name, ink);
        canvas.TextAround(note, start, middle + 4.8f, small, blocked ? ink : Theme.SoftText);
    }
}
