/*
 * Pairs each scenery file with a place while the shots are listed, yet builds no scene until a
 * shot's delegate calls Show.
 */
using Engine.Content;
using Engine.Scene;
using Engine.Ui;
using Orvane.DevTools;

namespace Orvane.Scenario;

/// <summary>Every scenery file behind the seated party. An overlay is shown on the first place that wears it.</summary>
public sealed class SceneryExhibit : Exhibit
{
    const string Folder = ResourcesPath.SCENARIO_PATH_AREA;

    public override IEnumerable<Shot> Shots
    {
        get
        {
            var places = ScenarioInfo.ReadAll(ContentFolder.Shipped);
            // The title is the path after Folder: "a/b" becomes "a b".
            return ScenarioTemplates.Files(ContentFolder.Shipped).Select(file => new Shot(file.Path[Folder.Length..].Replace('/', ' '),
                () => Show(file, places.FirstOrDefault(place => Folder + place.Overlay == file.Path))));
        }
    }

    static void Show(ContentFile file, ScenarioInfo? under)
    {
        var canvas = World.Current.Add(new Canvas("Scenery"));
        // A file that is nobody's overlay stands alone. Otherwise the place's own picture goes in
        // first, and its FileName must exist below Folder.
        if (under != null) canvas.AddChild(ScenarioTemplates.Build(ContentFolder.Shipped.Find(Folder + under.FileName)!));
        canvas.AddChild(ScenarioTemplates.Build(file));
        canvas.AddChild(GalleryTable.Seated());
    }
}
