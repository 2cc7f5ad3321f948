using Engine.Content;
using Engine.Flow;
using Engine.Time;
using Engine.Ui;

/// <summary>The speech balloon. Who speaks, and where on the screen that is, stands in the other file of this class.</summary>
public sealed partial class ChatUI : WindowUI
{
    /// <summary>The name tag of a crowd.</summary>
    const string Everybody = "VOICE-EVERYBODY";

    const float PopSeconds = 0.18f, Tremble = 0.6f;

    readonly Balloon balloon = new() { Active = false };

    SeatedFigure? speaker;
    Size room = usual, paper;
    PositionInfo placed = overTheSky;
    ScenarioSight? painted;
    Fighter? monster;
    ChatTarget spokenAt;
    bool hidesArrow;
    float aside;

    public Typewriter Writer { get; set; } = null!;

    /// <summary>While it is active, every click advances the story.</summary>
    public Node RaycastLayer { get; } = new("blocker") { Touchable = true, Active = false };

    public bool IsShown => balloon.Active;

    /// <summary>The name on the balloon, if it is known.</summary>
    public string Speaker => balloon.Speaker.ToString();

    /// <summary>What stands in the balloon, as far as it has been typed or not.</summary>
    public string Line => IsShown ? Writer.Words : "";

    public override Window Window => Window.Story;

    protected override bool PopsUp => false;

    /// <summary>Moves the balloon to whoever says what is just being typed. Somebody who has no place is heard from the middle.</summary>
    public void Show(ChatTarget target, bool hideArrow, bool popUp, string called = "")
    {
        if (target is not (ChatTarget.TV or ChatTarget.DungeonMasterDown)) room = SizeFor(target);
        (speaker, var name) = WhoIs(target);
        balloon.Thunders = (target == ChatTarget.Mother || called == Everybody) && IsInCapitals(Writer.Words);
        painted = target == ChatTarget.BoxCenter && called != "" ? ScenarioManager.Instance.SightOf(called) : null;
        monster = target == ChatTarget.BoxCenter && painted == null ? MonsterCalled(called) : null;
        if (painted != null) room = wide;       // low, so that it hangs over the heads
        balloon.PointsUp = target == ChatTarget.DungeonMasterDown || IsThroughPipe(target) || painted != null;
        spokenAt = target;
        hidesArrow = hideArrow;
        aside = 0;
        if (balloon.Thunders)
        {
            paper = balloon.Say(Writer.Words, "", thunder);
            CharacterUI.Instance.Table.Moods.Startle();
        }
        else Write(painted != null ? "" : called == "" ? name : Texts.Get(called));     // a tag would hide the tail that points up
        Put();
        balloon.Active = true;
        if (popUp) PopUp();
    }

    public void Hide()
    {
        balloon.Active = false;
        CharacterUI.Instance.Table.Listen(null);
    }

    /// <summary>Capitals stand for shouting: a crowd does it, and Mum when she prophesies.</summary>
    static bool IsInCapitals(string line) => line.Any(char.IsUpper) && !line.Any(char.IsLower);

    /// <summary>Puts the words into a balloon that leaves free what should be seen behind it.</summary>
    void Write(string name)
    {
        paper = balloon.Say(Writer.Words, name, room);
        StoryManager.Instance.Owner.Get<StoryStage>()!.Arrange();       // whoever has just come in speaks from the place they go to
        var place = PlaceOf(spokenAt, whenSettled: true);
        var sights = ScenarioManager.Instance.Sights.ToArray();
        if (sights.Length == 0 || balloon.PointsUp || place.ArrowPosition is not { } mouth) return;

        Size[] rooms = [room, .. otherRooms.Where(other => other != room && Balloon.Holds(Writer.Words, other))];
        var balloons = Array.ConvertAll(rooms, other => UsualBox(place, balloon.Say(Writer.Words, name, other)));
        (var best, aside) = BalloonPlacing.Choose(balloons, centre.X + mouth.X, centre.X - SideEdge, centre.X + SideEdge, sights);
        paper = balloon.Say(Writer.Words, name, rooms[best]);
    }

    void Put()
    {
        placed = PlaceOf(spokenAt);
        var mouth = placed.ArrowPosition?.X;
        CharacterUI.Instance.Table.Listen(mouth);
        var box = UsualBox(placed, paper);
        box = box with { X = Math.Clamp(box.X + aside, centre.X - SideEdge, centre.X + SideEdge - box.Width) };
        var margin = Math.Min(BalloonPlacing.TailMargin, box.Width / 2);
        balloon.Tail = hidesArrow || mouth == null
            ? null
            : Math.Clamp(centre.X + mouth.Value - box.X, margin, box.Width - margin) / box.Width;
        balloon.At(box.Middle.X - centre.X, centre.Y - box.Middle.Y, box.Width, box.Height);
    }

    protected override Node Build() => Layouts.Stack(RaycastLayer, balloon);

    protected override void OnLateFrame()
    {
        balloon.Typed = Writer.Typed;
        // A line that stays through a pause of the story no longer asks for a click.
        balloon.Done = !Writer.IsTyping && StoryManager.Instance is not { HasStoryPlaying: true, WaitingChatInput: false };
        if (!IsShown) return;
        if (PlaceOf(spokenAt) != placed) Put();      // the speaker has moved, or the window has another shape
        var time = (float)World.Clock.Time;
        balloon.Position = balloon.Thunders ? new(MathF.Sin(time * 47) * Tremble, MathF.Sin(time * 61) * Tremble, 0) : default;
    }

    /// <summary>The balloon grows from the tip of its tail.</summary>
    void PopUp()
    {
        balloon.Pivot = new(balloon.Tail ?? 0.5f, balloon.PointsUp ? 0 : 1);
        balloon.Scale = new(0.3f);
        balloon.ScaleTo(1, PopSeconds).Eased(Eases.OutBack);
        World.Get<UiSounds>().Paper();
    }
}
