using Engine.Content;
using Engine.Scene;
using Engine.Storage;

namespace Orvane.Core;

/// <summary>Puts a game together in an empty world: every host begins here, be it a window or a test.</summary>
public static class GameStart
{
    /// <summary>Opens the first scene. Whoever works on the game may begin at the "menu" or on the "bridge".</summary>
    public static void Begin(World world, string at = "")
    {
        world.Get<SaveKey>();           // a slip in it has to stop the game here, not at the first save
        Texts.Language = world.Get<Preferences>()["Language"] ?? "EN";
        GameScene.Register(world, at == "bridge" ? Module.HUB : Module.Default);
        world.Scenes.Load(GameScene.Name);
    }
}
