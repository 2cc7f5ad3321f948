using Engine.Scene;
using Engine.Ui;
using Orvane.UI;

namespace Orvane.DevTools;

/// <summary>A games night for the gallery: windows are shown over the people that they must not hide.</summary>
public static class Table
{
    public static Shot Under(string name, Action show, string place = "bridge") => new(name, () =>
    {
        var company = new Company { IsAtHome = place == "game-room" };
        foreach (var (chair, hero) in Heroes.Regulars().Index()) company.Seat(chair, Likeness.Hero(hero.Roleplaying));
        company.Seat(Heroes.GameMaster);

        var canvas = World.Current.Add(new Canvas("Table"));
        canvas.AddChild(new Backdrop(place));
        canvas.AddChild(company);
        show();
    });
}
