namespace Worbix.Words;

/// <summary>
/// The numbers that boards are drawn with: the same from the same seed on every machine and in every version, since seeds are
/// picked for the boards they give. A 64-bit counter with mixed bits, of which the upper 31 are used.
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

    /// <summary>
    /// Takes one thing out of a bag that holds counts[i] things of each kind i, in the order of the kinds. Returns the thing's kind.
    /// </summary>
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
