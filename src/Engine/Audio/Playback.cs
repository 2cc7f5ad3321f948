using Engine.Content;

namespace Engine.Audio;

/// <summary>
/// One file that somebody started: it can be asked whether it still sounds, and stopped. Its time is the game's,
/// not the device's, so that a game without sound waits for the same sounds just as long.
/// </summary>
public sealed class Playback
{
    /// <summary>
    /// The most a volume falls in one frame. Music that falls silent between two samples cracks, so every cut is a very short fade.
    /// </summary>
    const float SteepestFall = .05f;

    /// <summary>Sounds that begin within this many seconds are heard as one.</summary>
    const float Stroke = .03f;

    readonly ContentFile file;
    readonly bool loop;
    readonly float pitch, volume;
    float delay, heard;
    bool ending;
    IVoice? voice;

    internal Playback(ContentFile file, bool loop = false, float pitch = 1, float volume = 1, float delay = 0)
    {
        (this.file, this.loop, this.pitch, this.volume, this.delay) = (file, loop, pitch, volume, delay);
        Left = loop ? float.PositiveInfinity : OggFile.Seconds(file) / pitch;
    }

    public bool Playing => Left > 0;

    /// <summary>Seconds until its end.</summary>
    internal float Left { get; private set; }

    internal Fader Fader { get; } = new(1);

    public void Stop()
    {
        Left = 0;
        voice?.Stop();
    }

    /// <summary>Whether it will be heard at one stroke with a sound that is started now.</summary>
    internal bool CoincidesWith(float delayOfOther) => Playing && voice == null && Math.Abs(delay - delayOfOther) < Stroke;

    /// <summary>Fades away and stops then.</summary>
    public void End(float seconds)
    {
        ending = true;
        Fader.MoveTo(0, seconds);
    }

    internal void Step(float seconds, float loudness, IAudioOutput output)
    {
        if (!Playing) return;
        Fader.Step(seconds);
        if (ending && !Fader.Moving)
        {
            Stop();
            return;
        }
        var wanted = volume * Fader.Value * loudness;
        if (voice != null)
        {
            Left -= seconds;
            wanted = Math.Max(wanted, heard - SteepestFall);
            if (wanted != heard) voice.Volume = wanted;
        }
        else if ((delay -= seconds) <= 0)
        {
            voice = output.Play(file, loop, pitch, wanted);
        }
        heard = wanted;
    }
}
