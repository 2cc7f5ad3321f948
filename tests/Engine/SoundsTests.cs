/*
 * Checks mixer, playlists, sound effects and looped decoding without a sound device. The test
 * class is itself the audio output: Sounds calls its Play, which notes a Voice with its volume and
 * the time at which it would end, and Heard works out from these what could be heard now. Run
 * moves the world's clock, so minutes of music pass in few steps. The pieces, lists and snapshots
 * come from the shipped content, so the expected names and times depend on it.
 */
using Engine.Audio;
using Engine.Content;
using Engine.Scene;

namespace Tests;

public sealed class SoundsTests : IAudioOutput
{
    readonly World world = new();
    readonly Sounds sounds;
    /// <summary>
    /// Holds what was begun, in order, and is never cleared: a voice that was stopped or has ended
    /// stays in it. What sounds now is told by Heard.
    /// </summary>
    readonly List<Voice> voices = [];

    public SoundsTests()
    {
        sounds = world.Get<Sounds>();
        // xunit makes a new instance for each test, so the world, its sounds and this list start
        // afresh each time.
        sounds.Output = this;
    }

    [Fact]
    public void Snapshots_blend_from_wherever_the_mix_is()
    {
        sounds.Mixer.BlendTo(sounds.Snapshot("Idle No Music")!, 0);         // ambience 1
        sounds.Mixer.BlendTo(sounds.Snapshot("Boss Combat")!, 2);           // ambience 0.2
        Run(1);
        // Halfway from 1 to 0.2. The next blend starts at this 0.6, so half of its second leads to
        // 0.8; from the old target 0.2 it would be 0.6 again.
        Assert.Equal(0.6f, sounds.Mixer["ambience"], 0.01f);
        sounds.Mixer.BlendTo(sounds.Snapshot("Idle No Music")!, 1);
        Run(0.5f);
        Assert.Equal(0.8f, sounds.Mixer["ambience"], 0.01f);
    }

    [Fact]
    public void Only_the_music_of_the_scene_is_heard_and_jingles_always()
    {
        Start("PlaylistControllerIdle", "Shop");
        Start("PlaylistControllerCombat", "Planet Generic Combat");
        Start("PlaylistControllerBytes", "Byte Win");

        sounds.Mixer.BlendTo(sounds.Snapshot("Combat")!, 0);
        Run(0.1f);
        // The idle player was started too, but the snapshot of the mix keeps it from being heard.
        // The jingle passes under both snapshots.
        Assert.Equal(["table-battle", "victory"], Heard());

        sounds.Mixer.BlendTo(sounds.Snapshot("Game Menu No Music")!, 0);
        Run(0.5f);
        Assert.Equal(["victory"], Heard());
    }

    [Fact]
    public void Tracks_pass_into_each_other_and_the_list_begins_anew()
    {
        var player = Start("PlaylistControllerIdle", "Main Menu Long");     // title 89 s, game-night 78 s, curious
        Run(80);
        Assert.Equal(2, player.TracksLeft);
        Run(7.5f);
        // At 87.5 s the title, 89 s long, has not ended and the next track has begun, so both are
        // heard. At 90.5 s the first is over.
        Assert.Equal(["game-night", "title"], Heard());
        Run(3);
        Assert.Equal(["game-night"], Heard());
        Assert.Equal(1, player.TracksLeft);
        // Leads to 250.5 s, past the end of the third track, where the list has come round to the
        // title.
        Run(160);
        Assert.Equal(["title"], Heard());
    }

    [Fact]
    public void Music_that_is_begun_often_goes_on_with_its_next_track()
    {
        List<string> battles = [];
        for (var battle = 0; battle < 5; battle++)
        {
            Start("PlaylistControllerCombat", "Planet Generic Combat");
            Run(0.2f);
            // The voice begun last is the one that this start brought. Each start moves the list
            // on by one, and the fifth is back at the first of four.
            battles.Add(voices[^1].Name);
        }
        Assert.Equal(["table-battle", "table-waltz", "battlesomething2", "table-chase", "table-battle"], battles);
    }

    [Fact]
    public void A_piece_that_two_lists_share_does_not_begin_over_itself()
    {
        Start("PlaylistControllerIdleTravel", "Space Travel Idle");       // sirius1 first
        Run(0.2f);
        Start("PlaylistControllerIdleTravel", "Planet Ice");              // and here, too
        Run(0.2f);
        // Looks at what was begun and not at what is heard: the second list skips the piece that
        // is already playing and takes its next one.
        Assert.Equal(["sirius1", "ambient1"], voices.Select(voice => voice.Name));
    }

    [Fact]
    public void A_jingle_is_played_once()
    {
        var player = Start("PlaylistControllerBytes", "Byte Mission Update");
        Run(1);
        Assert.True(player.Playing);
        Run(20);
        Assert.False(player.Playing);
        // The list keeps ended voices, so a single entry proves that the jingle was not begun a
        // second time.
        Assert.Single(voices);
    }

    [Fact]
    public void Fading_out_does_not_stop_what_was_started_meanwhile()
    {
        var player = Start("PlaylistControllerBytes", "Byte Win");
        player.FadeOut(0.5f);
        Run(0.2f);
        player.Start("Byte Mission Update");
        // Takes back the fade that is still running. Its stop would have come 0.3 s later and must
        // not hit the new jingle.
        player.FadeTo(1, 0);
        Run(1);
        Assert.Equal("Byte Mission Update", player.Current);

        player.FadeOut(0.5f);
        Run(0.6f);
        Assert.Null(player.Current);
        Assert.Empty(Heard());
    }

    [Fact]
    public void Music_that_was_silent_stays_silent_when_the_next_one_is_turned_up()
    {
        var player = Start("PlaylistControllerIdle", "Main Menu Short");
        player.FadeTo(0, 0);
        Run(1);
        player.Start("Shop");
        // Turns up the player, on which the silent piece may still be passing into the new one.
        // Only the new one may become audible.
        player.FadeTo(1, 0);
        Run(0.1f);
        Assert.Equal(["shop"], Heard());
    }

    [Fact]
    public void A_sound_waits_ends_by_itself_and_can_be_stopped()
    {
        var late = sounds.Play("Interface Click", delay: 0.5f)!;
        Run(0.4f);
        // During the delay the output is not called at all; it is not a voice begun at volume 0.
        Assert.Empty(voices);
        Run(0.2f);
        Assert.Single(voices);
        Run(1);
        Assert.False(late.Playing);

        var dice = sounds.Play("Dice Loop")!;
        Run(60);
        // A loop has no end of its own, so after a minute only Stop can silence it.
        Assert.True(dice.Playing);
        dice.Stop();
        Run(0.1f);
        Assert.Empty(Heard());
    }

    [Fact]
    public void A_group_never_repeats_itself_and_lets_the_oldest_go()
    {
        for (var i = 0; i < 20; i++) sounds.Play("Tags Death");     // three recordings, three at once
        Run(0.1f);
        Assert.Equal(3, Heard().Length);
        for (var i = 0; i < 20; i++)
        {
            sounds.Play("Interface Paper");
            Run(0.1f);
        }
        var papers = voices.Select(voice => voice.Name).Where(name => name.StartsWith("paper")).ToArray();
        // Zipping the list with itself moved on by one gives the pairs of neighbours, none of
        // which may be the same recording.
        Assert.DoesNotContain(papers.Zip(papers.Skip(1)), pair => pair.First == pair.Second);
    }

    [Fact]
    public void Hits_at_one_stroke_are_softer_than_hits_in_turn()
    {
        for (var hit = 0; hit < 3; hit++) sounds.Play("Tags Death");
        Run(0.1f);
        sounds.Play("Tags Death");
        Run(0.1f);
        var alone = voices[^1].Volume;
        // Three at full volume would add up to 3 * alone; together they must be louder than one
        // hit but at most twice as loud. The loudest volume is taken because the fourth hit may
        // have silenced the oldest by now.
        Assert.InRange(voices.SkipLast(1).Sum(voice => voice.LoudestVolume), alone, 2 * alone);

        // A hit that is stopped at once must not count as part of the stroke, or the next one
        // would be softened.
        sounds.Play("Tags Death")!.Stop();      // as a click gives way to the sound of what it did
        sounds.Play("Tags Death");
        Run(0.1f);
        Assert.Equal(alone, voices[^1].Volume);
    }

    [Fact]
    public void An_unknown_name_is_logged_and_silent()
    {
        Assert.Null(sounds.Play("Interface Yodel"));
        Assert.Contains(world.LogBuffer.Lines, line => line.Text.Contains("Interface Yodel"));
    }

    [Theory]
    [InlineData("<Snapshot name='Loud' voices='1' thunder='1'/>", "", "the mix has no channel \"thunder\"")]
    [InlineData("", "<Group name='Rain'/><Group name='Rain'/>", "there is a sound \"Rain\" already")]
    [InlineData("", "<Group name='Rain' ends='Drought'/>", "there is no sound \"Drought\" to end")]
    public void A_faulty_sound_list_is_told(string snapshot, string groups, string fault)
    {
        using var folder = new TemporaryFolder();
        // The rest of the mix is in order, with one snapshot that is also the start, so the
        // inserted piece is the only possible fault.
        folder.Write("Audio/mix.xml", $"""
            <Mix><Playlists fade="2"/><Snapshots start="Calm"><Snapshot name="Calm" voices="1"/>{snapshot}</Snapshots></Mix>
            """);
        folder.Write("Audio/sounds/weather.xml", $"<Sounds>{groups}</Sounds>");

        Assert.Equal(fault, Assert.Throws<ContentException>(() => new SoundLibrary(folder.Content)).Fault);
    }

    [Theory]
    [InlineData("sfx/ui-click-1")]      // shorter than one block of the decoder
    [InlineData("sfx/dice-loop-1")]
    [InlineData("music/mission-update")]
    public void A_loop_has_no_seam(string name)
    {
        var file = ContentFolder.Shipped.Find("Audio/" + name, ".ogg")!;
        using var once = new OggFile(file, loop: false);
        // Room for 20 s, counted over all channels. A longer file would be cut off here and fail
        // the comparison with its length.
        var samples = new float[20 * once.SampleRate * once.Channels];
        var length = once.Read(samples);
        Assert.Equal(OggFile.Seconds(file), length / (float)once.Channels / once.SampleRate, 0.0001f);

        using var loop = new OggFile(file, loop: true);
        var twice = new float[2 * length];
        // One call has to fill the buffer across the end of the file. Both halves must equal the
        // single pass sample by sample, so a gap or a lost block at the seam would show.
        Assert.Equal(2 * length, loop.Read(twice));
        Assert.Equal(samples[..length], twice[..length]);
        Assert.Equal(samples[..length], twice[length..]);
    }

    public IVoice Play(ContentFile file, bool loop, float pitch, float volume)
    {
        // A higher pitch plays faster and ends sooner: 10 s at pitch 2 end after 5 s. A loop gets
        // an end that never comes.
        var end = loop ? double.PositiveInfinity : world.Clock.Time + OggFile.Seconds(file) / pitch;
        var voice = new Voice(Path.GetFileNameWithoutExtension(file.Name), end) { Volume = volume };
        voices.Add(voice);
        return voice;
    }

    /// <summary>
    /// Starts the list but lets no time pass, so a test can start several players in the same
    /// moment before it calls Run.
    /// </summary>
    PlaylistPlayer Start(string name, string playlist)
    {
        var player = sounds.Player(name)!;
        player.Start(playlist);
        return player;
    }

    void Run(float seconds)
    {
        // A fraction of a frame counts as a whole one: 0.5 s are 15 steps, and 0.11 s would be 4.
        for (var step = 0; step < seconds * 30; step++) world.Step(1 / 30.0);
    }

    /// <summary>
    /// Sorted by name, so that the expected arrays do not depend on the order in which the voices
    /// began.
    /// </summary>
    string[] Heard() => [.. voices.Where(voice => voice.Volume > 0 && voice.End > world.Clock.Time).Select(voice => voice.Name).Order()];

    sealed class Voice(string name, double end) : IVoice
    {
        public string Name => name;

        public double End => end;

        public float Volume
        {
            get;
            // Stores the volume and raises the peak in one go. The initial volume passes through
            // here as well and counts towards the peak.
            set => LoudestVolume = Math.Max(LoudestVolume, field = value);
        }

        public float LoudestVolume { get; private set; }

        /// <summary>
        /// Only silences the voice; its end and its peak stay, so tests can still ask for them.
        /// </summary>
        public void Stop() => Volume = 0;
    }
}
