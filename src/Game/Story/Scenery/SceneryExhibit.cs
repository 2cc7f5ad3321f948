using Engine.Content;
using Engine.Scene;
using Engine.Ui;
using Orvane.DevTools;

namespace Orvane.Scenario;

/// <summary>Every scenery file by itself, with nobody in front of it.</summary>
public sealed class SceneryExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
        ScenarioTemplates.Files(ContentFolder.Shipped).Select(file => new Shot(Path.GetFileName(file.Path), () =>
        {
            var canvas = World.Current.Add(new Canvas("Scenery"));
            canvas.AddChild(ScenarioTemplates.Build(file));
        }));
}
