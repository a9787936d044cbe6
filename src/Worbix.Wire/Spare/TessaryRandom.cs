namespace Worbix.Wire;

/// <summary>A simple random number generator. The same seed always gives the same numbers.</summary>
public sealed class TessaryRandom(long seed)
{
    private const long A = 1664525;
    private const long C = 1013904223;
    private const long M = uint.MaxValue;
    private const double S = 1.0 / M;

    private long _lastSeed = seed;

    public long Next() => _lastSeed = unchecked(_lastSeed * A + C) & M;

    /// <summary>A random number from 0 to 1, both included.</summary>
    public double NextSample() => Next() * S;

    /// <summary>A random number from 0 up to <paramref name="maxValue"/>, without <paramref name="maxValue"/> itself.</summary>
    public int NextInt(int maxValue) => maxValue > 0
        ? (int)(Next() % maxValue)
        : throw new ArgumentOutOfRangeException(null, $"maxValue has to be greater than 0, got {maxValue}");

    public void Shuffle<T>(IList<T> list)
    {
        for (var n = list.Count; n > 1;)
        {
            var k = NextInt(n--);
            (list[k], list[n]) = (list[n], list[k]);
        }
    }
}
