using Engine.Drawing;
using Engine.Time;
using Engine.Ui;
using Orvane.Core;
using Orvane.DungeonMaster;

namespace Orvane.CharacterSystem;

/// <summary>Everybody round the table, the table itself, and the screen behind which the game master rolls the dice.</summary>
public sealed class TableView : Node
{
    /// <summary>
    /// Where heroes sit, from the middle. Their monitors and dice have the same places, so that nobody has to look for
    /// them.
    /// </summary>
    public static readonly IReadOnlyList<float> Places = [-132, -68, 68, 132];

    /// <summary>People lean back and need more room than heroes.</summary>
    static readonly IReadOnlyList<float> atHome = [-140, -68, 68, 140];

    /// <summary>How far everybody moves up when a guest comes: the four chairs, and the game master.</summary>
    static readonly IReadOnlyList<float> movedUp = [-9, -18, 25, 15];
    const float MasterMovedUp = -31, MovingSeconds = 0.45f;

    /// <summary>Whoever speaks further away than that has all of a head's attention.</summary>
    const float Earshot = 60;

    readonly SeatedFigure[] seats = [new("chair 1"), new("chair 2"), new("chair 3", true), new("chair 4", true)];
    readonly PictureNode[] chairs = [Chair(false), Chair(false), Chair(true), Chair(true)];
    readonly Node furniture = new("chairs");
    readonly PictureNode table = new(PictureLibrary.Shipped.Need("room/table"));
    readonly PictureNode screen = new(MasterPictures.Screen, FigurePicture.MasterScale);
    bool isAtHome = true;

    public TableView() : base("company")
    {
        AddChild(Master).At(0, -6, 80, 98);
        foreach (var chair in chairs) furniture.AddChild(chair);
        AddChild(furniture);
        foreach (var seat in seats) AddChild(seat);
        AddChild(table).At(0, -37);
        AddChild(Clutter);
        AddChild(screen).At(0, -10.3f);
        Arrange();
    }

    public SeatedFigure Master { get; } = new("game master");

    public TableClutter Clutter { get; } = new();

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

    /// <summary>Between the game master and the third chair stands somebody from the story. Nobody shall lose sight of a face.</summary>
    public bool HasGuest
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            MoveUp(Master, MasterMovedUp);
            MoveUp(screen, MasterMovedUp);
            for (var i = 0; i < seats.Length; i++)
            {
                MoveUp(seats[i], movedUp[i]);
                MoveUp(chairs[i], movedUp[i]);
            }

            void MoveUp(Node who, float aside) => who.MoveTo(new(value ? aside : 0, 0, 0), MovingSeconds).Eased(Eases.OutBack);
        }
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
        Master.Look = master == null ? null : FigurePicture.Master(master);
        if (master != null) screen.Picture = MasterPictures.Desk(master);
        Arrange();
    }

    /// <summary>Everybody turns a little towards a voice at so many units from the middle; without one they look ahead again.</summary>
    public void Listen(float? voice)
    {
        foreach (var person in (SeatedFigure[])[Master, .. seats])
            person.Attention = voice is { } x ? Math.Clamp((x - person.Spot!.Value.X) / Earshot, -1, 1) : 0;
    }

    /// <summary>The table is as wide as the widest window.</summary>
    public override float Overhang => 110;

    void Arrange()
    {
        for (var i = 0; i < seats.Length; i++)
        {
            seats[i].At((isAtHome ? atHome : Places)[i], -6);
            chairs[i].At(atHome[i], -8.8f);
        }
        screen.Active = Master.Look != null;
        table.Active = Master.Look != null || seats.Any(seat => seat.Look != null);   // in the dark before a game there is no table either
        Clutter.Active = table.Active;
        furniture.Active = isAtHome && table.Active;
    }

    static PictureNode Chair(bool mirrored) => new(PictureLibrary.Shipped.Need("players/chair"), 0.31f) { Mirrored = mirrored };
}
