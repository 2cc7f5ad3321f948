/*
 * Measures the shipped sounds in two ways. File by file, Faults decodes a sound and reports wrong
 * loudness, a clicking loop, a late start or a cut end. As a whole, a crowded scene is played
 * through the mixer while a Mixdown callback keeps the highest peak.
 */
using Engine.Audio;
using Engine.Content;
using Engine.Scene;
using Orvane.DevTools.Listening;

namespace Tests;

/// <summary>Nobody hears the game on the machine that builds it, so it measures what a player's ear would notice first.</summary>
[Trait("Speed", "slow")]
public sealed class MixTests
{
    static readonly SoundLibrary library = new(ContentFolder.Shipped);

    /// <summary>Decibels of the loudest 0.4 seconds: what a file of that channel should have, before the list's own volume.</summary>
    static readonly Dictionary<string, float> usual = new() { ["ambience"] = -27, ["interface"] = -25, ["combat"] = -21, ["voices"] = -21 };

    /// <summary>
    /// Each channel in the table becomes a case, so a new entry there is tested without further
    /// change.
    /// </summary>
    public static TheoryData<string> Channels => [.. usual.Keys];

    [Theory]
    [MemberData(nameof(Channels))]
    public void Sounds_are_as_loud_as_their_kin_begin_at_once_and_go_round_without_a_click(string channel)
    {
        var groups = library.Groups.Where(group => group.Channel == channel);
        // A file that several groups use is measured once, or twice if it is both looped and not.
        var faults = groups.SelectMany(group => group.Files.Select(file => (file, group.Loop))).Distinct().AsParallel()
            .SelectMany(sound => Faults(sound.file, sound.Loop, usual[channel])).ToArray();
        Assert.Empty(faults);
    }

    [Theory]
    [InlineData("PlaylistControllerCombat", "Planet Generic Combat", "Combat",
        "Skills Blast", "Skills Hit Start", "Combat Critical", "Combat Hurt", "Skills Shield Hit")]
    [InlineData("PlaylistControllerCombat", "Space Travel Combat", "Combat",
        "Space Combat Laser", "Space Combat Hit Metal", "Space Combat Explosion", "Space Combat Hit Crash", "Space Combat Hit Missile")]
    [InlineData("PlaylistControllerIdleTravel", "Planet City", "Idle Travel",
        "Interface Confirm", "Interface Credits Get", "Interface Level Up End", "Space Land", "Interface Paper")]
    public void The_most_crowded_moment_does_not_clip(string player, string playlist, string snapshot, params string[] crowd)
    {
        var world = new World();
        var sounds = world.Get<Sounds>();
        var peak = 0f;
        // Listens before the first sound starts, so the peak covers the whole scene.
        _ = new Mixdown(world, mix =>
        {
            foreach (var sample in mix) peak = Math.Max(peak, Math.Abs(sample));
        });
        sounds.Mixer.BlendTo(sounds.Snapshot(snapshot)!, 0);
        sounds.Player(player)!.Start(playlist);
        for (var stroke = 0; stroke < 12; stroke++)
        {
            // Five names for three victims start 15 sounds at once, twelve times, 0.7 seconds
            // apart.
            foreach (var name in crowd)
                for (var victim = 0; victim < 3; victim++) sounds.Play(name);
            world.Pass(.7);
        }
        // Above 1 the mix would clip; below 0.2 hardly anything was playing, and the test would
        // prove nothing.
        Assert.InRange(peak, .2f, 1);
    }

    static IEnumerable<string> Faults(ContentFile file, bool loop, float usual)
    {
        using var source = new OggFile(file, loop: false);
        // Has room for a little more than the stated length; the next line cuts it to what was
        // really read.
        var samples = new float[(int)((OggFile.Seconds(file) + .1f) * source.SampleRate) * source.Channels];
        samples = samples[..source.Read(samples)];
        // Samples of all channels lie interleaved, so a second counts them together.
        var second = source.SampleRate * source.Channels;
        var peak = samples.Max(Math.Abs);

        var loudness = Loudness(samples, second * 2 / 5);
        if (Math.Abs(loudness - usual) > 8) yield return $"{file}: {loudness:0.0} dB";
        if (loop)
        {
            // The largest step between neighbouring samples of one channel in the last twentieth
            // of a second. The jump from the end back to the start may be twice that, so a loud,
            // rough loop is allowed more than a soft one.
            var near = Enumerable.Range(1, second / 20).Max(at => Math.Abs(samples[^at] - samples[^(at + source.Channels)]));
            if (Math.Abs(samples[0] - samples[^source.Channels]) > Math.Max(.01f, 2 * near))
                yield return $"{file} clicks where it begins anew";
        }
        else
        {
            // The sound begins where it first exceeds a tenth of its own peak, so faint noise
            // before it counts as silence.
            var start = Array.FindIndex(samples, sample => Math.Abs(sample) > peak / 10) / (float)second;
            if (start > .2f) yield return $"{file} is silent for {start:0.00} s";
            if (Math.Abs(samples[^1]) > .01f) yield return $"{file} is cut off";
        }
    }

    /// <summary>
    /// Keeps a running sum of squares: each sample comes in and the one a window earlier goes out.
    /// A steady 0.1 has a mean power of 0.01, which is -20 dB. A sound shorter than the window is
    /// still divided by all of it and so counts as softer: half a window of 0.1 gives -23 dB.
    /// </summary>
    static float Loudness(float[] samples, int window)
    {
        var (power, loudest) = (0d, 0d);
        for (var at = 0; at < samples.Length; at++)
        {
            power += samples[at] * samples[at] - (at < window ? 0 : samples[at - window] * samples[at - window]);
            loudest = Math.Max(loudest, power);
        }
        return (float)(10 * Math.Log10(loudest / window));
    }
}
