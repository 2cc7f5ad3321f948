using Engine.Content;
using Engine.Ui;
using SkiaSharp;

/// <summary>Where everybody who may speak is to be found, and how a balloon gets there.</summary>
public sealed partial class ChatUI
{
    /// <summary>The safe edges, from the middle. At the sides credits and pause need the uppermost part.</summary>
    const float TopEdge = 130, TopEdgeAtSides = 114, SidesBegin = 140, SideEdge = 232;

    const float FighterHeight = 44, HighestMonster = 64;

    /// <summary>The distance from the tip of a tail that points up to the middle of its balloon.</summary>
    const float BelowTip = 46;

    /// <summary>The distance from the tip of a tail that points down to the middle of its balloon.</summary>
    const float AboveTip = 40;

    static readonly SKPoint centre = new(Screen.Width / 2f, Screen.Height / 2f);

    /// <summary>The largest size of a balloon.</summary>
    static readonly Size usual = new(170, 62), narrow = new(135, 74), thunder = new(320, 74), wide = new(250, 62);

    /// <summary>What words may also take the shape of, when something behind them should be seen.</summary>
    static readonly Size[] otherRooms = [narrow, usual, new(112, 74), new(215, 62)];

    static readonly PositionInfo overTheSky = new(0, 66), underThePipe = new(82, 58, 82, 104);

    public static IReadOnlyDictionary<ChatTarget, PositionInfo> PositionInfos { get; } = new Dictionary<ChatTarget, PositionInfo>
    {
        [ChatTarget.DungeonMaster] = new(0, 94, 0, 54),
        [ChatTarget.DungeonMasterWindow] = new(0, 80),
        [ChatTarget.DungeonMasterDown] = new(0, -62, 0, -22),
        [ChatTarget.BoxCenter] = new(0, -66),
        [ChatTarget.Character1] = new(-150, 84, -132, 44),
        [ChatTarget.Character2] = new(-97, 84, -68, 44),
        [ChatTarget.Character3] = new(97, 84, 68, 44),
        [ChatTarget.Character4] = new(150, 84, 132, 44),
        [ChatTarget.Character5] = new(150, 84, 190, 44),
        [ChatTarget.NPCLeft] = new(-StoryManager.SidePlace, 90, -StoryManager.SidePlace, 44),
        [ChatTarget.NPCRight] = new(StoryManager.SidePlace, 90, StoryManager.SidePlace, 44),
        [ChatTarget.NPCCenter] = new(48, 84, 8, 44),
        [ChatTarget.SpaceshipLeft] = new(-140, 84),
        [ChatTarget.SpaceshipRight] = new(140, 84),
        [ChatTarget.BoXCenterTutorial] = new(0, -66),
        [ChatTarget.Character1Combat] = new(-90, 104, -90, 64),
        [ChatTarget.Character2Combat] = new(-44, 96, -44, 56),
        [ChatTarget.Character3Combat] = new(-122, 76, -122, 36),
        [ChatTarget.Character4Combat] = new(-69, 64, -69, 24),
        [ChatTarget.Character5Combat] = new(-150, 44, -158, 4),
        [ChatTarget.TV] = new(-140, 110, -181, 72),
        [ChatTarget.Mother] = underThePipe,
        [ChatTarget.Cousin] = new(150, 90, 184, 50),
        [ChatTarget.DungeonMasterUpstairs] = underThePipe,
    };

    /// <summary>What a high window shows above the canvas.</summary>
    float Headroom => -World.Get<Screen>().Visible.Y;

    public static Size SizeFor(ChatTarget target) =>
        target is ChatTarget.NPCLeft or ChatTarget.NPCRight || IsThroughPipe(target) ? narrow : usual;

    /// <summary>A balloon goes along with its speaker. What speaks in the room stands further out when the room is shown larger.</summary>
    PositionInfo PlaceOf(ChatTarget target, bool whenSettled = false)
    {
        // In a battle that place is over the heads of those who stand at the back; the one below is free.
        if (target == ChatTarget.DungeonMasterWindow && GroundCombatManager.Instance.IsInCombat) target = ChatTarget.BoxCenter;
        var place = PositionInfos.GetValueOrDefault(target, PositionInfos[ChatTarget.BoxCenter]);
        if (balloon.Thunders || (target == ChatTarget.TV && !SeesTelevision)) return overTheSky;
        if (painted is { Owner.ActiveInTree: true, ScreenBox: var sight })
        {
            var tip = new SKPoint(sight.Middle.X - centre.X, centre.Y - sight.Bottom);
            return new(tip - new SKPoint(0, BelowTip), tip);
        }
        if (monster is { Alive: true, SpriteAnimation.Place: var ground })
        {
            var tip = new SKPoint(ground.X, Math.Min(ground.Y + monster.Height, HighestMonster));
            return new(tip + new SKPoint(0, AboveTip), tip);
        }
        if (place.ArrowPosition is not { } drawn) return place;
        if (speaker is { ActiveInTree: true })
        {
            var (position, scale) = whenSettled ? speaker.Goal : (speaker.Position, speaker.Scale.Y);
            var moved = new SKPoint(position.X, position.Y + (scale - 1) * speaker.Size.Height / 2);
            return new(place.BoxPosition + moved, drawn + moved);
        }
        if (FighterOf(target)?.SpriteAnimation.Place is { } feet)
        {
            var head = new SKPoint(feet.X, feet.Y + FighterHeight);
            return new(place.BoxPosition + head - drawn, head);
        }
        if (target != ChatTarget.TV && !IsThroughPipe(target)) return place;
        var growth = Backdrop.Filling(World);
        var seen = new SKPoint(drawn.X * growth, Math.Min(drawn.Y * growth, Headroom + TopEdge - Balloon.TailLength));
        return new(place.BoxPosition + seen - drawn, seen);
    }

    /// <summary>Where a balloon of that size goes when nothing behind it matters, on the canvas.</summary>
    Box UsualBox(PositionInfo place, Size size)
    {
        // The tail leaves a short balloon at the same part of its edge as a long one, unless that would lead over the side.
        var (middle, mouth) = place;
        var share = mouth == null ? 0.5f : (mouth.Value.X - middle.X) / room.Width + 0.5f;
        var left = Math.Clamp((mouth ?? middle).X - share * size.Width, -SideEdge, SideEdge - size.Width);

        // What a short line does not need is left free on the side that is away from the speaker.
        var free = (room.Height - size.Height) / 2;
        var y = middle.Y + (balloon.PointsUp ? free : mouth == null ? 0 : -free);
        var top = Headroom + (left < -SidesBegin || left + size.Width > SidesBegin ? TopEdgeAtSides : TopEdge);
        var tag = balloon.Speaker.IsEmpty ? 0 : balloon.Overhang;
        return new(centre.X + left, centre.Y - Math.Min(y + size.Height / 2, top - tag), size.Width, size.Height);
    }

    /// <summary>In the dark its screen shines.</summary>
    static bool SeesTelevision =>
        CharacterUI.Instance.Table.IsAtHome || ScenarioManager.Instance.CurrentScenarioId == ScenarioManager.Black;

    static bool IsThroughPipe(ChatTarget target) => target is ChatTarget.Mother or ChatTarget.DungeonMasterUpstairs;

    /// <summary>The hero who says a line in the middle of a battle.</summary>
    static Fighter? FighterOf(ChatTarget target) => target is >= ChatTarget.Character1Combat and <= ChatTarget.Character4Combat
        ? GroundCombatManager.Instance.FightersLeft.FirstOrDefault(
            fighter => fighter.Character?.Chair == Chairs.All[target - ChatTarget.Character1Combat])
        : null;

    /// <summary>The hindmost of its kind speaks for all: above its head there is the most room.</summary>
    static Fighter? MonsterCalled(string name) => GroundCombatManager.Instance is { IsInCombat: true, FightersRight: var monsters }
        ? monsters.Where(monster => !monster.IsDead && monster.ID == name).MaxBy(monster => monster.SpriteAnimation.Place.Y)
        : null;

    /// <summary>The figure that a line belongs to, if it is in sight, and the name on its balloon, if it is known.</summary>
    static (SeatedFigure? Figure, string Name) WhoIs(ChatTarget target)
    {
        var table = CharacterUI.Instance.Table;
        var story = StoryManager.Instance;
        var master = StoryPrefs.GetString(StoryFlags.MasterName) ?? "";
        return target switch
        {
            <= ChatTarget.DungeonMasterDown => (table.Master, master),
            ChatTarget.DungeonMasterUpstairs => (null, master),
            >= ChatTarget.Character1 and <= ChatTarget.Character4 => (table.Seats[target - ChatTarget.Character1],
                CharacterManager.Instance.CharacterChair(Chairs.All[target - ChatTarget.Character1])?.Base.CharacterName ?? ""),
            ChatTarget.SpaceshipLeft => (null, StoryPrefs.GetString(StoryFlags.ShipName) ?? ""),
            ChatTarget.SpaceshipRight when SpaceCombatManager.Instance is { IsFighting: true, Scene: var duel } =>
                (null, duel.SpaceshipEnemy.ShipName.ToString()),
            ChatTarget.NPCLeft => (story.NPCLeft.Container, story.NPCLeft.Called),
            ChatTarget.NPCRight => (story.NPCRight.Container, story.NPCRight.Called),
            ChatTarget.NPCCenter => (story.NPCCenter.Container, story.NPCCenter.Called),
            >= ChatTarget.Character1Combat and <= ChatTarget.Character4Combat => (null, FighterOf(target)?.DisplayName ?? ""),
            ChatTarget.TV => (null, SeesTelevision ? "" : Texts.Get("VOICE-TELEVISION")),
            ChatTarget.Mother => (null, Texts.Get("NPC_Dalia")),
            ChatTarget.Cousin => (table.Cousin, Texts.Get("NPC_Mila")),
            _ => (null, ""),
        };
    }

    /// <summary>
    /// Places from the middle of the canvas, y upwards:
    /// the middle of the balloon, and the tip of its tail, if it has one.
    /// </summary>
    public sealed record PositionInfo(SKPoint BoxPosition, SKPoint? ArrowPosition = null)
    {
        public PositionInfo(float x, float y) : this(new SKPoint(x, y)) { }
        public PositionInfo(float x, float y, float tipX, float tipY) : this(new SKPoint(x, y), new SKPoint(tipX, tipY)) { }
    }
}
