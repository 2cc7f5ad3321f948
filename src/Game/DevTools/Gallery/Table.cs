using Engine.Scene;
using Engine.Ui;
using Orvane.Core;

namespace Orvane.UI;

/// <summary>A games night for the gallery: windows are shown over the people that they must not hide.</summary>
public static class Table
{
    public static Pose Under(string name, Action show, string place = "bridge") => new(name, () =>
    {
        var company = new Company { IsAtHome = place == "game-room" };
        company.Seat(0, Likeness.Hero(Races.Human, RoleplayerType.Buddy, Classes.Engineer));
        company.Seat(1, Likeness.Hero(Races.Simian, RoleplayerType.Showoff, Classes.Smuggler));
        company.Seat(2, Likeness.Hero(Races.Green, RoleplayerType.Thinker, Classes.Psion));
        company.Seat(3, Likeness.Hero(Races.Reptilian, RoleplayerType.Slayer, Classes.Trooper));
        company.Seat(new DungeonMasterData { CurrentHead = "grandmother", CurrentBody = "cardigan", CurrentChair = "throne", CurrentAddOn = "duck" });

        var canvas = World.Current.Add(new Canvas("Table"));
        canvas.AddChild(new Backdrop(place));
        canvas.AddChild(company);
        show();
    });
}
