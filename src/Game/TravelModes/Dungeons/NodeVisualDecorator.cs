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

    static readonly TextStyle question = TextStyles.Heading(TextSize.Subtitle).Centred;

    /// <summary>Textures hang on the picture, so that rooms in the same colours have to be the same picture.</summary>
    static readonly ConcurrentDictionary<(string, SKColor, SKColor, SKColor), Picture> painted = new();

    public SKColor floor = Theme.Page, wall = Theme.Steel, lamp = Theme.Ours;

    /// <summary>Most rooms have one of these in a corner.</summary>
    [Id<PictureIds>] public List<string> props = [];

    DungeonNode room = null!;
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
        var billboard = Owner.AddChild(new Billboard(new Walls(room, picture))
        {
            SortingOrder = (int)MapLayer.Ground,
            Margin = Gap.Small,
            Opacity = 0,
        });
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
        thing.Position = new(World.Sparkle.Percent(50) ? -2.3f : 2.3f, 0, World.Sparkle.Float(-2.2f, -1.6f));
        prop = Owner.AddChild(thing);
    }

    /// <summary>A question mark invites the party into a dark room, as it does to a place on a planet.</summary>
    void DrawSigns(SKCanvas canvas, Box box)
    {
        if (room is { Visited: false, HasBoss: false })
            canvas.TextAround("?", walls.Middle.X, walls.Middle.Y + Gap.Medium + Pulse.Bob(World), question, Theme.SoftText);
        if (room.IsPointed) canvas.Ring(Contour.Box(room.OpenSides == DungeonRules.Passage ? passage : walls, 2), Theme.Pointed, 1.2f);
    }

    /// <summary>
    /// The walls of the room. A passage whose other half is not there yet would end at a straight edge, so it thins out into the dark.
    /// </summary>
    sealed class Walls : Node
    {
        /// <summary>The ends of the four passages, as far as they fade out, and the way outwards.</summary>
        static readonly (RoomSides Side, Box End, SKPoint Out)[] ends =
        [
            (RoomSides.Up, new(28.6f, -1, 29, 11), new(0, -1)), (RoomSides.Right, new(73.8f, 12, 13.6f, 44), new(1, 0)),
            (RoomSides.Down, new(28.6f, 54.8f, 29, 11), new(0, 1)), (RoomSides.Left, new(-1, 12, 13.6f, 44), new(-1, 0)),
        ];

        readonly DungeonNode room;
        bool fades;

        public Walls(DungeonNode room, PictureNode picture)
        {
            this.room = room;
            AddChild(picture);
        }

        protected override void Draw(SKCanvas canvas)
        {
            fades = ends.Any(end => room.LeadsIntoDark(end.Side));
            if (fades) canvas.SaveLayer(LocalBox.Inset(-Gap.Small), null);
        }

        protected override void DrawOver(SKCanvas canvas)
        {
            if (!fades) return;
            foreach (var (side, end, way) in ends)
            {
                if (!room.LeadsIntoDark(side)) continue;
                var middle = end.Middle;
                var reach = new SKPoint(way.X * end.Width / 2, way.Y * end.Height / 2);
                using var shader = SKShader.CreateLinearGradient(middle - reach, middle + reach,
                    [SKColors.Transparent, SKColors.Black], SKShaderTileMode.Clamp);
                using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstOut };
                canvas.DrawRect(end, paint);
            }
            canvas.Restore();
        }
    }
}
