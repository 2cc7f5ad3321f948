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
    readonly float[] samples = new float[8192];
    OggFile? source;
    float volume;
    bool read, closed;

    /// <param name="work">Wakes the thread that feeds.</param>
    public SoundVoice(SDL_AudioDeviceID device, AutoResetEvent work, ContentFile file, bool loop, float pitch, float volume)
    {
        (this.device, this.work, this.file, this.loop, this.volume) = (device, work, file, loop, volume);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = 44100 };
        stream = SDL_CreateAudioStream(&format, &format);
        SDL_SetAudioStreamFrequencyRatio(stream, pitch);
        SDL_SetAudioStreamGain(stream, volume);
    }

    /// <summary>It was stopped and takes a few hundredths of a second to go: a wave cut in two would crack.</summary>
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
        catch (Exception trouble)           // on this thread it would end the game, and no sound is worth that
        {
            Log.Error($"{file} can't be played", trouble);
            return false;
        }
    }

    bool Fade()
    {
        SDL_SetAudioStreamGain(stream, volume *= 0.4f);
        return volume > 0.01f;
    }

    /// <summary>Keeps half a second ready.</summary>
    bool Fill()
    {
        if (source == null) Open();
        var enough = source!.SampleRate * source.Channels * sizeof(float) / 2;
        while (!read && SDL_GetAudioStreamQueued(stream) < enough)
        {
            var count = source.Read(samples);
            fixed (float* start = samples) SDL_PutAudioStreamData(stream, (nint)start, count * sizeof(float));
            if (count == samples.Length) continue;
            SDL_FlushAudioStream(stream);
            read = true;
        }
        return !read || SDL_GetAudioStreamAvailable(stream) > 0;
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

    void Open()
    {
        source = new(file, loop);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = source.Channels, freq = source.SampleRate };
        SDL_SetAudioStreamFormat(stream, &format, null);
        SDL_BindAudioStream(device, stream);
    }
}
