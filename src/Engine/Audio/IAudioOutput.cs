using Engine.Content;

namespace Engine.Audio;

/// <summary>Where the sound leaves the game: a device of the host, or nowhere.</summary>
public interface IAudioOutput
{
    /// <summary>Begins to play a file and returns at once; reading and decoding it is the output's business.</summary>
    IVoice Play(ContentFile file, bool loop, float pitch, float volume);
}

/// <summary>One file that an output plays. It falls silent by itself at its end.</summary>
public interface IVoice
{
    float Volume { set; }

    void Stop();
}

/// <summary>For tests, and for machines without a sound device: everything runs as if it could be heard.</summary>
public sealed class SilentOutput : IAudioOutput, IVoice
{
    public float Volume { set { } }

    public IVoice Play(ContentFile file, bool loop, float pitch, float volume) => this;

    public void Stop() { }
}
