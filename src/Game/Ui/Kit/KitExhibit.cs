/*
 * Builds two gallery shots out of made-up values: a sheet of pieces at fixed coordinates, and a
 * panel of form fields placed by layouts. Components runs through the states column by column and
 * then adds single pieces, while its local functions Put and Small turn coordinates counted from
 * the upper left into those of the scene. In brings a button into a state, using the pointer's own
 * calls for hover and pressed, and Change and Seat fill pieces that need several calls.
 */
using Engine.Ui;
using Orvane.DevTools;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.UI;

/// <summary>Every piece of the kit in its states, on one sheet.</summary>
public sealed class KitExhibit : Exhibit
{
    /// <summary>
    /// These are both the captions and the words that In compares with; a word it doesn't know
    /// leaves the piece as normal.
    /// </summary>
    static readonly string[] states = ["normal", "hover", "pressed", "selected", "disabled"];

    /// <summary>
    /// Made once for all the faces on the sheet. Regulars has to return at least three heroes.
    /// </summary>
    static readonly Cutout face = Cutout.Of(SampleHeroes.Regulars()[2].Roleplaying);

    /// <summary>
    /// Hands over the methods themselves, so the nodes are built when a shot calls them and not
    /// when Shots is read.
    /// </summary>
    public override IEnumerable<Shot> Shots =>
    [
        Shot.Of("components", Components),
        Shot.Of("forms", Forms),
    ];

    static Node Components()
    {
        var sheet = new Node("sheet");
        for (var i = 0; i < states.Length; i++)
        {
            // Columns begin 62 apart, from 12 to 260; with pieces 54 wide the last ends at 314,
            // clear of the monitors at 334.
            var x = 12 + i * 62;
            Put(new Label(UiText.Plain(states[i]), TextStyles.Reading(TextSize.Note).Centred, Theme.FaintText), x, 3, 54, 9);
            Put(In(states[i], new Button("GALLERY-START", kind: ButtonKind.Choice)), x, 16, 54, 18);
            Put(In(states[i], new Button("GALLERY-LATER")), x, 40, 54, 18);
            Put(In(states[i], new Button("GENERAL-YES", kind: ButtonKind.Yes)), x, 64, 54, 18);
            Put(In(states[i], new Button("GENERAL-NO", kind: ButtonKind.No)), x, 88, 54, 18);
            // A tile is 22 wide, so 16 more puts it in the middle of the column: 16 + 22 + 16 =
            // 54.
            Put(In(states[i], new Tile(Signs.Damage) { Cost = "3" }), x + 16, 118, 22, 22);
        }

        Put(new Tile(Signs.Meal) { Passive = true }, 28, 146, 22, 22);
        Put(new Slot(), 60, 146, 22, 22);
        Put(new Slot { Fits = true }, 92, 146, 22, 22);
        Put(new Badge("12"), 122, 152.5f, 16, 9);
        Put(new Badge("3", Theme.Ours), 143.5f, 152.5f, 9, 9);
        Put(new PagePointUI(6, 2), 167, 155, 34, 4);
        Put(new ArrowButtonUI(left: true) { Interactable = false }, 214, 149, 16, 16);
        Put(new ArrowButtonUI(left: false), 234, 149, 16, 16);
        Put(new CloseButton(), 258, 149, 16, 16);
        Put(new KeyHint(UiText.Plain("Esc"), "GENERAL-BACK"), 284, 152, 48, 10);

        Put(new TabGroupUI(
            new TabButtonUI(Signs.Skills, "GENERAL-SKILLS", Signs.Skills), new TabButtonUI("things", "GENERAL-ITEMS", Signs.Bag)),
            12, 180, 132, 16);
        // The same row at rest, selected and switched off, 21 apart: 18 of height and 3 between.
        Put(new ListRow(Signs.Critical, "GALLERY-SKILL", new UiText("GALLERY-POINTS", 2)), 12, 202, 132, 18);
        Put(new ListRow(Signs.Critical, "GALLERY-SKILL", new UiText("GALLERY-POINTS", 2)) { Selected = true }, 12, 223, 132, 18);
        Put(new ListRow(Signs.Critical, "GALLERY-SKILL", new UiText("GALLERY-POINTS", 2)) { Interactable = false }, 12, 244, 132, 18);

        var dice = new CharacterSheetBaseAttributesUI();
        dice.RollDice(new() { Power = 3, Body = 4, Mind = 5 });
        dice.ShowDiceValue();
        Put(dice, 151, 179, 104, 33);
        var health = new AttributeBarControlUI(Signs.HitPoints, Theme.HitPoints);
        health.SetLocalization("STATUS_ATTRIBUTE-HP");
        health.SetAttributeBar(27, 45);
        Put(health, 154, 214, 88, 13);
        Put(new StatusBar(Theme.SkillPower, .8f), 154, 229, 88, 4);
        Put(new StatusBar(Theme.Experience, .3f), 154, 235, 88, 2.5f);
        Put(Change(Signs.Damage, "GALLERY-DAMAGE", "25", "37", better: true), 154, 242, 88, 9);
        Put(Change(Signs.Dodge, "GALLERY-DODGE", "2%", "1%", better: false), 154, 254, 88, 9);

        Put(Seat(), 334, 12, 58, 36);
        Put(In("hover", Seat()), 402, 12, 58, 36);
        Put(In("selected", Seat()), 334, 58, 58, 36);
        Put(new Monitor { EmptySlot = true, Text = "GALLERY-FREE_SEAT" }, 402, 58, 58, 36);
        Put(new Portrait(ours: true, face), 334, 104, 22, 22);
        Put(new Portrait(ours: false, face) { Selected = true }, 360, 104, 22, 22);
        Put(new Portrait(ours: false, face) { Dead = true }, 386, 104, 22, 22);
        Put(new DrawnNode((canvas, box) => canvas.Ground(box.Middle.X, box.Middle.Y, Theme.Ours)), 332, 134, 40, 14);
        Put(new DrawnNode((canvas, box) => canvas.Ground(box.Middle.X, box.Middle.Y, Theme.Choice, inside: .55f, line: 1.6f)),
            378, 134, 40, 14);
        Put(new DrawnNode((canvas, box) => canvas.Ground(box.Middle.X, box.Middle.Y, Theme.Harm, inside: .6f, line: 1.6f)),
            424, 134, 40, 14);

        Put(new ChoiceOption(BaseAttribute.MIND, "GALLERY-ASK") { Face = face }, 258, 172, 212, 18);
        Put(In("hover", new ChoiceOption(BaseAttribute.POWER, "GALLERY-KICK") { Face = face }), 258, 193, 212, 18);
        // The size is the one before scaling: 130 by 44 at .8 covers 104 by 35.2, so it ends at
        // 362, short of the panel at 374.
        Small(new Balloon { Text = "GALLERY-LOST", Speaker = UiText.Plain("Zofia"), Tail = .3f, Done = true }, 258, 222, 130, 44, .8f);
        var (no, yes) = (new Button("GENERAL-NO", kind: ButtonKind.No), new Button("GENERAL-YES", kind: ButtonKind.Yes));
        var question = Column(Gap.Large,
            new Label("GALLERY-ROLL", TextStyles.Reading(TextSize.Reading)),
            Row(Gap.Large, no.Sized(0, Button.Usual).Growing(), yes.Sized(0, Button.Usual).Growing()));
        Small(new Panel("GALLERY-RUN", question.Aligned(Align.Stretch)), 374, 224, 136, 62, .7f);
        return sheet;

        // The position is that of the piece's middle, counted from the middle of the screen with y
        // upwards. A piece of 54 by 18 at 12, 16 has its middle at 39, 25, so it gets 39 less half
        // the screen's width, and half the screen's height less 25.
        void Put(Node piece, float x, float y, float width, float height) =>
            sheet.AddChild(piece.At(x + width / 2 - Screen.Width / 2, Screen.Height / 2 - y - height / 2, width, height));

        void Small(Node piece, float x, float y, float width, float height, float scale)
        {
            Put(piece, x, y, width, height);
            // Scaling keeps the pivot in place, so with 0, 0 the piece shrinks towards its corner,
            // and x and y still hold.
            piece.Pivot = SKPoint.Empty;
            piece.Scale = new(scale);
        }
    }

    static Node Forms()
    {
        var empty = new InputField("GENERAL-INPUT-NAME", "GALLERY-HINT");
        var typed = new InputField("GENERAL-INPUT-NAME") { Text = "Sir Reginald" };
        var refused = new InputField("GENERAL-INPUT-NAME")
        {
            Refused = true,
            Text = "Sir Reginald Fitzwilliam of the Outer Rim and all its moons",
        };
        // Sized keeps the type of the field, so letter still has a Text to set.
        var letter = new InputField(hint: "GALLERY-HINT") { ManyLines = true }.Sized(height: 50);
        letter.Text = "Dear sirs,\nmy cat has eaten the captain's chair. Please advise.";
        // Nine rows of 18 make 162 even without gaps, more than the list's height of 90, so there
        // is something to scroll.
        var skills = Enumerable.Range(1, 9).Select(i => new ListRow(Signs.Critical, "GALLERY-SKILL", new UiText("GALLERY-POINTS", i)));
        var list = new ScrollArea(WideColumn(Gap.Tiny, [.. skills]));
        var tip = new Tooltip(112);
        tip.Show("GALLERY-DOOR", "GALLERY-DOOR-TEXT", "GALLERY-DOOR-WHY");
        typed.TakeFocus();

        return new Panel("GALLERY-FORMS",
            Row(Gap.Huge,
                WideColumn(Gap.Large,
                    empty, typed, refused, letter,
                    Row(Gap.Huge, new Toggle(on: true), new Toggle(), new Toggle { Interactable = false }),
                    new Slider(.7f), new Slider(.2f) { Interactable = false }).Sized(190),
                WideColumn(Gap.Large, list.Sized(height: 90), tip).Growing()).Aligned(Align.Start)).At(0, 0, 380, 230);
    }

    /// <summary>Brings a piece into a state in the way a player does.</summary>
    static T In<T>(string state, T piece) where T : TouchableButton
    {
        // A pressed button is also pointed at, so the pointer enters before it goes down.
        if (state is "hover" or "pressed") piece.OnPointerEnter();
        if (state == "pressed") piece.OnPointerDown();
        piece.Selected = state == "selected";
        piece.Interactable = state != "disabled";
        return piece;
    }

    /// <summary>
    /// The caller tells whether the change is better, since the values are only text: for dodge, 2%
    /// to 1% is passed as worse.
    /// </summary>
    static AttributeControlUI Change(string icon, string name, string value, string changed, bool better)
    {
        var line = new AttributeControlUI(icon);
        line.SetLocalization(name);
        line.SetAttribute(value);
        line.Compare(changed, better);
        return line;
    }

    /// <summary>
    /// Each call makes a new Monitor, so that a state set on one doesn't show on the others.
    /// </summary>
    static Monitor Seat()
    {
        var seat = new Monitor { Text = UiText.Plain("Zofia"), Level = 4, SkillPoints = 7, Face = face };
        seat.Shield.Set(.6f);
        seat.HitPoints.Set(.5f, pale: .8f);
        seat.SkillPower.Set(.7f);
        seat.Experience.Set(.3f);
        return seat;
    }
}
