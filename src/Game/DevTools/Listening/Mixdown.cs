using Engine.Audio;
using Engine.Content;
using Engine.Scene;

namespace Orvane.DevTools.Listening;

/// <summary>
/// Mixes what a game plays as a sound device would, frame by frame on the game's own clock, and hands over the samples.
/// So it can be recorded and measured on a machine without loudspeakers.
/// </summary>
public sealed class Mixdown : IAudioOutput
{
    public const int SampleRate = 44100;

    public const float Faintest = .01f;

    const float LongestJingle = 15;

    readonly World world;
    readonly Writer write;
    readonly List<Voice> voices = [];
    float[] mix = [];
    double owed;

    public Mixdown(World world, Writer write)
    {
        (this.world, this.write) = (world, write);
        world.Get<Sounds>().Output = this;
        world.At(Stage.Drawing, Mix);
    }

    /// <summary>Gets the samples of each frame, left and right in turn.</summary>
    public delegate void Writer(ReadOnlySpan<float> mix);

    /// <summary>Gets the name and the volume of each file that begins.</summary>
    public Action<string, float>? Started { get; init; }

    /// <summary>The music and the loops that can be heard now.</summary>
    public IEnumerable<string> Lasting =>
        voices.Where(voice => voice is { Lasts: true, IsHeard: true }).Select(voice => voice.Name).Order();

    public IVoice Play(ContentFile file, bool loop, float pitch, float volume)
    {
        var voice = new Voice(file, loop, pitch, volume);
        voices.Add(voice);
        Started?.Invoke(Path.GetFileName(file.Path), volume);
        return voice;
    }

    void Mix()
    {
        owed += world.Clock.UnscaledFrameTime * SampleRate;
        var length = 2 * (int)owed;
        owed -= length / 2;
        if (mix.Length < length) mix = new float[length];
        Array.Clear(mix, 0, length);
        voices.RemoveAll(voice => !voice.AddTo(mix.AsSpan(0, length)));
        write(mix.AsSpan(0, length));
    }

    /// <summary>One file, read on as it is heard. Its volume moves evenly from frame to frame.</summary>
    sealed class Voice(ContentFile file, bool loop, float pitch, float volume) : IVoice
    {
        readonly OggFile source = new(file, loop);
        readonly float[] block = new float[4096];
        int filled, next;
        bool stopped;
        float gain = volume, share = 1;
        (float Left, float Right) before, after;

        public string Name => Path.GetFileNameWithoutExtension(file.Path);

        public bool Lasts => loop || OggFile.Seconds(file) > LongestJingle;

        public bool IsHeard => Volume > Faintest;

        public float Volume { private get; set; } = volume;

        public void Stop() => (Volume, stopped) = (0, true);

        /// <summary>Answers whether there is more to come.</summary>
        public bool AddTo(Span<float> mix)
        {
            var slope = (Volume - gain) / (mix.Length / 2);
            for (var at = 0; at < mix.Length; at += 2)
            {
                for (; share >= 1; share--)
                {
                    if (!Advance()) return End();
                }
                gain += slope;
                mix[at] += gain * (before.Left + share * (after.Left - before.Left));
                mix[at + 1] += gain * (before.Right + share * (after.Right - before.Right));
                share += pitch;
            }
            gain = Volume;
            return !stopped || End();
        }

        bool Advance()
        {
            if (next == filled)
            {
                filled = source.Read(block);
                next = 0;
                if (filled == 0) return false;
            }
            before = after;
            after = source.Channels == 1 ? (block[next], block[next]) : (block[next], block[next + 1]);
            next += source.Channels;
            return true;
        }

        bool End()
        {
            source.Dispose();
            return false;
        }
    }
}
