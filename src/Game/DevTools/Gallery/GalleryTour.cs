using Engine.Content;
using Engine.Scene;
using Engine.Ui;

namespace Orvane.DevTools;

/// <summary>
/// A walk through the gallery in the running game: Tab leads from shot to shot through all of it, up and down to
/// another exhibit, F1 changes the language. Everything answers the pointer as in the game.
/// </summary>
public sealed class GalleryTour : Component
{
    const string SceneName = "Gallery";
    const int AboveEverything = 1000;

    int exhibit, shot;

    /// <summary>Opens the gallery, at an exhibit if one is named.</summary>
    public static void Start(World world, string? at = null)
    {
        var tour = world.Persistent.AddChild(new SceneObject("Gallery")).Add(new GalleryTour());
        tour.exhibit = Math.Max(0, Gallery.Exhibits.ToList().FindIndex(exhibit => exhibit.Name == at));
        world.Scenes.Register(SceneName, tour.Show);
        world.Scenes.Load(SceneName);
    }

    protected override void OnFrame()
    {
        var input = World.Get<Input>();
        if (input.WentDown(Key.Help))
            Texts.Language = TextTables.Languages.SkipWhile(language => language != Texts.Language)
                .Skip(1).FirstOrDefault(TextTables.Languages[0]);
        if (input.WentDown(Key.Tab)) NextShot();
        else if (input.WentDown(Key.Down)) Turn(1);
        else if (input.WentDown(Key.Up)) Turn(-1);
    }

    /// <summary>After the last one comes the next exhibit.</summary>
    void NextShot()
    {
        shot++;
        if (shot < Gallery.Exhibits[exhibit].Shots.Count()) World.Scenes.Load(SceneName);
        else Turn(1);
    }

    void Turn(int way)
    {
        exhibit = (exhibit + way + Gallery.Exhibits.Count) % Gallery.Exhibits.Count;
        shot = 0;
        World.Scenes.Load(SceneName);
    }

    void Show()
    {
        var shown = Gallery.Exhibits[exhibit];
        var state = Gallery.Exhibits[exhibit].Shots.ElementAt(shot);
        state.Show();
        var caption = UiText.Plain($"{shown.Name}: {state.Name}");
        var label = new Label(caption, TextStyles.Bold(TextSize.Note), Theme.FaintText) { Halo = Theme.Void };
        World.Add(new Canvas("Sign") { OwnOrder = true, Order = AboveEverything }).AddChild(label.At(0, -130));
    }
}
