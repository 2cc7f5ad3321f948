using System.Collections.Concurrent;
using Engine.Content;

namespace Engine.Audio;

/// <summary>A whole sound in memory, channels side by side.</summary>
public sealed record Samples(float[] Values, int Channels, int SampleRate);

/// <summary>
/// Clicks, shots and blows are decoded once and kept: they must be heard at once, and a volley brings twenty of them in a
/// second. All of them together take less than 10 MB.
/// </summary>
public static class ShortSounds
{
    const float Longest = .6f;

    static readonly ConcurrentDictionary<ContentFile, Samples> known = new();

    /// <summary>The sound, unless it is too long to be kept.</summary>
    public static Samples? Find(ContentFile file) => OggFile.Seconds(file) <= Longest ? known.GetOrAdd(file, Decode) : null;

    static Samples Decode(ContentFile file)
    {
        using var source = new OggFile(file, loop: false);
        var buffer = new float[(int)((Longest + .1f) * source.SampleRate) * source.Channels];
        return new(buffer[..source.Read(buffer)], source.Channels, source.SampleRate);
    }
}
