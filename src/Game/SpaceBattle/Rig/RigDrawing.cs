/*
 * Draws the ship on the rig screen, with its four part slots, its die and the values of the bare
 * ship. The constructor places the slot buttons, which the caller makes and shares, and Show then
 * scales the picture and works out both ends of the sole. DrawLines reads those ends, the
 * picture's box and what each slot holds whenever it draws, so a changed slot recolours its line
 * without another Show. Call Show before the first drawing, as both ends are zero until then.
 */
using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.SpaceBattle;

/// <summary>A place on the ship for one part.</summary>
public sealed class InventorySpaceshipSlotUI : ItemButtonUI<string>
{
    public const float Side = 26;

    public InventorySpaceshipSlotUI() : base(Picture) => Width = Height = Side;

    public static Node Picture(string itemID) => new ItemTile(itemID, Side);
}

/// <summary>The party's ship in dry dock, with a line from each slot to its place on the hull.</summary>
sealed class RigDrawing : Node
{
    /// <summary>
    /// ShipScale is the upper limit of the scale, and WidestShip the width that no ship may pass.
    /// The slots come to stand at x -105, -39, 27 and 93.
    /// </summary>
    const float ShipScale = .33f, WidestShip = 155, ShipX = 8, ShipY = 17, SlotY = -49, FirstSlotX = -105, SlotStep = 66;

    /// <summary>Where the lines end: shares of the way along the sole, from heel to toe.</summary>
    static readonly float[] places = [.04f, .35f, .65f, .96f];

    readonly InventorySpaceshipSlotUI[] slots;
    readonly PictureNode picture = new();
    readonly ShipDie dicePower = new(Theme.Ours);
    readonly Label diceRangePower = new("", TextStyles.Heading(TextSize.Value));
    readonly Label hullQtd = new("", TextStyles.Heading(TextSize.Value)), shields = new("", TextStyles.Heading(TextSize.Value));
    readonly Label missiles = new("", TextStyles.Heading(TextSize.Value));
    SKPoint heel, toe;

    public RigDrawing(InventorySpaceshipSlotUI[] slots)
    {
        this.slots = slots;
        Height = 134;
        Clips = true;
        AddChild(picture);
        AddChild(new DrawnNode(DrawLines));
        var die = Column(0, new Label("SPACESHIP_RIG-DIE", TextStyles.Reading(TextSize.Note), Theme.FaintText), diceRangePower);
        var values = Column(Gap.Tiny,
            Value("ships/effects/plaster", hullQtd), Value(Signs.Shield, shields), Value("ships/effects/missile", missiles));
        var corners = Row(0, Row(Gap.Small, dicePower, die.Aligned(Align.Start)), Space(), values.Aligned(Align.Start));
        AddChild(Margin(Gap.Medium, corners.Aligned(Align.Start)));
        // Needs a slot button for each of SlotNames, in the same order, or a button would stand
        // beside the wrong die size.
        foreach (var (index, name) in SpaceshipRigManager.SlotNames.Index())
        {
            var x = FirstSlotX + index * SlotStep;
            AddChild(slots[index].At(x, SlotY));
            var size = new UiText("SPACE_BATTLE-DIE", (int)name);
            AddChild(new Label(size, TextStyles.Heading(TextSize.Value), Theme.SoftText).At(x + 29, SlotY, 24, 10));
        }

        static Node Value(string icon, Label number) => Row(3, new Icon(icon), number);
    }

    /// <summary>The numbers are those of the bare ship; in a duel its crew adds to them.</summary>
    public void Show(SpaceshipDice dice)
    {
        var ship = ShipPictures.OfParty(dice);
        picture.Picture = ShipPictures.Burning(ship);
        // A ship 400 wide keeps .33 and comes to 132; one 620 wide would come to about 205, so it
        // gets 155 / 620 = .25.
        var scale = Math.Min(ShipScale, WidestShip / ship.Bounds.Width);
        picture.At(ShipX, ShipY, ship.Size.Width * scale, ship.Size.Height * scale);
        (heel, toe) = (OnShip("heel"), OnShip("toe"));
        dicePower.Dice = dice;
        diceRangePower.Text = UiText.Plain(ShipDie.Range(dice));

        // A fresh set of attributes, so working out these values leaves the campaign alone.
        var bare = new SpaceshipAttributes { Dice = dice };
        bare.SetupAttributes();
        hullQtd.Text = UiText.Number(bare.HP.Max);
        shields.Text = UiText.Number(bare.Evade.Current, "0%");
        missiles.Text = UiText.Plain($"{bare.Damage.Min}-{bare.Damage.Max}");

        SKPoint OnShip(string anchor) => new(ship.Anchors[anchor].X * scale, ship.Anchors[anchor].Y * scale);
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Well(LocalBox);
        // The discs overlap, so the middle is tinted eight times and the outermost ring, up to a
        // radius of 104, once. Clips cuts off what passes the node's height of 134.
        for (var ring = 1; ring <= 8; ring++)
            canvas.Fill(Contour.Disc(picture.Box.Middle.X, picture.Box.Middle.Y, 13 * ring), Theme.Ours, .025f);
    }

    void DrawLines(SKCanvas canvas, Box box)
    {
        // Zip stops at the shorter list, so a fifth slot would get no line without a fifth entry
        // in places.
        foreach (var (slot, share) in slots.Zip(places))
        {
            var colour = slot.Thing == null ? Theme.SoftText : Theme.Ours;
            var top = new SKPoint(slot.Box.Middle.X, slot.Box.Y - 2);
            // The share moves x from heel to toe, while y stays at the heel's height. With heel.X
            // 20 and toe.X 120, a share of .35 lands 55 from the picture's left edge.
            SKPoint bend = top - new SKPoint(0, 4), end = new(picture.Box.X + float.Lerp(heel.X, toe.X, share), picture.Box.Y + heel.Y);
            // The broad dark line goes down first for both pieces and leaves a rim of .65 on
            // either side of the coloured one. Finishing one piece before the other would lay ink
            // over colour at the bend.
            foreach (var (ink, width) in (ReadOnlySpan<(SKColor, float)>)[(Theme.Ink, 2.2f), (colour, .9f)])
            {
                canvas.Stroke(Contour.Poly(top, bend), ink, width);
                canvas.Stroke(Contour.Poly(bend, end), ink, width);
            }
            canvas.Solid(Contour.Disc(end.X, end.Y, 2.2f), colour, colour, .8f);
        }
    }
}
