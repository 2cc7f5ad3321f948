using Engine.Drawing;
using Orvane.CharacterSystem;
using Orvane.Core;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>What somebody at the table looks like, in the layers that move on their own.</summary>
/// <param name="Scale">Units for each part of the picture.</param>
/// <param name="Waist">The point of the picture that lies in the middle of the chair, at the edge of the table.</param>
/// <param name="Elbows">Units by which whoever sits at an end of the table moves outwards.</param>
public sealed record Likeness(Picture Body, Picture Head, Picture Arms, SKPoint Neck, float Scale, SKPoint Waist, float Elbows = 0)
{
    public const float MasterScale = 0.335f;

    /// <summary>A hero. The hands are free for dice and snacks.</summary>
    public static Likeness Hero(Races race, RoleplayerType player, Classes trade)
    {
        var figure = HeroPictures.Shipped.Figure(race, player, trade).Without("weapon", "cape", "legs");
        return new(figure.Without("head", "armFront"), figure.Without("torso", "armBack", "armFront"), figure.Without("torso", "armBack", "head"),
            figure.Anchors["neck"], 0.33f, new(143, 290));
    }

    /// <summary>One of the people who play the heroes, on a chair.</summary>
    public static Likeness Player(RoleplayerType player)
    {
        var person = Piece($"players/{player}");
        return new(Piece("players/chair").Adding(new Inset(person.Without("head", "armNear", "armFar"))),
            person.Without("mood", "body", "armNear", "armFar"), person.Without("mood", "body", "head"),
            person.Anchors["neck"], 0.31f, new(160, 329), Elbows: 8);
    }

    /// <summary>The game master in a chair, as composed by the player.</summary>
    public static Likeness Master(DungeonMasterData look)
    {
        var head = Piece("DungeonMaster/Head/" + look.CurrentHead);
        var body = Piece("DungeonMaster/Body/" + look.CurrentBody).With("skin", head.Palette["skin"]).Holding("head", head.HungBy("neck"));
        return new(Piece("DungeonMaster/Chair/" + look.CurrentChair).Adding(new Inset(body.Without("head", "armLeft", "armRight"))),
            body.Without("torso", "armLeft", "armRight"), body.Without("torso", "head"),
            body.Anchors["neck"], MasterScale, new(160, 313.5f));
    }

    static Picture Piece(string path) => PictureLibrary.Shipped.Find(path) ?? throw new ArgumentException($"There is no picture \"{path}\".");
}
