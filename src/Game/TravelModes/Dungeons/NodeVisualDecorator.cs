using System.Collections.Concurrent;
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.DungeonTravel;

/// <summary>What a room looks like: dark until it is entered, red while the boss is in it, and then lit, with what lies about.</summary>
public sealed class NodeVisualDecorator : Component, IAuthoredComponent
{
    const float RoomScale = .36f, PropScale = .31f, FadeSeconds = .3f;

    static readonly SKColor dark = new(0xff8088a8), lurking = new(0xffff8890);
    static readonly Box walls = new(12.6f, 1.6f, 61, 53), passage = new(28.6f, 1.6f, 29, 53);

    /// <summary>The ends of the four passages, as far as they fade out.</summary>
    static readonly (RoomSides Side, Box End)[] ends =
    [
        (RoomSides.Up, new(28.6f, -1, 29, 11)), (RoomSides.Right, new(73.8f, 12, 13.6f, 44)),
        (RoomSides.Down, new(28.6f, 54.8f, 29, 11)), (RoomSides.Left, new(-1, 12, 13.6f, 44)),
    ];

    static readonly TextStyle question = TextStyles.Heading(TextSize.Subtitle).Centred;

    /// <summary>Textures hang on the picture, so that rooms in the same colours have to be the same picture.</summary>
    static readonly ConcurrentDictionary<(string, SKColor, SKColor, SKColor), Picture> painted = new();

    public SKColor floor = Theme.Page, wall = Theme.Steel, lamp = Theme.Ours;

    /// <summary>Most rooms have one of these in a corner.</summary>
    [Id<PictureIds>] public List<string> props = [];

    DungeonNode room = null!;
    Billboard? billboard;
    PictureNode? picture;
    Node? prop;

    public void SetNode(DungeonNode dungeonNode)
    {
        room = dungeonNode;
        if (DungeonRules.ShapeOf(room.OpenSides) is not var (shape, angle))
        {
            Log.Error("Room without connections");
            return;
        }

        picture = new PictureNode(Painted(shape, angle), RoomScale);
        billboard = Owner.AddChild(new Billboard(picture) { SortingOrder = (int)MapLayer.Ground, Margin = Gap.Small, Opacity = 0 });
        billboard.AddChild(new DrawnNode(DrawSigns));
        billboard.FadeTo(1, FadeSeconds);
        if (props.Count > 0 && shape != RoomShape.Corridor && World.Sparkle.Percent(75)) AddProp();
    }

    protected override void OnLateFrame()
    {
        var hasBoss = room is { HasBoss: true };
        picture?.View.Tint = hasBoss ? lurking : room!.Visited ? SKColors.White : dark;
        prop?.Active = room!.Visited && !hasBoss;
    }

    /// <summary>Walls are seen from the front, so each turn of a shape is a drawing of its own, named by its doors.</summary>
    Picture Painted(RoomShape shape, int angle)
    {
        var open = (int)DungeonRules.OpenSides(shape, angle);
        var path = "dungeon/room-" + string.Concat("nesw".Where((_, side) => (open >> side & 1) != 0));
        return painted.GetOrAdd((path, floor, wall, lamp),
            _ => PictureLibrary.Shipped.Need(path).With("floor", floor).With("wall", wall).With("lamp", lamp));
    }

    void AddProp()
    {
        var thing = Billboard.Of(PictureLibrary.Shipped.Need(World.Sparkle.Pick(props)), PropScale, "foot", inkWidth: .8f);
        thing.Position = new(World.Sparkle.Percent(50) ? -3 : 3, 0, World.Sparkle.Float(-.4f, .4f));
        prop = Owner.AddChild(thing);
    }

    /// <summary>A question mark invites the party into a dark room, as it does to a place on a planet.</summary>
    void DrawSigns(SKCanvas canvas, Box box)
    {
        foreach (var (side, end) in ends)
            if (room.LeadsIntoDark(side)) FadeOut(canvas, side, end);
        if (room is { Visited: false, HasBoss: false })
            canvas.TextAround("?", walls.Middle.X, walls.Middle.Y + Gap.Medium + Pulse.Bob(World), question, Theme.SoftText);
        if (room.IsPointed) canvas.Ring(Contour.Box(room.OpenSides == DungeonRules.Passage ? passage : walls, 2), Theme.Pointed, 1.2f);
    }

    /// <summary>A passage whose other half is not there yet would end at a straight edge. Each layer reaches less far into it.</summary>
    void FadeOut(SKCanvas canvas, RoomSides side, Box end)
    {
        const int Layers = 8;
        const float Strength = .35f;
        var night = billboard!.Camera!.Background;
        for (var i = 1; i <= Layers; i++)
        {
            var (wide, high) = (end.Width * i / Layers, end.Height * i / Layers);
            canvas.Fill(side switch
            {
                RoomSides.Up => end with { Height = high },
                RoomSides.Right => end with { X = end.Right - wide, Width = wide },
                RoomSides.Down => end with { Y = end.Bottom - high, Height = high },
                _ => end with { Width = wide },
            }, night, Strength);
        }
    }
}
