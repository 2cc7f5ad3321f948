using System.Numerics;
using Engine.Time;

namespace Orvane.DungeonTravel;

/// <summary>The sides of a room, clockwise from the top.</summary>
[Flags]
public enum RoomSides { None = 0, Up = 1, Right = 2, Down = 4, Left = 8 }

public enum RoomShape { EndRoom, Corridor, LShape, TShape, Cross }

/// <summary>What the die finds in a room, when the boss comes, and how rooms lie and look.</summary>
public static class DungeonRules
{
    /// <summary>The distance from one room to the next, in map units.</summary>
    public const float RoomWidth = 16, RoomDepth = 11.96f;

    /// <summary>A room with these doors is no wider than they are.</summary>
    public const RoomSides Passage = RoomSides.Up | RoomSides.Down;

    const float Threshold = .25f;

    /// <summary>Each shape with the sides that it has open before it is turned.</summary>
    static readonly (RoomShape Shape, RoomSides Open)[] shapes =
    [
        (RoomShape.EndRoom, RoomSides.Up), (RoomShape.Corridor, RoomSides.Left | RoomSides.Right),
        (RoomShape.LShape, RoomSides.Down | RoomSides.Right), (RoomShape.TShape, RoomSides.Up | RoomSides.Right | RoomSides.Down),
        (RoomShape.Cross, RoomSides.Up | RoomSides.Right | RoomSides.Down | RoomSides.Left),
    ];

    /// <summary>
    /// Two rooms in three hold a question:
    /// half of those neutral, a quarter each rewarding and dangerous. The rest is empty.
    /// </summary>
    public static (int Face, EventType? Question) Roll(Chance dice) => dice.Float(0, 1) >= .66f ? (dice.Int(11, 21), null)
        : dice.Float(0, 1) switch
        {
            < .25f => (dice.Int(8, 11), EventType.Rewarding),
            < .75f => (dice.Int(2, 8), EventType.Neutral),
            _ => (1, EventType.Dangerous),
        };

    /// <summary>8 known rooms of 13 without decorators are two thirds.</summary>
    public static float RevealedShare(int revealed, int rooms, int decorators) => revealed / (float)Math.Max(1, rooms - decorators - 1);

    /// <summary>The side of a room on which something lies, by the way to it from the middle.</summary>
    public static RoomSides SideOf(Vector3 way) => way switch
    {
        { Z: > Threshold } => RoomSides.Up,
        { Z: < -Threshold } => RoomSides.Down,
        { X: < -Threshold } => RoomSides.Left,
        { X: > Threshold } => RoomSides.Right,
        _ => RoomSides.None,
    };

    /// <summary>The honeycomb's zigzags, pulled into straight columns.</summary>
    public static Vector3 RoomPosition(Vector3 corner) => new(
        (MathF.Floor(corner.X / (1.5f * HexLayout.Distance)) + .5f) * RoomWidth, 0,
        MathF.Round(corner.Z / (MathF.Sqrt(3) / 2 * HexLayout.Distance)) * RoomDepth);

    /// <summary>
    /// Where so many people stand in a room, in canvas units from the middle of its passages: beside each other, but on the other side
    /// of the room if something lies there, and on both sides of what stands in the middle.
    /// </summary>
    /// <param name="thing">How far to the right of the middle it lies, if there is anything.</param>
    public static Vector2[] PlacesInRoom(int people, RoomSides open, float? thing)
    {
        const float Back = -7, Front = 4, Wall = 20, Apart = 12.5f, Central = 6;
        return [.. Enumerable.Range(0, people).Select(i =>
        {
            var row = i % 2 == 0 ? Back : Front;
            var column = i / 2;
            if (open == Passage) return new Vector2(i % 2 == 0 ? -4 : 4, (i - people / 2f) * 8);
            if (thing is not { } x) return new Vector2((i - (people - 1) / 2f) * Apart, row);
            if (Math.Abs(x) < Central) return new Vector2(column == 0 ? -Wall : Wall, row);
            return new Vector2((Wall - column * Apart - i % 2 * 3) * -Math.Sign(x), row);
        })];
    }

    /// <summary>The shape with those sides open, and by how many degrees it is turned clockwise; none for a room without doors.</summary>
    public static (RoomShape Shape, int Angle)? ShapeOf(RoomSides open)
    {
        foreach (var (shape, _) in shapes)
            for (var angle = 0; angle < 360; angle += 90)
                if (OpenSides(shape, angle) == open) return (shape, angle);
        return null;
    }

    public static RoomSides OpenSides(RoomShape shape, int angle)
    {
        var turned = (int)shapes[(int)shape].Open << angle / 90;
        return (RoomSides)((turned | turned >> 4) & 15);
    }
}
