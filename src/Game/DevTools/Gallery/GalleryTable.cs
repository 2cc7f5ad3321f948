using Engine.Scene;
using Engine.Ui;

namespace Orvane.DevTools;

/// <summary>A games night for the gallery: windows are shown over the people that they must not hide.</summary>
public static class GalleryTable
{
    public static Shot Under(string name, Action show, string place = "bridge") => new(name, () =>
    {
        var canvas = World.Current.Add(new Canvas("Table"));
        canvas.AddChild(new Backdrop(place));
        canvas.AddChild(Seated(atHome: place == "game-room"));
        show();
    });

    /// <summary>The table with four heroes and their game master.</summary>
    public static TableView Seated(bool atHome = false)
    {
        var table = new TableView { IsAtHome = atHome };
        foreach (var (chair, hero) in SampleHeroes.Regulars().Index()) table.Seat(chair, FigurePicture.Hero(hero.Roleplaying));
        table.Seat(SampleHeroes.GameMaster);
        return table;
    }
}
