using Engine.Flow;
using Engine.Time;
using Engine.Ui;
using Orvane.Mission;
using Orvane.UI;
using SkiaSharp;

/// <summary>The speech balloon. It knows where everybody who may speak is to be found.</summary>
public sealed class ChatUI : WindowUI
{
    const float PopSeconds = 0.18f;

    static readonly Size usual = new(170, 62), narrow = new(135, 74);

    readonly Balloon balloon = new() { Active = false };

    /// <summary>Places from the middle of the canvas, y upwards: the middle of the balloon, and the tip of its tail, if it has one.</summary>
    public sealed record PositionInfo(SKPoint BoxPosition, SKPoint? ArrowPosition = null)
    {
        public PositionInfo(float x, float y) : this(new SKPoint(x, y)) { }
        public PositionInfo(float x, float y, float tipX, float tipY) : this(new SKPoint(x, y), new SKPoint(tipX, tipY)) { }
    }

    public static IReadOnlyDictionary<ChatTarget, PositionInfo> PositionInfos { get; } = new Dictionary<ChatTarget, PositionInfo>
    {
        [ChatTarget.DungeonMaster] = new(0, 96, 0, 56),
        [ChatTarget.DungeonMasterWindow] = new(0, 40),
        [ChatTarget.DungeonMasterDown] = new(0, -62, 0, -22),
        [ChatTarget.BoxCenter] = new(0, 40),
        [ChatTarget.Character1] = new(-150, 84, -132, 44),
        [ChatTarget.Character2] = new(-97, 84, -68, 44),
        [ChatTarget.Character3] = new(97, 84, 68, 44),
        [ChatTarget.Character4] = new(150, 84, 132, 44),
        [ChatTarget.Character5] = new(150, 84, 190, 44),
        [ChatTarget.NPCLeft] = new(-164, 78, -194, 32),
        [ChatTarget.NPCRight] = new(164, 78, 194, 32),
        [ChatTarget.NPCCenter] = new(106, 98, 37, 58),
        [ChatTarget.SpaceshipLeft] = new(-140, 84),
        [ChatTarget.SpaceshipRight] = new(140, 84),
        [ChatTarget.BoXCenterTutorial] = new(0, 40),
        [ChatTarget.Character1Combat] = new(-90, 104, -90, 64),
        [ChatTarget.Character2Combat] = new(-44, 96, -44, 56),
        [ChatTarget.Character3Combat] = new(-122, 76, -122, 36),
        [ChatTarget.Character4Combat] = new(-69, 64, -69, 24),
        [ChatTarget.Character5Combat] = new(-150, 44, -158, 4),
        [ChatTarget.TV] = new(-150, 6, -181, 46),
        [ChatTarget.Mother] = new(82, 58, 82, 104),
        [ChatTarget.Cousin] = new(150, 84, 190, 44),
    };

    /// <summary>Where the game master speaks from while a guest looks over the chair.</summary>
    static readonly PositionInfo besideGuest = new(-110, 98, -46, 56);

    public Typewriter Writer { get; set; } = null!;

    /// <summary>While it is on, nothing can be clicked but the balloon away.</summary>
    public Node RaycastLayer { get; } = new("blocker") { Touchable = true, Active = false };

    public bool IsShown => balloon.Active;

    /// <summary>What stands in the balloon, as far as it has been typed or not.</summary>
    public string Line => IsShown ? Writer.Words : "";

    protected override bool PopsUp => false;

    /// <summary>Moves the balloon to a speaker. Somebody who has no place is heard from the middle.</summary>
    public void Show(ChatTarget target, bool hideArrow, bool popUp)
    {
        var hidesGuest = target == ChatTarget.DungeonMaster && StoryManager.Instance.NPCCenter.CurrentPath != "";
        var (box, tip) = hidesGuest ? besideGuest : PositionInfos.GetValueOrDefault(target, PositionInfos[ChatTarget.BoxCenter]);
        var size = target is ChatTarget.TV or ChatTarget.DungeonMasterDown && balloon.Size.Width > 0 ? balloon.Size : SizeFor(target);
        balloon.Speaker = Words.Plain(NameOf(target));
        balloon.PointsUp = target is ChatTarget.TV or ChatTarget.DungeonMasterDown or ChatTarget.Mother;
        balloon.Tail = hideArrow || tip is not { } point ? null : (point.X - box.X) / size.Width + 0.5f;
        balloon.At(box.X, box.Y, size.Width, size.Height);
        balloon.Active = true;
        if (popUp) PopUp();
    }

    public static Size SizeFor(ChatTarget target) => target is ChatTarget.NPCLeft or ChatTarget.NPCRight or ChatTarget.Mother ? narrow : usual;

    public void Hide() => balloon.Active = false;

    protected override Node Build() => Layouts.Stack(RaycastLayer, balloon);

    protected override void OnLateFrame()
    {
        balloon.Says = Words.Plain(Writer.Words);
        balloon.Typed = Writer.Typed;
        balloon.Done = !Writer.IsTyping;
    }

    /// <summary>Out of its own tail.</summary>
    void PopUp()
    {
        balloon.Pivot = new(balloon.Tail ?? 0.5f, balloon.PointsUp ? 0 : 1);
        balloon.Scale = new(0.3f);
        balloon.ScaleTo(1, PopSeconds).Eased(Eases.OutBack);
    }

    /// <summary>The people of a story tell their names when they like.</summary>
    static string NameOf(ChatTarget target) => target switch
    {
        <= ChatTarget.DungeonMasterDown => StoryPrefs.GetString("dmName") ?? "",
        >= ChatTarget.Character1 and <= ChatTarget.Character4 =>
            CharacterManager.Instance.CharacterChair(Chairs.All[target - ChatTarget.Character1])?.Base.CharacterName ?? "",
        _ => "",
    };
}
