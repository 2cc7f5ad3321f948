using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>The colours of the interface, each with one meaning. They appear as numbers nowhere else.</summary>
public static class Theme
{
    // Four steps of depth, from dark to near, and the line round every solid thing.
    public static readonly SKColor Void = new(0xff0b1020), Board = new(0xff151f3f), Page = new(0xff223058), Key = new(0xff33426f);
    public static readonly SKColor Ink = Tones.Ink;

    /// <summary>Behind words that lie on scenery.</summary>
    public static readonly SKColor Backing = Void.Faded(.85f);

    /// <summary>Lies over the scenery when a battle is lost.</summary>
    public static readonly SKColor Gloom = new(0xff1c1450);

    // Read first, read second, only when looked for.
    public static readonly SKColor Text = new(0xffe8f1ff), SoftText = new(0xffb8c6de), FaintText = new(0xff8fa3c7);

    // What people say and write.
    public static readonly SKColor Paper = new(0xfffff3d9), RestingPaper = new(0xfff1e4c8), InkOnPaper = new(0xff1b2050);
    public static readonly SKColor NameOnPaper = new(0xff9a4a00), HintOnPaper = new(0xff6b5936), MarkOnPaper = new(0xffd97a00);

    public static readonly SKColor Choice = new(0xffffb84a), Pointed = new(0xffffffff);
    public static readonly SKColor Ours = new(0xff59e1ff), Harm = new(0xffff5a5f), Gain = new(0xff6be38a);
    public static readonly SKColor Confirm = Gain, OnConfirm = new(0xff0f2b2a), Cancel = new(0xffbd303d), OnCancel = new(0xffffffff);
    public static readonly SKColor DMColor = Key;       // of answers that belong to no attribute
    public static readonly SKColor BetterAttribute = Gain, WorstAttribute = Harm;

    public static readonly SKColor Shield = Text, HitPoints = Harm, SkillPower = Ours, Experience = Choice;
    public static readonly SKColor ShieldHit = new(0xff59b8ff), Coins = new(0xffffd45a);
    public static readonly SKColor PowerAttribute = new(0xffff8f4d), BodyAttribute = Gain;
    public static readonly SKColor MindAttribute = new(0xffb48cff), SensesAttribute = new(0xff59b8ff);

    /// <summary>The die that rolls on a journey belongs to no attribute.</summary>
    public static readonly SKColor Fate = SoftText;

    // Metal: thin edges, empty places, everything that rests.
    public static readonly SKColor Steel = new(0xff56658a), Dashes = new(0xff3b4a78), Night = new(0xff0f1731), Empty = new(0xff10182f);
    public static readonly SKColor KeyOff = new(0xff222c4c), WordsOff = new(0xff7486ad);
    public static readonly SKColor SignOff = new(0xff5a6b95), TileOff = new(0xff39456b);
    public static readonly SKColor Row = new(0xff1c2748), RowPointed = new(0xff2b3a68), RowOff = new(0xff161f3c);
    public static readonly SKColor Tile = new(0xff141c3a), Answer = new(0xff121a36), Monitor = new(0xff1b2750), Screen = new(0xff0c1a33);
    public static readonly SKColor Trough = new(0xff0c1226), TroughOn = new(0xff14243a), TagEdge = new(0xff4b5490);

    // On pictures: a place that waits for the light, the light itself, and something to eat.
    public static readonly SKColor Dusk = new(0xff5a6488), Glow = new(0x8cffe9b0), Snack = new(0xffff9a8a);

    // Kinds of items, beside snacks, coins and our own colour; and the line of an item that is in use.
    public static readonly SKColor Gadget = new(0xff7fe3d0), Decoration = MindAttribute,
        Armour = new(0xff8fb0e8), RowEquipped = new(0xff183a5c);

    // Offers: those that the party can pay for, those that are too dear, and those that can't be had at all.
    public static readonly SKColor ValidPurchaseButtonColor = Row, ValidPurchaseTextColor = Choice;
    public static readonly SKColor InvalidPurchaseButtonColor = Row, InvalidPurchaseItemColor = Text, InvalidPurchaseTextColor = Harm;
    public static readonly SKColor BlockPurchaseButtonColor = RowOff, BlockPurchaseItemColor = SoftText, BlockPurchaseTextColor = WordsOff;

    // What is selected in a list, the outline of the acting fighter, and the tint of skills learnt and not yet learnt.
    public static readonly SKColor HighlightSelectColor = Choice, FighterSelectColor = Pointed;
    public static readonly SKColor SkillBoughtColor = SKColors.White, SkillNotBoughtColor = FaintText;

    /// <summary>Darkens all that lies behind something.</summary>
    public static readonly SKColor OverlayColor = SKColors.Black.WithAlpha(217);

    // Planets in the sky of a scenery (fire, water, sand, cloud, city, swamp, snow) and their moons.
    public static readonly IReadOnlyList<SKColor> FarPlanets =
        [new(0xffc8623f), new(0xff4f95c8), new(0xffcfa268), new(0xffa893cf), new(0xff5f6a9c), new(0xff6a9260), new(0xffb9d3e6)];
    public static readonly IReadOnlyList<SKColor> FarMoons = [new(0xffaab3c8), new(0xffc7b299), new(0xffb08f9a)];

    // The light in which holograms stand: at the table, on our side, on the others', and underground.
    public static readonly SKColorF
        HudLight = new(0.38f, 0.64f, 1), OurLight = new(0.43f, 0.72f, 0.43f), TheirLight = new(1, 0.49f, 0.49f), CaveLight = new(1, 1, 1);

    /// <summary>What the named colours of texts mean on dark ground.</summary>
    public static readonly TextPalette OnBoard = Named(Choice, Choice, Harm, Ours, Gain, FaintText, SKColors.White);

    /// <summary>What the named colours of texts mean on paper, dark enough to be read there.</summary>
    public static readonly TextPalette OnPaper =
        Named(NameOnPaper, NameOnPaper, Cancel, new(0xff0b6a86), new(0xff1d6b3a), HintOnPaper, InkOnPaper);

    static TextPalette Named(SKColor stressed, SKColor amber, SKColor red, SKColor cyan, SKColor green, SKColor grey, SKColor white) =>
        new(stressed, new Dictionary<string, SKColor>
        {
            ["yellow"] = amber,
            ["orange"] = amber,
            ["red"] = red,
            ["cyan"] = cyan,
            ["blue"] = cyan,
            ["green"] = green,
            ["gray"] = grey,
            ["grey"] = grey,
            ["white"] = white,
        });
}

/// <summary>Inside a control Medium, between controls Small, inside a panel and between groups Huge.</summary>
public static class Gap
{
    public const float Tiny = 2, Small = 4, Medium = 6, Large = 8, Huge = 12;
}

/// <summary>How much a window darkens what lies behind it. Behind a form the game is still to be seen.</summary>
public static class Dim
{
    public const float Usual = .62f, Form = .5f;
}

/// <summary>Sizes of letters. Nothing that must be read is smaller than a note.</summary>
public static class TextSize
{
    public const float Note = 6, Caption = 6.5f, Value = 7, Reading = 7.5f, Label = 8, Heading = 10, Subtitle = 12, Title = 14;
    public const float Banner = 20, Logo = 34;
}

/// <summary>The four voices in which the interface speaks.</summary>
public static class TextStyles
{
    static readonly FontFace stressed = FontFace.Of("Exo2", 700);

    /// <summary>Headings, buttons, names and numbers.</summary>
    public static TextStyle Heading(float size) => new(FontFace.Of("Oxanium", 700), size) { Spare = stressed };

    /// <summary>Numbers that jump.</summary>
    public static TextStyle Strong(float size) => new(FontFace.Of("Oxanium", 800), size);

    /// <summary>What is left of a name when signs are dropped that no face has. Nobody wants to be called by empty boxes.</summary>
    public static string Readable(string name) => string.Concat(name.EnumerateRunes().Where(rune => stressed.Has(rune.Value)));

    public static TextStyle Reading(float size) => new(FontFace.Of("Exo2", 400), size) { Strong = stressed };

    /// <summary>Speech, lists and captions.</summary>
    public static TextStyle Bold(float size) => new(FontFace.Of("Exo2", 600), size) { Strong = stressed };
}
