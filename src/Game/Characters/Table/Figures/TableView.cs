using System.Numerics;
using Engine.Drawing;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.CharacterSystem;

/// <summary>Everybody round the table, the table itself, and the screen behind which the game master rolls the dice.</summary>
public sealed class TableView : Node
{
    /// <summary>
    /// Where heroes sit, from the middle.
    /// Their monitors and dice have the same places, so that nobody has to look for them.
    /// </summary>
    public static readonly IReadOnlyList<float> Places = [-132, -68, 68, 132];

    /// <summary>People lean back and need more room than heroes.</summary>
    static readonly IReadOnlyList<float> atHome = [-140, -68, 68, 140];

    const float MovingSeconds = 0.45f, CousinPlace = 186;

    static readonly SKColor inTheShade = new(120, 115, 135);

    /// <summary>The height about which people are made smaller: there the table hides them.</summary>
    const float Waistline = -55;

    /// <summary>The table is round: 200 units from the middle its edge is that much lower.</summary>
    const float EdgeDrop = 13;

    /// <summary>Whoever speaks further away than that has all of a head's attention.</summary>
    const float Earshot = 60;

    readonly SeatedFigure[] seats = [new("chair 1"), new("chair 2"), new("chair 3", true), new("chair 4", true)];
    readonly PictureNode[] chairs = [Chair(false), Chair(false), Chair(true), Chair(true)];
    readonly Node furniture = new("chairs");
    readonly PictureNode table = new(PictureLibrary.Shipped.Need("room/table"));
    readonly PictureNode screen = new(MasterPictures.Screen, FigurePicture.MasterScale);
    DungeonMasterData? gameMaster;
    bool isAtHome = true;

    public TableView() : base("company")
    {
        AddChild(Master).At(0, -6, 80, 98);
        foreach (var chair in chairs) furniture.AddChild(chair);
        AddChild(furniture);
        foreach (var seat in seats) AddChild(seat);
        AddChild(Cousin).At(CousinPlace, -6).Position = new(0, -DropAt(CousinPlace), 0);
        AddChild(table).At(0, -37);
        AddChild(Clutter);
        AddChild(screen).At(0, -10.3f);
        Moods = Add(new TableMoods(this));
        Arrange();
    }

    public SeatedFigure Master { get; } = new("game master");

    public SeatedFigure Cousin { get; } = new("cousin", true);

    public TableClutter Clutter { get; } = new();

    public TableMoods Moods { get; }

    /// <summary>From left to right.</summary>
    public IReadOnlyList<SeatedFigure> Seats => seats;

    /// <summary>At home there are chairs, also empty ones; heroes take none along.</summary>
    public bool IsAtHome
    {
        get => isAtHome;
        set
        {
            isAtHome = value;
            Arrange();
        }
    }

    /// <summary>False in the other rooms of the house, where the players stand.</summary>
    public bool HasChairs
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (Master.Look != null) Master.Look = MastersLook;
            Arrange();
        }
    } = true;

    /// <summary>Whether the players have put their coats on.</summary>
    public bool HasCoats { set { foreach (var seat in seats) seat.InCoat = value; } }

    /// <summary>Changes whenever somebody comes, goes or turns into somebody else.</summary>
    public int Seating { get; private set; }

    /// <summary>How much lower the table's edge is here than in its middle.</summary>
    public static float DropAt(float x) => EdgeDrop * MathF.Pow(x / 200, 2);

    /// <summary>Lets somebody slide sideways, with chair or screen.</summary>
    /// <param name="x">Where to, from the middle of the table.</param>
    public void Move(SeatedFigure who, float x, float scale)
    {
        var aside = x - who.Spot!.Value.X;
        var lower = who == Master || who == Cousin ? -DropAt(x) : 0;
        Slide(who, aside, lower, scale);
        Node? belonging = who == Master ? screen : chairs.ElementAtOrDefault(Array.IndexOf(seats, who));
        if (belonging != null) Slide(belonging, aside, lower, scale);
    }

    public void MoveAllBack()
    {
        foreach (var person in Everybody) Move(person, person.Spot!.Value.X, 1);
    }

    /// <summary>Moves a node away from its spot. One that is made smaller keeps its waist at the table.</summary>
    public static void Slide(Node node, float aside, float up, float scale, bool instant = false)
    {
        var to = new Vector3(aside, up + (node.Spot!.Value.Y - Waistline) * (scale - 1), 0);
        var (moving, growing) = (node.MoveTo(to, MovingSeconds), node.ScaleTo(scale, MovingSeconds));
        moving.Eased(Eases.InOutQuad);
        if (node is SeatedFigure figure) figure.Goal = (to, scale);
        if (!instant) return;
        moving.From(to);
        growing.From(scale);
    }

    /// <summary>A chair that waits for a new player is always seen, and lit; the other free ones then stand in the shade.</summary>
    public void ShowEmptyChairs(bool shown)
    {
        var someoneIsAwaited = seats.Any(IsAwaited);
        foreach (var (chair, seat) in chairs.Zip(seats))
        {
            chair.FadeTo(shown || seat.Look != null || IsAwaited(seat) ? 1 : 0, MovingSeconds / 2);
            chair.View.OutlineColour = IsAwaited(seat) ? Theme.Choice : default;
            chair.Tint = someoneIsAwaited && seat.Look == null && !IsAwaited(seat) ? inTheShade : SKColors.White;
        }

        static bool IsAwaited(SeatedFigure seat) => seat is { Look: null, EmptyChairTakesPointer: true };
    }

    /// <summary>Puts the cousin at the right end of the table; with none that place is empty.</summary>
    public void SeatCousin(FigurePicture? who)
    {
        Cousin.Look = who;
        Arrange();
    }

    /// <summary>Puts somebody on a chair, counted from the left and from 0; with nobody it is free.</summary>
    public void Seat(int chair, FigurePicture? who)
    {
        seats[chair].Look = who;
        Arrange();
    }

    /// <summary>Puts the game master behind the screen, with the gadget beside it; none takes everything away.</summary>
    public void Seat(DungeonMasterData? master)
    {
        gameMaster = master;
        Master.Look = MastersLook;
        if (master != null) screen.Picture = MasterPictures.Desk(master);
        Arrange();
    }

    /// <summary>The game master has got up for a moment: nobody sits between chair and screen.</summary>
    public void LeaveEmpty(DungeonMasterData? master)
    {
        if (Master.Look != null && master != null) Master.Look = FigurePicture.MastersChair(master);
    }

    /// <summary>Everybody turns a little towards a voice; without one they look ahead again.</summary>
    /// <param name="voice">Where it comes from, counted from the middle of the table.</param>
    public void Listen(float? voice)
    {
        foreach (var person in Everybody)
            person.Attention = voice is { } x ? Math.Clamp((x - person.Spot!.Value.X - person.Position.X) / Earshot, -1, 1) : 0;
    }

    /// <summary>The table is as wide as the widest window.</summary>
    public override float Overhang => 110;

    FigurePicture? MastersLook => gameMaster == null ? null
        : HasChairs ? FigurePicture.Master(gameMaster) : FigurePicture.MasterStanding(gameMaster);

    /// <summary>All places; at some of them there may be nobody.</summary>
    public IReadOnlyList<SeatedFigure> Everybody => [Master, .. seats, Cousin];

    void Arrange()
    {
        Seating++;
        for (var i = 0; i < seats.Length; i++)
        {
            seats[i].At((isAtHome ? atHome : Places)[i], -6);
            chairs[i].At(atHome[i], -8.8f);
        }
        screen.Active = Master.Look != null && HasChairs;
        table.Active = Master.Look != null || seats.Any(seat => seat.Look != null);   // in the dark before a game there is no table either
        Clutter.Active = table.Active;
        furniture.Active = isAtHome && HasChairs && table.Active;
    }

    static PictureNode Chair(bool mirrored) => new(PictureLibrary.Shipped.Need("players/chair"), 0.31f) { Mirrored = mirrored };
}
