using Engine.Drawing;
using Engine.Ui;
using Orvane.Core;
using Orvane.DungeonMaster;

namespace Orvane.UI;

/// <summary>Everybody round the table, the table itself, and the screen behind which the game master rolls the dice.</summary>
public sealed class Company : Node
{
    /// <summary>Where heroes sit, from the middle. Their monitors and dice have the same places, so that nobody has to look for them.</summary>
    public static readonly IReadOnlyList<float> Places = [-132, -68, 68, 132];

    /// <summary>People lean back and need more room than heroes.</summary>
    static readonly IReadOnlyList<float> atHome = [-140, -68, 68, 140];

    readonly Person[] seats = [new("chair 1"), new("chair 2"), new("chair 3", true), new("chair 4", true)];
    readonly PictureNode[] chairs = [Chair(false), Chair(false), Chair(true), Chair(true)];
    readonly Node furniture = new("chairs");
    readonly PictureNode table = new(PictureLibrary.Shipped.Need("room/table"));
    readonly Clutter clutter = new();
    readonly PictureNode screen = new(MasterPictures.Screen, Likeness.MasterScale);
    bool isAtHome = true;

    public Company() : base("company")
    {
        AddChild(Master).At(0, -6, 80, 98);
        foreach (var chair in chairs) furniture.AddChild(chair);
        AddChild(furniture);
        foreach (var seat in seats) AddChild(seat);
        AddChild(table).At(0, -37);
        AddChild(clutter);
        AddChild(screen).At(0, -10.3f);
        Arrange();
    }

    public Person Master { get; } = new("game master");

    /// <summary>From left to right.</summary>
    public IReadOnlyList<Person> Seats => seats;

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

    /// <summary>Puts somebody on a chair, counted from the left and from 0; with nobody it is free.</summary>
    public void Seat(int chair, Likeness? who)
    {
        seats[chair].Look = who;
        Arrange();
    }

    /// <summary>Puts the game master behind the screen, with the gadget beside it; none takes everything away.</summary>
    public void Seat(DungeonMasterData? master)
    {
        Master.Look = master == null ? null : Likeness.Master(master);
        if (master != null) screen.Picture = MasterPictures.Desk(master);
        Arrange();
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
        table.Active = Master.Look != null || seats.Any(seat => seat.Look != null);     // in the dark before a game there is no table either
        clutter.Active = table.Active;
        furniture.Active = isAtHome && table.Active;
    }

    static PictureNode Chair(bool mirrored) => new(PictureLibrary.Shipped.Need("players/chair"), 0.31f) { Mirrored = mirrored };
}
