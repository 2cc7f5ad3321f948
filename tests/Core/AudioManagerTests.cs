/*
 * Drives the AudioManager in a World whose sound output is replaced by an Ear, which lists the
 * names of the sounds that can be heard. A test starts music, ambience or a mix, lets time go by
 * with world.Pass, and then looks at the ear, the playlist players or the mixer volumes. Because
 * fades need time, what is asserted depends on how long was passed before it.
 */
using Engine.Audio;
using Engine.Scene;
using Engine.Storage;

namespace Tests;

public sealed class AudioManagerTests
{
    readonly World world = new();
    readonly AudioManager audio = AudioManager.Instance;
    readonly Ear ear = new();

    public AudioManagerTests() => world.Get<Sounds>().Output = ear;

    PlaylistPlayer Idle => world.Get<Sounds>().Player("PlaylistControllerIdle")!;

    [Fact]
    public void Every_channel_and_every_mix_is_there()
    {
        // Goes through the enum values themselves, so a value added later is covered too. A
        // snapshot without a mix is logged as an error, which the empty error list rules out.
        foreach (var channel in Enum.GetValues<AudioMixerChannelName>()) audio.StopPlaylistOnChannel(channel, 0, stop: false);
        foreach (var snapshot in Enum.GetValues<AudioMixerSnapshotName>()) audio.TransitionToSnapshot(snapshot);
        world.Pass(1);
        Assert.Empty(world.Errors());
    }

    [Fact]
    public void Music_that_plays_already_goes_on_unless_it_is_forced()
    {
        audio.PlayMusicOnChannel(AudioMixerChannelName.Idle, "Main Menu Long");
        // Long enough for the playlist to move on, so that the number of tracks left shows whether
        // a later call began it anew.
        world.Pass(200);
        var left = Idle.TracksLeft;
        Assert.NotEqual(2, left);

        // Another volume for the same playlist must not restart it: the tracks left stay as they
        // were.
        audio.PlayMusicOnChannel(AudioMixerChannelName.Idle, "Main Menu Long", volume: 0.5f);
        Assert.Equal(left, Idle.TracksLeft);
        audio.PlayMusicOnChannel(AudioMixerChannelName.Idle, "Main Menu Long", forceStart: true);
        Assert.True(audio.CheckAudioForMainMenu());
    }

    [Fact]
    public void Music_started_while_the_old_one_fades_is_not_cut()
    {
        audio.PlayMusicOnChannel(AudioMixerChannelName.Idle, "Main Menu Long");
        // The fade would stop the channel after 1 second, but new music starts after 0.5. At 2.5
        // seconds the old fade's end is long past, and it must not have stopped the new playlist.
        audio.StopPlaylistOnChannel(AudioMixerChannelName.Idle, 1, stop: true);
        world.Pass(0.5);
        audio.PlayMusicOnChannel(AudioMixerChannelName.Idle, "Shop");
        world.Pass(2);
        Assert.Equal("Shop", Idle.Current);

        // The same call with nothing started in between does stop the channel.
        audio.StopPlaylistOnChannel(AudioMixerChannelName.Idle, 1, stop: true);
        world.Pass(2);
        Assert.False(audio.IsPlaylistPlaying(AudioMixerChannelName.Idle));
    }

    [Fact]
    public void The_loot_window_can_fade_out_the_tune_of_a_reward()
    {
        var loot = Orvane.Inventory.LootManager.Instance;
        audio.PlayMusicOnChannel(AudioMixerChannelName.Bytes, "Byte Win");
        loot.Run(loot.StopMusic());
        // The reward's tune still plays after 1.2 seconds and is gone after 2, so the stop has to
        // fall between the two.
        world.Pass(1.2);
        Assert.True(audio.IsPlaylistPlaying(AudioMixerChannelName.Bytes));
        world.Pass(0.8);
        Assert.False(audio.IsPlaylistPlaying(AudioMixerChannelName.Bytes));
    }

    [Fact]
    public void The_bridge_hums_again_after_everything_was_silenced()
    {
        audio.StartBridge();
        world.Pass(1);
        Assert.Equal(["ambient-bridge"], ear.Heard);
        audio.StopAll();
        Assert.Empty(ear.Heard);

        // Starting twice must not give two hums: the ear is expected to hold the name once.
        audio.StartBridge();
        audio.StartBridge();
        world.Pass(1);
        Assert.Equal(["ambient-bridge"], ear.Heard);
        // A new ambience replaces the hum, and a second is enough for the change.
        audio.PlayAmbientSound("Ambient Space");
        world.Pass(1);
        Assert.Equal(["ambient-space"], ear.Heard);
    }

    [Fact]
    public void The_last_mix_comes_back_and_goes_again()
    {
        // No snapshot has been chosen yet, so there is none to go back to. That is logged with an
        // empty name and does not throw.
        audio.TransitionToLastSnapshot();
        world.Pass(0.2);
        Assert.Equal(["Snapshot not found: "], world.Errors());

        audio.TransitionToSnapshot(AudioMixerSnapshotName.IdleNoMusic, 0);
        world.Pass(0.2);
        audio.TransitionToSnapshot(AudioMixerSnapshotName.Shop, 0);
        world.Pass(0.2);
        var loud = Music();
        // Going back swaps the present and the last snapshot: from Shop to IdleNoMusic, where the
        // music's volume is 0, and with the next call to Shop again at the same volume as before.
        audio.TransitionToLastSnapshot(0);
        world.Pass(0.2);
        Assert.Equal(0, Music());
        audio.TransitionToLastSnapshot(0);
        world.Pass(0.2);
        Assert.Equal(loud, Music());

        float Music() => world.Get<Sounds>().Mixer["PlaylistControllerIdle"];
    }

    [Fact]
    public void A_story_keeps_its_music_until_it_ends_and_leaves_nothing_playing()
    {
        var sounds = world.Get<Sounds>();
        // Both channels play at once; which of them is heard is decided by the mix.
        audio.PlayMusicOnChannel(AudioMixerChannelName.IdleTravel, "Planet City");
        audio.PlayMusicOnChannel(AudioMixerChannelName.Cutscene, "Story Lullaby");
        sounds.Play("Story Television");
        sounds.Play("Story Brass Band");
        Assert.Equal("Cutscene", AfterAPopup());

        // From here the journey's channel is the one to return to. The television is silenced with
        // the story, while the brass band may play to its end.
        audio.EndStorySounds();
        Assert.Equal("IdleTravel", AfterAPopup());
        Assert.Null(sounds.Player("PlaylistControllerCutscene")!.Current);
        Assert.DoesNotContain("television", ear.Heard);
        Assert.Contains("brass-band", ear.Heard);

        string AfterAPopup()
        {
            // A popup brings its own mix, and ReturnToJourney has to find the right one
            // afterwards: the cutscene's as long as the story lasts, otherwise the travel mix.
            audio.TransitionToSnapshot(AudioMixerSnapshotName.MissionUpdate, 0);
            world.Pass(.1);
            audio.ReturnToJourney(0);
            world.Pass(1);
            // Single throws if both channels are audible or neither is, so the mix must leave
            // exactly one open.
            return new[] { "Cutscene", "IdleTravel" }.Single(channel => sounds.Mixer["PlaylistController" + channel] > 0);
        }
    }

    [Fact]
    public void Switching_the_television_off_ends_its_murmur()
    {
        world.Get<Sounds>().Play("Story Television");
        world.Pass(.5);
        // The sound of switching off takes the place of the running one; only it is left half a
        // second later.
        world.Get<Sounds>().Play("Story Television Off");
        world.Pass(.5);
        Assert.Equal(["television-off"], ear.Heard);
    }

    [Fact]
    public void A_journey_is_over_at_the_bridge_or_when_its_map_is_left_but_not_its_music()
    {
        audio.StartSpaceTravel();
        Assert.True(audio.InSpace);
        // Arriving at the bridge ends the journey without a separate call.
        audio.StartBridge();
        Assert.False(audio.InSpace);

        audio.StartPlanetaryTravel("Planet City", "Ambient City");
        Assert.True(audio.OnPlanet);
        audio.StopPlanetaryMusic();
        Assert.False(audio.OnPlanet);
        // Only the state of being on a planet ends here. The channel goes on playing until
        // something else stops it.
        Assert.True(audio.IsPlaylistPlaying(AudioMixerChannelName.IdleTravel));
    }

    [Fact]
    public void An_older_list_of_sounds_can_be_stored()
    {
        // Only the id is set, as in a list that lacks the other values; copying through XML must
        // still work.
        var list = new AudioInfo { audioStats = [new() { id = "Story Television" }] };
        Assert.Equal("Story Television", RecordXml.Copy(list).audioStats.Single().id);
    }

    [Fact]
    public void An_ambience_takes_its_child_groups_along()
    {
        audio.PlayAmbientSound("Ambient Swamp");
        world.Pass(0.2);
        // Sorted, because the order in which a group and its child begin does not matter here.
        Assert.Equal(["ambient-swamp", "ambient-water"], ear.Heard.Order());

        audio.PlayAmbientSound("Ambient Ice");
        // The child group has to go with its parent, so a second later neither swamp nor water is
        // left.
        world.Pass(1);
        Assert.Equal(["ambient-ice"], ear.Heard);
    }
}
