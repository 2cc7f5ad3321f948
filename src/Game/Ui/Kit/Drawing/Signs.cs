using Engine.Drawing;
using Engine.Scene;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>
/// Small pictures in the place of words: what a place offers, what a fighter can do, every skill, status and value. They keep
/// their own colours, so that a tile tells its kind by its ground. Wherever a sign is asked for, the path of any picture will do.
/// </summary>
public static class Signs
{
    public const string HitPoints = Outcomes + "hp", Energy = Outcomes + "sp", Experience = Outcomes + "xp",
        Credits = Outcomes + "credits", Reputation = Outcomes + "reputation", Ship = Outcomes + "duel";

    public const string Shield = Values + "shield", ShieldGain = Values + "recovery", Boss = Values + "boss", Trophy = Values + "trophy",
        Finds = Values + "finds", Click = Values + "click", Delete = Values + "delete", Pause = Values + "pause", Bug = Values + "bug",
        Trouble = Values + "trouble", Web = Values + "web", Play = Values + "play";

    public const string Damage = "effects/burst", Critical = "effects/burst-red", Dodge = "effects/gust", Threat = "effects/anger",
        Time = "effects/clock", Speech = "effects/speech", Elite = "effects/star", Settings = "effects/cog";

    public const string Snack = "room/noodles", Meal = "Sprites/Itens/lunch", Mineral = "Sprites/Itens/glitter", Dice = "Sprites/Itens/die";

    public const string Party = Hub + "formation", Fight = Hub + "combat", Land = Hub + "shipdescend", Jump = Hub + "jump",
        Mission = Hub + "mission", Shop = Hub + "shop", Seat = Hub + "back_to_bridge";

    public const string Back = Battle + "BACK", Bag = Battle + "ITEM", Skills = "signs/skills/SKILL-ROLEPLAYER-THINKER";

    const string Outcomes = "Sprites/Itens/outcomes/", Values = "signs/values/", Hub = "signs/hub/", Battle = "signs/battle/";

    static readonly SKColor paleness = new(0xffb0badc), dusk = new(0xff96a0be);

    /// <summary>What the hub offers, or a map's way out.</summary>
    public static string OfAction(string id) => Hub + id;

    public static string OfCommand(string command) => Battle + command;

    /// <summary>Puts it into a square. What is not to be had is grey, what is still to be learnt paler.</summary>
    public static void Sign(this SKCanvas canvas, string name, float x, float y, float size, ButtonState look = default) =>
        World.Current.Get<ImageCache>().Draw(canvas, look.Off ? DrawGrey : DrawBright, name,
            look.Off ? dusk : look.Pale ? paleness : SKColors.White, x, y, size);

    static void DrawBright(SKCanvas square, string name, SKColor tint, float size) => Draw(square, name, tint, grey: false);

    static void DrawGrey(SKCanvas square, string name, SKColor tint, float size) => Draw(square, name, tint, grey: true);

    static void Draw(SKCanvas square, string name, SKColor tint, bool grey)
    {
        var picture = PictureLibrary.Shipped.Need(name);
        var (width, height) = (picture.Size.Width, picture.Size.Height);
        square.Scale(1 / Math.Max(width, height));
        square.Translate(Math.Max(0, height - width) / 2, Math.Max(0, width - height) / 2);
        new PicturePainter(square).Paint(picture, tint, grey);
    }
}
