using Engine.Drawing;
using SkiaSharp;

namespace Orvane.CharacterSystem;

/// <summary>What somebody at the table looks like.</summary>
/// <param name="Scale">Canvas units a unit of the picture.</param>
/// <param name="Waist">The point of the picture that lies in the middle of the chair, at the edge of the table.</param>
/// <param name="IsThing">It is put down from above, and never mirrored: there may be letters on it.</param>
public sealed record FigurePicture(Picture Picture, float Scale, SKPoint Waist, bool IsThing = false)
{
    /// <summary>It is seen from the other side. Monsters are drawn for the right half of a battle.</summary>
    public bool IsTurned { get; init; }

    internal const float MasterScale = 0.335f;

    /// <summary>A hero. The hands are free for dice and snacks.</summary>
    public static FigurePicture Hero(CharacterRoleplaying who) =>
        new(HeroPictures.Shipped.Figure(who.Race, who.Roleplayer, who.Class).Without("weapon", "cape"), 0.33f, new(143, 290));

    /// <summary>One of the people who play the heroes.</summary>
    public static FigurePicture Player(RoleplayerType player) =>
        new(PictureLibrary.Shipped.Need($"players/{player}"), 0.31f, new(160, 329));

    /// <summary>The game master in a chair, as composed by the player.</summary>
    public static FigurePicture Master(DungeonMasterData look) => InChair(MasterPictures.Figure(look));

    /// <summary>The game master has got up and left the chair behind.</summary>
    public static FigurePicture MasterStanding(DungeonMasterData look) => InChair(MasterPictures.Standing(look));

    /// <summary>The chair without the game master.</summary>
    public static FigurePicture MastersChair(DungeonMasterData look) => InChair(MasterPictures.DMChair(look));

    static FigurePicture InChair(Picture picture) => new(picture, MasterScale, new(160, 313.5f));
}
