namespace Engine.Time;

/// <summary>A source of chance that gives the same row of numbers for the same seed on every machine.</summary>
public sealed class Chance(ulong seed)
{
    ulong state = seed;

    /// <summary>Begins anew with the numbers of that seed.</summary>
    public void Reseed(ulong newSeed) => state = newSeed;

    /// <summary>A whole number from the first bound up to, but without, the second.</summary>
    public int Int(int min, int maxExclusive) =>
        maxExclusive <= min ? min : (int)(min + (long)(Next() % (ulong)((long)maxExclusive - min)));

    /// <summary>Any number between the bounds, both included.</summary>
    public float Float(float min, float max) => min + (max - min) * ((Next() >> 40) / (float)((1 << 24) - 1));

    public bool Percent(int chance) => Int(1, 101) <= chance;

    public T Pick<T>(IReadOnlyList<T> items) => items[Int(0, items.Count)];

    public void Shuffle<T>(IList<T> items)
    {
        for (var i = items.Count - 1; i > 0; i--)
        {
            var other = Int(0, i + 1);
            (items[i], items[other]) = (items[other], items[i]);
        }
    }

    /// <summary>Sebastiano Vigna's splitmix64: tiny, and good enough to roll dice with.</summary>
    ulong Next()
    {
        var z = state += 0x9e3779b97f4a7c15;
        z = (z ^ (z >> 30)) * 0xbf58476d1ce4e5b9;
        z = (z ^ (z >> 27)) * 0x94d049bb133111eb;
        return z ^ (z >> 31);
    }
}
