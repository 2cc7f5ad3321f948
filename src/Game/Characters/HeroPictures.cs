using System.Collections.Concurrent;
using Engine.Drawing;
using SkiaSharp;

namespace Orvane.CharacterSystem;

/// <summary>Builds heroes' pictures from race, player and class, in any combination. The results are cached.</summary>
public sealed class HeroPictures(PictureLibrary library)
{
    static readonly Lazy<HeroPictures> shipped = new(() => new(PictureLibrary.Shipped));

    readonly ConcurrentDictionary<(Races, RoleplayerType, Classes), Picture> heads = new(), figures = new();
    readonly ConcurrentDictionary<Classes, Picture> costumes = new();
    readonly ConcurrentDictionary<(Races, RoleplayerType, SKColor), Picture> jumpers = new();

    /// <summary>The pictures made of the pieces that come with the game.</summary>
    public static HeroPictures Shipped => shipped.Value;

    /// <summary>The head alone, as on portraits; with a class it wears that class's headgear.</summary>
    public Picture Head(Races race, RoleplayerType player, Classes @class = Classes.None) =>
        heads.GetOrAdd((race, player, @class), _ =>
        {
            var head = library.Need($"heads/{race}-{player}");
            return @class == Classes.None ? head : Wearing(head, library.Need($"headgear/{@class}"));
        });

    public Picture Head(CharacterRoleplaying who) => Head(who.Race, who.Roleplayer, who.Class);

    /// <summary>The whole figure, facing right.</summary>
    public Picture Figure(Races race, RoleplayerType player, Classes @class) =>
        figures.GetOrAdd((race, player, @class), _ => OnBody(Head(race, player, @class), @class));

    /// <summary>A class's costume on a wooden dummy.</summary>
    public Picture Costume(Classes @class) =>
        costumes.GetOrAdd(@class, _ => OnBody(Wearing(library.Need("heads/Dummy"), library.Need($"headgear/{@class}")), @class));

    /// <summary>Somebody who isn't a hero yet, in a jumper of that colour.</summary>
    public Picture InJumper(Races race, RoleplayerType player, SKColor colour) =>
        jumpers.GetOrAdd((race, player, colour), _ => On(library.Need("bodies/Plain").With("cloth", colour), Head(race, player)));

    Picture OnBody(Picture head, Classes @class) => On(library.Need($"bodies/{@class}"), head);

    static Picture On(Picture body, Picture head) =>
        body.With("skin", head.Palette["skin"]).Holding("head", head.HungBy("neck"));

    /// <summary>Headgear is drawn once, for one head, and fitted to the hat line of all others.</summary>
    static Picture Wearing(Picture head, Picture gear)
    {
        var (back, front) = (gear.Anchors["hatBack"], gear.Anchors["hatFront"]);
        var scale = (head.Anchors["hatFront"].X - head.Anchors["hatBack"].X) / (front.X - back.X);
        var place = head.Anchors["hatBack"] - new SKPoint(back.X * scale, back.Y * scale);

        var bare = head.Without("band");
        if (gear.Anchors.ContainsKey("closed")) bare = bare.Without("hat", "hair", "crest");
        if (gear.Anchors.ContainsKey("hood")) bare = bare.Without("back");
        return bare.Adding(new Group([new Inset(gear)], place, scale, Name: "gear"));
    }
}
