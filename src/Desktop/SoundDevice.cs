/*
 * Plays sound files as voices that a thread of its own keeps supplied. Play adds a voice to the
 * shared list and wakes that thread, whose Feed loop serves each voice until it has no more to do,
 * then disposes and removes it. While the thread runs, the list is touched only under its lock.
 */
using Engine.Audio;
using Engine.Content;
using Engine.Scene;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>The audio output. Files are read and decoded on a thread of their own, so that the game never waits for them.</summary>
sealed class SoundDevice : IAudioOutput, IDisposable
{
    readonly SDL_AudioDeviceID device;
    readonly List<SoundVoice> voices = [];
    readonly AutoResetEvent work = new(false);
    readonly Thread reader;
    volatile bool closed;

    SoundDevice(SDL_AudioDeviceID device)
    {
        this.device = device;
        reader = new(Feed) { IsBackground = true, Name = "Sound" };
        reader.Start();
    }

    /// <summary>Opens the sound device, or answers null on a machine without one: the game then runs silently.</summary>
    public static unsafe SoundDevice? TryOpen()
    {
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)
            && SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null) is var device && device != 0)
            return new(device);
        Log.Info($"No sound: {SDL_GetError()}");
        return null;
    }

    public bool Paused
    {
        set
        {
            if (value) SDL_PauseAudioDevice(device);
            else SDL_ResumeAudioDevice(device);
        }
    }

    public IVoice Play(ContentFile file, bool loop, float pitch, float volume)
    {
        var voice = new SoundVoice(device, work, file, loop, pitch, volume);
        lock (voices) voices.Add(voice);
        work.Set();
        return voice;
    }

    public void Dispose()
    {
        closed = true;
        work.Set();
        // The voices may go only after the thread has ended, or it could still be feeding one.
        // From here on the list needs no lock.
        reader.Join();
        foreach (var voice in voices) voice.Dispose();
        SDL_CloseAudioDevice(device);
        work.Dispose();
    }

    void Feed()
    {
        while (!closed)
        {
            SoundVoice[] all;
            // Works on a copy, so that Play need not wait for the lock while files are decoded.
            lock (voices) all = [.. voices];
            foreach (var voice in all)
            {
                if (voice.Feed()) continue;
                voice.Dispose();
                lock (voices) voices.Remove(voice);
            }
            // Without voices it sleeps until Play or Dispose signals. A signal given before the
            // wait begins is not lost, as the event stays set.
            work.WaitOne(all.Length == 0 ? Timeout.Infinite : all.Any(voice => voice.IsStopping) ? 10 : 100);
        }
    }
}
