using Engine.Drawing;
using Engine.Ui;
using Orvane.Core;

namespace Orvane.UI;

/// <summary>Everybody round the table, the table itself, and the screen behind which the game master rolls the dice.</summary>
public sealed class Company : Node
{
    static readonly float[] chairs = [-132, -68, 68, 132];

    readonly Person[] seats = [new("chair 1"), new("chair 2"), new("chair 3", true), new("chair 4", true)];
    readonly PictureNode table = new(Piece("scenery/game-room").Without("far", "middle"));
    readonly PictureNode screen = new(Piece("DungeonMaster/Screen"), Likeness.MasterScale);

    public Company() : base("company")
    {
        AddChild(Master.At(0, -6, 80, 98));
        for (var i = 0; i < seats.Length; i++) AddChild(seats[i]).At(chairs[i], -6);
        AddChild(table).At(0, -22);                       // lower than in the picture of the room: people come first
        AddChild(screen).At(0, -10.3f);
        Seat((DungeonMasterData?)null);
    }

    /// <summary>The table is wider than any window.</summary>
    public override float Overhang => 200;

    public Person Master { get; } = new("game master");

    /// <summary>From left to right.</summary>
    public IReadOnlyList<Person> Seats => seats;

    /// <summary>Puts somebody on a chair, counted from the left and from 0; with nobody it is free.</summary>
    public void Seat(int chair, Likeness? who)
    {
        var place = chairs[chair];
        seats[chair].Look = who;
        seats[chair].At(Math.Abs(place) > 100 ? place + MathF.CopySign(who?.Elbows ?? 0, place) : place, -6);
    }

    /// <summary>Puts the game master behind the screen, with the gadget beside it; none takes everything away.</summary>
    public void Seat(DungeonMasterData? master)
    {
        Master.Look = master == null ? null : Likeness.Master(master);
        screen.Active = master != null;
        if (master == null) return;
        screen.Picture = Piece("DungeonMaster/Screen").Adding(new Group([new Inset(Piece("DungeonMaster/Gadget/" + master.CurrentAddOn))], new(216, 190)));
    }

    static Picture Piece(string path) => PictureLibrary.Shipped.Find(path) ?? throw new ArgumentException($"There is no picture \"{path}\".");
}
