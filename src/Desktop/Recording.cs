using System.Runtime.InteropServices;
using Engine.Scene;
using Engine.Storage;
using Orvane.Core;
using Orvane.DevTools.Autoplay;
using Orvane.DevTools.Listening;
using Orvane.Mission;
using Orvane.Scenario;

namespace Desktop;

/// <summary>
/// What the loudspeakers would get while an <see cref="Adventurer"/> plays at a person's pace, as a WAV file, with a list
/// of every sound, of the music and loops that last, and of how loud each screen was. For machines and people that can't listen.
/// </summary>
sealed class Recording : IDisposable
{
    const int HeaderBytes = 44, Channels = 2, SampleBytes = sizeof(float), FloatSamples = 3;

    /// <summary>Seconds after which a change is more than one thing fading into another.</summary>
    const double Settling = 1;

    readonly BinaryWriter file;
    readonly TextWriter list;
    long samples, screenStart;
    double power, changedAt;
    float peak;
    string screen = "", lasting = "", listed = "";

    Recording(string path, TextWriter list)
    {
        file = new(File.Create(path));
        this.list = list;
        file.Write(new byte[HeaderBytes]);
    }

    /// <summary>The story and its block, or else the screen, and the scenery behind it.</summary>
    string Scene => (StoryManager.Instance.CurrentFlowchart is { } story
        ? $"{StoryManager.IdOf(story)} {story.ExecutingBlocks.FirstOrDefault()?.Name}".Trim() : screen)
        + $" ({ScenarioManager.Instance.CurrentScenarioId})";

    double Seconds => samples / (double)Channels / Mixdown.SampleRate;

    /// <param name="chapter">A data folder from just before a chapter, or none for a new campaign.</param>
    public static void Make(string path, int seconds, string? chapter, TextWriter list)
    {
        var memory = new MemoryDisk();
        if (chapter != null) ChapterSaves.Restore(chapter, new DataFolder(HeadlessGame.Folder, memory));
        var game = HeadlessGame.Start(disk: memory);
        using var recording = new Recording(path, list);
        var mixdown = new Mixdown(game.World, recording.Add) { Started = recording.Note };
        game.World.At(Stage.Drawing, () => recording.ListLasting(string.Join(", ", mixdown.Lasting)));
        AudioManager.Instance.PlayMusicOnChannel(AudioMixerChannelName.Idle, "Main Menu Long", forceStart: true);

        var adventurer = new Adventurer(game, new Habits(1) { SideMissions = SideMissions.TwoAnEpisode, TakesItsTime = true });
        game.Pass(Math.Min(seconds, 10));
        adventurer.Begin();
        adventurer.PlayUntil(() => recording.Seconds > seconds || Adventurer.SeesCredits);
        game.Pass(Math.Max(0, seconds - recording.Seconds));
    }

    public void Dispose()
    {
        EndScreen("");
        file.Seek(0, SeekOrigin.Begin);
        var bytes = (int)(samples * SampleBytes);
        file.Write("RIFF"u8);
        file.Write(HeaderBytes - 8 + bytes);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)FloatSamples);
        file.Write((short)Channels);
        file.Write(Mixdown.SampleRate);
        file.Write(Mixdown.SampleRate * Channels * SampleBytes);
        file.Write((short)(Channels * SampleBytes));
        file.Write((short)(8 * SampleBytes));
        file.Write("data"u8);
        file.Write(bytes);
        file.Dispose();
    }

    void Add(ReadOnlySpan<float> mix)
    {
        var now = $"{GameManager.Instance.ActiveManager} {GameManager.Instance.ActiveSubManager}".Trim();
        if (now != screen) EndScreen(now);
        file.Write(MemoryMarshal.AsBytes(mix));
        samples += mix.Length;
        foreach (var sample in mix)
        {
            power += sample * sample;
            peak = Math.Max(peak, Math.Abs(sample));
        }
    }

    /// <summary>What the scene sounds like, whenever that has settled.</summary>
    void ListLasting(string heard)
    {
        var scene = $"{Scene}: {heard}";
        if (scene != lasting) (lasting, changedAt) = (scene, Seconds);
        else if (listed != scene && Seconds > changedAt + Settling) list.WriteLine($"{changedAt,8:0.00}  -- {listed = scene}");
    }

    void Note(string name, float volume)
    {
        if (volume > Mixdown.Faintest) list.WriteLine($"{Seconds,8:0.00}  {name} {volume:0.00}");
    }

    void EndScreen(string next)
    {
        if (samples > screenStart)
        {
            var loudness = Decibels(power / (samples - screenStart)) / 2;
            list.WriteLine($"{Seconds,8:0.00}  == {screen}: {loudness:0.0} dB, peak {Decibels(peak):0.0} dB");
        }
        screen = next;
        screenStart = samples;
        power = peak = 0;
    }

    static double Decibels(double share) => 20 * Math.Log10(share + 1e-6);
}
