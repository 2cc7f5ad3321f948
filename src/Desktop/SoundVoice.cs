using Engine.Audio;
using Engine.Content;
using Engine.Scene;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>One file being streamed to the audio device.</summary>
sealed unsafe class SoundVoice : IVoice, IDisposable
{
    readonly Lock access = new();       // the game turns the volume while the sound thread feeds and closes
    readonly SDL_AudioDeviceID device;
    readonly ContentFile file;
    readonly bool loop;
    readonly AutoResetEvent work;
    readonly SDL_AudioStream* stream;
    float[] samples = [];
    OggFile? source;
    float volume;
    bool begun, read, closed;

    /// <param name="work">Wakes the thread that feeds.</param>
    public SoundVoice(SDL_AudioDeviceID device, AutoResetEvent work, ContentFile file, bool loop, float pitch, float volume)
    {
        (this.device, this.work, this.file, this.loop, this.volume) = (device, work, file, loop, volume);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = 44100 };
        stream = SDL_CreateAudioStream(&format, &format);
        SDL_SetAudioStreamFrequencyRatio(stream, pitch);
        SDL_SetAudioStreamGain(stream, volume);
    }

    /// <summary>It was stopped and takes a moment to go: a wave cut in two would crack.</summary>
    public bool IsStopping { get; private set; }

    public float Volume
    {
        set
        {
            lock (access)
            {
                if (closed || IsStopping) return;
                SDL_SetAudioStreamGain(stream, volume = value);
            }
        }
    }

    public void Stop()
    {
        IsStopping = true;
        work.Set();
    }

    /// <summary>Answers whether the voice is still playing.</summary>
    public bool Feed()
    {
        try
        {
            return IsStopping ? Fade() : Fill();
        }
        catch (Exception trouble)       // on this thread it would end the game, and no sound is worth that
        {
            Log.Error($"{file} can't be played", trouble);
            return false;
        }
    }

    bool Fade()
    {
        SDL_SetAudioStreamGain(stream, volume *= 0.75f);
        return volume > 0.01f;
    }

    /// <summary>Keeps half a second ready, and a short sound as a whole.</summary>
    bool Fill()
    {
        if (!begun) Begin();
        while (!read && SDL_GetAudioStreamQueued(stream) < source!.SampleRate * source.Channels * sizeof(float) / 2)
        {
            var count = source.Read(samples);
            Put(samples.AsSpan(0, count), isLast: count < samples.Length);
        }
        return !read || SDL_GetAudioStreamAvailable(stream) > 0;
    }

    void Put(ReadOnlySpan<float> next, bool isLast)
    {
        fixed (float* start = next) SDL_PutAudioStreamData(stream, (nint)start, next.Length * sizeof(float));
        if (isLast) SDL_FlushAudioStream(stream);
        read = isLast;
    }

    public void Dispose()
    {
        lock (access)
        {
            closed = true;
            SDL_DestroyAudioStream(stream);
            source?.Dispose();
        }
    }

    void Begin()
    {
        begun = true;
        if (!loop && ShortSounds.Find(file) is { } whole)
        {
            SetFormat(whole.Channels, whole.SampleRate);
            Put(whole.Values, isLast: true);
        }
        else
        {
            source = new(file, loop);
            samples = new float[8192];
            SetFormat(source.Channels, source.SampleRate);
        }
        SDL_BindAudioStream(device, stream);
    }

    void SetFormat(int channels, int sampleRate)
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = channels, freq = sampleRate };
        SDL_SetAudioStreamFormat(stream, &format, null);
    }
}
