using Engine.Scene;
using Engine.Ui;
using Orvane.CharacterSystem;
using Orvane.UI;

namespace Orvane.DevTools;

/// <summary>A games night for the gallery: windows are shown over the people that they must not hide.</summary>
public static class GalleryTable
{
    public static Shot Under(string name, Action show, string place = "bridge") => new(name, () =>
    {
        var table = new TableView { IsAtHome = place == "game-room" };
        foreach (var (chair, hero) in SampleHeroes.Regulars().Index()) table.Seat(chair, FigurePicture.Hero(hero.Roleplaying));
        table.Seat(SampleHeroes.GameMaster);

        var canvas = World.Current.Add(new Canvas("Table"));
        canvas.AddChild(new Backdrop(place));
        canvas.AddChild(table);
        show();
    });
}
