/*
 * Runs the start sequence in a fresh world and waits for the loading scene, the game scene and the
 * main menu in turn. Limits are measured on the world's clock, not in real time.
 */
using Engine.Scene;

namespace Tests;

/// <summary>The way from an empty screen to the title, which nobody can skip.</summary>
public sealed class StartUpTests
{
    [Fact]
    public void Logos_and_warning_lead_to_the_title_and_the_music_goes_on()
    {
        var world = new World();
        GameStart.Begin(world);
        Until(() => world.Scenes.Current == Loading.Scene, atMost: 8);
        var since = world.Clock.Time;

        Until(() => world.Scenes.Current == GameScene.Name, atMost: 8);
        Assert.Equal(6.75, world.Clock.Time - since, 0.2);

        Until(() => GameManager.Instance.ActiveManager == MainMenuManager.Instance, atMost: 1);
        Assert.True(AudioManager.Instance.IsPlaylistPlaying(AudioMixerChannelName.Idle));

        void Until(Func<bool> condition, double atMost)
        {
            // The condition is tested before the limit, so success on the last step still counts.
            for (var end = world.Clock.Time + atMost; !condition(); world.Step(1 / 30.0)) Assert.True(world.Clock.Time < end);
        }
    }
}
