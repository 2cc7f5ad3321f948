using System.Buffers.Binary;
using System.Collections.Concurrent;
using Engine.Content;
using NVorbis;

namespace Engine.Audio;

/// <summary>The samples of an OGG file, one after the other, and round and round if it is a loop.</summary>
public sealed class OggFile(ContentFile file, bool loop) : IDisposable
{
    const int LongestPage = 65_307;

    static readonly ConcurrentDictionary<ContentFile, float> lengths = new();

    VorbisReader reader = new(file.Open());

    public int Channels => reader.Channels;

    public int SampleRate => reader.SampleRate;

    /// <summary>Fills the buffer as far as there is something left, channels side by side.</summary>
    public int Read(Span<float> buffer)
    {
        var filled = 0;
        while (filled < buffer.Length)
        {
            var read = reader.ReadSamples(buffer[filled..]);
            filled += read;
            if (read > 0) continue;
            if (!loop || reader.TotalSamples == 0) break;
            reader.Dispose();       // opened anew rather than wound back, which loses the last samples of short files
            reader = new(file.Open());
        }
        return filled;
    }

    public void Dispose() => reader.Dispose();

    /// <summary>How long a file plays.</summary>
    public static float Seconds(ContentFile file) => lengths.GetOrAdd(file, Measure);

    /// <summary>Measures the length without decoding the file: each page tells the number of samples played by its end.</summary>
    static float Measure(ContentFile file)
    {
        using var stream = file.Open();
        var head = new byte[44];
        stream.ReadExactly(head);
        var rate = BinaryPrimitives.ReadInt32LittleEndian(head.AsSpan(40));      // behind 28 bytes of page and 12 of Vorbis

        var tail = new byte[Math.Min(stream.Length, LongestPage)];
        stream.Seek(-tail.Length, SeekOrigin.End);
        stream.ReadExactly(tail);
        var page = tail.AsSpan().LastIndexOf("OggS"u8);
        return BinaryPrimitives.ReadInt64LittleEndian(tail.AsSpan(page + 6)) / (float)rate;
    }
}
