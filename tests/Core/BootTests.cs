/*
 * Loads the game scene into a World and checks which managers exist afterwards and which screen is
 * active. Boot registers the scene with a chosen first module, loads it and passes a moment, so
 * that the managers have started before anything is asserted. Calling it twice in one World stands
 * for a return to the menu.
 */
using Engine.Scene;

namespace Tests;

public sealed class BootTests
{
    readonly World world = new();

    void Boot(Module startModule = Module.Default)
    {
        GameScene.Register(world, startModule);
        world.Scenes.Load(GameScene.Name);
        world.Pass(0.1);
    }

    [Fact]
    public void The_game_scene_makes_everybody_once_and_opens_the_menu()
    {
        // A SaveManager that exists already and is kept across the load must be used as it is. Its
        // owner's name tells it from one made by the scene.
        SaveManager.CreateInstance("from the logos");
        world.Scenes.Keep(SaveManager.Instance.Owner);

        Boot();

        var top = world.Scenes.Root.Children.Select(item => item.Name).ToArray();
        Assert.Equal(["[MAN] Localisation", "[MAN] Scenario", "[MAN] Enemy", "[MAN] Interface"], top[..4]);
        Assert.Equal("from the logos", SaveManager.Instance.Owner.Name);
        Assert.Equal(21, world.Scenes.Root.Find("Managers")!.Children.Count);
        Assert.Same(MainMenuManager.Instance, GameManager.Instance.ActiveManager);
        Assert.Null(world.Find<BigBang>());
    }

    [Theory]
    [InlineData(Module.HUB, typeof(HUBManager))]
    [InlineData(Module.Story, null)]
    public void Another_first_screen_can_be_chosen(Module startModule, Type? first)
    {
        Boot(startModule);

        Assert.Equal(first, GameManager.Instance.ActiveManager?.GetType());
        Assert.DoesNotContain(world.LogBuffer.Lines, line => line.Level == LogLevel.Error);
    }

    [Fact]
    public void Coming_back_to_the_menu_makes_new_managers_and_keeps_those_that_live_on()
    {
        Boot();
        var (game, shop) = (GameManager.Instance, ShopManager.Instance);

        Boot();

        // The GameManager lives on while the ShopManager is replaced. A reference to the shop
        // taken before the second load is therefore out of date.
        Assert.Same(game, GameManager.Instance);
        Assert.NotSame(shop, ShopManager.Instance);
        Assert.Same(MainMenuManager.Instance, game.ActiveManager);
        // The managers of the first load are gone, so none of them may remain as the last active
        // one.
        Assert.Null(game.LastActiveManager);
    }
}
