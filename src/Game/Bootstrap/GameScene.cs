using Engine.Content;
using Engine.Scene;

namespace Orvane.Bootstrap;

/// <summary>The scene in which everything after the logos happens.</summary>
public static class GameScene
{
    public const string Name = "Harrowmere - default";

    /// <summary>Makes the scene known to a new game; loading it again is the way back to the menu.</summary>
    public static void Register(World world, Module startModule = Module.Default)
    {
        SkillTemplates.Register(world.Get<Templates>(), ContentFolder.Shipped);
        FighterTemplates.Register(world.Get<Templates>(), ContentFolder.Shipped);
        world.Scenes.Register(Name, () =>
        {
            if (GameManager.SingletonInScene)
            {
                GameManager.Instance.ForgetScreens();
                SaveManager.Instance.Leave();
            }
            world.Add("BigBang").Add(new BigBang { StartModule = startModule });
            GameDebug.GameDebugger.AddIfConfigured(world);
        });
    }
}
