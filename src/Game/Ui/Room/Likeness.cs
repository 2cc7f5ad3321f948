using Engine.Drawing;
using Orvane.CharacterSystem;
using Orvane.Core;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>What somebody at the table looks like.</summary>
/// <param name="Scale">Canvas units a unit of the picture.</param>
/// <param name="Waist">The point of the picture that lies in the middle of the chair, at the edge of the table.</param>
public sealed record Likeness(Picture Picture, float Scale, SKPoint Waist)
{
    internal const float MasterScale = 0.335f;

    /// <summary>A hero. The hands are free for dice and snacks.</summary>
    public static Likeness Hero(Races race, RoleplayerType player, Classes trade) =>
        new(HeroPictures.Shipped.Figure(race, player, trade).Without("weapon", "cape"), 0.33f, new(143, 290));

    /// <summary>One of the people who play the heroes.</summary>
    public static Likeness Player(RoleplayerType player) => new(Piece($"players/{player}"), 0.31f, new(160, 329));

    /// <summary>The game master in a chair, as composed by the player.</summary>
    public static Likeness Master(DungeonMasterData look)
    {
        var head = Part("Head", look.CurrentHead, "wizard");
        var body = Part("Body", look.CurrentBody, "robe").With("skin", head.Palette["skin"]).Holding("head", head.HungBy("neck"));
        return new(Part("Chair", look.CurrentChair, "throne").Adding(new Inset(body)), MasterScale, new(160, 313.5f));
    }

    /// <summary>What the game master hides the dice behind, with the gadget on it.</summary>
    public static Picture Desk(DungeonMasterData look) =>
        Piece("DungeonMaster/Screen").Adding(new Group([new Inset(Part("Gadget", look.CurrentAddOn, "die"))], new(216, 190)));

    /// <summary>A save may name something that is no longer there. The game master comes all the same.</summary>
    static Picture Part(string kind, string? name, string otherwise) =>
        PictureLibrary.Shipped.Find($"DungeonMaster/{kind}/{name}") ?? Piece($"DungeonMaster/{kind}/{otherwise}");

    static Picture Piece(string path) => PictureLibrary.Shipped.Find(path) ?? throw new ArgumentException($"There is no picture \"{path}\".");
}
