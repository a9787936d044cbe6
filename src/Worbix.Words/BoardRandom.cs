namespace Worbix.Words;

/// <summary>
/// The random numbers for creating boards. The same seed must give the same numbers on every machine and in every version, because the seeds were
/// chosen for their boards. The generator mixes the bits of a 64-bit counter and uses the upper 31.
/// </summary>
internal struct BoardRandom(long seed)
{
    private ulong _state = (ulong)seed;

    public int Next()
    {
        var mixed = _state += 0x9E3779B97F4A7C15;
        mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        return (int)((mixed ^ (mixed >> 31)) >> 33);
    }

    /// <summary>Takes a random thing out of a bag that contains counts[i] things of each kind i, and returns its kind.</summary>
    /// <param name="total">The number of things in the bag.</param>
    public int Take(Span<int> counts, int total)
    {
        var place = Next() % total;
        var kind = 0;
        while (place >= counts[kind])
        {
            place -= counts[kind++];
        }
        counts[kind]--;
        return kind;
    }
}
